/*
 * Takes one ad at a time through loading, showing and discarding on the network chosen at
 * construction. `adUnitId` links `Request` to `Show`: it is set after a successful load and
 * cleared by `Discard`, so a loaded ad is shown at most once. During a show the network's
 * callbacks write `status` and complete a source that the coroutine awaits.
 */
#include "services/ads/RewardedAdController.h"

#include "core/BuildSettings.h"
#include "engine/base/Log.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "platform/tracking/Attribution.h"

namespace Vessil {

RewardedAdController::RewardedAdController(AdPlatform platform)
    : platform(platform),
      network(platform == AdPlatform::AppLovinMAX ? AdNetworks::I().mediation : AdNetworks::I().direct) {
  // Nobody waits for this, so `Request` answers false until the start-up has finished.
  Start(this, StartNetwork());
}

Task<> RewardedAdController::StartNetwork() {
  co_await network.StartUp(std::string(platform == AdPlatform::AppLovinMAX ? BuildSettings::MediationSdkKey : ""));
  isInitialized = true;
}

Task<bool> RewardedAdController::Request(std::string id) {
  if (!isInitialized) {
    Log::Info("Not initialized");
    co_return false;
  }
  // The previous ad goes first, so a failed load leaves nothing to show.
  Discard();
  const bool isLoaded = co_await network.Load(id);
  if (isLoaded) adUnitId = id;
  co_return isLoaded;
}

Task<RewardedAdStatus> RewardedAdController::Show() {
  if (adUnitId.empty() || !network.CanShow(adUnitId)) {
    Log::Info("rewardedAd cannot show.");
    Discard();
    co_return RewardedAdStatus::NotReady;
  }

  // The field outlives a show; without this reset an earlier `Earned` would count again.
  status = RewardedAdStatus::NotEarned;
  const CompletionSource<> ended;
  const auto fail = [this, ended](const std::string& code) {
    Log::Info("Rewarded ad failed to display with error code: " + code);
    status = RewardedAdStatus::Failed;
    ended.TrySetResult();
  };
  // Earning only records the status. The wait ends on close or failure.
  network.Show(adUnitId, {.onEarned = Guard(this, [this] { status = RewardedAdStatus::Earned; }),
                          .onClosed = [ended] { ended.TrySetResult(); },
                          .onFailed = Guard(this, fail),
                          .onPaid = Guard(this, [this](const AdRevenue& revenue) { ReportRevenue(revenue); })});
  co_await ended;
  co_await NextFrame();  // The reward may trail the close.
  Discard();
  co_return status;
}

void RewardedAdController::ReportRevenue(const AdRevenue& revenue) const {
  if (Attribution::IsNull()) return;
  Attribution::I().TrackAdRevenue(platform == AdPlatform::AppLovinMAX ? "mediation" : "direct", revenue);
}

void RewardedAdController::Discard() {
  network.Discard();
  adUnitId.clear();
}

}  // namespace Vessil
