#pragma once

#include <memory>
#include <string>

#include "data/save/records/StageSaveData.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/stages/NormalBattleStageData.h"
#include "rules/stages/StageTable.h"

namespace Vessil::MainGame::Data {

/// What the present stage yields while the player is away.
struct OfflineRewardData {
  NumeralEx Gold;
  NumeralEx Matatabi;
  float ItemCount = 0;
  const ILotteryData* LotteryData = nullptr;  ///< The rarities of those items.
};

/// The player's position on the road of normal stages and the highest stage cleared. It builds the battle to fight
/// there, and gives the multipliers of any stage id, by which the other kinds of battle scale themselves.
class StageDataController : public Object {
 public:
  static constexpr float DefaultBossBattleTime = 25;

  void Initialize(const ReincarnationController& reincarnation, SacredTreasureStatusController& sacredTreasure);
  void SaveStageData() const;

  int StageId() const { return GetStageId(stageSaveData.Cycle, stageSaveData.Stage); }
  /// The highest stage cleared; 0 for a new player.
  int MaxStageId() const { return maxStageId; }
  bool IsLoop() const { return stageSaveData.IsLoop; }
  /// With colour tags, for a rich text.
  std::string GetStageName() const;

  int GetStageId(int cycle, int stage) const { return table.GetStageId(cycle, stage); }
  CycleAndStage GetCycleAndStage(int stageId) const { return table.Locate(stageId); }
  const StageStatusMasterData& GetStageStatusMasterData(int cycle) const { return table.Status(cycle); }
  const StageStatusData& GetStageStatusData(int stageId) const { return table.Get(stageId); }
  /// The attack is not capped as it is in a normal battle.
  BattleStageStatusData GetBattleStageStatusData(int stageId) const { return table.Get(stageId); }
  OfflineRewardData GetOfflineRewardData() const;

  std::shared_ptr<NormalBattleStageData> GetBattleStageData(bool isChallengeBoss) const;
  std::shared_ptr<NormalBattleStageData> GetBattleStageData(int stageId, bool isLoop, bool isChallengeBoss) const;
  /// Replaces the seconds that skills add to a boss fight.
  void AddBossBattleTime(float seconds) { addBossBattleTime = seconds; }

  /// The boss has fallen.
  void NextStage();
  /// The hero has fallen: repeat the normal waves, of the stage before if `isBack`.
  void StageLoop(bool isBack);

  // A clear raises them in this order.
  Event<> OnChangeMaxStage;
  Event<> OnChangeStage;
  Event<> OnStageClear;

 private:
  /// Keeps whatever else is saved of the position.
  void MoveTo(int stageId);

  StageTable table;
  StageSaveData stageSaveData;
  int maxStageId = 0;
  float addBossBattleTime = 0;
  NumeralEx normalBattleMaxEnemyAttackRate;
  const ReincarnationController* reincarnationController = nullptr;
  SacredTreasureStatusController* sacredTreasureStatusController = nullptr;
};

}  // namespace Vessil::MainGame::Data
