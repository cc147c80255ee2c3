/*
 * Samples keyed curves: finds the two keys around a time and blends their values by the easing of
 * the later key.
 */
#include "engine/animation/Curve.h"

#include "engine/base/Math.h"

namespace Engine {
namespace {

// Below 0 until t is about 0.63, then climbs to 1; at 0.5 it gives about -0.09.
float Windup(float t) { return t * t * (2.70158f * t - 1.70158f); }

/// A fall and three ever lower hops.
float Bounce(float t) {
  const float x = t * 2.75f;
  const auto hop = [x](float peak, float height) { return (x - peak) * (x - peak) + 1 - height; };
  return x < 1 ? x * x : x < 2 ? hop(1.5f, 0.25f) : x < 2.5f ? hop(2.25f, 0.0625f) : hop(2.625f, 0.015625f);
}

}  // namespace

float Eased(Ease ease, float t) {
  switch (ease) {
    case Ease::Smooth: return t * t * (3 - 2 * t);
    case Ease::Linear: return t;
    case Ease::In: return t * t;
    case Ease::Out: return t * (2 - t);
    case Ease::Back: return 1 - Windup(1 - t);
    case Ease::Windup: return Windup(t);
    case Ease::Elastic: return 1 - (1 - t) * (1 - t) * (1 - t) * std::cos(5 * Pi * t);
    case Ease::Bounce: return Bounce(t);
    case Ease::Step: return t < 1 ? 0 : 1;
  }
  return t;
}

float Curve::Sample(float time) const {
  const Key* next = keys.data();
  if (time < next->time) return next->value;
  // From here the time lies strictly between the first and last key, so the search below stops
  // inside the list and next[-1] exists. Keys that share a time are passed together, which keeps
  // the divisor above 0.
  if (!(time < keys.back().time)) return keys.back().value;
  while (next->time <= time) ++next;
  const Key& previous = next[-1];
  const float t = (time - previous.time) / (next->time - previous.time);
  return LerpUnclamped(previous.value, next->value, Eased(next->ease, t));
}

}  // namespace Engine
