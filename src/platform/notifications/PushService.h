#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

struct PushMessage {
  struct Notice {
    std::string title, body;
  };

  std::string from;
  std::optional<Notice> notification;
  bool wasOpened = false;  ///< It came because the player tapped it.
};

/// Messages sent to this device from outside.
class PushService : public Service<PushService> {
 public:
  enum class DependencyStatus { Available, Unavailable };

  virtual ~PushService() = default;

  virtual Task<DependencyStatus> CheckAndFixDependencies() = 0;
  /// Events come from the next frame on.
  virtual void StartUp() = 0;

  Event<const std::string&> OnToken;
  Event<const PushMessage&> OnMessage;
};

}  // namespace com::tolvek
