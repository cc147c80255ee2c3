/*
 * Starts states in phase with the clock and turns the end of a state into a callback or a task.
 * The later steps run as routines started on the animator: `PlayRoutine` awaits `PlayCallback`,
 * which leaves the polling to `Watch`.
 */
#include "core/utility/AnimatorExtension.h"

#include <cmath>

#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"

namespace Vessil::Utility {
namespace {

Task<> PlayAgain(Animator* animator, const AnimatorState* clip, int layer) {
  co_await NextFrame();
  co_await EndOfFrame();
  // The animator may have been disabled during the wait.
  if (animator->IsActiveAndEnabled()) PlayUnification(*animator, *clip, layer);
}

Task<> Watch(Animator* animator, std::string name, Action<> callback) {
  do {
    // Waiting comes before the first check, so the callback does not run inside `PlayCallback`
    // itself.
    co_await NextFrame();
  } while (animator->IsIn(name) && animator->CurrentState().normalizedTime < 1);
  callback();
}

}  // namespace

void PlayUnification(Animator& animator, const AnimatorState& clip, int layer) {
  const double time = animator.IsUnscaled() ? Time::RealNow() : Time::Now();
  // At time 7 a clip of length 2 leaves 1, which is phase 0.5. A length of 0 gives phase 0 instead
  // of a division by zero.
  const double phase = clip.length > 0 ? std::fmod(time, clip.length) / clip.length : 0;
  animator.Play(clip.name, layer, static_cast<float>(phase));
  animator.Update(0);
}

void PlayUnification(Animator& animator, std::string_view name, int layer) {
  const AnimatorState* clip = animator.FindClip(name);
  if (!clip) return;
  PlayUnification(animator, *clip, layer);
  animator.StartRoutine(PlayAgain(&animator, clip, layer));
}

void PlayCallback(Animator& animator, std::string name, Action<> callback, float normalize) {
  if (normalize > 0) {
    animator.Play(name, 0, normalize);
  } else {
    animator.Play(name);
  }
  animator.Update(0);
  animator.StartRoutine(Watch(&animator, std::move(name), std::move(callback)));
}

Task<> PlayRoutine(Animator* animator, std::string name, float normalize) {
  const CompletionSource<> played;
  // The callback owns a copy of the source, so it does not depend on this coroutine's frame. If it
  // is never called, the await below does not end.
  PlayCallback(*animator, std::move(name), [played] { played.TrySetResult(); }, normalize);
  co_await played;
}

}  // namespace Vessil::Utility
