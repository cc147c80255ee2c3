/*
 * Handles the life of the scene around its battles: the welcome sequence, repeated logins and
 * saves, reloads for a new day or a changed screen size, and the response to focus, pause and
 * exit. Saves pass through SavePlayerData, which refuses them until the scene has started. Timed
 * saves first wait for a normal stage, while those for lost focus, a reload or an exit are made at
 * once. A reload fades the screen out first, then saves and changes the scene in the fade's
 * callback.
 */
#include <fmt/format.h>

#include "core/Director.h"
#include "core/clock/Timer.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Time.h"
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "mainscreen/hud/login/LoginBonusPresenter.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "network/AppRestClient.h"
#include "network/CooperationRestClient.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "screens/account/AccountLinkReward.h"
#include "services/ads/AdManager.h"
#include "services/notifications/NotificationManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame {
namespace {

constexpr float ScreenSizeFadeTime = 0.05f, MusicFadeTime = 3;

// Lets a task await an end that is reported by callback. The copy held by the action and the
// source that the caller awaits share one result.
Action<> Completing(CompletionSource<> source) {
  return [source] { source.TrySetResult(); };
}

void LogEvent(std::string_view name, bool flag) { Log::Info(fmt::format("{} {}", name, flag ? "True" : "False")); }

}  // namespace

// Started runs this once the first enemy group is in place, so the battle goes on behind the
// windows. The steps are awaited in turn, which keeps one reward from opening over another.
Task<> MainGameManager::GameStartFadeIn() {
  const PlayerDataManager& player = Player();
  UserStatusManager& user = player.UserStatusManager();
  const ItemStatusController& items = player.ItemStatusController();
  const ReincarnationController& reincarnation = player.ReincarnationController();
  const StageDataController& stages = player.StageDataController();

  const CompletionSource<> uncovered;
  Director::I().Fade().FadeIn(Completing(uncovered));
  co_await uncovered;

  co_await user.CheckLoginBonus(&Player(), &Hub().LoginBonusPresenter());
  Hub().ItemLotteryManager().CheckLotItem();
  // CheckLotItem is not awaited, so its end is polled before the next reward may begin.
  co_await WaitWhile([this] { return Hub().ItemLotteryManager().IsPending(); });
  co_await user.CheckReceaveBoiledMackerel(reincarnation.ReincarnationCount(),
                                           items.GetItemStatusData(ItemType::BoiledMackerel), &Hub().RewardPresenter());
  co_await user.CheckGemProvidedDaily(&items.GemStatusData(), &Hub().RewardPresenter());
  if (user.AccountLinkRewardStatus() == AccountLinkRewardStatus::Link) co_await GiveAccountLinkReward();
  // A player who has reincarnated gets the notices even while MaxStageId is below the threshold.
  if (stages.MaxStageId() >= ReleaseContentDefine::LoginBonus || reincarnation.IsReincarnation()) {
    co_await user.OpenNoticeDataAsync(true);
  }

  Lessons().StartTutorial();
  const OfflineRewardController& offline = player.OfflineRewardController();
  // Asked after StartTutorial, so a lesson that has just begun can hold the dialog back. The stage
  // comparison is strict: reaching OfflineReward itself is not enough.
  if (!player.TutorialDataController().IsTutorial() && stages.MaxStageId() > ReleaseContentDefine::OfflineReward &&
      offline.IsPossibleOfflineReward() && offline.IsPossibleAdOfflineReward()) {
    Hub().OpenOfflineRewardDialog();
  }
}

Task<> MainGameManager::GiveAccountLinkReward() {
  const CompletionSource<> closed;
  UI::GiveAccountLinkReward(Player(), Hub().RewardPresenter(), Completing(closed));
  co_await closed;
}

void MainGameManager::SavePlayerData(SaveDataUpload saveDataUpload) {
  // Destroyed also runs when Started turned away early. The player's data was not initialized
  // then, and must not be written.
  if (battleType != BattleType::Initialize) Player().SaveData(saveDataUpload);
}

// A ranking battle is paid for when it begins. In its midst, only the loss of its price would be saved.
Task<> MainGameManager::SaveOnNormalStage(SaveDataUpload saveDataUpload) {
  co_await WaitUntil([this] { return IsOnNormalStage(); });
  SavePlayerData(saveDataUpload);
}

void MainGameManager::WarnOfFailedSave() {
  // The exchange sets the flag and returns its old value, so in a run of failures only the first
  // opens a dialog. The next successful save clears the flag. While quitting, nobody could answer.
  if (isQuitting || std::exchange(hasWarnedOfFailedSave, true)) return;
  using Localization::GetText;
  Director::I().Dialog().OpenDialog1(GetText("ErrorMessageList/NotSavedTitle"), GetText("ErrorMessageList/NotSaved"),
                                     GetText("Common/OK"));
}

void MainGameManager::LoginAgain() {
  AppRestClient::Login(true, Guard(this, [this] {
                         // The count starts at 0 and rises after the test, so the second, fourth
                         // and sixth callbacks force an upload. With a login every 30 minutes,
                         // that is about once an hour.
                         if (saveCount % 2 == 1) Start(this, SaveOnNormalStage(SaveDataUpload::Force));
                         CooperationRestClient::Login(true);
                         ++saveCount;
                       }));
}

bool MainGameManager::IsInterruptible() const {
  // IsOnNormalStage is false during a reincarnation, so that case is admitted separately: a reload
  // through the title is what carries it out.
  const bool isBetweenBattles = IsOnNormalStage() || Player().ReincarnationController().IsStartReincarnation();
  return isBetweenBattles && !Director::I().Ad().IsPlayingVideo() && !Director::I().Dialog().IsActiveLoadingDialog();
}

// Told every second from then on.
void MainGameManager::OnNextDay() {
  // Set before any return, so that a reload for a new screen size goes through the title even
  // while the notice is held back.
  isNextDay = true;
  if (nextDayNotice) {
    // Nobody is there to read it, and a stray touch would end the hunt. It comes back once the saver has closed.
    if (Hub().IsBatterySaverOn()) nextDayNotice->CloseDialog();
    return;
  }
  // It leads away from everything, so a reward arrives and a lesson ends first.
  const ScreenHost& host = Hub().Host();
  if (!host.isIdle || host.icons.IsFlying() || Lessons().IsStopBattle()) return;
  // Saving waits for the end of the fade, so that what the battle earns meanwhile is kept.
  const auto reload = Guard(this, [this] {
    SavePlayerData(SaveDataUpload::Not);
    Director::I().Scene().LoadScene(SceneName::GameLoading);
  });
  nextDayNotice = &Director::I().Dialog().OpenDialog0(
      "", Localization::GetText("Common/ChangeDayGotoTitle"), [reload] { Director::I().Fade().FadeOut(reload); },
      false);
}

void MainGameManager::FrameUpdate() {
  // While IsInterruptible refuses, screenSize keeps its old value, so the change is noticed again
  // on later frames until a reload can begin.
  if (battleType == BattleType::Initialize || Device::I().ScreenSize() == screenSize || !IsInterruptible()) return;
  // Stored before the fade, or each frame of it would start another reload.
  screenSize = Device::I().ScreenSize();
  const auto reload = Guard(this, [this] {
    SavePlayerData(SaveDataUpload::Not);
    // Only the title moves the clock on to a new day, and carries out a reincarnation. Anything played before it did
    // would be wiped.
    const bool isTitleDue = isNextDay || Player().ReincarnationController().IsStartReincarnation();
    Director::I().Scene().LoadScene(isTitleDue ? SceneName::GameLoading : SceneName::ResourceCheck);
  });
  Director::I().Fade().FadeOut(reload, ScreenSizeFadeTime, true);
}

void MainGameManager::FocusChanged(bool hasFocus) {
  SetApplicationForces(hasFocus, false);
  LogEvent("OnApplicationFocus", hasFocus);
}

void MainGameManager::PauseChanged(bool isPaused) {
  SetApplicationForces(!isPaused, true);
  LogEvent("OnApplicationPause", isPaused);
}

void MainGameManager::SetApplicationForces(bool isFocus, bool isPause) {
  // One switch away can be reported as both a loss of focus and a pause. The second report finds
  // the value unchanged and stops here, so the switch is saved once.
  if (battleType == BattleType::Initialize || isFocus == isApplicationFoces) return;
  isApplicationFoces = isFocus;
  if (isFocus) {
    Player().CooperationDataController().UpdateAppList();
    Time::SetScale(1);
  } else {
    SavePlayerData(SaveDataUpload::Not);
    // A pause stops time, while a mere loss of focus lets it run on behind another window.
    Time::SetScale(isPause ? 0 : 1);
    Director::I().Notification().NotLoginNotification();
  }
}

// A window closes without losing focus first.
void MainGameManager::Quitting() {
  // Set before the save, so that a failure opens no dialog, and so that Destroyed does not save
  // again.
  isQuitting = true;
  SavePlayerData(SaveDataUpload::Normal);
}

void MainGameManager::Enabled() { Device::I().SetSleepAllowed(false); }

void MainGameManager::Disabled() {
  // Precedes the Director check because the setting belongs to the device and must be given back
  // even when the Director is gone.
  Device::I().SetSleepAllowed(true);
  if (Director::IsNull()) return;
  Director& director = Director::I();
  director.Ad().CompleteCallbackReflesh();
  director.UserCommon().CallbackReflesh();
  director.Sound().StopSe();
  director.Sound().FadeOutBgm(BgmDefine::None, MusicFadeTime);
  loginObservable.Stop();
  Timer::Clear();
  SkeletonDataAssetInstance::AllDestroy();
}

void MainGameManager::Destroyed() {
  // Covers an end that did not come through Quitting, such as a change of scene.
  if (!isQuitting && !Director::IsNull()) SavePlayerData(SaveDataUpload::Normal);
}

}  // namespace Vessil::MainGame
