/*
 * Gathers what an ending life leaves behind, reading the save files without writing to them. Build
 * first decides whether an earlier record is still unclaimed, then hands each part of it to a
 * helper. The helpers merge it with the current rows, apply shares or caps, and return entries
 * sorted by id. Gear and materials are added up, while treasures and trainings keep the higher
 * level. The party is taken from the current life alone.
 */
#include "rules/reincarnation/PreviousLifeRecord.h"

#include "core/Director.h"
#include "core/define/ItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Math.h"

namespace Vessil {
namespace {

using Entries = std::vector<PreviousLifeContentSaveData>;

constexpr float EpicShare = 0.4f;
constexpr int MaxTreasureLevel = 170, MaxTreasureLimitBreak = 4;

/// The row with that id, or null.
auto* Find(auto& rows, int id) {
  const auto found = std::ranges::find_if(rows, [id](const auto& row) { return row.Id == id; });
  return found == rows.end() ? nullptr : &*found;
}

// The row is looked up again after adding. The reference holds only until the next row is added,
// because the rows may then move in memory.
auto& FindOrAdd(auto& rows, int id) {
  if (!Find(rows, id)) rows.emplace_back().Id = id;
  return *Find(rows, id);
}

auto SortedById(auto entries) {
  std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.Id; });
  return entries;
}

// Copies below Epic are lost and those above it return in full. Epic shares round up, so 1 copy
// returns 1 and 3 copies return 2 (1.2 rounded up).
int CopiesReturned(int quantity, RarityType rarity) {
  if (rarity == RarityType::Epic) return CeilToInt(static_cast<float>(quantity) * EpicShare);
  return rarity > RarityType::Epic ? quantity : 0;
}

// Here and for trainings, a row that the tables do not know is carried whole: a later version may know it again.
Entries Gear(auto rows, const Entries& unclaimed, const auto& table) {
  for (const auto& entry : unclaimed) {
    int& quantity = FindOrAdd(rows, entry.Id).Quantity;
    // Unclaimed copies join before the share is taken: 5 held and 2 unclaimed Epic copies make 7,
    // of which 3 return. The sum is made in 64 bits and capped, since two large quantities could
    // overflow an int.
    quantity = static_cast<int>(std::min<std::int64_t>(std::int64_t{quantity} + entry.Value, INT32_MAX));
  }
  Entries entries;
  for (const auto& row : rows) {
    const auto* master = Find(table, row.Id);
    const int copies = master ? CopiesReturned(row.Quantity, master->Rarity) : row.Quantity;
    if (copies > 0) entries.push_back({row.Id, copies});
  }
  return SortedById(entries);
}

std::vector<PreviousLifeContent2SaveData> Treasures(const std::vector<PreviousLifeContent2SaveData>& unclaimed) {
  auto rows = DataStore::HiddenTreasure::LoadHiddenTreasureStatusData();
  for (const auto& entry : unclaimed) {
    // Every treasure has a row, found or not, so one that this life never found must be opened here too.
    auto& row = FindOrAdd(rows, entry.Id);
    // Level and limit break take their maximum separately, so the result may combine the level of
    // one life with the limit break of the other.
    row = {entry.Id, std::max(row.Level, entry.Value), true, std::max(row.LimitBreak, entry.Value2)};
  }
  std::vector<PreviousLifeContent2SaveData> entries;
  for (const auto& row : rows) {
    // Treasures never opened are left out. The caps apply after the merge, so a level of 200 is
    // recorded as 170 whichever life it came from.
    if (row.IsOpen)
      entries.push_back(
          {{row.Id, std::min(row.Level, MaxTreasureLevel)}, std::min(row.LimitBreak, MaxTreasureLimitBreak)});
  }
  return SortedById(entries);
}

Entries Trainings(const Entries& unclaimed, const auto& table) {
  auto rows = DataStore::Training::LoadTrainingData();
  for (const auto& entry : unclaimed) {
    int& level = FindOrAdd(rows, entry.Id).Level;
    level = std::max(level, entry.Value);
  }
  Entries entries;
  for (const auto& row : rows) {
    const auto* master = Find(table, row.Id);
    // A known training stops one short of its maximum: with MaxLevel 100, level 100 is recorded as
    // 99. A MaxLevel below 1 sets no cap.
    entries.push_back(
        {row.Id, master && master->MaxLevel >= 1 ? std::min(row.Level, master->MaxLevel - 1) : row.Level});
  }
  return SortedById(entries);
}

// Walks the item table, so the current life contributes only items that are in it, from Protein to
// MoonSand inclusive, with an amount above zero. Unclaimed entries are added afterwards without
// these tests.
std::vector<PreviousLifeContentItemSaveData> Materials(const std::vector<PreviousLifeContentItemSaveData>& unclaimed,
                                                       const auto& table) {
  const auto rows = DataStore::Item::LoadItemStatusData();
  std::vector<PreviousLifeContentItemSaveData> entries;
  for (const auto& master : table) {
    const auto* row = Find(rows, master.Id);
    if (!row || ItemType{master.Id} < ItemType::Protein || ItemType{master.Id} > ItemType::MoonSand) continue;
    PreviousLifeContentItemSaveData entry;
    entry.SetData(*row);
    if (entry.NumeralValue > NumeralEx()) entries.push_back(entry);
  }
  for (const auto& entry : unclaimed) FindOrAdd(entries, entry.Id).AddData(entry);
  return SortedById(entries);
}

// Only opened comrades join the party, each with its evolution count, beside the equipped weapon's
// id.
PreviousLifeDungeonSaveData EndingParty() {
  std::vector<PreviousLifeDungeonComradeSaveData> comrades;
  for (const auto& row : DataStore::Comrade::LoadComradeStatusData()) {
    if (row.IsOpen) comrades.push_back({static_cast<int>(row.Type), row.EvolutionCount});
  }
  return {DataStore::Weapon::LoadEquipmentId(), comrades};
}

}  // namespace

PreviousLifeRecord PreviousLifeRecord::Build() {
  using namespace DataStore;
  const MasterDataManager& master = Director::I().MasterData();
  // Once the dungeon is cleared its record has been claimed, and folding it in again would pay it
  // out twice.
  const PreviousLifeSaveData unclaimed =
      Reincarnation::LoadClearPreviousLifeDungeon() ? PreviousLifeSaveData{} : Reincarnation::LoadPreviousLifeData();
  return {{
              Gear(Weapon::LoadWeaponStatusData(), unclaimed.WeaponDataList, master.WeaponStatusMasterDataList()),
              Gear(Armor::LoadArmorStatusData(), unclaimed.ArmorDataList, master.ArmorStatusMasterDataList()),
              Gear(SpecialMove::LoadSpecialMoveStatusData(), unclaimed.SpecialMoveDataList,
                   master.SpecialMoveStatusMasterDataList()),
              Gear(Tactics::LoadTacticsStatusData(), unclaimed.TacticsDataList, master.TacticsStatusMasterDataList()),
              Treasures(unclaimed.HiddenTreasureDataList),
              Trainings(unclaimed.TrainingDataList, master.TrainingMasterDataList()),
              Materials(unclaimed.ItemDataList, master.ItemStatusMasterDataList()),
          },
          EndingParty()};
}

}  // namespace Vessil
