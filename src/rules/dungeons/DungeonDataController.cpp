/*
 * Owns the dungeons and the challenge record, from loading to saving. `Initialize` must come
 * first: it builds one entry per master row and wires each to `Dirty`, so that later changes reach
 * the next `SaveDungeonData`. `ReleaseCheck` then decides which of them open, and the other calls
 * work on the entries already built.
 */
#include "rules/dungeons/DungeonDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/ClockSeed.h"
#include "data/save/DataStore.h"
#include "rules/PlayerDataManager.h"
#include "rules/SavedRows.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/dungeons/PreviousLifeDungeonData.h"

namespace Vessil::MainGame::Data {

void DungeonDataController::Initialize(ReincarnationController& reincarnationController,
                                       StageDataController& stageDataController,
                                       const SpecialStatusData& dungeonRewardUpData,
                                       const SpecialStatusData& dungeonJumpData) {
  // Only pointers are kept, so the controller and the boosts passed in must outlive their use
  // here.
  stages = &stageDataController;
  rewardUp = &dungeonRewardUpData;
  jump = &dungeonJumpData;
  // A change in the boost's activity alters what dungeons pay, so it is passed on to the listeners
  // of the reward.
  rewardUp->OnChangeActive.Subscribe(this, [this] { OnChangeReward.Raise(); });

  challengeLotSeed = DataStore::Stage::LoadChallengeLotSeed();
  // A loaded -1 stands for no seed yet, and a new one is drawn from the clock.
  if (challengeLotSeed == -1) challengeLotSeed = ClockSeed();
  highestDamage = DataStore::Stage::LoadChallengeHighestDamage();
  highestLevel = DataStore::Stage::LoadChallengeHighestLevel();
  isDungeonNotice = DataStore::Stage::LoadDungeonNoticeIcon();

  const auto saved = DataStore::Stage::LoadDungeonDataList();
  // The master rows lead, not the save: a dungeon missing from the save starts at level 1 with its
  // full ad count, and a saved row without a master row is dropped.
  for (const DungeonStatusMasterData& row : Director::I().MasterData().DungeonStatusMasterDataList()) {
    const auto found = std::ranges::find(saved, row.Type, &DungeonSaveData::Type);
    const DungeonSaveData save =
        found != saved.end() ? *found
                             : DungeonSaveData{.Type = row.Type, .RemainingAdCount = row.AdCount, .SelectLevel = 1};
    // The reference stays valid for the handlers below, since the list holds pointers and growing
    // it doesn't move the dungeons themselves.
    DungeonData& dungeon =
        *dungeons.emplace_back(row.Type == DungeonType::PreviousLifeDungeon
                                   ? std::make_unique<PreviousLifeDungeonData>(row, save, reincarnationController)
                                   : std::make_unique<DungeonData>(row, save));
    dungeon.OnStatusChange.Subscribe(this, &DungeonDataController::Dirty);
    dungeon.OnDungeonClear.Subscribe(this, [this, &dungeon](int count) { OnStageClear.Raise(dungeon, count); });
  }
}

void DungeonDataController::ReleaseCheck(const PlayerDataManager& playerDataManager) {
  const auto rules = ReleaseContentDefine::DungeonContentList();
  for (const auto& dungeon : dungeons) {
    // Locks before registering, so that the callback's `Open` has the last word. A dungeon without
    // a rule stays locked.
    dungeon->Lock();
    if (const auto rule = rules.find(dungeon->DungeonType()); rule != rules.end()) {
      playerDataManager.ReleaseCallback(rule->second, this, [&dungeon = *dungeon] { dungeon.Open(); });
    }
  }
}

// Gives null for a type that has no master row.
DungeonData* DungeonDataController::GetStatusData(DungeonType type) const {
  const auto found = std::ranges::find(dungeons, type, &DungeonData::DungeonType);
  return found != dungeons.end() ? found->get() : nullptr;
}

void DungeonDataController::ResetRemainingAdCount() {
  // Each reset raises the dungeon's status change, which in turn marks the data for saving.
  for (const auto& dungeon : dungeons) dungeon->ResetRemainingAdCount();
}

void DungeonDataController::SetDungeonNotice(bool value) {
  isDungeonNotice = value;
  Dirty();
}

void DungeonDataController::SetChallengeDungeonHighestDamage(NumeralEx value, int level) {
  // An equal result doesn't replace the record, so the level stays the one at which that damage
  // was first reached.
  if (value <= highestDamage) return;
  highestDamage = value;
  highestLevel = level;
  Dirty();
  OnUpdateChallengeDungeonHighestDamage.Raise();
}

void DungeonDataController::SaveDungeonData() {
  // Reads and clears the flag in one step, so a call without changes since the last save writes
  // nothing. Otherwise all five values are written, whichever of them changed.
  if (!std::exchange(isDirty, false)) return;
  DataStore::Stage::SaveDungeonDataList(SaveRowsOf(dungeons));
  DataStore::Stage::SaveChallengeLotSeed(challengeLotSeed);
  DataStore::Stage::SaveChallengeHighestDamage(highestDamage);
  DataStore::Stage::SaveChallengeHighestLevel(highestLevel);
  DataStore::Stage::SaveDungeonNoticeIcon(isDungeonNotice);
}

}  // namespace Vessil::MainGame::Data
