#pragma once

#include "engine/widgets/Button.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// A plain button that sinks while it is held, through the animator on its node.
class SheetButton : public Button {
 public:
  void PointerDown(const PointerEvent&) override { ShowDown(IsInteractable()); }
  void PointerUp(const PointerEvent&) override { ShowDown(false); }

 private:
  void ShowDown(bool isDown);
};

}  // namespace com::tolvek
