#pragma once

#include "engine/skeleton/SkeletonView.h"

namespace Engine {

/// A skeleton on a screen, standing on its node's pivot at the size it was drawn.
class SkeletonGraphic : public SkeletonView {
 public:
  SkeletonGraphic() : SkeletonView(SkeletonData::CanvasUnits) {}
};

}  // namespace Engine
