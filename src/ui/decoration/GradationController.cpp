/*
 * Pushes the two colours to the graphic on the same node whenever they, the fields or the enabled
 * state change.
 */
#include "ui/decoration/GradationController.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/Graphic.h"

namespace Vessil {

void GradationController::SetColor(Color top, Color bottom) {
  colorTop = top;
  colorBottom = bottom;
  Apply();
}

void GradationController::Fields(FieldList& field) {
  field("colorTop", colorTop);
  field("colorBottom", colorBottom);
  field("isReversal", isReversal);
}

void GradationController::Apply() {
  if (auto* graphic = GetNode().GetComponent<Graphic>()) {
    // One path serves both enabling and disabling: an inactive component hands over an empty
    // gradient in place of its own.
    graphic->SetGradient(IsActiveAndEnabled() ? Gradient{colorTop, colorBottom, !isReversal} : Gradient{});
  }
}

}  // namespace Vessil
