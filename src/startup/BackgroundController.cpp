/*
 * Compares the canvas size with the last one each frame, and rescales the background only when it
 * has changed.
 */
#include "startup/BackgroundController.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil {

void BackgroundController::FrameUpdate() {
  if (canvas->Size() == size) return;
  size = canvas->Size();
  const Vec2 own = background->Size();
  // The larger ratio wins: a 1200 by 500 canvas over a 1000 by 1000 background gives max(1, 1.2,
  // 0.5) = 1.2.
  background->SetScale(std::max({1.0f, size.x / own.x, size.y / own.y}));
}

void BackgroundController::Fields(FieldList& field) {
  field("canvas", canvas);
  field("background", background);
}

}  // namespace Vessil
