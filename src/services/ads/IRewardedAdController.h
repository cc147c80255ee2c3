#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/task/Task.h"
#include "services/ads/AdPlatform.h"

namespace Vessil {

enum class RewardedAdStatus { NotEarned = 0, Earned = 1, NotReady = 2, Failed = 3 };

/// Loads and shows the rewarded videos of one ad network, one at a time.
class IRewardedAdController {
 public:
  virtual ~IRewardedAdController() = default;

  virtual bool IsInitialized() const = 0;
  virtual AdPlatform Platform() const = 0;
  /// Answers whether an ad of that unit is now loaded.
  virtual Task<bool> Request(std::string id) = 0;
  /// Uses the ad up, whatever the outcome.
  virtual Task<RewardedAdStatus> Show() = 0;
  virtual void OpenDebugger() = 0;
};

}  // namespace Vessil
