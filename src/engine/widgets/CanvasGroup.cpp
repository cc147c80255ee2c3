/*
 * Multiplies the alpha handed down by the group's own, clamped to 0..1, and skips the children
 * once the product is zero.
 */
#include "engine/widgets/CanvasGroup.h"

#include "engine/draw/DrawContext.h"
#include "engine/scene/FieldList.h"

namespace Engine {

void CanvasGroup::Fields(FieldList& field) {
  field("alpha", alpha);
  field("blocksRaycasts", blocksRaycasts);
}

void CanvasGroup::Draw(DrawContext& context) {
  context.alpha *= Clamp01(alpha);
  context.skipChildren |= context.alpha == 0;
}

}  // namespace Engine
