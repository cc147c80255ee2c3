/*
 * Runs the title screen until the next scene takes over. Started reads the account flags, lets
 * CheckSave judge the save, then locks the title or starts the local loading, with the server work
 * running beside it. The parts report through progressTypeList, which FrameUpdate adds up into the
 * gauge. Once that is full, the screen button accepts the tap that leads through
 * OnClickScreenButton to EnterGame. A lock can also come later from a callback, so FrameUpdate
 * keeps testing IsLock while it loads.
 */
#include "startup/loading/GameLoadingManager.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/assets/AssetField.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/draw/Sprite.h"
#include "engine/files/FileSystem.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "network/Api.h"
#include "rules/account/SaveRepair.h"
#include "rules/reincarnation/ReincarnationReset.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/DataTransferController.h"
#include "screens/account/UserDataDeleteDialog.h"
#include "services/ads/GdprUtility.h"
#include "startup/prologue/PrologueManager.h"
#include "ui/dialog/ChangeLanguageDialog.h"
#include "ui/dialog/CommonDialog.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/dialog/TermsOfUseDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {
namespace {

using Localization::GetText;

constexpr float TitleBgmRate = 0.4f;
constexpr float FadeInTime = 0.333f, BgmFadeOutTime = 1;

/// Says why the game cannot start. A tap tries again from the splash.
void Refuse(std::string_view titleTerm, std::string_view bodyTerm) {
  Director::I().Dialog().OpenDialog0(GetText(titleTerm), GetText(bodyTerm)).SetCloseAction([] {
    Director::I().Scene().LoadScene(SceneName::Splash);
  });
}

// For a failed write to the save files. It does not end the caller, which must return straight
// after it.
void RefuseUnsaved(const FileError& error) {
  Log::Error(error.what());
  Api::NotSavedReturnTop();
}

}  // namespace

void GameLoadingManager::Started() {
  const Director& director = Director::I();
  supportButton->SetClick([] { Device::I().OpenUrl(UrlDefine::Support()); });
  const bool isTransferPending = InitializeDataTransfer();
  director.Sound().PlayBgm(BgmDefine::Bgm1);
  director.Sound().FadeVolumeBgm(TitleBgmRate, 0);

  isAccountLock = DataStore::User::LoadAccountLock();
  isCreateCompleteAccount = DataStore::User::LoadCreateComplete();
  // Kept apart from isCreateCompleteAccount because EnterGame asks, after the account has been
  // created, whether the player came here without one.
  isPrologue = !isCreateCompleteAccount;
  isUserDataDelete = userDataDeleteDialog->Initialize();

  director.Dialog().SetIsLoadingManual(true);
  director.Fade().FadeIn(Guard(this, [this, isTransferPending] { OnFadedIn(isTransferPending); }), FadeInTime);
  ShowPlayer();
  titleLogoImage->GetNode().SetActive(false);

  screenButton->SetInteractable(false);
  screenButton->OnClick.Subscribe(this, [this] { Start(this, OnClickScreenButton()); });
  tapToStartObject->SetActive(false);
  loadingGaugeParent->SetActive(true);
  loadingGaugeImage->SetFillAmount(0);

  // Must come after the account flags are loaded, since it reads isCreateCompleteAccount, and
  // before IsLock is asked, since it sets isStopped.
  CheckSave();
  IsLock() ? Lock() : LoadAssets();
  // These two parts count 10 each, and the logins that would fill them do not run without an
  // account. Left at 0 they would hold the gauge at 80 of 100, and the tap that creates the
  // account would never be enabled.
  if (!isCreateCompleteAccount) {
    // Creating the account does this work.
    Progress(ProgressType::OtherServer) = Progress(ProgressType::Cooperation) = 1;
  } else if (!isAccountLock && !isUserDataDelete) {
    // Also reached when CheckSave has stopped the title: isStopped is left out of the condition
    // because StartLogins handles that case itself, with a bare login.
    StartLogins();
  }
  Start(this, AppData());
  Start(this, ServerTime());
}

bool GameLoadingManager::InitializeDataTransfer() {
  changeDeviceButton->SetClick([this] { dataTransferController->OpenDialog(); });
  // The flag has to be set along with the call to Lock. Lock only hides things, and without the
  // flag FrameUpdate would go on and show the tap prompt again when the gauge fills.
  const auto onAccountLock = [this] {
    isAccountLock = true;
    Lock();
  };
  const bool isPending = dataTransferController->Initialize(onAccountLock, {});
  dataTransferController->SetAccountLinkRewardStatus(DataStore::Other::LoadAccountLinkRewardStatus());
  return isPending;
}

void GameLoadingManager::CheckSave() {
  // Asked before the files are renewed, so that the player can still be told of settings that the
  // renewal has replaced.
  const bool hadBrokenSettings = SaveRepair::IsBroken(SaveFileKind::UserSetting);
  try {
    SaveRepair::RenewReplaceableFiles();
  } catch (const FileError& error) {
    Log::Error(error.what());
  }
  ReloadUserState();

  const bool isBroken = SaveStore::I().HasBrokenFile();
  const bool isIncomplete = isCreateCompleteAccount && !DataStore::CheckAuthenticationId();
  // With no user file at all, a tap makes a new account of what is left. An unreadable one must not pass for that.
  const bool hasUserFile = DataStore::IsExistFile(SaveFileKind::UserData);
  // Without a user file the title stays open even if another file is broken. An account whose
  // creation was cut short does not count as incomplete either, because isIncomplete needs the
  // completed mark, so a tap can take the creation up again.
  isStopped = hasUserFile && (isBroken || isIncomplete);

  const bool hasLostAccount = !hasUserFile && !DataStore::UserIdBackUp::LoadUserId().empty();
  // At most one message is shown, the gravest first. A lost account is announced here but does not
  // stop the title.
  if (isBroken || hasLostAccount) {
    Director::I().Dialog().OpenSaveDataBreakDialog();
  } else if (isIncomplete) {
    AccountScreens::Tell("ErrorMessageList/Abnormality", "ErrorMessageList/SaveDataAbnormality");
  } else if (hadBrokenSettings) {
    AccountScreens::Tell("", "Title/SettingsReset");
  }
}

// Runs when the fade-in has ended, so that the dialogs and the logo, which Started hid, appear on
// a visible screen.
void GameLoadingManager::OnFadedIn(bool isTransferPending) {
  if (isTransferPending) dataTransferController->OpenDialog();
  if (isUserDataDelete) userDataDeleteDialog->OpenDialog();
  titleLogoImage->GetNode().SetActive(true);
}

void GameLoadingManager::ShowPlayer() {
  const UserCommonManager& user = Director::I().UserCommon();
  titleLogoImage->SetSprite([&] {
    switch (user.Localize()) {
      case LocalizeType::Japanese: return titleLogoJP;
      case LocalizeType::Korean: return titleLogoKR;
      case LocalizeType::TraditionalChinese: return titleLogoTW;
      case LocalizeType::SimplifiedChinese: return titleLogoCN;
      default: return titleLogoEN;
    }
  }());
  titleLogoImage->SetNativeSize();

  std::string status;
  if (isCreateCompleteAccount) {
    status = Format(GetText("Common/UserStatusIdFormat"), UserCommonManager::GetFormattedId(user.UserId())) + '\n';
  }
  userStatusText->SetText(status + Format(GetText("Common/VersionFormat"), Define::AppVersion));
}

// Changes only what is shown. Callers see to it that one of the flags behind IsLock is set.
void GameLoadingManager::Lock() {
  screenButton->GetNode().SetActive(false);
  loadingGaugeParent->SetActive(false);
  tapToStartObject->SetActive(false);
}

void GameLoadingManager::ReloadUserState() {
  Director::I().UserCommon().StatusUpdate();
  ShowPlayer();
}

// Sounds load at the same time as the tables, but the pictures wait for OnMasterDataLoadComplete.
// If the tables fail, hasMasterData stays false, the pictures' share of 50 stays at 0, and the
// title cannot be passed.
void GameLoadingManager::LoadAssets() {
  const Director& director = Director::I();
  const auto onTables = [this](bool isSuccess) {
    if (!isSuccess) return Refuse("ErrorMessageList/Error", "Title/BrokenTables");
    Start(this, OnMasterDataLoadComplete());
  };
  director.MasterData().LoadMasterData(director.Resource(), Guard(this, onTables));

  SoundManager& sound = director.Sound();
  constexpr int LastTune = SoundManager::BgnList.size() - 1;
  // The saved choice is forced into the list's range: -1 gives the first tune, and a number past
  // the end gives the last.
  sound.RegisterBgm(SoundManager::BgnList[std::clamp(DataStore::UserSetting::LoadSelectBgm(), 0, LastTune)]);
  for (const SeDefine se : EnumValues<SeDefine>()) {
    if (std::ranges::count(ExclusionLoadingSe, se) == 0) sound.RegisterSe(se);
  }
  sound.StartLoadSound();
}

Task<> GameLoadingManager::OnMasterDataLoadComplete() {
  if (DataStore::Reincarnation::LoadReincarnationReset()) {
    // The new life's deadlines are counted from the server's time.
    co_await WaitUntil([this] { return Progress(ProgressType::ServerTime) >= 1; });
    try {
      // The report is started, not awaited, as it waits for the login itself and would otherwise
      // hold up the pictures. If the commit throws, the method ends before hasMasterData is set,
      // so the game cannot start on a half-made new life.
      if (ReincarnationReset::Commit()) Start(this, ReportReincarnation());
    } catch (const FileError& error) {
      co_return RefuseUnsaved(error);
    }
  }
  // From here on FrameUpdate books the resource loader's progress under Resource, and MasterData
  // keeps the 1 set below. No co_await stands between this flag and StartLoad, so no frame can
  // mistake the tables' finished progress for that of the pictures.
  hasMasterData = true;
  Progress(ProgressType::MasterData) = 1;
  Director::I().Resource().GameNecessaryResourceRegister();
  Director::I().Resource().StartLoad();
  ReloadUserState();
}

void GameLoadingManager::FrameUpdate() {
  if (isLoadComplete || IsLock()) return;
  Progress(hasMasterData ? ProgressType::Resource : ProgressType::MasterData) = Director::I().Resource().LoadProgress();
  Progress(ProgressType::Sound) = Director::I().Sound().LoadProgress();

  float done = 0;
  // Each part is clamped so that one running past 1 cannot make up for another. With the tables
  // half loaded, the sounds done and the rest at 0, the sum is 5 + 10 = 15 and the gauge shows
  // 0.15.
  for (std::size_t i = 0; i < ProgressList.size(); ++i) done += Clamp01(progressTypeList[i]) * ProgressList[i];
  loadingGaugeImage->SetFillAmount(done / TotalProgress);
  if (done < TotalProgress) return;

  isLoadComplete = true;
  tapToStartObject->SetActive(true);
  loadingGaugeParent->SetActive(false);
  screenButton->SetInteractable(true);
}

Task<> GameLoadingManager::OnClickScreenButton() {
  Director::I().Sound().PlayUISe(SeDefine::TitleTap);
  // Creating the account and the consent form take time; a second tap meanwhile would start all of
  // this again.
  screenButton->OnClick.Clear();
  if (!isCreateCompleteAccount) {
    try {
      const TaskResult<> created = co_await CreateUser();
      Director::I().Dialog().HideLoadingDialogManual();
      if (!created.IsSuccess) co_return Api::ErrorReturnTop(created.ErrorCode);
    } catch (const FileError& error) {
      co_return RefuseUnsaved(error);
    }
  }
  co_await GdprUtility::LoadAndShowConsentFormIfRequired();
  // Checked for new and old accounts alike, as the last condition before the game is entered.
  if (!DataStore::CheckAuthenticationId()) {
    co_return Refuse("ErrorMessageList/Abnormality", "ErrorMessageList/SaveDataAbnormality");
  }
  co_await EnterGame();
}

Task<> GameLoadingManager::EnterGame() {
  SceneManager& scenes = Director::I().Scene();
  const auto setUpPrologue = [] { PrologueManager::Find()->Setting(SceneName::ResourceCheck, true); };
  const SceneLoadOperation next = isPrologue ? scenes.AsyncLoadScene(SceneName::Prologue, setUpPrologue)
                                             : scenes.AsyncLoadScene(SceneName::ResourceCheck);
  // Lets the scene load behind the title and the dialog. Without it the scene could take over
  // before the player has closed the dialog.
  next.SetAllowSceneActivation(false);
  if (isPrologue) {
    const CompletionSource<> closed;
    prologueDialog->Button().SetClick([this] { prologueDialog->CloseDialog(); });
    // The action holds its own copy of the completion source, which shares its result with the one
    // awaited below.
    prologueDialog->SetCloseAction([closed] { closed.TrySetResult(); });
    prologueDialog->OpenDialog();
    prologueDialog->SetActiveCloseButton(false);
    co_await closed;
  }
  Director::I().Sound().FadeOutBgm(BgmDefine::None, BgmFadeOutTime);
  // The scene is released only when the screen is covered, so the change is not seen.
  Director::I().Fade().FadeOut([next] { next.SetAllowSceneActivation(true); });
}

void GameLoadingManager::Disabled() {
  // At shutdown the Director may be gone before this component. Otherwise this takes back the
  // setting made in Started.
  if (!Director::IsNull()) Director::I().Dialog().SetIsLoadingManual(false);
}

void GameLoadingManager::Fields(FieldList& field) {
  field("titleLogoImage", titleLogoImage);
  field("titleLogoJP", titleLogoJP);
  field("titleLogoEN", titleLogoEN);
  field("titleLogoKR", titleLogoKR);
  field("titleLogoTW", titleLogoTW);
  field("titleLogoCN", titleLogoCN);
  field("screenButton", screenButton);
  field("loadingGaugeParent", loadingGaugeParent);
  field("loadingGaugeImage", loadingGaugeImage);
  field("tapToStartObject", tapToStartObject);
  field("userStatusText", userStatusText);
  field("supportButton", supportButton);
  field("changeDeviceButton", changeDeviceButton);
  field("dataTransferController", dataTransferController);
  field("userDataDeleteDialog", userDataDeleteDialog);
  field("changeLanguageDialog", changeLanguageDialog);
  field("termsOfUseDialog", termsOfUseDialog);
  field("prologueDialog", prologueDialog);
}

}  // namespace Vessil
