#include "battle/units/parameters/SoldierParameterBase.h"

#include <algorithm>
#include <cmath>

namespace Vessil::MainGame::Battle {

namespace {

/// The share is a float, so each hit leaves a rounding error behind, and unchecked those would add up to a sliver
/// that takes one more hit. This takes the error away wherever it is small enough to tell from a whole point.
NumeralEx WithoutRoundingError(NumeralEx hitPoints, NumeralEx maxHitPoint) {
  const double error = maxHitPoint.GetValueD() * 2.5e-7;
  if (error >= 0.5) return hitPoints;
  const double left = hitPoints.GetValueD(), whole = std::round(left);
  return std::abs(left - whole) <= error ? whole : hitPoints;
}

}  // namespace

void SoldierParameterBase::SetNowHitPoint(NumeralEx value) {
  hitPointRate = value <= 0 ? 0 : static_cast<float>(value / MaxHitPoint());
}

void SoldierParameterBase::Damage(NumeralEx damage) {
  if (damage <= 0) return;
  SetNowHitPoint(WithoutRoundingError(NowHitPoint() - damage, MaxHitPoint()));
  // However small, a hit wounds, and so starts the regeneration.
  if (IsMaxHitPoint()) hitPointRate = 0.9999999f;
}

void SoldierParameterBase::Recovery(NumeralEx recovery) {
  if (IsMaxHitPoint()) return;
  SetNowHitPoint(NowHitPoint() + recovery);
  hitPointRate = std::min(hitPointRate, 1.f);
}

}  // namespace Vessil::MainGame::Battle
