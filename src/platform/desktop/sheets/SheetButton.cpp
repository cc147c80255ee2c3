/*
 * Passes on whether the button is held to the node's animator; without an animator nothing
 * happens.
 */
#include "platform/desktop/sheets/SheetButton.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"

namespace com::tolvek {

void SheetButton::ShowDown(bool isDown) {
  if (Animator* animator = GetNode().GetComponent<Animator>()) animator->SetBool("isDown", isDown);
}

}  // namespace com::tolvek
