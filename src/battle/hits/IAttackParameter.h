#pragma once

#include <span>

#include "core/define/BuffType.h"
#include "core/utility/NumeralEx.h"

namespace Vessil::MainGame::Battle {

/// What a hit needs to know of its attacker. Chances run from 0 to 1; the other numbers multiply the attack.
class IAttackParameter {
 public:
  virtual ~IAttackParameter() = default;

  virtual NumeralEx Attack() const = 0;
  virtual float CriticalRate() const = 0;
  virtual NumeralEx CriticalAttack() const = 0;
  /// Drawn only after a critical.
  virtual float SuperCriticalRate() const = 0;
  virtual NumeralEx SuperCriticalAttack() const = 0;
  virtual NumeralEx BossDamageRate() const = 0;
  /// The status effects that the hit inflicts.
  virtual std::span<const BuffType> BuffTypeList() const { return {}; }
};

}  // namespace Vessil::MainGame::Battle
