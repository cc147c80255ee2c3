#pragma once

#include "battle/hits/IAttackParameter.h"

namespace Vessil::MainGame::Battle {

/// The numbers that a unit fights with. Its hit points are kept as a share of a maximum that may change at any moment,
/// so a level-up in mid-battle leaves the gauge where it is.
class SoldierParameterBase : public IAttackParameter {
 public:
  virtual NumeralEx MaxHitPoint() const = 0;
  /// Healed once a second while wounded.
  virtual NumeralEx HitPointRecovery() const { return {}; }
  /// Attack clips per second.
  virtual float AttackSpeed() const = 0;
  /// The gap between bodies, in field units.
  virtual float AttackRange() const { return 0; }
  virtual float Avoidance() const { return 0; }
  /// The share of damage that is taken away.
  virtual float DefenceRate() const { return 0; }
  virtual bool IsFly() const { return false; }
  virtual bool IsBoss() const { return false; }

  float HitPointRate() const { return hitPointRate; }
  void SetHitPointRate(float rate) { hitPointRate = rate; }
  NumeralEx NowHitPoint() const { return MaxHitPoint() * hitPointRate; }
  void SetNowHitPoint(NumeralEx value);
  bool IsAlive() const { return hitPointRate > 0; }
  bool IsMaxHitPoint() const { return hitPointRate >= 1; }

  void Damage(NumeralEx damage);
  void Recovery(NumeralEx recovery);

 private:
  float hitPointRate = 1;
};

}  // namespace Vessil::MainGame::Battle
