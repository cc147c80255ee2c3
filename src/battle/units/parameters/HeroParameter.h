/*
 * Supplies the hero's side of a fight from pointers to single statuses, which Initialize must set
 * before a getter is called. Avoidance is the exception: it is a plain value that battle code sets
 * here.
 */
#pragma once

#include "battle/units/parameters/AllyParameter.h"

namespace Vessil::MainGame::Battle {

/// The hero's numbers, read live from the player's statuses.
class HeroParameter final : public AllyParameter {
 public:
  void Initialize(const HeroStatusController& hero);

  NumeralEx MaxHitPoint() const override;
  NumeralEx HitPointRecovery() const override;
  NumeralEx Attack() const override;
  float AttackSpeed() const override;
  float AttackRange() const override;
  float DefenceRate() const override;
  float MoveSpeed() const;
  NumeralEx NormalAttackDamageRate() const;
  float Avoidance() const override { return avoidance; }
  void SetAvoidance(float value) { avoidance = value; }

 private:
  // Level-up statuses and normal ones are different types from different lookups, so a status that
  // changes its kind needs a new pointer type here and a new call in Initialize.
  const HeroLevelUpStatusData *maxHitPointStatus = nullptr, *hitPointRecoveryStatus = nullptr;
  const HeroLevelUpStatusData *attackStatus = nullptr, *attackSpeedStatus = nullptr;
  const HeroNormalStatusData *moveSpeedStatus = nullptr, *attackRangeStatus = nullptr;
  const HeroNormalStatusData *normalDamageStatus = nullptr, *defenceStatus = nullptr;
  // Initialize does not reset this, so a value that was set stays until the next SetAvoidance.
  float avoidance = 0;
};

}  // namespace Vessil::MainGame::Battle
