#pragma once

namespace Vessil::Data {

/// A first seed for draws that have none saved: the minute and second of the device's clock, each times its weight,
/// plus the millisecond.
int ClockSeed(int minuteWeight = 100000, int secondWeight = 1000);

}  // namespace Vessil::Data
