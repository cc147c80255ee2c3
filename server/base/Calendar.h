#pragma once

#include <chrono>
#include <cstdint>

/// The game's calendar, in Unix seconds: days begin at 03:00 in UTC+9 and weeks on Monday, as the game's own clock
/// (`UserCommonManager`) has it.
namespace Server::Calendar {

constexpr int64_t Minute = 60;
constexpr int64_t Hour = 60 * Minute;
constexpr int64_t Day = 24 * Hour;

/// Back-to-back spans of equal length, numbered from the start of game day Monday, 29 December 1969.
struct Period {
  static constexpr int64_t Origin = -3 * Day - 6 * Hour;
  int64_t length;

  constexpr int64_t At(int64_t time) const { return (time - Origin) / length; }
  constexpr int64_t Start(int64_t number) const { return Origin + number * length; }
  constexpr int64_t NextStart(int64_t time) const { return Start(At(time) + 1); }
};

constexpr Period Days{Day};
constexpr Period Weeks{7 * Day};

/// The start of that time's month, or of one so many months later.
inline int64_t MonthStart(int64_t time, int later) {
  using namespace std::chrono;
  const year_month_day today{floor<days>(sys_seconds{seconds{time + 6 * Hour}})};
  const sys_seconds first = sys_days{(today.year() / today.month() + months{later}) / 1};
  return first.time_since_epoch().count() - 6 * Hour;
}

}  // namespace Server::Calendar
