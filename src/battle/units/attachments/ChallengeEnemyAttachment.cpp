/*
 * Refills a boss at the next stage's strength when a hit empties it. This works from the damage
 * callback, which comes before the unit would die of the hit.
 */
#include "battle/units/attachments/ChallengeEnemyAttachment.h"

#include "battle/units/EnemyUnit.h"
#include "rules/dungeons/DungeonData.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Battle {

ChallengeEnemyAttachment::ChallengeEnemyAttachment(EnemyUnit& enemy, const StageDataController& stages,
                                                   const DungeonData& dungeon)
    : enemyUnit(enemy), stageDataController(stages), dungeonStatusData(dungeon) {
  EnterLevel();
  enemy.OnReceaveDamageCallback.Subscribe(this, &ChallengeEnemyAttachment::CheckLevelUp);
}

// After a stage rate of 100, stages of 150 and 150 give levels of 50 and 50 again. The attack rate
// is the stage's own, not a difference.
void ChallengeEnemyAttachment::EnterLevel() {
  const BattleStageStatusData stage =
      stageDataController.GetBattleStageStatusData(dungeonStatusData.GetStageId(level + 1));
  // A stage that is no tougher than the one before repeats the last level's hit points.
  if (const NumeralEx added = stage.BossHitPointRate - stageHitPointRate; added > 0) levelHitPointRate = added;
  stageHitPointRate = stage.BossHitPointRate;
  enemyUnit.EnemyParameter().SetStatus(levelHitPointRate, stage.BossAttackRate);
  enemyUnit.EnemyParameter().SetHitPointRate(1);
}

void ChallengeEnemyAttachment::CheckLevelUp() {
  // Asks the parameter, since the unit itself counts as alive at 0. One hit raises the level once
  // at most, and the refill swallows its excess damage.
  if (enemyUnit.EnemyParameter().IsAlive()) return;
  ++level;
  EnterLevel();
  OnChangeLevel.Raise();
  enemyUnit.OnChallengeLevel.Raise(level);
}

}  // namespace Vessil::MainGame::Battle
