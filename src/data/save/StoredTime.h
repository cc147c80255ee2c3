#pragma once

#include <cstdint>
#include <utility>

#include "core/Namespaces.h"
#include "engine/base/Service.h"
#include "engine/data/Record.h"

namespace Vessil::Data {

/// Lives while the player's data is read. A wait that is stored as begun later than now has begun just now, so that a
/// clock that was ahead locks nobody out. No other stored time is moved.
class LateWaits : public Service<LateWaits> {
 public:
  explicit LateWaits(std::int64_t now) : now(now) {}

  static std::int64_t Start(std::int64_t start) {
    if (IsNull() || start <= I().now) return start;
    I().hasMoved = true;
    return I().now;
  }
  /// Whether any has been moved since the last call.
  static bool TakeHasMoved() { return !IsNull() && std::exchange(I().hasMoved, false); }

 private:
  std::int64_t now;
  bool hasMoved = false;
};

/// A wait as every save keeps it, in Unix seconds of the game clock: its start, or its end `Length` seconds later. It
/// is used like a number.
template <std::int64_t WaitLength = 0>
class StoredTime {
 public:
  static constexpr std::int64_t Length = WaitLength;

  constexpr StoredTime(std::int64_t seconds = 0) : seconds(seconds) {}
  constexpr operator std::int64_t() const { return seconds; }

 private:
  std::int64_t seconds;
};

// Those kept under a key of their own.
using SpeedUpEnd = StoredTime<20 * 60>;
using LineupUpdate = StoredTime<6 * 3600>;

}  // namespace Vessil::Data

template <std::int64_t Length>
struct Engine::JsonCodec<Vessil::Data::StoredTime<Length>> {
  static Json Write(std::int64_t value) { return value; }
  static void Read(const Json& json, Vessil::Data::StoredTime<Length>& value) {
    value = Vessil::Data::LateWaits::Start(FromJson<std::int64_t>(json) - Length) + Length;
  }
};
