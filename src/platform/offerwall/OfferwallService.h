#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// A wall of offers that pay in a currency which the service keeps for the player.
class OfferwallService : public Service<OfferwallService> {
 public:
  struct Balance {
    int amount = 0;
    /// Stays the same while the balance grows, and never comes again once some of it has been spent.
    std::int64_t id = 0;
  };

  virtual ~OfferwallService() = default;

  virtual bool IsConnected() const = 0;
  virtual Task<bool> Connect(std::string key) = 0;

  virtual bool IsContentReady(const std::string& placement) const = 0;
  /// Ends when the content is ready or has failed. A service with nothing to offer may never answer.
  virtual Task<> RequestContent(std::string placement) = 0;
  /// Answers true once the player has dismissed the wall. Throws `StoreError` if a reward could not be kept.
  virtual Task<bool> ShowContent(std::string placement) = 0;

  // Both answer the balance, or nothing on failure.
  virtual Task<std::optional<Balance>> GetBalance() = 0;
  virtual Task<std::optional<Balance>> Spend(int amount) = 0;
};

}  // namespace com::tolvek
