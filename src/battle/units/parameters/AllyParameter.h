#pragma once

#include "battle/units/parameters/SoldierParameterBase.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {

/// What everyone on the player's side shares: the hero's criticals and boss damage, read live.
class AllyParameter : public SoldierParameterBase {
 public:
  float CriticalRate() const override;
  NumeralEx CriticalAttack() const override;
  float SuperCriticalRate() const override;
  NumeralEx SuperCriticalAttack() const override;
  NumeralEx BossDamageRate() const override;

 protected:
  /// Also fills the hit points.
  void Initialize(const HeroStatusController& hero);

 private:
  const HeroLevelUpStatusData *criticalRateStatus = nullptr, *criticalAttackStatus = nullptr;
  const HeroLevelUpStatusData *superCriticalRateStatus = nullptr, *superCriticalAttackStatus = nullptr;
  const HeroNormalStatusData* bossDamageStatus = nullptr;
};

}  // namespace Vessil::MainGame::Battle
