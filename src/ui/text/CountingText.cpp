/*
 * Runs a count as a task and remembers that it is pending, so that a label enabled again can jump
 * to the target.
 */
#include "ui/text/CountingText.h"

#include "engine/task/Waits.h"

namespace Vessil {

void CountingText::StopAnimation() {
  routine.Stop();
  isCountPending = false;
}

void CountingText::Enabled() {
  TextEx::Enabled();
  if (isCountPending) ShowTarget();
}

void CountingText::StartCount(float animationTime, float delay) {
  routine.Stop();
  isCountPending = true;
  routine = StartRoutine(Count(animationTime, delay));
}

Task<> CountingText::Count(float animationTime, float delay) {
  if (delay > 0) co_await WaitRealSeconds(delay);
  // With a time of 0.5 and frames of 0.2 the rates are 0, 0.4 and 0.8, and ShowTarget supplies the
  // end. A time of 0 skips the loop, and with it the division.
  for (float time = 0; time < animationTime; time += Time::Delta()) {
    ShowStep(time / animationTime);
    co_await NextFrame();
  }
  ShowTarget();
}

}  // namespace Vessil
