#pragma once

#include <optional>
#include <string>

#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// A wall of offers that pay in a currency which the service keeps for the player.
class OfferwallService : public Service<OfferwallService> {
 public:
  virtual ~OfferwallService() = default;

  virtual bool IsConnected() const = 0;
  virtual Task<bool> Connect(std::string key) = 0;

  virtual bool IsContentReady(const std::string& placement) const = 0;
  /// Ends when the content is ready or has failed. A service with nothing to offer may never answer.
  virtual Task<> RequestContent(std::string placement) = 0;
  /// Answers true once the player has dismissed the wall. Throws `StoreError` if a reward could not be kept.
  virtual Task<bool> ShowContent(std::string placement) = 0;

  // Both answer the balance, or nothing on failure.
  virtual Task<std::optional<int>> GetBalance() = 0;
  virtual Task<std::optional<int>> Spend(int amount) = 0;
};

}  // namespace com::tolvek
