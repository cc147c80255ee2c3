/*
 * Tracks the player's place on the road, builds the battle for it and moves it after a win or a
 * defeat. Initialize builds the table before it works out any stage id, because StageId turns the
 * saved cycle and stage into an id through that table. Battles take their multipliers from the
 * table, with the attack of the normal waves capped. Moves change the position in memory only;
 * SaveStageData writes it out.
 */
#include "rules/stages/StageDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/release/MainGameDefine.h"
#include "data/save/DataStore.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"

namespace Vessil::MainGame::Data {

namespace {

/// From this stage on, the normal waves hit no harder.
constexpr int AttackCeilingStageId = 700;

}  // namespace

void StageDataController::Initialize(const ReincarnationController& reincarnation,
                                     SacredTreasureStatusController& sacredTreasure) {
  reincarnationController = &reincarnation;
  sacredTreasureStatusController = &sacredTreasure;

  const MasterDataManager& master = Director::I().MasterData();
  table = StageTable(master.StageStatusMasterDataList(), master.StageContentMasterDataList());
  stageSaveData = DataStore::Stage::LoadStageSaveData();
  // Standing at a stage implies that the one before is cleared: at stage 12 with a saved maximum
  // of 9, the result is 11.
  maxStageId = std::max(DataStore::Stage::LoadMaxStageId(), StageId() - 1);
  normalBattleMaxEnemyAttackRate = table.Get(AttackCeilingStageId).AttackRate;
}

void StageDataController::SaveStageData() const {
  DataStore::Stage::SaveStageSaveData(stageSaveData);
  DataStore::Stage::SaveMaxStageId(maxStageId);
}

std::string StageDataController::GetStageName() const { return MainGameDefine::GetStageNameAndNumber(StageId()); }

OfflineRewardData StageDataController::GetOfflineRewardData() const {
  const StageStatusData& stage = table.Get(StageId());
  return {stage.OfflineGold, stage.OfflineMatatabi, stage.OfflineItemAmount, stage.Status};
}

std::shared_ptr<NormalBattleStageData> StageDataController::GetBattleStageData(bool isChallengeBoss) const {
  return GetBattleStageData(StageId(), IsLoop(), isChallengeBoss);
}

std::shared_ptr<NormalBattleStageData> StageDataController::GetBattleStageData(int stageId, bool isLoop,
                                                                               bool isChallengeBoss) const {
  using enum StageDataType;
  // A boss challenge wins over looping.
  const StageDataType type = isChallengeBoss ? BossOnly : isLoop ? NormalLoop : Normal;

  std::vector<int> boxes;
  // Boxes come with a first clear alone: with stage 10 as the highest cleared, stage 10 gives none
  // and stage 11 may.
  if (type != NormalLoop && maxStageId < stageId) {
    boxes = sacredTreasureStatusController->GetSacredBoxDrop(stageId, reincarnationController->ReincarnationCount());
  }
  // A copy, because Get returns a reference to the table's cached entry and the cap must not reach
  // it. The boss attack stays uncapped.
  StageStatusData stage = table.Get(stageId);
  stage.AttackRate = NumeralEx::Min(stage.AttackRate, normalBattleMaxEnemyAttackRate);
  return std::make_shared<NormalBattleStageData>(stage, type, std::move(boxes),
                                                 DefaultBossBattleTime + addBossBattleTime);
}

void StageDataController::MoveTo(int stageId) {
  const CycleAndStage place = table.Locate(stageId);
  stageSaveData.Cycle = place.Cycle;
  stageSaveData.Stage = place.Stage;
}

void StageDataController::NextStage() {
  // Taken before MoveTo, which changes what StageId returns.
  const int cleared = StageId();
  MoveTo(cleared + 1);
  stageSaveData.IsLoop = false;
  if (maxStageId < cleared) {
    maxStageId = cleared;
    OnChangeMaxStage.Raise();
  }
  OnChangeStage.Raise();
  OnStageClear.Raise();
}

void StageDataController::StageLoop(bool isBack) {
  stageSaveData.IsLoop = true;
  if (!isBack) return;
  // At stage 1 this asks for stage 0, which Locate turns back into 1, so the position stays while
  // the event is still raised.
  MoveTo(StageId() - 1);
  OnChangeStage.Raise();
}

}  // namespace Vessil::MainGame::Data
