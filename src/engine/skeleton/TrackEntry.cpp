#include "engine/skeleton/TrackEntry.h"

namespace Engine {

void TrackEntry::SetTrackTime(float seconds) {
  time = seconds > 0 && std::isfinite(seconds) ? seconds : 0;
  lap = SaturatingCast<std::int64_t>(time / clip->duration);
  const double withinLap = time - static_cast<double>(lap) * clip->duration;
  nextEvent = std::ranges::count_if(clip->events, [&](const SkeletonEvent& event) { return event.time < withinLap; });
  Aim();
}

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
