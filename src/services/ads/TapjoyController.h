#pragma once

#include <optional>

#include "core/Namespaces.h"
#include "engine/task/Task.h"
#include "platform/offerwall/OfferwallService.h"

namespace Vessil {

/// The game's one placement at the offer-wall service, and the player's balance there. Unless it has connected,
/// everything fails.
class TapjoyController : public Object {
 public:
  static constexpr auto OfferwallPlacementName = "offerwall_unit";
  /// How long to wait for content, in real seconds.
  static constexpr double RequestPatience = 20;

  bool IsConnected() const;
  Task<bool> Connect();
  /// Answers whether the wall is ready to show.
  Task<bool> RequestOfferwall();
  /// Answers true once it has been shown and dismissed.
  Task<bool> ShowOfferwall();
  // Both answer the balance, or nothing on failure.
  Task<std::optional<OfferwallService::Balance>> GetCurrencyBalance();
  Task<std::optional<OfferwallService::Balance>> SpendCurrency(int amount);
};

}  // namespace Vessil
