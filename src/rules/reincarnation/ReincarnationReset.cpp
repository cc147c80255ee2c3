/*
 * Turns the save data of a finished life into that of a fresh one. Commit records the old life,
 * wipes it, lets the Renew helpers rewrite what has a starting value or is partly carried over,
 * then stores the record and the new count. These changes share one final Sync, and until then
 * CloseAll can still drop them together. The order matters, because several steps read values that
 * a later step overwrites.
 */
#include "rules/reincarnation/ReincarnationReset.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/save/ClockSeed.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/files/FileSystem.h"
#include "rules/quests/QuestDataController.h"
#include "rules/reincarnation/PreviousLifeRecord.h"

namespace Vessil::ReincarnationReset {
namespace {

using namespace DataStore;

// RenewItems deletes the saved row of each item in the item table that is not listed here, so an
// item meant to outlast a life has to be added.
constexpr ItemType KeptItems[] = {ItemType::Gem,
                                  ItemType::GoldDungeonTicket,
                                  ItemType::MatatabiDungeonTicket,
                                  ItemType::TreasureDungeonTicket,
                                  ItemType::BossRushDungeonTicket,
                                  ItemType::ChallengeDungeonTicket,
                                  ItemType::BoiledMackerel,
                                  ItemType::GuardianOrb};

const MasterDataManager& Master() { return Director::I().MasterData(); }

// The table needs at least one row, as the result is dereferenced at once. Its rows may be in any
// order.
int LowestId(const auto& table) {
  return std::ranges::min_element(table, {}, [](const auto& row) { return row.Id; })->Id;
}

// The list is built anew, so a stored row that matches neither branch is left out of the save.
void RenewGacha() {
  std::vector<AnyGachaSaveData> rows;
  for (const AnyGachaSaveData& stored : Gacha::LoadGachaDataList()) {
    const GachaType type = CommonPart(stored).GachaType;
    const auto* normal = std::get_if<NormalGachaSaveData>(&stored);
    if (normal && type >= GachaType::WeaponArmor && type <= GachaType::Tactics) {
      NormalGachaSaveData fresh(type);
      // Added in 64 bits because three ints can overflow. Counts of 40, 5 and 100 give 145, and a
      // sum above INT32_MAX is held at that limit.
      const std::int64_t lost = std::int64_t{normal->Count} + normal->AddCount + normal->LostGachaCount;
      fresh.LostGachaCount = static_cast<int>(std::min<std::int64_t>(lost, INT32_MAX));
      rows.push_back(fresh);
    } else if (!normal && type == GachaType::Guardian) {
      // Unlike the normal rows, this one is copied whole and gains one of each remaining count.
      auto guardian = std::get<GuardianGachaSaveData>(stored);
      ++guardian.RemainingCount;
      ++guardian.AdRemainingCount;
      rows.push_back(guardian);
    }
  }
  Gacha::SaveGachaDataList(rows);
  Gacha::SaveGachaReconstructionFlag(true);
}

void RenewUserStatus() {
  Login::SaveReincarnationFirstLogin(true);
  Other::SaveReceaveBoiledMackerelFlag(true);
  RenewGacha();
  auto cans = Other::LoadCanningDataList();
  for (auto& can : cans) can.EndTime = 0;
  Other::SaveCanningDataList(cans);
  // Must run before Commit sets this same flag to false, or the tutorial would not be restarted.
  if (Reincarnation::LoadAfterReincarnationTutorial()) Tutorial::SaveTutorial(0);
  Quest::SaveBeginnerQuestEndTime(Director::I().UserCommon().NowTimeValue() +
                                  MainGame::QuestDataController::BeginnerQuestSeconds);
  // SacredTreasureStatusController derives its box drops from this seed, so a new one gives the
  // new life its own drops.
  SacredTreasure::SaveBoxDropSeed(ClockSeed());
}

void RenewItems() {
  auto rows = Item::LoadItemStatusData();
  for (const auto& master : Master().ItemStatusMasterDataList()) {
    if (std::ranges::count(KeptItems, ItemType{master.Id}) > 0) continue;
    // Rows are removed, not set to zero. A row whose id the item table lacks is not visited and
    // stays.
    std::erase_if(rows, [&](const ItemStatusSaveData& row) { return row.Id == master.Id; });
  }
  Item::SaveItemStatusData(rows);
}

void RenewEquipment() {
  // The starting gear is the lowest id of each table. The same id is saved as equipped, so the
  // equipped item has a row.
  const int weapon = LowestId(Master().WeaponStatusMasterDataList()),
            armor = LowestId(Master().ArmorStatusMasterDataList());
  Weapon::SaveWeaponStatusData({{{.Id = weapon, .Quantity = 1, .Level = 1}}});
  Weapon::SaveEquipmentId(weapon);
  Armor::SaveArmorStatusData({{{.Id = armor, .Quantity = 1, .Level = 1}}});
  Armor::SaveEquipmentId(armor);

  // What failed research has taught outlives the move itself.
  auto moves = SpecialMove::LoadSpecialMoveStatusData();
  for (auto& move : moves) move = {{.Id = move.Id, .Level = 1}, 0, move.AddSuccessRateList};
  SpecialMove::SaveSpecialMoveStatusData(moves);
}

}  // namespace

bool Commit() {
  if (!Reincarnation::LoadReincarnationReset()) return false;
  // Whatever else is waiting goes first, so that giving up below drops only the reset's own changes. If this fails, it
  // goes on waiting.
  Sync();

  // Must come before WipeLife, since the record is read from the saves of the ending life.
  const PreviousLifeRecord record = PreviousLifeRecord::Build();
  WipeLife();
  RenewUserStatus();
  RenewItems();
  RenewEquipment();
  Reincarnation::SavePreviousLifeData(record.Belongings);
  Reincarnation::SaveClearPreviousLifeDungeon(false);
  // Read after the wipe, so this relies on WipeLife leaving the count alone; otherwise each life
  // would count as the first.
  Reincarnation::SaveReincarnationCount(Reincarnation::LoadReincarnationCount() + 1);
  Reincarnation::SavePreviousLifeDungeonData(record.Party);
  // Cleared in the same Sync as the new life, so the request does not outlive a reset that was
  // written.
  Reincarnation::SaveReincarnationReset(false);
  Reincarnation::SaveAfterReincarnationTutorial(false);

  // A broken file read as empty: its belongings would be missing from the record, and it would miss the reset.
  if (SaveStore::I().HasBrokenFile()) {
    // The cleared request has not been synced and is dropped with the rest, so the reincarnation
    // stays pending.
    SaveStore::I().CloseAll();
    return false;
  }
  try {
    Sync();
  } catch (const FileError&) {
    // The files on disk hold one life or the other; what is in memory must not be reset a second time.
    SaveStore::I().CloseAll();
    throw;
  }
  return true;
}

}  // namespace Vessil::ReincarnationReset
