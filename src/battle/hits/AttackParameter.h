#pragma once

#include <vector>

#include "battle/hits/IAttackParameter.h"

namespace Vessil::MainGame::Battle {

/// A snapshot of an attacker's numbers, for a blow that lands later, is scaled, or inflicts status effects.
class AttackParameter final : public IAttackParameter {
 public:
  AttackParameter() = default;
  /// A plain attack: no criticals, no boss factor, no effects.
  explicit AttackParameter(NumeralEx value);

  /// Takes the attacker's numbers as they are now, at the rate 1 and with no effects.
  void Initialize(const IAttackParameter& attacker);
  void SetAttackRate(NumeralEx rate);
  /// Multiplies the present rate.
  void AddAttackRate(NumeralEx rate) { SetAttackRate(attackRate * rate); }
  void AddBuff(BuffType type) { buffTypeList.push_back(type); }
  void SetCriticalRate(float rate) { criticalRate = rate; }
  void SetSuperCriticalRate(float rate) { superCriticalRate = rate; }

  NumeralEx Attack() const override { return attack; }
  float CriticalRate() const override { return criticalRate; }
  NumeralEx CriticalAttack() const override { return criticalAttackRate; }
  float SuperCriticalRate() const override { return superCriticalRate; }
  NumeralEx SuperCriticalAttack() const override { return superCriticalAttackRate; }
  NumeralEx BossDamageRate() const override { return bossDamageRate; }
  std::span<const BuffType> BuffTypeList() const override { return buffTypeList; }

 private:
  NumeralEx baseAttack, attackRate = 1, attack;
  NumeralEx criticalAttackRate, superCriticalAttackRate, bossDamageRate;
  std::vector<BuffType> buffTypeList;
  float criticalRate = 0, superCriticalRate = 0;
};

}  // namespace Vessil::MainGame::Battle
