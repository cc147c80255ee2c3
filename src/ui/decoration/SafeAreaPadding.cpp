/*
 * Each frame turns the safe area into anchors relative to the parent, writing only values that
 * differ.
 */
#include "ui/decoration/SafeAreaPadding.h"

#include "engine/device/Device.h"
#include "engine/scene/Node.h"

namespace Vessil {

Rect SafeAreaPadding::SafeArea() { return Device::I().SafeArea(); }

void SafeAreaPadding::FrameUpdate() {
  Node& node = GetNode();
  const Rect parent = node.Parent()->WorldRect(), safe = SafeArea();
  // The sizes are divisors below.
  if (parent.width <= 0 || parent.height <= 0) return;

  Vec2 min, max;
  for (int axis = 0; axis < 2; ++axis) {
    // For a parent from 0 to 1000 and a safe area from 50 to 950, the anchors are 0.05 and 0.95.
    min[axis] = Clamp01((safe.Min()[axis] - parent.Min()[axis]) / parent.Size()[axis]);
    max[axis] = Clamp01((safe.Max()[axis] - parent.Min()[axis]) / parent.Size()[axis]);
  }
  if (min != node.AnchorMin() || max != node.AnchorMax()) node.SetAnchors(min, max);
  if (node.SizeDelta() != Vec2{}) node.SetSizeDelta({});
  if (node.Position() != Vec2{}) node.SetPosition({});
}

}  // namespace Vessil
