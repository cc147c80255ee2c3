#pragma once

#include "mainscreen/frame/ITaskDialog.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Base of the main screen's large dialogs: it reports when it appears and disappears, so that pop-ups wait for it. An
/// override of either hook calls this one's.
class TaskDialog : public BaseDialog, public ITaskDialog {
 public:
  void SetTaskDialogOpenAction(Action<> action) override { onOpen = std::move(action); }
  void SetTaskDialogCloseAction(Action<> action) override { onClose = std::move(action); }

  void Enabled() override { onOpen(); }
  void Disabled() override {
    BaseDialog::Disabled();
    onClose();
  }

 private:
  Action<> onOpen, onClose;
};

}  // namespace Vessil::MainGame::UI
