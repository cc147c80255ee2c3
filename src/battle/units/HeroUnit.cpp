/*
 * Runs the hero as a switch between walking and attacking. Each ObjectUpdate looks up the target
 * afresh, stops and swings when there is one, and walks on otherwise; a swing under way is left to
 * AttackCycleEnded. Incoming blows pass through dodge, withstand and revive before the shared hit
 * reaction decides on death. Initialize must run before the first step, since it supplies the
 * opponents, and Reflesh resets the per-battle counters while keeping the skill settings.
 */
#include "battle/units/HeroUnit.h"

#include "battle/BattleUtility.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/objects/EffectManager.h"
#include "core/define/ColorDefine.h"
#include "engine/task/Waits.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/hero/HeroStatusController.h"

namespace Vessil::MainGame::Battle {

namespace {

/// Level-ups that come closer together than this share one effect.
constexpr double ReinforceGap = 0.1;
// Above zero, so that the hero counts as alive again after a withstood blow.
constexpr float WithstandHitPointRate = 0.01f;

void ShowEffect(EffectType type, const HeroUnit& hero) {
  BattleUtility::I()
      ->Effect()
      .GetEffect(type, hero.SortingOrder() + 1, hero.SortingLayerName())
      .SetPosition(hero.Position());
}

}  // namespace

void HeroUnit::Initialize(ISoldierUnitManager& opponents, const HeroStatusController& heroStatusController,
                          const WeaponStatusController& weaponStatusController,
                          BattleSkeletonAnimation& levelUpEffect) {
  opponentUnitManager = &opponents;
  heroParameter.Initialize(heroStatusController);
  // Needs heroParameter filled, as it reads the unit's parameters, and has to precede Walk,
  // because it clears the skeleton's callbacks and binds its clips.
  SoldierUnitBase::Initialize();
  SetFillColor(ColorDefine::Red);
  Walk();

  reinforceEffect = &levelUpEffect;
  reinforceEffect->SetNormalUpdate(true);
  reinforceEffect->GetNode().SetParent(GetNode(), false);
  reinforceEffect->GetNode().SetPosition({});
  reinforceEffect->GetNode().SetScale(1);
  heroStatusController.OnLevelUpCallback.Subscribe(this, &HeroUnit::SetReinforceEffect);

  const auto takeWeapon = [this, &weaponStatusController] {
    SkeletonAnimation().SetAttachment(WeaponSlotName, weaponStatusController.BattleWeaponSprite());
  };
  takeWeapon();
  weaponStatusController.OnChangeBattleWeaponSprite.Subscribe(this, takeWeapon);
}

void HeroUnit::Reflesh() {
  isDefeat = false;
  heroParameter.SetHitPointRate(1);
  targetUnit = nullptr;
  oneTimeAvoidanceUseCount = 0;
  reviveCount = withstandCount = 0;
  // Comes after withstandCount is zeroed: with no factors left to multiply, the rate returns to 1,
  // and listeners are told only if it was different.
  UpdateUnitConditionAttackRate();
  Walk();
  // Takes back what UnitDead switched on for the fall.
  SkeletonAnimation().SetNormalUpdate(false);
}

void HeroUnit::Walk(bool force) {
  // Set before the animation starts, because StartAnimation takes the facing from the sign of the
  // velocity.
  SetVelocityX(heroParameter.MoveSpeed());
  StartAnimation(UnitState::Movement, true, force);
}

void HeroUnit::ObjectUpdate() {
  if (!IsAlive()) return;
  targetUnit = opponentUnitManager->GetLeaderUnit(*this, heroParameter.AttackRange());
  // A swing that has lost its target is still played to its end.
  if (State() != UnitState::Attack) {
    if (targetUnit) {
      SetVelocityX(0);
      StartAttack();
    } else if (State() != UnitState::Movement) {
      Walk();
    }
  }
  SoldierUnitBase::ObjectUpdate();
}

// Runs each time the attack clip completes. It relies on the target found by the latest
// ObjectUpdate, so a hero whose target vanished in mid-swing starts walking here.
void HeroUnit::AttackCycleEnded() { targetUnit ? StartAttack() : Walk(true); }

void HeroUnit::StartAttack() {
  // Comes first because it sets the swing's time scale, which SlashEffect passes on to the effect.
  SoldierUnitBase::StartAttack();
  if (isAllEnemyAttack) {
    for (const auto* enemy : opponentUnitManager->GetRangeUnits(*this, heroParameter.AttackRange()))
      SlashEffect(*enemy);
  } else if (targetUnit) {
    SlashEffect(*targetUnit);
  }
}

void HeroUnit::Attack() {
  // An extra blow delayed by AttackEvent can arrive when the hero is already walking again or has
  // lost its target.
  if (State() == UnitState::Movement || !targetUnit) return;
  attackParameter.Initialize(heroParameter);
  attackParameter.SetAttackRate(heroParameter.NormalAttackDamageRate());
  if (isAllEnemyAttack) {
    for (auto* enemy : opponentUnitManager->GetRangeUnits(*this, heroParameter.AttackRange())) {
      enemy->ReceaveAttack(AttackRelay(attackParameter));
    }
  } else {
    targetUnit->ReceaveAttack(AttackRelay(attackParameter));
  }
  ShakeOnBlow();
  PlaySlashSound();
}

// An invincible hero returns before a dodge is spent. A dodge raises avoidance to 1 for this one
// calculation only, and the blow still goes through ReactToHit. With a count of 2, the first two
// blows of a battle are dodged this way and the third meets an avoidance of 0. Buff ticks arrive
// here too and use up dodges alike.
void HeroUnit::ReceaveAttack(AttackRelay attackRelay) {
  if (!IsAlive() || isHeroInvincible) return;
  if (oneTimeAvoidanceUseCount < oneTimeAvoidanceCount) {
    ++oneTimeAvoidanceUseCount;
    heroParameter.SetAvoidance(1);
    ShowEffect(EffectType::AvoidanceeEffect, *this);
  }
  heroParameter.Damage(attackRelay.GetDamage(heroParameter, BuffManager()));
  heroParameter.SetAvoidance(0);
  // Must precede ReactToHit, which starts the death of a unit that is not alive.
  if (!IsAlive()) SurviveLethalHit();
  ReactToHit(attackRelay);
}

void HeroUnit::SurviveLethalHit() {
  if (withstandCount < withstandAndAttackUpList.size()) {
    heroParameter.SetHitPointRate(WithstandHitPointRate);
    ++withstandCount;
    UpdateUnitConditionAttackRate();
    ShowEffect(EffectType::WithstandEffect, *this);
  } else if (reviveCount < reviveHitPointRateList.size()) {
    heroParameter.SetHitPointRate(reviveHitPointRateList[reviveCount++]);
    ShowEffect(EffectType::ReviveEffect, *this);
  }
}

void HeroUnit::UpdateUnitConditionAttackRate() {
  float rate = 1;
  for (std::size_t i = 0; i < withstandCount; ++i) rate *= withstandAndAttackUpList[i];
  if (std::exchange(unitConditionAttackRate, rate) != rate) OnUpdateUnitConditionAttackRate.Raise();
}

void HeroUnit::Defeat() {
  isDefeat = true;
  UnitDead();
}

void HeroUnit::UnitDead() {
  // The battle steps stop with the hero's death, and its fall has to be seen all the same.
  SkeletonAnimation().SetTimeScale(1);
  SkeletonAnimation().SetNormalUpdate(true);
  SoldierUnitBase::UnitDead();
}

void HeroUnit::SetReinforceEffect() {
  reinforceTime = Time::Now();
  if (!reinforceRoutine.IsRunning()) reinforceRoutine = StartRoutine(ReinforceRoutine());
}

Task<> HeroUnit::ReinforceRoutine() {
  // Read anew on each run, since the hero's sorting order follows its position.
  reinforceEffect->SetSortingOrder(SortingOrder() + 1);
  reinforceEffect->SetLayer(SortingLayerName());
  reinforceEffect->GetNode().SetActive(true);
  reinforceEffect->State().ClearTracks();
  if (TrackEntry* start = reinforceEffect->Play("Start", false)) {
    start->OnComplete.Subscribe(this, [this] { reinforceEffect->Play("Roop", true); });
  }
  co_await WaitUntil([this] { return Time::Now() - reinforceTime > ReinforceGap; });

  reinforceEffect->State().ClearTracks();
  if (TrackEntry* end = reinforceEffect->Play("End", false)) {
    end->OnComplete.Subscribe(this, [this] { reinforceEffect->GetNode().SetActive(false); });
  }
}

}  // namespace Vessil::MainGame::Battle
