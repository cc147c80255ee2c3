#pragma once

#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Service.h"
#include "engine/data/Record.h"

namespace Vessil::Data {

/// How the save has seen the game clock run, which shows when the device's clock was wrong. In Unix seconds.
struct ClockSaveData {
  std::int64_t LastTime = 0;     ///< At the latest save.
  std::int64_t SetBackTime = 0;  ///< When the clock was last found to have been wrong.
  /// Since the clock went back, what it would show if it had not; 0 once it shows that again.
  std::int64_t RightTime = 0;
  /// The earliest that it has shown since. An empty battery begins at one date each time.
  std::int64_t BehindTime = 0;
  /// Each leap that was taken for an absence moves it on by as many hours, up to half a day.
  std::int64_t LeaptTime = 0;

  void Fields(auto& field) {
    field("a", LastTime);
    field("c", SetBackTime);
    field("d", RightTime);
    field("e", BehindTime);
    field("f", LeaptTime);
  }

  /// Takes note of the present time.
  void Follow(std::int64_t now);
  /// Whether it has been so far behind that its battery must have run empty.
  bool HasLostDate() const;
  /// Whether it shows again what it would if it had not gone back.
  bool HasLeapt(std::int64_t now) const;
  /// Whether such a leap is taken for an absence: in doubt, but for no more than a day's hours each day.
  bool IsAbsence() const;
};

/// The one rule for a device whose clock is wrong for a while. It lives while the player's data is read, and moves each
/// `StoredTime` that a wrong clock has stamped. The clock gives itself away twice:
///
/// 1. It goes back. So it was ahead, and what is stamped later than now has begun just now.
/// 2. Later it leaps to where it would be if it had not gone back. So it was behind, and what it stamped in between
///    leaps along.
///
/// But at 1 it may be only now that it is wrong, and at 2 the player may have been away: then each stamp is right as it
/// stands. Nobody can tell. So a wait takes whatever ends it early; and a boost, which may have been paid for, whatever
/// ends it late. Only where the clock is turned to and fro all day do the waits leap too, or each turn would pay again.
class ClockRepair : public Service<ClockRepair> {
 public:
  explicit ClockRepair(std::int64_t now);

  /// Takes note of the time of a save.
  static void Follow(std::int64_t now);
  /// By how much to move what is stamped `start`. 0 while no player's data is being read.
  static std::int64_t Correction(std::int64_t start, bool isBoost);
  /// Whether the clock seems to have been ahead by days at `start`.
  static bool IsMisdated(std::int64_t start);
  /// After a leap, what the clock should have shown at the save before it, if it was behind then. Otherwise 0.
  static std::int64_t RightTimeBeforeLeap() { return IsNull() ? 0 : I().behindTo + I().lag; }
  /// For how long the clock had shown no sign of being wrong when it was last seen. What has passed since may be a
  /// leap.
  static std::int64_t SteadyTime() { return IsNull() ? 0 : std::min(I().now, I().lastTime) - I().setBackTime; }
  /// Whether there has been a lasting correction since the last call.
  static bool TakeIsChanged() { return !IsNull() && std::exchange(I().isChanged, false); }

 private:
  std::int64_t now, lastTime = 0, setBackTime = 0;
  std::int64_t behindBy = 0;  ///< If it is behind now.
  // If it was behind until now: the sittings in which it was, and by how much.
  std::int64_t behindFrom = 0, behindTo = 0, lag = 0;
  bool isAbsence = false, isChanged = false;
};

/// A moment of the game clock as every save keeps it, in Unix seconds: when something began, or its end `Length`
/// seconds later. It is used like a number.
template <std::int64_t WaitLength = 0, bool IsBoost = false>
class StoredTime {
 public:
  static constexpr std::int64_t Length = WaitLength;

  constexpr StoredTime(std::int64_t seconds = 0) : seconds(seconds) {}
  constexpr operator std::int64_t() const { return seconds; }

 private:
  std::int64_t seconds;
};

// Those kept under a key of their own.
using SpeedUpEnd = StoredTime<20 * 60, true>;
using LineupUpdate = StoredTime<6 * 3600>;
using BeginnerQuestEnd = StoredTime<20 * 86400, true>;

/// Something that was bought of a boost. A boost's end follows from all of them, so that each can move by itself.
struct BoostPurchase {
  StoredTime<0, true> Time;
  std::int64_t Seconds = 0;

  void Fields(auto& field) {
    field("a", Time);
    field("b", Seconds);
  }
};
using BoostPurchases = std::vector<BoostPurchase>;

/// Adds to a boost.
void ExtendBoost(std::int64_t now, std::int64_t seconds, BoostPurchases& purchases, std::int64_t& end);
/// Works out the end of a boost that has been loaded, and answers whether it has moved. An older save has no list, and
/// only the start of a single purchase.
bool CorrectEnd(std::int64_t olderStart, BoostPurchases& purchases, std::int64_t& end);

}  // namespace Vessil::Data

template <std::int64_t Length, bool IsBoost>
struct Engine::JsonCodec<Vessil::Data::StoredTime<Length, IsBoost>> {
  static Json Write(std::int64_t value) { return value; }
  static void Read(const Json& json, Vessil::Data::StoredTime<Length, IsBoost>& value) {
    const auto stored = FromJson<std::int64_t>(json);
    value = stored + Vessil::Data::ClockRepair::Correction(stored - Length, IsBoost);
  }
};
