#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// What an item is, as told by the hundred-thousands of its id. The negative kinds are their own ids.
enum class ItemKind {
  SeasonPoint = -2,
  RankingBattleDoping = -1,
  None = 0,
  Weapon = 100000,
  Armor = 200000,
  Common = 300000,
  SpecialMove = 400000,
  Tactics = 500000,
  Guardian = 600000,
  SacredTreasure = 700000,
  SpecialStatus = 900000,
};

}  // namespace Vessil
