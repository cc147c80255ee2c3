#pragma once

#include <compare>
#include <cstdint>
#include <string>

namespace Vessil {

/// A reading of the device's wall clock, in its own time zone.
struct LocalDateTime {
  static constexpr std::int64_t TicksPerSecond = 10'000'000;

  static LocalDateTime Now();
  static LocalDateTime FromUnix(double seconds);
  /// The end of the year 9999.
  static constexpr LocalDateTime Max() { return {3'155'378'975'999'999'999}; }

  double ToUnix() const;
  /// Stops at `Max`.
  LocalDateTime AddSeconds(std::int64_t seconds) const;
  /// Year, month, day, hour, minute and second: "2026.6.3.12.0.5".
  std::string ToString() const;

  auto operator<=>(const LocalDateTime&) const = default;

  std::int64_t ticks = 0;  ///< Since the start of the year 1.
};

}  // namespace Vessil
