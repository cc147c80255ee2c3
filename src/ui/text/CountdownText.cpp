/*
 * Rewrites a label at each tick of the game clock until its end time is reached. The countdown is
 * kept apart from the clock subscription, so hiding the label drops only the subscription, and
 * showing it again picks up the same countdown.
 */
#include "ui/text/CountdownText.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/text/Format.h"

namespace Vessil {

std::string CountdownText::TimeLeft(std::int64_t seconds, int numberSize) {
  // No time at all has no unit to be told in.
  const std::string time = UserCommonManager::GetTimeText(std::max<std::int64_t>(seconds, 1), numberSize);
  return Format(Localization::GetText("Common/More"), time);
}

void CountdownText::CountDownTo(std::int64_t endTime, Wording wording, Action<> onEnd) {
  if (!wording) wording = [](std::int64_t seconds) { return TimeLeft(seconds); };
  countdown = {endTime, std::move(wording), std::move(onEnd)};
  Follow();
}

void CountdownText::StopCountdown() {
  countdown.reset();
  Unfollow();
}

void CountdownText::Follow() {
  if (!countdown || !IsActiveAndEnabled()) return;
  // Leaving first keeps a restarted countdown from being subscribed twice.
  Unfollow();
  Director::I().UserCommon().NowTime().Subscribe(this, [this](std::int64_t now) { Tick(now); });
}

void CountdownText::Unfollow() {
  if (!Director::IsNull()) Director::I().UserCommon().NowTime().Unsubscribe(this);
}

void CountdownText::Tick(std::int64_t now) {
  if (!countdown) return;  // Another subscriber has stopped it during this very tick.
  // Worked out afresh from the end time, so ticks missed while hidden do no harm. With an end of
  // 1000, a tick at 997 gives 3 and one at 1005 gives 0.
  const std::int64_t left = std::max<std::int64_t>(countdown->endTime - now, 0);
  SetRichText(countdown->wording(left));
  if (left > 0) return;
  // StopCountdown destroys the stored callback, so it is moved out first. It runs last because it
  // may start a new countdown, which StopCountdown would otherwise wipe out.
  const Action<> onEnd = std::move(countdown->onEnd);
  StopCountdown();
  onEnd();
}

void CountdownText::Enabled() {
  TextEx::Enabled();
  Follow();
}

void CountdownText::Disabled() {
  TextEx::Disabled();
  if (countdown) Unfollow();
}

}  // namespace Vessil
