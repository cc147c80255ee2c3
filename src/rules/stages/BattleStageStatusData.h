#pragma once

#include "core/Namespaces.h"
#include "core/utility/NumeralEx.h"

namespace Vessil::MainGame::Data {

/// What a stage multiplies its enemies by, and what each of them drops.
struct BattleStageStatusData {
  NumeralEx HitPointRate;
  NumeralEx AttackRate;
  NumeralEx BossHitPointRate;
  NumeralEx BossAttackRate;
  NumeralEx Gold;
  NumeralEx Matatabi;

  BattleStageStatusData WithoutDrops() const {
    BattleStageStatusData copy = *this;
    copy.Gold = copy.Matatabi = 0;
    return copy;
  }
};

}  // namespace Vessil::MainGame::Data
