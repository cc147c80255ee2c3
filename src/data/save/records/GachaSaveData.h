#pragma once

#include <variant>

#include "core/define/GachaType.h"
#include "data/save/StoredTime.h"
#include "engine/data/Record.h"

namespace Vessil::Data {

namespace DataStore::Gacha {
// An ad draw yields one more item each time, from the minimum count up to the maximum.
inline constexpr int AdGachaMinCount = 10;
inline constexpr int AdGachaMaxCount = 33;
inline constexpr int GuardianAdGachaMinCount = 5;
inline constexpr int GuardianAdGachaMaxCount = 10;
/// Ad draws a day on a gem machine.
inline constexpr int AdGachaLotteryCount = 3;
/// Seconds from one to the next.
inline constexpr int AdGachaInterval = 10 * 60;
}  // namespace DataStore::Gacha

/// What every gacha machine keeps.
struct GachaSaveData {
  GachaSaveData() = default;
  /// A new machine, seeded from the device's clock.
  explicit GachaSaveData(enum GachaType gachaType);

  enum GachaType GachaType {};
  int Level = 1;
  int Count = 0;     ///< Draws made.
  int Seed = 0;      ///< Of the next draw.
  int AddCount = 0;  ///< Bonus draws that count towards the level.

  void Fields(auto& field) {
    field("f", GachaType);
    field("a", Level);
    field("b", Count);
    field("c", Seed);
    field("z", AddCount);
  }
};

/// One of the three gem machines.
struct NormalGachaSaveData : GachaSaveData {
  using GachaSaveData::GachaSaveData;

  int AdGachaLotCount = DataStore::Gacha::AdGachaMinCount;
  int AdRemainingCount = DataStore::Gacha::AdGachaLotteryCount;
  StoredTime<DataStore::Gacha::AdGachaInterval> NextAdLotTime;
  int LostGachaCount = 0;  ///< Draws of earlier lives, not yet moved to `AddCount`.

  void Fields(auto& field) {
    GachaSaveData::Fields(field);
    field("d", AdGachaLotCount);
    field("e", AdRemainingCount);
    field("g", NextAdLotTime);
    field("h", LostGachaCount);
  }
};

struct GuardianGachaSaveData : GachaSaveData {
  using GachaSaveData::GachaSaveData;

  int RemainingCount = 0;  ///< Draws left that need no ad.
  int AdGachaLotCount = DataStore::Gacha::GuardianAdGachaMinCount;
  int AdRemainingCount = 0;

  void Fields(auto& field) {
    GachaSaveData::Fields(field);
    field("d", RemainingCount);
    field("e", AdGachaLotCount);
    field("g", AdRemainingCount);
  }
};

/// A row of the saved gacha list, which keeps its record type.
using AnyGachaSaveData = std::variant<NormalGachaSaveData, GuardianGachaSaveData>;

const GachaSaveData& CommonPart(const AnyGachaSaveData& row);

}  // namespace Vessil::Data

template <>
struct Engine::JsonCodec<Vessil::Data::AnyGachaSaveData> {
  static Json Write(const Vessil::Data::AnyGachaSaveData& row);
  static void Read(const Json& json, Vessil::Data::AnyGachaSaveData& row);
};
