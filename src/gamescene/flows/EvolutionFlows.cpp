/*
 * Runs the battle that a comrade must win to evolve. Starting it queues a challenge for the
 * comrade's evolution stage, and the comrade evolves once that stage has no enemy group left.
 * Cancel, defeat and victory each lead back to the evolution dialog and then to the normal battle.
 */
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/comrades/ComradeEvolutionBattleStageData.h"
#include "rules/comrades/ComradeStatusController.h"

namespace Vessil::MainGame {

// A comrade at its last evolution is ignored without a message.
void MainGameManager::StartComradeEvolution(ComradeStatusData& comrade) {
  if (!comrade.IsEvolutionMax()) {
    StartBattleProgressRoutine(ChallengeComradeEvolution(&comrade), BattleType::BattleCancel);
  }
}

Task<> MainGameManager::ChallengeComradeEvolution(ComradeStatusData* comrade) {
  co_await Challenge(Player().ComradeStatusController().GetEvolutionQuestBattleStageData(comrade->Type()),
                     &MainGameManager::CancelChallengeComradeEvolution);
}

Task<> MainGameManager::CancelChallengeComradeEvolution() {
  Hub().CloseBattleStatusPanel();
  Hub().battleScreens.openEvolutionDialog();
  battleType = BattleType::BattleCancel;
  co_await ReturnToNormalBattle(true);
}

Task<> MainGameManager::ComradeEvolutionBattleStartNextGroup() {
  if (const EnemyGroupData* next = battleStageData->GetNext()) {
    battleType = BattleType::Battle;
    co_await SetEnemyGroup(next);
    co_return;
  }

  battleType = BattleType::BattleClear;
  ComradeStatusData& comrade =
      *Player().ComradeStatusController().GetComrade(StageAs<ComradeEvolutionBattleStageData>().ComradeType());
  comrade.Evolution();
  // Evolution comes first, so that the load covers the new look. The load runs alongside the
  // animation and the field's clearing, and is awaited before playEvolution needs it.
  Task<> newLookLoaded = StartLoad();
  co_await Hub().StageClearAnimation();
  co_await ClearField();
  co_await newLookLoaded;

  Hub().CloseBattleStatusPanel();
  // The dialog is passed as a callback, not opened here.
  Hub().battleScreens.playEvolution(comrade, Hub().battleScreens.openEvolutionDialog);
  co_await ResumeNormalBattle(true);
}

Task<> MainGameManager::ComradeEvolutionBattleDefeatFlow() {
  Hub().CloseBattleStatusPanel();
  Hub().OpenHeroDeadDialog(*Stage(), battleType == BattleType::Timeup, Hub().battleScreens.openEvolutionDialog);
  co_await ReturnToNormalBattle(true);
}

}  // namespace Vessil::MainGame
