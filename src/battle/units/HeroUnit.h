#pragma once

#include <vector>

#include "battle/units/ILeaderUnit.h"
#include "battle/units/SoldierUnitBase.h"
#include "battle/units/parameters/HeroParameter.h"
#include "core/utility/Reference.h"
#include "engine/base/Handle.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {

/// The player's hero: walks until an enemy is in range, slashes it, and leads the comrades and the guardian. Passive
/// skills let it dodge, withstand and come back from a few blows in each battle.
class HeroUnit : public SoldierUnitBase, public ILeaderUnit {
 public:
  static constexpr std::string_view WeaponSlotName = "Weapon";

  /// Once, after the skeleton has its data. The hero takes the level-up effect as its own child.
  void Initialize(ISoldierUnitManager& opponents, const HeroStatusController& heroStatusController,
                  const WeaponStatusController& weaponStatusController, BattleSkeletonAnimation& levelUpEffect);
  /// Readies the hero for the next battle.
  void Reflesh();
  /// Beats the hero whatever its hit points, as when time runs out.
  void Defeat();

  void SetAllEnemyAttack(bool value) { isAllEnemyAttack = value; }
  void SetOneTimeAvoidanceCount(int count) { oneTimeAvoidanceCount = count; }
  void SetReviveHitPointRateList(std::vector<float> list) { reviveHitPointRateList = std::move(list); }
  void SetWithstandAndAttackUpList(std::vector<float> list) { withstandAndAttackUpList = std::move(list); }
  void SetHeroInvincible(Reference<bool> flag) { isHeroInvincible = std::move(flag); }

  class HeroParameter& HeroParameter() { return heroParameter; }
  const class HeroParameter& HeroParameter() const { return heroParameter; }
  /// The factor on the attack that withstood blows have earned.
  float UnitConditionAttackRate() const { return unitConditionAttackRate; }

  const SoldierUnitBase& Body() const override { return *this; }
  bool IsStageMovement() const override { return State() == UnitState::Movement; }
  SoldierUnitBase* TargetUnit() override { return targetUnit; }
  ISoldierUnitManager& OpponentUnitManager() const override { return *opponentUnitManager; }

  using SoldierUnitBase::SoldierParameter;
  SoldierParameterBase& SoldierParameter() override { return heroParameter; }
  int Number() const override { return 0; }
  bool IsAlive() const override { return heroParameter.IsAlive() && !isDefeat; }
  void ObjectUpdate() override;
  void ReceaveAttack(AttackRelay attackRelay) override;
  void SetKnockBack(float) override {}

  Event<> OnUpdateUnitConditionAttackRate;

 private:
  void StartAttack() override;
  void Attack() override;
  void AttackCycleEnded() override;
  void UnitDead() override;

  void Walk(bool force = false);
  void SurviveLethalHit();
  void UpdateUnitConditionAttackRate();
  void SetReinforceEffect();
  Task<> ReinforceRoutine();

  class HeroParameter heroParameter;
  AttackParameter attackParameter;
  ISoldierUnitManager* opponentUnitManager = nullptr;
  Handle<SoldierUnitBase> targetUnit;
  Reference<bool> isHeroInvincible;
  bool isAllEnemyAttack = false, isDefeat = false;

  int oneTimeAvoidanceCount = 0, oneTimeAvoidanceUseCount = 0;
  std::vector<float> reviveHitPointRateList, withstandAndAttackUpList;
  std::size_t reviveCount = 0, withstandCount = 0;
  float unitConditionAttackRate = 1;

  BattleSkeletonAnimation* reinforceEffect = nullptr;
  double reinforceTime = 0;  ///< Of the latest level-up.
  TaskHandle reinforceRoutine;
};

}  // namespace Vessil::MainGame::Battle
