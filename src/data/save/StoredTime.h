#pragma once

#include <cstdint>
#include <utility>

#include "core/Namespaces.h"
#include "engine/base/Service.h"
#include "engine/data/Record.h"

namespace Vessil::Data {

/// How the save has seen the game clock run, which shows when the device's clock was wrong. In Unix seconds.
struct ClockSaveData {
  std::int64_t LastTime = 0;     ///< At the latest save.
  std::int64_t EarlierTime = 0;  ///< At the latest save before an absence.
  std::int64_t SetBackTime = 0;  ///< When the clock was last found to have been wrong.
  /// Since the clock went back, what it would show if it had not; 0 once it shows that again.
  std::int64_t RightTime = 0;
  /// The earliest that it has shown since. An empty battery begins at one date each time.
  std::int64_t BehindTime = 0;
  /// Each leap ahead after the clock went back moves it on by as many hours, up to half a day.
  std::int64_t LeaptTime = 0;

  void Fields(auto& field) {
    field("a", LastTime);
    field("b", EarlierTime);
    field("c", SetBackTime);
    field("d", RightTime);
    field("e", BehindTime);
    field("f", LeaptTime);
  }

  /// Takes note of the present time.
  void Follow(std::int64_t now);
  /// Whether it is behind by days, for certain: it has shown a time before the last absence. A clock that went back and
  /// is no such case may as well have been ahead before.
  bool IsBehind() const;
};

/// The one rule for a device whose clock is wrong for a while. It lives while the player's data is read, and puts right
/// every `StoredTime` and every boost:
///
/// - What began ahead of the clock counts from the moment when the clock went back. If that was by days, its own time
///   counts once it has come: turning the clock to and fro pays nothing twice.
/// - What began while the clock was behind counts, from then on, from the time that it was in truth.
///
/// Often nobody can tell whether the clock was ahead before it went back or is behind since. A wait may then end early,
/// but never late; and a boost, which may have been paid for, may end late, but never early.
class ClockRepair : public Service<ClockRepair> {
 public:
  explicit ClockRepair(std::int64_t now);

  /// Takes note of the time of a save.
  static void Follow(std::int64_t now);
  /// By how much to move a wait that is stored as begun at `start`. 0 while no player's data is being read. The store
  /// keeps the new value if the correction is to last.
  static std::int64_t Correction(std::int64_t start);
  /// Adds to a boost that is running, or starts it anew; then what ran before ends at `earlierEnd`.
  static void ExtendBoost(std::int64_t now, std::int64_t seconds, std::int64_t& start, std::int64_t& end,
                          std::int64_t& earlierEnd);
  /// Moves a boost, and answers whether it had to. In truth it may have been bought while the one before was running.
  static bool CorrectBoost(std::int64_t& start, std::int64_t& end, std::int64_t& earlierEnd);
  /// Whether the clock was wrong by days at `start`.
  static bool IsMisdated(std::int64_t start);
  /// Whether it has just been put right after having been behind by days.
  static bool WasBehind() { return !IsNull() && I().waitLag > 0; }
  /// Hours before this have been paid for by turning the clock to and fro. One leap is nobody's doing, and moves
  /// nothing.
  static std::int64_t RepaidTime();
  /// Whether there has been a lasting correction since the last call.
  static bool TakeIsChanged() { return !IsNull() && std::exchange(I().isChanged, false); }

 private:
  std::int64_t CorrectionOf(std::int64_t start, std::int64_t lag) const;
  bool IsFromBehind(std::int64_t start) const { return behindFrom <= start && start <= behindTo; }
  /// Whether it is ahead by no more than hours.
  bool IsDoubtful(std::int64_t start) const;

  std::int64_t now, setBackTime = 0;
  std::int64_t behindBy = 0;  ///< If that is by days, for certain.
  // The sittings with the clock behind that have just ended, and how far behind it was.
  std::int64_t behindFrom = 0, behindTo = -1;
  std::int64_t waitLag = 0, boostLag = 0;
  bool isChanged = false;
};

/// A moment of the game clock as every save keeps it, in Unix seconds: when something began, or its end `Length`
/// seconds later. It is used like a number. A wait of no fixed length keeps its start as well, and moves both by the
/// `ClockRepair::Correction` of that.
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
using BeginnerQuestEnd = StoredTime<20 * 86400>;

}  // namespace Vessil::Data

template <std::int64_t Length>
struct Engine::JsonCodec<Vessil::Data::StoredTime<Length>> {
  static Json Write(std::int64_t value) { return value; }
  static void Read(const Json& json, Vessil::Data::StoredTime<Length>& value) {
    const auto stored = FromJson<std::int64_t>(json);
    value = stored + Vessil::Data::ClockRepair::Correction(stored - Length);
  }
};
