#include "engine/field/SmoothMotion.h"

#include "engine/scene/Node.h"
#include "engine/task/Time.h"

namespace Engine {

void SmoothMotion::MoveTo(Vec2 position) {
  if (Time::IsInFixedStep()) {
    if (std::exchange(step, Time::StepCount()) != Time::StepCount()) travel = {};
    travel += position - GetNode().Position();
  }
  GetNode().SetPosition(position);
}

Vec2 SmoothMotion::Lag(float interpolation) const {
  const bool glides = step == Time::StepCount() && step != enabledStep && travel.Length() <= LongestGlide;
  return glides ? travel * (interpolation - 1) : Vec2{};
}

void SmoothMotion::Enabled() { enabledStep = Time::StepCount(); }

}  // namespace Engine
