#pragma once

#include "battle/units/attachments/EnemyAttachment.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {

/// The challenge dungeon's boss, which goes up a level each time its hit points run out. A level's hit points are what
/// its stage adds to the one before, so reaching a level costs as much as that stage's boss.
class ChallengeEnemyAttachment final : public ImmortalEnemyAttachment {
 public:
  ChallengeEnemyAttachment(EnemyUnit& enemy, const StageDataController& stages, const DungeonData& dungeon);

  /// Counted from 0.
  int Level() const { return level; }

  Event<> OnChangeLevel;

 private:
  void EnterLevel();
  void CheckLevelUp();

  EnemyUnit& enemyUnit;
  const StageDataController& stageDataController;
  const DungeonData& dungeonStatusData;
  int level = 0;
  NumeralEx stageHitPointRate, levelHitPointRate;
};

}  // namespace Vessil::MainGame::Battle
