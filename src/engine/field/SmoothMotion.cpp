/*
 * Records how far a node moved in the current fixed step, and draws it part of the way back along
 * that move. The free functions build drawn transforms from this lag, up through all the parents.
 */
#include "engine/field/SmoothMotion.h"

#include "engine/scene/Node.h"
#include "engine/task/Time.h"

namespace Engine {

void SmoothMotion::MoveTo(Vec2 position) {
  if (Time::IsInFixedStep()) {
    // The first move in a new step starts the sum afresh; further moves in the same step add up.
    if (std::exchange(step, Time::StepCount()) != Time::StepCount()) travel = {};
    travel += position - GetNode().Position();
  }
  GetNode().SetPosition(position);
}

Vec2 SmoothMotion::Lag(float interpolation) const {
  const bool glides = step == Time::StepCount() && step != enabledStep && travel.Length() <= LongestGlide;
  // A travel of 1 at interpolation 0.25 gives a lag of -0.75, and at 1 the node is drawn where it
  // is.
  return glides ? travel * (interpolation - 1) : Vec2{};
}

void SmoothMotion::Enabled() { enabledStep = Time::StepCount(); }

Affine DrawnToParent(const Node& node, float interpolation) {
  Affine transform = node.LocalToParent();
  if (const auto* motion = node.GetComponent<SmoothMotion>()) transform.origin += motion->Lag(interpolation);
  return transform;
}

Affine DrawnToWorld(const Node& node, float interpolation) {
  const Affine local = DrawnToParent(node, interpolation);
  return node.Parent() ? DrawnToWorld(*node.Parent(), interpolation) * local : local;
}

}  // namespace Engine
