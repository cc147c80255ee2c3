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
    return {HitPointRate, AttackRate, BossHitPointRate, BossAttackRate, 0, 0};
  }
};

}  // namespace Vessil::MainGame::Data
