/*
 * Reduces the clock to its place within the hour; with the default weights, 12 minutes and 34.567
 * seconds past give 1,234,567.
 */
#include "data/save/ClockSeed.h"

#include <chrono>

#include "engine/task/Time.h"

namespace Vessil::Data {

int ClockSeed(int minuteWeight, int secondWeight) {
  const std::chrono::hh_mm_ss now(std::chrono::milliseconds(static_cast<std::int64_t>(Engine::Time::UnixNow() * 1000)));
  return static_cast<int>(now.minutes().count() * minuteWeight + now.seconds().count() * secondWeight +
                          now.subseconds().count());
}

}  // namespace Vessil::Data
