#pragma once

#include <string>

#include "platform/ads/AdNetwork.h"
#include "services/ads/IRewardedAdController.h"

namespace Vessil {

/// The controller of either ad network: they differ only in their key and in the name that their revenue is reported
/// under. Making one starts its network.
class RewardedAdController : public IRewardedAdController, public Object {
 public:
  /// `Admob` or `AppLovinMAX`.
  explicit RewardedAdController(AdPlatform platform);

  bool IsInitialized() const override { return isInitialized; }
  AdPlatform Platform() const override { return platform; }
  Task<bool> Request(std::string id) override;
  Task<RewardedAdStatus> Show() override;
  void OpenDebugger() override { network.OpenDebugger(); }

 private:
  Task<> StartNetwork();
  void ReportRevenue(const AdRevenue& revenue) const;
  void Discard();

  AdPlatform platform;
  AdNetwork& network;
  std::string adUnitId;  ///< Empty while nothing is loaded.
  RewardedAdStatus status = RewardedAdStatus::NotEarned;
  bool isInitialized = false;
};

}  // namespace Vessil
