#include "rules/OldSave.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"
#include "rules/tutorial/TutorialDataController.h"

namespace Vessil::MainGame::Data {

namespace {

/// Goes up whenever a stored value comes to mean something else.
constexpr int Version = 2;

/// The floors of the mine and the grove once stood for far lower stages. Left as it was, the next one could not be won.
void KeepEarnedFloors(int clearedStage) {
  auto dungeons = DataStore::Stage::LoadDungeonDataList();
  for (DungeonSaveData& dungeon : dungeons) {
    if (dungeon.Type != DungeonType::GoldDungeon && dungeon.Type != DungeonType::MatatabiDungeon) continue;
    int earned = 0;
    for (const DungeonLevelMasterData& row : Director::I().MasterData().DungeonLevelMasterDataList()) {
      if (row.GetStageId(dungeon.Type) <= clearedStage) earned = std::max(earned, row.Level);
    }
    // Whoever wins floors as they are now may well be one ahead.
    if (dungeon.ClearMaxLevel <= earned + 1) continue;
    dungeon.ClearMaxLevel = earned;
    // One that is sure to be won: the best stage itself may have taken some luck.
    dungeon.SelectLevel = std::min(dungeon.SelectLevel, std::max(earned - 1, 1));
  }
  DataStore::Stage::SaveDungeonDataList(dungeons);
}

/// The words on bosses were no lesson of their own, but came with the first boss.
void RecordBossLesson() {
  TutorialDataController lessons;
  lessons.Initialize();
  lessons.SetTutorialComplete(TutorialType::BossTutorial);
  lessons.SaveTutorial();
}

/// What was once noted of the clock.
struct OldClock {
  std::int64_t LastTime = 0;   ///< At the latest save.
  std::int64_t RightTime = 0;  ///< What it would have shown then if it had not gone back; 0 if it had not.

  void Fields(auto& field) {
    field("a", LastTime);
    field("d", RightTime);
  }
};

struct OldPurchase {
  std::int64_t Time = 0;

  void Fields(auto& field) { field("a", Time); }
};

struct OldBoost : SpecialStatusSaveData {
  std::vector<OldPurchase> PurchaseList;  ///< Oldest first.

  void Fields(auto& field) {
    SpecialStatusSaveData::Fields(field);
    field("g", PurchaseList);
  }
};

/// A boost that was bought while the clock was behind once counted from then, and was moved when the clock was right.
void CountBoostsFromLatestTime() {
  const auto clock = DataStore::LoadData(SaveFileKind::UserStatus, "Clock", OldClock());
  DataStore::Other::SaveLatestTime(std::max(clock.LastTime, clock.RightTime));
  auto boosts = DataStore::LoadData(SaveFileKind::SpecialStatus, "StatusList", std::vector<OldBoost>());
  for (OldBoost& boost : boosts) {
    const bool isFromBehind = !boost.PurchaseList.empty() && boost.PurchaseList.back().Time <= clock.LastTime;
    const bool isRunning = clock.LastTime < boost.LimitTime && boost.LimitTime < clock.RightTime;
    if (isFromBehind && isRunning) boost.LimitTime += clock.RightTime - clock.LastTime;
  }
  DataStore::SpecialStatus::SaveSpecialStatusData({boosts.begin(), boosts.end()});
}

}  // namespace

void AdaptOldSave() {
  const int version = DataStore::Other::LoadVersion();
  if (version >= Version) return;
  DataStore::Other::SaveVersion(Version);
  CountBoostsFromLatestTime();
  if (version >= 1) return;
  const int clearedStage = DataStore::Stage::LoadMaxStageId();
  KeepEarnedFloors(clearedStage);
  if (clearedStage > 0) RecordBossLesson();
}

}  // namespace Vessil::MainGame::Data
