#pragma once

#include <memory>
#include <vector>

#include "battle/Forward.h"
#include "core/define/RarityType.h"
#include "core/define/SpecialMoveType.h"
#include "core/utility/NumeralEx.h"
#include "rules/moves/ISpecialMoveStatusData.h"

namespace Vessil::MainGame::Battle {

using EquipControllerList = std::vector<std::shared_ptr<EquipSpecialMoveActionController>>;

/// The parts of the game that special moves act on. All of them last as long as the battle.
struct SpecialMoveContext {
  PlayerDataManager* playerDataManager = nullptr;
  SpecialMoveSummonUnitManager* specialMoveSummonUnitManager = nullptr;
  AllyUnitManager* allyUnitManager = nullptr;
  ISoldierUnitManager* opponentUnitManager = nullptr;
  const EquipControllerList* equipSpecialMoveActionControllerList = nullptr;
};

/// The numbers that a move plays by. Its controller keeps them up to date and shares them with its invocations, whose
/// attacks may still be in the air when the controller is dropped.
struct SpecialMoveKnobs {
  SpecialMoveType Type;
  RarityType Rarity;
  const ISpecialMoveStatusData& Status;  ///< Read live, so that a level-up or research counts at once.

  // What the passive skills add.
  NumeralEx DamageRate = 1;
  float ValueAddition = 0;
  bool IsReinforce4 = false, IsTransform = false;
  float Reinforce4Value = 0, TransValueRate = 0;
};

}  // namespace Vessil::MainGame::Battle
