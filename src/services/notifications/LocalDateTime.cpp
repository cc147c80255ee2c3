/*
 * Converts between Unix seconds and ticks of local time. The zone's offset is already inside the
 * ticks, so `Calendar` splits them with `gmtime_r`, which adds no offset, and `ToUnix` needs
 * `mktime` to take it off again.
 */
#include "services/notifications/LocalDateTime.h"

#include <algorithm>
#include <cmath>
#include <ctime>

#include "engine/task/Time.h"
#include "engine/text/Format.h"

namespace Vessil {

namespace {

// That is 719,162 days of 86,400 seconds.
constexpr std::int64_t SecondsBefore1970 = 62'135'596'800;

std::tm Calendar(LocalDateTime time) {
  const std::time_t seconds = time.ticks / LocalDateTime::TicksPerSecond - SecondsBefore1970;
  std::tm calendar{};
  gmtime_r(&seconds, &calendar);
  return calendar;
}

}  // namespace

LocalDateTime LocalDateTime::Now() { return FromUnix(Engine::Time::UnixNow()); }

LocalDateTime LocalDateTime::FromUnix(double seconds) {
  const auto whole = static_cast<std::time_t>(std::floor(seconds));
  std::tm calendar{};
  localtime_r(&whole, &calendar);
  // Rounding down keeps the fraction positive before 1970 too: -0.25 becomes -1 whole second and
  // 7,500,000 ticks.
  const LocalDateTime fraction{std::llround((seconds - std::floor(seconds)) * TicksPerSecond)};
  return fraction.AddSeconds(SecondsBefore1970 + whole + calendar.tm_gmtoff);
}

double LocalDateTime::ToUnix() const {
  std::tm calendar = Calendar(*this);
  // Lets `mktime` work out daylight saving; the 0 left by `gmtime_r` would declare standard time
  // all year.
  calendar.tm_isdst = -1;
  return static_cast<double>(std::mktime(&calendar)) + static_cast<double>(ticks % TicksPerSecond) / TicksPerSecond;
}

LocalDateTime LocalDateTime::AddSeconds(std::int64_t seconds) const {
  // The seconds are limited before they are multiplied, so a huge value cannot overflow; a
  // negative one stops within the first second of year 1.
  return {ticks +
          std::clamp(seconds, -ticks / TicksPerSecond, (Max().ticks - ticks) / TicksPerSecond) * TicksPerSecond};
}

std::string LocalDateTime::ToString() const {
  const std::tm at = Calendar(*this);
  return Engine::Format("{0}.{1}.{2}.{3}.{4}.{5}", at.tm_year + 1900, at.tm_mon + 1, at.tm_mday, at.tm_hour, at.tm_min,
                        at.tm_sec);
}

}  // namespace Vessil
