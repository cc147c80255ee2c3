/*
 * Connects the option buttons to their sub-dialogs and applies what these report. `Join` stores
 * the host's player data first, since the badge and initializer steps after it read from it. A
 * confirmed choice comes back through a callback, which changes the user data or a manager and
 * then saves; the nickname and the favourite cat reach the servers before they are stored locally.
 * Changing the language or returning to the title fades out and loads the `GameLoading` scene
 * instead.
 */
#include "screens/options/OptionDialog.h"

#include "core/Director.h"
#include "core/define/UrlDefine.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/World.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "network/RankingBattleRestClient.h"
#include "network/UserRestClient.h"
#include "rules/PlayerDataManager.h"
#include "rules/offline/OfflineRewardController.h"
#include "rules/pass/PassController.h"
#include "rules/quests/QuestDataController.h"
#include "rules/training/TrainingDataController.h"
#include "screens/account/AccountLinkReward.h"
#include "screens/account/AccountScreens.h"
#include "screens/options/IPrologue.h"
#include "screens/options/OptionBadge.h"
#include "services/ads/GdprUtility.h"
#include "services/notifications/NotificationManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Option {

using AccountScreens::Succeeded;
using enum SetSwitchDialog::SwitchType;

namespace {

// The prologue component belongs to the scene being loaded, so it can be configured only in the
// load callback. It leads on to `ResourceCheck` and may be skipped.
void OnClickPrologueButton() {
  Director::I().Fade().FadeOut([] {
    Director::I().Scene().LoadScene(SceneName::Prologue, [] {
      World::I().SceneRoot().GetComponentInChildren<IPrologue>()->Setting(SceneName::ResourceCheck, true);
    });
  });
}

void OnClickSupportButton() { Device::I().OpenUrl(UrlDefine::Support()); }

}  // namespace

UserStatusManager& OptionDialog::UserStatusManager() const { return playerDataManager->UserStatusManager(); }

void OptionDialog::Join(const ScreenHost& host) {
  playerDataManager = &host.player;
  rewards = &host.rewards;
  host.Button("optionButton").SetClick([this] { OpenDialog(); });
  scroll->OnValueChanged.Subscribe(this, [this] { Director::I().Sound().ScrollOnValueChanged(*scroll); });
  ConnectBadges(host.Button("optionButton").Badge());
  InitializeProfile();
  InitializeSettings();
  InitializeAccount();
  InitializeLinks();
}

void OptionDialog::ConnectBadges(NoticeIcon& optionBadge) {
  // Links the dialog's badge to the sound button's, which the loop below links to the menu button.
  // The links are made before `FollowNotice` sets the first state. Sound has no `FollowNotice`
  // here, because `ChangeSoundDialog::Initialize` follows its own badge.
  changeSoundDialog->Badge().AddConnectIcon(*soundNoticeIcon);
  for (auto* badge : {nickNameNoticeIcon, changeNyaNoticeIcon, soundNoticeIcon}) badge->AddConnectIcon(optionBadge);
  FollowNotice(*nickNameNoticeIcon, UserStatusManager(), NoticeIconSetting::NickName);
  FollowNotice(*changeNyaNoticeIcon, UserStatusManager(), NoticeIconSetting::Character);
}

void OptionDialog::InitializeProfile() {
  auto& user = UserStatusManager();
  nickNameText->SetText(user.UserName());
  nickNameDialog->Initialize(playerDataManager->RankingBattleDataController());
  nickNameButton->SetClick([this, &user] {
    // Runs after the servers have accepted the name, so only the label and the local data are left
    // to update.
    nickNameDialog->OpenDialog(user.UserName(), [this, &user](const std::string& name) {
      nickNameText->SetText(name);
      user.SetUserName(name);
      Save();
    });
    // Opening the dialog is enough to clear the notice, whether or not a name is then chosen.
    user.SetNoticeStatus(NoticeIconSetting::NickName, NoticeIconStatus::Delete);
  });

  userIdText->SetText(UserCommonManager::GetFormattedId(Director::I().UserCommon().UserId()));

  changeNyaDialog->Initialize(playerDataManager->HeroStatusController(), playerDataManager->ComradeStatusController());
  SetNyaSkeleton();
  changeNyaButton->SetClick([this, &user] {
    changeNyaDialog->OpenDialog(user.FavoriteNyaId(), [this](int id) { Start(this, ChangeFavorite(id)); });
    user.SetNoticeStatus(NoticeIconSetting::Character, NoticeIconStatus::Delete);
  });
}

void OptionDialog::InitializeSettings() {
  changeLanguageDialog->Initialize();
  changeLanguageButton->SetClick([this] {
    changeLanguageDialog->OpenDialog(Director::I().UserCommon().Localize(),
                                     [this](LocalizeType language) { ChangeLanguage(language); });
  });
  changeSoundDialog->Initialize(UserStatusManager());
  // Counterpart of the `false` set in `OnClickSound`: the reduction is lifted while the dialog is
  // open and comes back when it closes.
  changeSoundDialog->SetCloseAction([this] { UserStatusManager().SetBattleSeReduce(true); });
  soundSettingButton->SetClick([this] { OnClickSound(); });
  setSwitchDialog->Initialize();
  switchButton->SetClick([this] { OnClickSwitch(); });
}

void OptionDialog::InitializeAccount() {
  dataTransferController->Initialize({}, [this] { OnAccountLink(); });
  dataTransferController->SetAccountLinkRewardStatus(UserStatusManager().AccountLinkRewardStatus());
  changeDeviceButton->SetClick([this] { dataTransferController->OpenDialog(); });
  userDataDeleteDialog->Initialize();
  userDataDeleteButton->SetClick([this] { userDataDeleteDialog->OpenDialog(); });
}

void OptionDialog::InitializeLinks() {
  prologueButton->SetClick(OnClickPrologueButton);
  supportButton->SetClick(OnClickSupportButton);
  reportingLocalizationButton->SetClick(OnClickSupportButton);
  termsOfUseDialog->Initialize();
  termsOfUseButton->SetClick([this] { termsOfUseDialog->OpenDialog(); });
  gdprButton->SetClick(GdprUtility::ShowPrivacyOptionsForm);
  gotoTitleButton->SetClick([this] { GoToTitle(); });
  Start(this, OfferPrivacyOptions());
}

// Awaits the status without holding up `Join`; the button's visibility is settled only when the
// answer arrives.
Task<> OptionDialog::OfferPrivacyOptions() {
  const PrivacyOptionsRequirement status = co_await GdprUtility::GetStatusAsync();
  gdprButton->GetNode().SetActive(status == PrivacyOptionsRequirement::Required);
}

void OptionDialog::SetNyaSkeleton() {
  comradeSkeletonGraphic->Show(
      playerDataManager->ComradeStatusController().GetComrade(UserStatusManager().FavoriteNyaId()));
}

// Sends the favourite to the user server, then updates the ranking data, and stores the id only if
// both succeed. On failure the saved id and the shown figure stay as they were.
Task<> OptionDialog::ChangeFavorite(int id) {
  const ComradeStatusData* comrade = playerDataManager->ComradeStatusController().GetComrade(id);
  const auto send = [id, comrade](Action<> completed, Action<int> onError) {
    // An id with no comrade behind it sends an evolution count of 0; the dialog uses id 0 for the
    // hero.
    UserRestClient::UpdateFavoriteNya(id, comrade ? comrade->EvolutionCount() : 0, completed, onError);
  };
  if (!Succeeded(co_await CallbackAwait<>(send))) co_return;

  const auto& ranking = playerDataManager->RankingBattleDataController();
  const auto [isSuccess, code] =
      co_await RankingBattleRestClient::UpdateRankingBattleUserData(ranking.NowRankingClass(), ranking.Score());
  if (!Succeeded({isSuccess, code})) co_return;
  UserStatusManager().SetFavoriteNyaId(id);
  Save();
  // Reads the favourite back from the user data, so it must follow `SetFavoriteNyaId`.
  SetNyaSkeleton();
}

void OptionDialog::ChangeLanguage(LocalizeType language) {
  if (language == Director::I().UserCommon().Localize()) return changeLanguageDialog->CloseDialog();
  Director::I().Fade().FadeOut(Guard(this, [this, language] {
    // Set before the reminders are scheduled, so that they take the new language's words.
    Director::I().UserCommon().SetLocalize(language);
    // A reminder keeps the words that it was scheduled with.
    ScheduleReminders();
    // Not part of `ScheduleReminders`, so it is renewed on its own.
    Director::I().Notification().NotLoginNotification();
    Director::I().Scene().LoadScene(SceneName::GameLoading);
  }));
}

void OptionDialog::OnClickSound() {
  UserStatusManager().SetBattleSeReduce(false);
  const SoundManager& sound = Director::I().Sound();
  // The volumes are those now in force in the sound manager; the track is the saved index, which
  // the dialog replaces by 0 if it is out of range.
  changeSoundDialog->OpenDialog({.bgmVolume = sound.BgmVolume(),
                                 .battleSeVolume = sound.BattleSeVolume(),
                                 .otherSeVolume = sound.OtherSeVolume(),
                                 .selectBgm = UserStatusManager().SelectBgm()},
                                [this](const SoundChoice& choice) { SaveSound(choice); });
}

void OptionDialog::SaveSound(const SoundChoice& choice) {
  auto& user = UserStatusManager();
  user.SetSoundVolume(choice.bgmVolume, choice.battleSeVolume, choice.otherSeVolume);
  // Compared before `SetSelectBgm` overwrites the saved track; afterwards the two would be equal.
  const bool isNewTrack = choice.selectBgm != user.SelectBgm();

  user.SetSelectBgm(choice.selectBgm);
  Save();
  if (!isNewTrack) return;

  Director::I().Dialog().ShowLoadingDialogManual();
  Director::I().Sound().RegisterBgm(SoundManager::BgnList.at(choice.selectBgm));
  // The index is copied because `choice` is a reference and loading may end after this call
  // returns. Only then can `KeepOnlyBgm` run, as it needs the track loaded.
  Director::I().Sound().StartLoadSound([index = choice.selectBgm] {
    Director::I().Dialog().HideLoadingDialogManual();
    ChangeSoundDialog::KeepOnlyBgm(index);
  });
}

void OptionDialog::OnClickSwitch() {
  const auto& user = UserStatusManager();
  SetSwitchDialog::Selection on;
  // This switch is read from the notification manager, unlike the other three, which come from the
  // user data.
  if (Director::I().Notification().IsActiveNotice()) on.insert(ActiveNotice);
  if (user.IsShakeScreen()) on.insert(ShakeScreen);
  if (user.IsAutoEnergyConservation()) on.insert(AutoEnergyConservation);
  if (user.IsHighSpeedLevelUp()) on.insert(HighSpeedLevelUp);
  setSwitchDialog->OpenDialog(on, [this](const SetSwitchDialog::Selection& chosen) { SaveSwitches(chosen); });
}

void OptionDialog::SaveSwitches(const SetSwitchDialog::Selection& on) {
  auto& user = UserStatusManager();
  user.SetShakeScreenFlag(on.contains(ShakeScreen));
  user.SetAutoEnergyConservationFlag(on.contains(AutoEnergyConservation));
  user.SetHighSpeedLevelUpFlag(on.contains(HighSpeedLevelUp));
  // Set before the reminders are rescheduled, so the new choice is in place when they are.
  Director::I().UserCommon().SetActiveNotice(on.contains(ActiveNotice));
  ScheduleReminders();
  Save();
}

// Shared by the handlers here, so that they all save in the same mode, without an upload.
void OptionDialog::Save() const { playerDataManager->SaveData(SaveDataUpload::Not); }

// Has each controller set its own notification again. This is needed when the language or the
// notice switch changes.
void OptionDialog::ScheduleReminders() const {
  playerDataManager->OfflineRewardController().SetOfflineRewardNotification();
  playerDataManager->RankingBattleDataController().SetRankingBattleNotification();
  playerDataManager->TrainingDataController().SetTrainingNotification();
  playerDataManager->QuestDataController().SetBeginnerQuestNotification();
  playerDataManager->PassController().SetPassNotification();
}

void OptionDialog::OnAccountLink() {
  // `exchange` returns the old flag: the first call gets `false` and goes on, later ones get
  // `true` and leave.
  if (std::exchange(isAccountLinkHandled, true)) return;
  // The saved status guards against a reward given in an earlier session, which the flag cannot
  // know of. The save below happens either way.
  if (UserStatusManager().AccountLinkRewardStatus() == AccountLinkRewardStatus::None) {
    GiveAccountLinkReward(*playerDataManager, *rewards);
  }
  Save();
}

// The data is saved once the fade has finished and before the next scene is requested.
void OptionDialog::GoToTitle() {
  Director::I().Fade().FadeOut(Guard(this, [this] {
    Save();
    Director::I().Scene().LoadScene(SceneName::GameLoading);
  }));
}

// A new widget member needs an entry here as well; without one its pointer stays null.
void OptionDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("scroll", scroll);
  field("nickNameText", nickNameText);
  field("nickNameButton", nickNameButton);
  field("nickNameDialog", nickNameDialog);
  field("nickNameNoticeIcon", nickNameNoticeIcon);
  field("userIdText", userIdText);
  field("changeNyaButton", changeNyaButton);
  field("changeNyaDialog", changeNyaDialog);
  field("comradeSkeletonGraphic", comradeSkeletonGraphic);
  field("changeNyaNoticeIcon", changeNyaNoticeIcon);
  field("changeLanguageButton", changeLanguageButton);
  field("changeLanguageDialog", changeLanguageDialog);
  field("soundSettingButton", soundSettingButton);
  field("soundNoticeIcon", soundNoticeIcon);
  field("changeSoundDialog", changeSoundDialog);
  field("switchButton", switchButton);
  field("setSwitchDialog", setSwitchDialog);
  field("changeDeviceButton", changeDeviceButton);
  field("dataTransferController", dataTransferController);
  field("userDataDeleteButton", userDataDeleteButton);
  field("userDataDeleteDialog", userDataDeleteDialog);
  field("prologueButton", prologueButton);
  field("supportButton", supportButton);
  field("reportingLocalizationButton", reportingLocalizationButton);
  field("termsOfUseButton", termsOfUseButton);
  field("termsOfUseDialog", termsOfUseDialog);
  field("gdprButton", gdprButton);
  field("gotoTitleButton", gotoTitleButton);
}

}  // namespace Vessil::MainGame::Option
