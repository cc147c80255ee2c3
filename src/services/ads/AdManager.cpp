/*
 * Loads and shows rewarded videos and pays out the offer wall. A platform choice creates the
 * controller, AdRequest preloads one video, and PlayVideo waits for it, shows it and asks for the
 * next. The state adRequestType keeps loads from overlapping, while isPlayingVideo holds back a
 * platform switch during a show. Callers wait on a completion source, which is set after sound and
 * flags are restored. The offer wall's balance is granted and saved first and spent at the service
 * last.
 */
#include "services/ads/AdManager.h"

#include <cstdlib>

#include "core/BuildSettings.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/files/FileSystem.h"
#include "engine/files/Preferences.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "platform/store/Store.h"
#include "services/ads/RewardedAdController.h"
#include "services/tracking/TrackingManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

namespace {

constexpr auto NotReadyTerm = "ErrorMessageList/NotReadyVideo";
constexpr auto NotFinishedTerm = "ErrorMessageList/VideoHaventSeenTheLast";
// Must stay as it is, or amounts already stored under this key would not be found.
constexpr auto OwedRewardKey = "offerwall_owed_reward";

void OpenVideoDialog(std::string_view term) {
  Director::I().Dialog().OpenDialog1("", Localization::GetText(term), Localization::GetText("Common/OK"));
}

void ReportOfferwallError(std::string_view logLine) {
  Director::I().Dialog().OpenDialog0(Localization::GetText("ErrorMessageList/Error"),
                                     Localization::GetText("ErrorMessageList/ContentsReadyError"));
  Log::Info(logLine);
}

/// What an earlier version had taken from the offer-wall service and not handed to the game yet.
int TakeOwedReward() {
  // Text that is empty or no number counts as 0, and a negative amount is raised to 0.
  const int amount = std::max(0, std::atoi(Preferences::I().GetString(OwedRewardKey).c_str()));
  if (amount > 0) Preferences::I().SetString(OwedRewardKey, "0");
  return amount;
}

/// Only these: the rest of the game may be amid a change.
bool SaveMessages() {
  try {
    DataStore::Message::Sync();
    // Sync may return without an exception and the file still be marked broken, so both are
    // checked.
    return !SaveStore::I().IsBroken(SaveFileKind::Message);
  } catch (const FileError& error) {
    Log::Error(Format("The offer-wall reward waits for the next save: {0}", error.what()));
    return false;
  }
}

}  // namespace

void AdManager::Initialize() { Start(this, tapjoyController.Connect()); }

void AdManager::SelectAdPlatform(AdPlatform platform) {
  // Stores the new switch and stops the one before it, so the latest choice wins.
  std::exchange(platformTask, Start(this, SwitchPlatform(platform))).Stop();
}

Task<> AdManager::SwitchPlatform(AdPlatform platform) {
  co_await GdprUtility::WaitCanRequestAds();
  co_await WaitWhile([this] { return isPlayingVideo && rewardedAd; });  // A running show needs its controller.
  // A preload uses the controller, so it has to stop before the controller is replaced.
  adLoadTask.Stop();
  if (platform == AdPlatform::Admob || platform == AdPlatform::AppLovinMAX) {
    rewardedAd = std::make_unique<RewardedAdController>(platform);
  }
  // Without this reset, a state of Loading or Complete from the old controller would make
  // AdRequest return at once.
  adRequestType = AdRequestType::None;
  AdRequest();
}

void AdManager::AdRequest() {
  // Only None and Failure let a load begin, so repeated calls are harmless while one runs or a
  // video is ready.
  if (!rewardedAd || adRequestType == AdRequestType::Loading || adRequestType == AdRequestType::Complete) return;
  // Set before the task starts, so that it cannot overwrite the result that Preload stores.
  adRequestType = AdRequestType::Loading;
  adLoadTask = Start(this, Preload());
}

Task<> AdManager::Preload() {
  co_await WaitUntil([this] { return rewardedAd->IsInitialized(); });
  const bool isMediated = rewardedAd->Platform() == AdPlatform::AppLovinMAX;
  const std::string unitId(isMediated ? BuildSettings::MediationAdUnitId : BuildSettings::DirectAdUnitId);
  adRequestType = co_await rewardedAd->Request(unitId) ? AdRequestType::Complete : AdRequestType::Failure;
}

Task<bool> AdManager::Request(AdVideo adVideo) {
  // The pass counts as a completed video, so listeners hear of it, but nothing is shown or
  // tracked.
  if (Director::I().UserCommon().IsAdSkip()) {
    OnCompletedAdVideo.Raise();
    co_return true;
  }
  const CompletionSource<bool> isEarned;
  // Runs as a task of its own, so the clean-up after the show does not hang on the caller's wait.
  Start(this, PlayVideo(adVideo, isEarned));
  co_return co_await isEarned;
}

Task<> AdManager::PlayVideo(AdVideo adVideo, CompletionSource<bool> isEarned) {
  isPlayingVideo = true;
  // The consent form comes into play only if ads may not be requested yet.
  const bool isAllowed =
      ConsentService::I().CanRequestAds() || co_await GdprUtility::LoadAndShowConsentFormIfRequired();
  Director::I().Dialog().ShowLoadingDialogManual();
  AdRequest();
  // Real time keeps the limit independent of the game's time scale.
  const double deadline = Time::RealNow() + LoadPatience;
  co_await WaitWhile([&] {
    // With no controller yet, a running switch is worth waiting for: it calls AdRequest itself,
    // and the wait then carries on with Loading.
    const bool isSelecting = isAllowed && !rewardedAd && platformTask.IsRunning();
    return (isSelecting || adRequestType == AdRequestType::Loading) && Time::RealNow() < deadline;
  });
  Director::I().Dialog().HideLoadingDialogManual();

  if (adRequestType != AdRequestType::Complete) {
    // A load that never answered must not keep the next request from trying afresh.
    adLoadTask.Stop();
    adRequestType = AdRequestType::Failure;
    isPlayingVideo = false;
    OpenVideoDialog(NotReadyTerm);
    isEarned.TrySetResult(false);
    co_return;
  }

  // Kept so that the scale from before the show can be put back afterwards.
  const float timeScale = Time::Scale();
  Director::I().Sound().HoldSilence(this);
  const RewardedAdStatus status = co_await rewardedAd->Show();
  Log::Info(EnumName(status));
  if (status == RewardedAdStatus::Earned) {
    OnCompletedAdVideo.Raise();
    Director::I().Tracking().TrackEventAdVideo(adVideo);
  } else {
    // A video broken off early gets its own message; the other failures are reported as not ready.
    OpenVideoDialog(status == RewardedAdStatus::NotEarned ? NotFinishedTerm : NotReadyTerm);
  }

  // The video has been used up, so the state goes back to None for AdRequest to load the next one.
  adRequestType = AdRequestType::None;
  AdRequest();
  isPlayingVideo = false;
  Director::I().Sound().EndSilence(this);
  Time::SetScale(timeScale);
  // Comes last, so the caller's reward runs with sound and time scale restored.
  isEarned.TrySetResult(status == RewardedAdStatus::Earned);
}

void AdManager::OpenDebugger() {
  if (rewardedAd) rewardedAd->OpenDebugger();
}

Task<> AdManager::RequestOfferwall() {
  const CompletionSource<> ended;
  Start(this, VisitOfferwall(ended));
  co_await ended;
}

Task<> AdManager::VisitOfferwall(CompletionSource<> ended) {
  isPlayingVideo = true;
  Director::I().Sound().HoldSilence(this);
  Director::I().Dialog().ShowLoadingDialogManual();
  const bool isReady = co_await tapjoyController.RequestOfferwall();
  Director::I().Dialog().HideLoadingDialogManual();
  try {
    if (!isReady) {
      ReportOfferwallError("オファーウォールリクエストエラー");
    } else if (!co_await tapjoyController.ShowOfferwall()) {
      ReportOfferwallError("オファーウォール表示エラー");
    }
  } catch (const StoreError& error) {
    Log::Error(error.what());
    Director::I().Dialog().OpenDialog0(Localization::GetText("ErrorMessageList/NotSavedTitle"),
                                       Localization::GetText("Title/CannotSave"));
  }
  isPlayingVideo = false;
  Director::I().Sound().EndSilence(this);
  ended.TrySetResult();
}

Task<int> AdManager::PayOfferwallReward(Action<int> grant) {
  const auto balance = co_await tapjoyController.GetCurrencyBalance();
  if (!balance) Log::Info("仮想通貨受け取り失敗");
  // Without a balance the amount is 0, yet a reward owed from before is still paid.
  const int amount = balance ? balance->amount : 0;
  int reward = TakeOwedReward();
  if (amount > 0) {
    const OfferwallSaveData paid = DataStore::Message::LoadOfferwall();
    // Pays only what this balance has not paid before: 100 with 60 received under the same id
    // gives 40, under another id 100.
    reward += amount - (paid.BalanceId == balance->id ? paid.Received : 0);
    DataStore::Message::SaveOfferwall({balance->id, amount});
  }
  if (reward > 0) grant(reward);
  // An amount with no new reward goes on, so that an earlier failed spend is tried again. After a
  // failed save nothing is spent, and the balance stays at the service.
  if ((reward == 0 && amount == 0) || !SaveMessages()) co_return reward;

  Preferences::I().Save();
  // Spending follows the save. If it fails, the stored id and amount keep the same balance from
  // being granted twice.
  if (amount > 0 && co_await tapjoyController.SpendCurrency(amount)) {
    Log::Info(Format("仮想通貨受け取り : balance{0}", amount));
  }
  co_return reward;
}

}  // namespace Vessil
