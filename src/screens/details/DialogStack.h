#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/Node.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// Dialogs that open over one another, and count as one for the main screen's queue.
class DialogStack : public Component, public ITaskDialog {
 public:
  bool IsOpenDialog() const { return std::ranges::any_of(dialogList, IsOpen); }

  void SetTaskDialogOpenAction(Action<> action) override { onTaskOpen = std::move(action); }
  void SetTaskDialogCloseAction(Action<> action) override { onTaskClose = std::move(action); }

 protected:
  void Add(TaskDialog& dialog) {
    dialog.SetTaskDialogOpenAction(Guard(this, [this] { onTaskOpen(); }));
    dialog.SetTaskDialogCloseAction(Guard(this, [this] {
      if (!IsOpenDialog()) onTaskClose();
    }));
    dialogList.push_back(&dialog);
  }

  /// The first closed dialog of that class; if all are open, a new copy of `original` that `setUp` must `Add`.
  template <class T>
  T& GetDialog(const T& original, auto setUp) {
    for (TaskDialog* dialog : dialogList) {
      if (T* found = dynamic_cast<T*>(dialog); found && !IsOpen(found)) return *found;
    }
    T& copy = Instantiate(original, *original.GetNode().Parent());
    copy.HideAtOnce();
    setUp(copy);
    return copy;
  }

 private:
  static bool IsOpen(const TaskDialog* dialog) { return dialog->GetNode().IsActiveSelf(); }

  std::vector<TaskDialog*> dialogList;
  Action<> onTaskOpen, onTaskClose;
};

}  // namespace Vessil::MainGame::UI
