#pragma once

#include <optional>
#include <vector>

#include "core/utility/INumeralEx.h"
#include "data/save/records/ItemSaveData.h"

namespace Vessil::Data {

/// One value carried into the next life: a count, or for hidden treasures and trainings a level.
struct PreviousLifeContentSaveData {
  int Id = 0;
  int Value = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Value);
  }
};

/// A carried-over hidden treasure: `Value` is its level and `Value2` its limit breaks.
struct PreviousLifeContent2SaveData : PreviousLifeContentSaveData {
  int Value2 = 0;

  void Fields(auto& field) {
    PreviousLifeContentSaveData::Fields(field);
    field("c", Value2);
  }
};

/// One carried-over item count.
struct PreviousLifeContentItemSaveData {
  int Id = 0;
  NumeralEx NumeralValue;
  IntegerEx IntegerValue;

  /// Whichever of the two counts this kind of item uses.
  INumeralEx Value() const;
  void SetData(const ItemStatusSaveData& item);
  void SetData(const PreviousLifeContentItemSaveData& other) { *this = other; }
  /// Adds the other's counts; the id stays.
  void AddData(const PreviousLifeContentItemSaveData& other);

  void Fields(auto& field) {
    field("a", Id);
    field("b", NumeralValue);
    field("c", IntegerValue);
  }
};

/// Everything that a reincarnation carries over.
struct PreviousLifeSaveData {
  std::vector<PreviousLifeContentSaveData> WeaponDataList;
  std::vector<PreviousLifeContentSaveData> ArmorDataList;
  std::vector<PreviousLifeContentSaveData> SpecialMoveDataList;
  std::vector<PreviousLifeContentSaveData> TacticsDataList;
  std::vector<PreviousLifeContent2SaveData> HiddenTreasureDataList;
  std::vector<PreviousLifeContentSaveData> TrainingDataList;
  std::vector<PreviousLifeContentItemSaveData> ItemDataList;

  void Fields(auto& field) {
    field("a", WeaponDataList);
    field("b", ArmorDataList);
    field("c", SpecialMoveDataList);
    field("d", TacticsDataList);
    field("e", HiddenTreasureDataList);
    field("f", TrainingDataList);
    field("g", ItemDataList);
  }
};

struct PreviousLifeDungeonComradeSaveData {
  int Id = 0;
  int EvolutionCount = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", EvolutionCount);
  }
};

/// The old life as the previous-life dungeon fields it.
struct PreviousLifeDungeonSaveData {
  int WeaponId = 0;
  std::optional<std::vector<PreviousLifeDungeonComradeSaveData>> PreviousLifeDungeonComradeSaveDataList;

  void Fields(auto& field) {
    field("a", WeaponId);
    field("b", PreviousLifeDungeonComradeSaveDataList);
  }
};

}  // namespace Vessil::Data
