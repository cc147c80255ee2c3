#pragma once

#include "data/master/DungeonContentMasterData.h"
#include "data/master/DungeonLevelMasterData.h"
#include "data/master/DungeonStatusMasterData.h"
#include "data/save/records/StageSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// The player's progress in one kind of dungeon, and what its levels are made of. Levels beyond the table go on by its
/// step row.
class DungeonData : public Object {
 public:
  DungeonData(const DungeonStatusMasterData& masterData, DungeonSaveData saveData)
      : master(masterData), save(saveData) {}

  const DungeonStatusMasterData& MasterData() const { return master; }
  const DungeonSaveData& SaveData() const { return save; }
  Vessil::DungeonType DungeonType() const { return master.Type; }
  std::string DungeonName() const { return master.DungeonName(); }
  int ConsumItemId() const { return master.ConsumItemId; }
  int GettingItemId() const { return master.GettingItemId; }
  float BattleTime() const { return master.BattleTime; }
  bool IsBossDirection() const { return master.IsBossDirection; }
  int SortingOrder() const { return master.SortingOrder; }

  bool IsOpen() const { return isOpen; }
  void Open();
  void Lock();

  int MaxLevel() const;
  int ClearMaxLevel() const { return save.ClearMaxLevel; }
  /// The highest level that may be played.
  int PossibleChallengeMaxLevel() const { return ClearMaxLevel() < MaxLevel() ? ClearMaxLevel() + 1 : MaxLevel(); }
  int SelectLevel() const { return save.SelectLevel; }
  void SetSelection(int selectLevel);
  /// Records `count` won runs of the selected level.
  virtual void DungeonClear(int count) { RecordClear(SelectLevel(), count); }
  /// Records one run that cleared every level up to this one. The selection stays.
  void DungeonJump(int level) { RecordClear(level, 1); }

  int MaxAdCount() const { return master.AdCount; }
  int RemainingAdCount() const { return save.RemainingAdCount; }
  void UseRemainingAdCount() { SetRemainingAdCount(RemainingAdCount() - 1); }
  void ResetRemainingAdCount() { SetRemainingAdCount(MaxAdCount()); }

  bool IsDungeonSkip() const { return save.IsDungeonSkip; }
  void SetDungeonSkip(bool isDungeonSkip);

  /// The stage whose strength the level takes.
  virtual int GetStageId(int level) const;
  const DungeonContentMasterData& GetContentData(int level) const;
  /// The level's own row, or else the step row.
  static const DungeonLevelMasterData& GetLevelData(int level);
  /// The items that the level pays before any rate; 0 for the kinds that pay by the stage.
  double GetBaseItemValue(int level) const;

  Event<> OnAdCountChange;
  Event<> OnStatusChange;
  Event<int> OnDungeonClear;  ///< With the number of runs.

 private:
  void RecordClear(int level, int count);
  void SetRemainingAdCount(int count);

  const DungeonStatusMasterData& master;
  DungeonSaveData save;
  bool isOpen = false;
};

}  // namespace Vessil::MainGame::Data
