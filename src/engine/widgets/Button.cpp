/*
 * Raises `OnClick` for a pointer click while interactable; any other click ends here without
 * effect.
 */
#include "engine/widgets/Button.h"

#include "engine/scene/FieldList.h"

namespace Engine {

void Button::Fields(FieldList& field) { field("interactable", isInteractable); }

void Button::PointerClick(const PointerEvent&) {
  if (isInteractable) OnClick.Raise();
}

}  // namespace Engine
