#pragma once

#include "engine/task/Waits.h"
#include "platform/notifications/PushService.h"

namespace com::tolvek {

/// A push service that no server knows: its messages are whatever is raised on `OnMessage`.
class DesktopPush : public PushService, public Object {
 public:
  Task<DependencyStatus> CheckAndFixDependencies() override { co_return status; }
  void StartUp() override {
    Start(this, Delay(0, [this] { OnToken.Raise("stand-in"); }));
  }

  DependencyStatus status = DependencyStatus::Available;
};

}  // namespace com::tolvek
