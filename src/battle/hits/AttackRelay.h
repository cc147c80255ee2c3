#pragma once

#include "battle/Forward.h"
#include "battle/hits/IAttackParameter.h"

namespace Vessil::MainGame::Battle {

/// One hit on one defender. It carries the attacker's numbers there and, once the defender has resolved it, tells the
/// listeners what came of it. It refers to those numbers, so it lasts no longer than its delivery.
class AttackRelay {
 public:
  explicit AttackRelay(const IAttackParameter& attacker) : attackParameter(&attacker) {}

  /// Resolves the hit, with its random draws. A hit that is not avoided deals at least 1.
  NumeralEx GetDamage(const SoldierParameterBase& defender, const BuffManager& defenderEffects);

  const NumeralEx& Damage() const { return damage; }
  std::span<const BuffType> BuffTypeList() const { return attackParameter->BuffTypeList(); }
  bool IsAvoidance() const { return isAvoidance; }
  bool IsCritical() const { return isCritical; }
  bool IsSuperCritical() const { return isSuperCritical; }
  void SetAvoidance(bool value) { isAvoidance = value; }
  void SetCritical(bool value) { isCritical = value; }

 private:
  NumeralEx damage;
  const IAttackParameter* attackParameter;
  bool isAvoidance = false, isCritical = false, isSuperCritical = false;
};

}  // namespace Vessil::MainGame::Battle
