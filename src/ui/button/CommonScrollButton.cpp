/*
 * Forwards drags that start on the button to a scroll view, while taps stay with the base class.
 * The target is looked up again at each drag event, so switching scrolling off midway stops the
 * forwarding. Lost focus, a pause or disabling breaks the current drag until the next one begins.
 */
#include "ui/button/CommonScrollButton.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/ScrollView.h"

namespace Vessil {

ScrollView* CommonScrollButton::Scroll() const {
  return scroll ? scroll : GetNode().GetComponentInParent<ScrollView>();
}

void CommonScrollButton::DragPrepared(const PointerEvent& event) {
  if (ScrollView* view = DragTarget()) view->DragPrepared(event);
}

void CommonScrollButton::DragBegan(const PointerEvent& event) {
  ScrollView* view = DragTarget();
  if (!view) return;
  // Given up before the view starts to move, so that the release ending the drag does not click.
  CancelTouch();
  isScroll = true;
  isBreak = false;
  view->DragBegan(event);
}

void CommonScrollButton::Dragged(const PointerEvent& event) {
  if (ScrollView* view = DragTarget(); view && !isBreak) view->Dragged(event);
}

// A broken drag is still ended in the view, which has seen it begin.
void CommonScrollButton::DragEnded(const PointerEvent& event) {
  if (ScrollView* view = DragTarget()) view->DragEnded(event);
  isScroll = false;
}

void CommonScrollButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("scroll", scroll, Optional{});
  field("isScrollEnable", isScrollEnable);
}

void CommonScrollButton::FocusChanged(bool hasFocus) {
  CommonButton::FocusChanged(hasFocus);
  isBreak = true;
}

void CommonScrollButton::PauseChanged(bool isPaused) {
  CommonButton::PauseChanged(isPaused);
  isBreak = true;
}

void CommonScrollButton::Disabled() {
  CommonButton::Disabled();
  isBreak = true;
}

}  // namespace Vessil
