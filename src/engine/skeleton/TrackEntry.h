#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Event.h"
#include "engine/skeleton/SkeletonData.h"

namespace Engine {

/// One playing of a clip. It ends when it is replaced or cleared: keep a `Handle` to look at it later.
class TrackEntry : public Object {
 public:
  TrackEntry(const SkeletonClip& clip, bool isLoop) : clip(&clip), isLoop(isLoop) { Aim(); }

  const SkeletonClip& Clip() const { return *clip; }
  const std::string& Name() const { return clip->name; }
  bool IsLoop() const { return isLoop; }
  /// Seconds since it began. It runs on through loops, and past the end of a clip played once.
  float TrackTime() const { return static_cast<float>(time); }
  float AnimationEnd() const { return clip->duration; }
  /// It has played through at least once.
  bool IsComplete() const { return lap > 0; }

  float TimeScale() const { return timeScale; }
  void SetTimeScale(float value) { timeScale = value; }

  /// At the end of every loop, or once.
  Event<TrackEntry&> OnComplete;
  Event<TrackEntry&, const SkeletonEvent&> OnEvent;

 private:
  friend class AnimationState;

  /// Moves on from the cue that is due: an event, which it answers, or the end of a lap.
  const SkeletonEvent* TakeCue();
  /// Works out when the next cue is due.
  void Aim();

  double time = 0, cueTime = 0;
  float timeScale = 1;
  const SkeletonClip* clip;
  bool isLoop;
  std::int64_t lap = 0;
  std::size_t nextEvent = 0;
};

}  // namespace Engine
