#pragma once

#include "ui/text/TextEx.h"

namespace Vessil {

/// Base of the labels that show a number and can count up to a new one. A count that deactivation cuts short, or keeps
/// from starting, shows its target when the label is next enabled.
class CountingText : public TextEx {
 public:
  /// Leaves the number where the count has brought it.
  void StopAnimation();

  void Enabled() override;

 protected:
  /// Waits `delay` real seconds, then counts for `animationTime` scaled ones.
  void StartCount(float animationTime, float delay);
  /// `rate` runs from 0 toward 1.
  virtual void ShowStep(float rate) = 0;
  /// Also stops the count.
  virtual void ShowTarget() = 0;

 private:
  Task<> Count(float animationTime, float delay);

  TaskHandle routine;
  bool isCountPending = false;
};

}  // namespace Vessil
