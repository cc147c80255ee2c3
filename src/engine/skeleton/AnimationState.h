#pragma once

#include <string_view>

#include "engine/base/Event.h"
#include "engine/skeleton/TrackEntry.h"

namespace Engine {

/// What a skeleton is playing: one clip at a time. Advancing moves time and raises what it passes, and nothing else.
///
/// A listener may replace or clear the clip, advance again, or pool the owner; what the interrupted advance had not
/// yet reached is then not raised. The entry's own listeners hear of everything before the state's.
class AnimationState {
 public:
  /// A moment of a clip. No clip means the rest pose.
  struct Sample {
    const SkeletonClip* clip = nullptr;
    float time = 0;
  };
  /// All that a pose depends on.
  struct Blend {
    Sample current, previous;
    float previousShare = 0;
  };

  /// Stops playing, with no `OnEnd`. Subscriptions to the state stay.
  void Reset(const SkeletonData* newData);

  /// Starts a clip from its beginning. An unknown name is logged as a defect, and changes nothing. Null then, and if a
  /// listener has already replaced the new entry.
  TrackEntry* SetAnimation(std::string_view clipName, bool isLoop);
  TrackEntry* SetAnimation(const SkeletonClip& clip, bool isLoop);
  /// Back to the rest pose; the next clip starts without mixing.
  void ClearTracks();
  /// Null while nothing plays.
  TrackEntry* Current() const { return current ? &*current : nullptr; }

  /// Advancing by 0 raises the events at the very start of a new clip.
  void Advance(float seconds) {
    if (!current) return;
    const float step = seconds * current->timeScale;
    if (step > 0 && std::isfinite(step)) current->time += step;
    if (current->time >= current->cueTime) RaiseCues();
  }
  /// Ends an advance that is under way after its present event. The rest are raised when time reaches them again.
  void Interrupt() { ++interruptions; }

  /// As things stood `secondsAgo`, though no earlier than the start of the clip.
  Blend BlendAt(float secondsAgo = 0) const;

  Event<TrackEntry&> OnStart;
  /// The entry was replaced or cleared.
  Event<TrackEntry&> OnEnd;
  Event<TrackEntry&> OnComplete;
  Event<TrackEntry&, const SkeletonEvent&> OnEvent;

 private:
  void RaiseCues();

  Shared<TrackEntry> current;
  const SkeletonData* data = nullptr;
  Sample mixedFrom;
  std::uint32_t interruptions = 0;
};

}  // namespace Engine
