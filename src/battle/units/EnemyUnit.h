#pragma once

#include <memory>

#include "battle/Forward.h"
#include "battle/units/SoldierUnitBase.h"
#include "battle/units/attachments/EnemyAttachment.h"
#include "battle/units/parameters/EnemyParameter.h"
#include "rules/stages/ISummonedEnemy.h"

namespace Vessil::MainGame::Battle {

/// One enemy of a wave. It walks left until the hero is in range, attacks as its kind does, and when killed is flung
/// into the air or crumbles where it stands. What sets special enemies apart is in their attachment.
class EnemyUnit : public SoldierUnitBase, public ISummonedEnemy {
 public:
  /// Copies of the unit get their own copy of it.
  void SetParameter(const class EnemyParameter& parameter) { enemyParameter = parameter; }
  void Summon(ISoldierUnitManager& opponents, EnemyGrade enemyGrade, EnemyType enemyType, int summonNumber,
              NumeralEx hitPointRate, NumeralEx attackRate);
  /// Null for an ordinary enemy.
  void SetAttachment(std::unique_ptr<class EnemyAttachment> value) { attachment = std::move(value); }
  class EnemyAttachment* EnemyAttachment() const { return attachment.get(); }
  void SetMoveSpeedRate(float rate) { moveSpeedRate = rate; }

  class EnemyParameter& EnemyParameter() { return enemyParameter; }
  const class EnemyParameter& EnemyParameter() const { return enemyParameter; }
  bool IsImmortal() const { return attachment && attachment->IsImmortal(); }
  /// A slashing enemy that has reached the hero.
  bool IsStandStill() const { return isStandStill; }
  void SetStandStill(bool value) { isStandStill = value; }
  void StartMovement();

  Handle<Object> Presence() override { return this; }
  float HitPointRate() const override { return enemyParameter.HitPointRate(); }

  using SoldierUnitBase::SoldierParameter;
  SoldierParameterBase& SoldierParameter() override { return enemyParameter; }
  int Number() const override { return number; }
  bool IsAlive() const override { return enemyParameter.IsAlive() || IsImmortal(); }
  float MoveDirection() const override { return -1; }
  void ObjectUpdate() override;
  void ReceaveDamageCallback(const AttackRelay& attackRelay) override;
  void ClearContent() override;
  void Fields(FieldList& field) override;

  /// Its death is over.
  Event<EnemyUnit&> OnDisappearCallback;

 private:
  bool IsDeadAnimationLoop() const override { return IsFlungAtDeath(); }
  float MoveSpeedRate() const override { return moveSpeedRate; }
  void AnimationUpdate() override { SkeletonAnimation().SetTimeScale(1); }
  void StartAttack() override;
  void Attack() override;
  void AttackCycleEnded() override;
  void UnitDead() override;

  bool IsFlungAtDeath() const { return enemyParameter.EnemyDeadlyMotionType() == EnemyDeadlyMotionType::Jump; }
  bool IsOpponentInRange() const;
  void Retarget();
  Task<> JumpRoutine();
  void UnitDisappear();

  class EnemyParameter enemyParameter;
  ISoldierUnitManager* opponentUnitManager = nullptr;
  Handle<SoldierUnitBase> targetUnit;
  std::unique_ptr<class EnemyAttachment> attachment;
  int number = 0;
  float moveSpeedRate = 1;
  bool isStandStill = false;
};

}  // namespace Vessil::MainGame::Battle
