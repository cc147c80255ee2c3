#pragma once

#include "core/Namespaces.h"
#include "engine/base/Action.h"

namespace Vessil::MainGame::UI {

/// Anything that `TaskDialogManager` keeps track of. It runs the open action whenever it becomes visible, and the
/// close action whenever it stops being so.
class ITaskDialog {
 public:
  virtual ~ITaskDialog() = default;
  virtual void SetTaskDialogOpenAction(Action<> action) = 0;
  virtual void SetTaskDialogCloseAction(Action<> action) = 0;
};

}  // namespace Vessil::MainGame::UI
