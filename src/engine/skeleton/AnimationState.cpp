/*
 * Plays one entry at a time. Advance moves its time and calls RaiseCues once a cue is due,
 * SetAnimation swaps entries, and BlendAt works out the samples for a pose without changing
 * anything. Listeners may change the state in the middle of a call, so the code holds its own
 * reference to an entry and compares it with the current one after raising.
 */
#include "engine/skeleton/AnimationState.h"

#include <cassert>

#include "engine/base/Log.h"

namespace Engine {

void AnimationState::Reset(const SkeletonData* newData) {
  data = newData;
  current = {};
  mixedFrom = {};
}

TrackEntry* AnimationState::SetAnimation(std::string_view clipName, bool isLoop) {
  if (const SkeletonClip* clip = data ? data->FindClip(clipName) : nullptr) return SetAnimation(*clip, isLoop);
  Log::Defect("no clip '" + std::string(clipName) + "' in " + (data ? data->key : "an empty skeleton"));
  return nullptr;
}

TrackEntry* AnimationState::SetAnimation(const SkeletonClip& clip, bool isLoop) {
  assert(data && data->FindClip(clip.name) == &clip);
  // A clip that never got to show is not worth mixing from.
  if (current && current->time > 0) mixedFrom = BlendAt().current;
  const auto entry = Shared<TrackEntry>::Make(clip, isLoop);
  // The new entry is already in place when OnEnd is raised. If a listener sets another clip there,
  // this one never starts and the caller gets null.
  if (const Shared<TrackEntry> replaced = std::exchange(current, entry)) OnEnd.Raise(*replaced);
  if (current == entry) OnStart.Raise(*entry);
  return current == entry ? &*entry : nullptr;
}

void AnimationState::ClearTracks() {
  mixedFrom = {};
  if (const Shared<TrackEntry> cleared = std::exchange(current, {})) OnEnd.Raise(*cleared);
}

void AnimationState::RaiseCues() {
  const Shared<TrackEntry> entry = current;
  const std::uint32_t before = interruptions;
  while (current == entry && entry->time >= entry->cueTime) {
    const double reached = entry->cueTime;
    if (const SkeletonEvent* event = entry->TakeCue()) {
      entry->OnEvent.Raise(*entry, *event);
      OnEvent.Raise(*entry, *event);
    } else {
      entry->OnComplete.Raise(*entry);
      OnComplete.Raise(*entry);
    }
    if (interruptions != before) {
      // With time at 1.0 and cues at 0.4 and 0.7, an interruption at 0.4 sets time back to 0.4, so
      // 0.7 is still to come.
      if (entry->time >= entry->cueTime) entry->time = std::max(reached, 0.0);
      return;
    }
  }
}

AnimationState::Blend AnimationState::BlendAt(float secondsAgo) const {
  if (!current) return {};
  const double time = std::max(current->time - secondsAgo * current->timeScale, 0.0);
  const double duration = current->clip->duration;
  // At 2.5 s, a clip of 1 s is at 0.5 if it loops and at its end if not.
  const double withinClip = time < duration   ? time
                            : current->isLoop ? time - std::floor(time / duration) * duration
                                              : duration;
  Blend blend{{current->clip, static_cast<float>(withinClip)}};
  // The old sample stands still while its share falls: 0.05 s into a mix of 0.2 s it is 0.75. A
  // mix of 0 never gets here, so nothing is divided by zero.
  if (mixedFrom.clip && time < data->mixSeconds) {
    blend.previous = mixedFrom;
    blend.previousShare = 1 - static_cast<float>(time) / data->mixSeconds;
  }
  return blend;
}

}  // namespace Engine
