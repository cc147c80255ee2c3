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
  std::int64_t SetBackTime = 0;  ///< When the clock was last found to have gone back.
  std::int64_t RightTime = 0;    ///< While the clock is behind, what it showed before; otherwise 0.
  /// The earliest that it has shown since. An empty battery begins at one date each time.
  std::int64_t BehindTime = 0;

  void Fields(auto& field) {
    field("a", LastTime);
    field("b", EarlierTime);
    field("c", SetBackTime);
    field("d", RightTime);
    field("e", BehindTime);
  }

  /// Takes note of the present time.
  void Follow(std::int64_t now);
};

/// The one rule for a device whose clock is wrong for a while. It lives while the player's data is read, and puts right
/// every `StoredTime`:
///
/// - What began ahead of the clock counts from the moment when the clock went back. If that was by days, its own time
///   counts once it has come: turning the clock to and fro pays nothing twice.
/// - What began while the clock was days behind counts, from then on, from the time that it was in truth.
///
/// If the clock went back by hours, nobody can tell whether it was ahead or is behind. A wait may then end hours early,
/// but never late.
class ClockRepair : public Service<ClockRepair> {
 public:
  explicit ClockRepair(std::int64_t now);

  /// Takes note of the time of a save.
  static void Follow(std::int64_t now);
  /// By how much to move a boost that is stored as begun at `start`. 0 while no player's data is being read.
  static std::int64_t Correction(std::int64_t start);
  /// The same for a wait. The store keeps the new value if the correction is to last.
  static std::int64_t LastingCorrection(std::int64_t start);
  /// Whether there has been a lasting correction since the last call.
  static bool TakeIsChanged() { return !IsNull() && std::exchange(I().isChanged, false); }

 private:
  std::int64_t CorrectionOf(std::int64_t start) const;
  bool IsFromBehind(std::int64_t start) const { return behindFrom <= start && start <= behindTo; }
  /// Whether it is ahead by no more than hours.
  bool IsDoubtful(std::int64_t start) const;

  std::int64_t now, setBackTime = 0;
  bool isBehind = false;
  // The sittings with the clock behind that have just ended.
  std::int64_t behindFrom = 0, behindTo = -1, behindBy = 0;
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
    value = stored + Vessil::Data::ClockRepair::LastingCorrection(stored - Length);
  }
};
