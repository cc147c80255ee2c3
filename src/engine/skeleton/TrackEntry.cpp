#include "engine/skeleton/TrackEntry.h"

namespace Engine {

const SkeletonEvent* TrackEntry::TakeCue() {
  const SkeletonEvent* event = nextEvent < clip->events.size() ? &clip->events[nextEvent++] : nullptr;
  if (!event) nextEvent = 0, ++lap;
  Aim();
  return event;
}

void TrackEntry::Aim() {
  // Steps of 0.02 s never add up exactly to a time written in a clip; without this a blow would land a step late.
  constexpr double Slack = 1e-5;
  const float withinLap = nextEvent < clip->events.size() ? clip->events[nextEvent].time : clip->duration;
  cueTime = lap > 0 && !isLoop ? std::numeric_limits<double>::infinity()
                               : static_cast<double>(lap) * clip->duration + withinLap - Slack;
}

}  // namespace Engine
