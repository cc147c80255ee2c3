#include "rules/OldSave.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/tutorial/TutorialDataController.h"

namespace Vessil::MainGame::Data {

namespace {

/// Goes up whenever a stored value comes to mean something else.
constexpr int Version = 1;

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

}  // namespace

void AdaptOldSave() {
  // The clock may be wrong right now, and the latest reward is all that tells of an earlier time.
  const std::int64_t rewardTime = DataStore::Other::LoadOfflineRewardTime();
  if (DataStore::Other::LoadClock().LastTime == 0 && rewardTime > 0) ClockRepair::Follow(rewardTime);
  if (DataStore::Other::LoadVersion() >= Version) return;
  DataStore::Other::SaveVersion(Version);
  const int clearedStage = DataStore::Stage::LoadMaxStageId();
  KeepEarnedFloors(clearedStage);
  if (clearedStage > 0) RecordBossLesson();
}

}  // namespace Vessil::MainGame::Data
