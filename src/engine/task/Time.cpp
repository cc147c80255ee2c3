/*
 * Feeds each frame's capped, scaled time into a store that fixed steps draw down.
 */
#include "engine/task/Time.h"

#include <algorithm>

namespace Engine {

void Time::BeginFrame(double realSeconds) {
  ++frameCount;
  realNow += realSeconds;
  unscaledDelta = static_cast<float>(realSeconds);
  delta = std::min(unscaledDelta, MaxDelta) * scale;
  now += delta;
  unstepped += delta;
}

bool Time::NextFixedStep() {
  isInFixedStep = unstepped >= FixedStep;
  if (isInFixedStep) {
    // At scale 1, a 0.05 s frame gives two steps and carries about 0.01 over.
    unstepped -= FixedStep;
    ++stepCount;
  }
  return isInFixedStep;
}

}  // namespace Engine
