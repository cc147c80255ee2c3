#pragma once

#include <cstdint>
#include <vector>

#include "core/utility/IntegerEx.h"
#include "core/utility/NumeralEx.h"

namespace Vessil::Data {

/// The count of one item or currency.
struct ItemStatusSaveData {
  int Id = 0;
  IntegerEx FinQuantity;  ///< The count of a bounded item.
  NumeralEx InfQuantity;  ///< The count of an unbounded item (`Define::IsInfinity`).

  void Fields(auto& field) {
    field("a", Id);
    field("b", FinQuantity);
    field("c", InfQuantity);
  }
};

/// One weapon, armour piece, special move or tactic.
struct LevelUpItemSaveData {
  int Id = 0;
  int Quantity = 0;
  int Level = 0;

  bool Has() const { return Quantity > 0; }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Quantity);
    field("c", Level);
  }
};

struct WeaponStatusSaveData : LevelUpItemSaveData {};
struct ArmorStatusSaveData : LevelUpItemSaveData {};
struct TacticsStatusSaveData : LevelUpItemSaveData {};

/// A special move, with its research in the lab.
struct SpecialMoveStatusSaveData : LevelUpItemSaveData {
  int ResearchLevel = 0;
  std::vector<float> AddSuccessRateList;  ///< Entry n belongs to research level n.

  void Fields(auto& field) {
    LevelUpItemSaveData::Fields(field);
    field("d", ResearchLevel);
    field("f", AddSuccessRateList);
  }
};

/// One boost: active while unlimited, or until its limit.
struct SpecialStatusSaveData {
  int Id = 0;
  bool IsUnlimited = false;
  std::int64_t LimitTime = 0;  ///< Unix seconds of the game clock.

  void Fields(auto& field) {
    field("a", Id);
    field("c", IsUnlimited);
    field("d", LimitTime);
  }
};

struct GuardianStatusSaveData {
  int Id = 0;
  int Level = 1;
  int Quantity = 0;
  std::vector<int> OpenSlotIndexList;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
    field("c", Quantity);
    field("d", OpenSlotIndexList);
  }
};

struct HiddenTreasureStatusSaveData {
  int Id = 0;
  int Level = 0;
  bool IsOpen = false;
  int LimitBreak = 0;  ///< Each one raises the maximum level.

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
    field("c", IsOpen);
    field("d", LimitBreak);
  }
};

struct SacredTreasureStatusSaveData {
  int Id = 0;
  int Level = 0;
  int Quantity = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
    field("c", Quantity);
  }
};

struct CollectionSaveData {
  int Id = 0;
  int Level = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
  }
};

}  // namespace Vessil::Data
