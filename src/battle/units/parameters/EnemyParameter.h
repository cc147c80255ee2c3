/*
 * Answers for an enemy in battle from two sources: fixed traits come straight from its row, while
 * hit points, attack, grade, type, defence and drops are kept here. Unlike an ally's numbers, the
 * scaled ones are not live: they hold until SetStatus runs again. An object needs its row first,
 * then Initialize, and after that the setters may adjust it.
 */
#pragma once

#include "battle/units/parameters/SoldierParameterBase.h"
#include "core/define/EnemyGrade.h"
#include "core/define/EnemyType.h"
#include "data/master/EnemyStatusMasterData.h"

namespace Vessil::MainGame::Battle {

/// An enemy's numbers: its kind's row, which must outlive it, times the rates of its wave.
class EnemyParameter final : public SoldierParameterBase {
 public:
  // Leaves the row null, so an object built this way must be assigned one that has a row before
  // Initialize or a getter that reads the row is called.
  EnemyParameter() = default;
  explicit EnemyParameter(const EnemyStatusMasterData& row) : enemyMasterData(&row) {}

  void Initialize(NumeralEx hitPointFactor, NumeralEx attackFactor, EnemyGrade enemyGrade, EnemyType enemyType);
  /// Keeps the share of hit points that is left.
  void SetStatus(NumeralEx hitPointFactor, NumeralEx attackFactor);
  // Initialize puts the defence back to 0, so this has to come after it.
  void SetDefenceRate(float defence) { defenceRate = defence; }
  // Initialize leaves the drops alone, so an object that is used again keeps its old ones until
  // this is called.
  void SetDropItem(NumeralEx gold, NumeralEx matatabi) { dropGold = gold, dropMatatabi = matatabi; }

  const EnemyStatusMasterData& EnemyMasterData() const { return *enemyMasterData; }
  int Id() const { return enemyMasterData->Id; }
  float MoveSpeed() const { return enemyMasterData->MoveSpeed; }
  Vessil::EnemyAttackType EnemyAttackType() const { return enemyMasterData->EnemyAttackType; }
  bool IsSlashAttackType() const {
    // In front of `::` the language looks only for types and namespaces, so this finds the enum
    // although the method has the same name.
    return EnemyAttackType() == EnemyAttackType::Slash || EnemyAttackType() == EnemyAttackType::HeroSlash;
  }
  Vessil::EnemyDeadlyMotionType EnemyDeadlyMotionType() const { return enemyMasterData->EnemyDeadlyMotionType; }
  EnemyGrade Grade() const { return grade; }
  EnemyType Type() const { return type; }
  const NumeralEx& DropGold() const { return dropGold; }
  const NumeralEx& DropMatatabi() const { return dropMatatabi; }

  NumeralEx MaxHitPoint() const override { return maxHitPoint; }
  NumeralEx Attack() const override { return attack; }
  /// Enemies attack at the pace of their clip.
  float AttackSpeed() const override { return -1; }
  float AttackRange() const override { return enemyMasterData->AttackRange; }
  float CriticalRate() const override { return 0; }
  NumeralEx CriticalAttack() const override { return {}; }
  float SuperCriticalRate() const override { return 0; }
  NumeralEx SuperCriticalAttack() const override { return {}; }
  NumeralEx BossDamageRate() const override { return 1; }
  float DefenceRate() const override { return defenceRate; }
  bool IsFly() const override { return enemyMasterData->IsFly; }
  // Follows the grade given to Initialize and not the row, so one row can serve both for a boss
  // and for a common enemy.
  bool IsBoss() const override { return grade == EnemyGrade::Boss; }

 private:
  const EnemyStatusMasterData* enemyMasterData = nullptr;
  NumeralEx maxHitPoint, attack, dropGold, dropMatatabi;
  float defenceRate = 0;
  EnemyGrade grade{};
  EnemyType type{};
};

}  // namespace Vessil::MainGame::Battle
