/*
 * Fights beside its leader without choosing a target of its own: the leader is asked for its
 * current one whenever it is needed. StartAttack shows the slash effect as a swing begins, and
 * Attack later deals the blow itself, as a direct slash or as a shot. Initialize supplies the
 * leader and the numbers that both rely on, so it has to come first.
 */
#include "battle/units/GuardianUnit.h"

#include "battle/BattleUtility.h"
#include "battle/hits/ShootObject.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/ShootObjectManager.h"
#include "core/Director.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

void GuardianUnit::Initialize(ILeaderUnit& leader, const GuardianStatusData& guardianStatusData,
                              const GuardianStatusController& guardianStatusController,
                              const HeroStatusController& heroStatusController) {
  SetLeaderUnit(leader);
  guardianParameter.Initialize(guardianStatusData, guardianStatusController, heroStatusController);
}

void GuardianUnit::SummonGuardian(const SkeletonData* skeletonData) {
  SkeletonDataAssetInstance::Replace(SkeletonAnimation(), skeletonData);
  StartFollowing();
}

void GuardianUnit::StartAttack() {
  DependUnit::StartAttack();
  const SoldierUnitBase* target = LeaderUnit().TargetUnit();
  if (target && guardianParameter.GuardianAttackType() == GuardianAttackType::Slash) SlashEffect(*target);
}

void GuardianUnit::Attack() {
  switch (guardianParameter.GuardianAttackType()) {
    case GuardianAttackType::Slash: return Slash();
    case GuardianAttackType::MediumShoot: return Shoot(1);
    // Differs from the medium shot here in scale alone.
    case GuardianAttackType::LargeShoot: return Shoot(1.25f);
    case GuardianAttackType::None: return;
  }
}

void GuardianUnit::Slash() {
  // Asked for again at the moment of the blow, so it may be gone or differ from the one
  // StartAttack drew the effect on. Without a target there is no damage, shake, sound or event.
  SoldierUnitBase* target = LeaderUnit().TargetUnit();
  if (!target) return;
  target->ReceaveAttack(AttackRelay(guardianParameter));
  ShakeOnBlow();
  PlaySlashSound();
  OnSlash.Raise(*target);
}

void GuardianUnit::Shoot(float scale) {
  ShootObject& shot = BattleUtility::I()->BattleObject().ShootObjectManager().GetGuardianShootObject(
      guardianParameter, LeaderUnit().OpponentUnitManager(), Number());
  shot.LinearShoot(ShootPosition(), Aim(), ShootObject::BallType::Noraml, scale, 140);
  ShowAsOwn(shot);
  Director::I().Sound().PlayBattleSe(SeDefine::ComradeAttack);
  OnShoot.Raise(shot);
}

// Listeners of both events are dropped, so they have to subscribe again when the unit is reused.
void GuardianUnit::ClearContent() {
  DependUnit::ClearContent();
  OnSlash.Clear();
  OnShoot.Clear();
}

}  // namespace Vessil::MainGame::Battle
