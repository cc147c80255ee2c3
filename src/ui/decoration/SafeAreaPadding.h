#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Anchors its node to the part of its parent that no notch or rounded corner hides.
class SafeAreaPadding : public Component {
 public:
  /// In canvas units.
  static Rect SafeArea();

  void FrameUpdate() override;
};

}  // namespace Vessil
