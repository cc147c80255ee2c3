#pragma once

#include "battle/units/attachments/EnemyAttachment.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {

/// The gold dungeon's barricade: harmless, and broken by a number of hits whatever their strength.
class GoldDungeonWallEnemyAttachment final : public EnemyAttachment {
 public:
  GoldDungeonWallEnemyAttachment(EnemyUnit& enemy, const DungeonDataController& dungeons);
};

}  // namespace Vessil::MainGame::Battle
