#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Paints a two-colour gradient over its node's graphic for as long as it is enabled. Panels recolour theirs through
/// it; a gradient that never changes needs only the graphic's own `gradient`.
class GradationController : public Component {
 public:
  void SetColor(Color color) { SetColor(color, color); }
  void SetColor(Color top, Color bottom);

  void Fields(FieldList& field) override;
  void FieldsChanged() override { Apply(); }
  void Enabled() override { Apply(); }
  void Disabled() override { Apply(); }

 private:
  void Apply();

  Color colorTop, colorBottom;
  bool isReversal = true;  ///< From bottom to top; otherwise from left to right.
};

}  // namespace Vessil
