/*
 * Keeps the game's clock and applies the player's stored settings through `host`. The server gives
 * the time once per synchronization, and from then on the device's running seconds carry it
 * forward. Synchronize derives the day, the week and the next boundaries, and FrameUpdate counts
 * down to them once a second.
 */
#include "core/clock/UserCommonManager.h"

#include <algorithm>
#include <chrono>

#include "engine/task/Time.h"

namespace Vessil {
namespace {

using Clock = UserCommonManager;

/// Game day 0 began this long before the Unix epoch.
constexpr std::int64_t DayLead = (Clock::TimeDifferenceHourUTCAndJapan - Clock::GameResetHour) * Clock::Hour;
/// Day 0 was a Thursday, so week 0 begins on day 4.
constexpr std::int64_t FirstMonday = 4;

// Rounds down where plain division rounds towards zero, so days before the first Monday fall into
// week -1: -1 by 7 gives -1, not 0. The divisor must be positive.
std::int64_t FloorDivide(std::int64_t value, std::int64_t divisor) { return value / divisor - (value % divisor < 0); }
std::int64_t GameDayOf(std::int64_t time) { return FloorDivide(time + DayLead, Clock::Day); }
std::int64_t StartOfGameDay(std::int64_t day) { return day * Clock::Day - DayLead; }
std::int64_t StartOfWeek(std::int64_t week) { return StartOfGameDay(FirstMonday + week * Clock::WeekDayCount); }

std::int64_t FirstDayOfNextMonth(std::int64_t day) {
  using namespace std::chrono;
  // A game day's number is also its date, counted from 1 January 1970. Day 30 is 31 January, so
  // the answer is 31, which is 1 February. The day of the month is dropped before the month is
  // added, so no date such as 31 February can arise.
  const year_month_day date{sys_days{days{day}}};
  return sys_days{(date.year() / date.month() + months{1}) / 1}.time_since_epoch().count();
}

std::int64_t RealSeconds() { return static_cast<std::int64_t>(Time::RealNow()); }

}  // namespace

void UserCommonManager::Initialize(Action<> completed) {
  StatusUpdate();
  UpdateServerTime(std::move(completed));
}

void UserCommonManager::UpdateServerTime(Action<> completed) {
  if (!host) return;
  host->GetServerTime(Guard(this, [this, completed](std::int64_t serverTime) {
    // Comes before the callback, so that `completed` already finds the new time and boundaries.
    Synchronize(serverTime);
    completed();
  }));
}

void UserCommonManager::Synchronize(std::int64_t serverTime) {
  baseTime = serverTime;
  // Marks the device's seconds at the moment of the server's time. With a server time of 1000 at
  // second 50, second 53 gives 1003.
  differenceTime = countTimer = RealSeconds();
  nowTime.Set(baseTime);
  dayCount = static_cast<int>(GameDayOf(baseTime));
  // Day 4 opens week 0 and day 11 week 1, while day 3 still belongs to week -1.
  weekCount = static_cast<int>(FloorDivide(dayCount - FirstMonday, WeekDayCount));
  week2Count = static_cast<int>(FloorDivide(weekCount, 2));
  UpdateNextDayRemainingTime();
}

void UserCommonManager::UpdateNextDayRemainingTime() {
  const std::int64_t today = GameDayOf(NowTimeValue());
  nextDayTime = StartOfGameDay(today + 1);
  nextWeekTime = StartOfWeek(weekCount + 1);
  // Two-week periods start at even weeks: weeks 4 and 5 both give period 2, which ends where week
  // 6 starts.
  nextWeek2Time = StartOfWeek(week2Count * 2 + 2);
  nextMonthTime = StartOfGameDay(FirstDayOfNextMonth(today));
}

void UserCommonManager::FrameUpdate() {
  // Called more often than the time changes, so everything below runs only when a new second has
  // begun.
  if (RealSeconds() == countTimer) return;
  countTimer = RealSeconds();
  nowTime.Set(countTimer + baseTime - differenceTime);

  const auto until = [this](std::int64_t boundary) {
    // A boundary that has passed gives 0, and the upper limit keeps the result within an int.
    return static_cast<int>(std::clamp<std::int64_t>(boundary - NowTimeValue(), 0, INT32_MAX));
  };
  nextWeekRemainingTime.Set(until(nextWeekTime));
  nextWeek2RemainingTime.Set(until(nextWeek2Time));
  nextDayRemainingTime.Set(until(nextDayTime));
  // Raised after the remaining times are set, so listeners read the current ones.
  if (nextDayRemainingTime.Value() == 0) OnNextDay.Raise();
}

void UserCommonManager::StatusUpdate() {
  if (!host) return;
  localize = host->LoadLocalizeType();
  host->SetFont(localize);
  UpdateAdSkip();
  UpdateUserId();
  UpdateSound();
  host->SwitchNotifications(host->LoadActiveNotice());
}

void UserCommonManager::UpdateUserId() {
  if (!host) return;
  userId = host->LoadUserId();
  host->TrackUserId(userId);
}

void UserCommonManager::UpdateSound() {
  if (host) host->ApplyStoredVolumes();
}

// Without a host the present value stays, but the callback is still raised.
void UserCommonManager::UpdateAdSkip() { SetAdSkip(host ? host->HasAdSkipAt(NowTimeValue()) : isAdSkip); }

void UserCommonManager::SetAdSkip(bool isAd) {
  isAdSkip = isAd;
  OnAdSkipCallback.Raise();
}

void UserCommonManager::SetLocalize(LocalizeType localizeType) {
  // Set before the host is checked, so the choice holds for this run even if nothing can store it.
  localize = localizeType;
  if (!host) return;
  host->SetFont(localize);
  host->SaveLocalizeType(localize);
}

void UserCommonManager::SetActiveNotice(bool isActive) {
  if (!host) return;
  host->SwitchNotifications(isActive);
  host->SaveActiveNotice(isActive);
}

void UserCommonManager::CallbackReflesh() {
  // Drops every subscriber of both events, so whoever still wants them has to subscribe again.
  OnAdSkipCallback.Clear();
  OnNextDay.Clear();
}

void UserCommonManager::Destroyed() {
  if (host) host->SyncUserSetting();
}

}  // namespace Vessil
