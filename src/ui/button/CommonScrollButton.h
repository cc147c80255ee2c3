#pragma once

#include "engine/Forward.h"
#include "ui/button/CommonButton.h"

namespace Vessil {

/// A button inside a scroll view: a drag that starts on it scrolls the view and cancels the tap, unless the button is
/// repeating rapidly, when a wandering finger keeps firing.
class CommonScrollButton : public CommonButton, public DragHandler {
 public:
  /// The view that was set, or else the nearest one around the button; null if there is none.
  ScrollView* Scroll() const;
  virtual void SetScroll(ScrollView* value) { scroll = value; }
  bool IsScrollEnable() const { return isScrollEnable && !(isRapid && IsEnable()); }
  void SetIsScrollEnable(bool value) { isScrollEnable = value; }

  void DragPrepared(const PointerEvent& event) override;
  void DragBegan(const PointerEvent& event) override;
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent& event) override;
  void Fields(FieldList& field) override;
  void FocusChanged(bool hasFocus) override;
  void PauseChanged(bool isPaused) override;
  void Disabled() override;

 protected:
  bool isScroll = false;

 private:
  ScrollView* DragTarget() const { return IsScrollEnable() ? Scroll() : nullptr; }

  ScrollView* scroll = nullptr;
  bool isBreak = false;  ///< The rest of this drag moves nothing.
  bool isScrollEnable = true;
};

}  // namespace Vessil
