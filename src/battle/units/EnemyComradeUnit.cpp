/*
 * Sets up a boss's follower and has it shoot with the enemy's attack sound.
 */
#include "battle/units/EnemyComradeUnit.h"

#include "core/Director.h"
#include "engine/base/Enum.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

void EnemyComradeUnit::Initialize(ILeaderUnit& leader, const class EnemyParameter& parameter, ComradeType type,
                                  const SkeletonData* skeletonData) {
  SetLeaderUnit(leader);
  // A copy of its own, so later changes to the unit's parameter leave the caller's alone.
  enemyParameter = parameter;
  comradeType = type;
  SkeletonAnimation().SetSkeletonEntry(skeletonData);
  GetNode().SetName("Slave_" + std::string(EnumName(type)));
  // Needs the leader, parameter and skeleton set above.
  StartFollowing();
}

void EnemyComradeUnit::Attack() {
  if (ShootAsComrade(comradeType)) Director::I().Sound().PlayBattleSe(SeDefine::EnemyAttack);
}

}  // namespace Vessil::MainGame::Battle
