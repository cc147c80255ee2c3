/*
 * Sizes the barricade by the gold dungeon level that is selected at the moment of the summons.
 */
#include "battle/units/attachments/GoldDungeonWallEnemyAttachment.h"

#include "battle/units/EnemyUnit.h"
#include "data/master/DungeonLevelMasterData.h"
#include "rules/dungeons/DungeonDataController.h"

namespace Vessil::MainGame::Battle {

GoldDungeonWallEnemyAttachment::GoldDungeonWallEnemyAttachment(EnemyUnit& enemy,
                                                               const DungeonDataController& dungeons) {
  const int level = dungeons.GetStatusData(DungeonType::GoldDungeon)->SelectLevel();
  // The armour goes in as the hit point rate, a factor on the hit points of the enemy's master
  // data, and the attack rate is 0.
  enemy.EnemyParameter().SetStatus(DungeonData::GetLevelData(level).GoldDungeonWallArmor, 0);
  // Full defence leaves every hit its minimum of 1.
  enemy.EnemyParameter().SetDefenceRate(1);
}

}  // namespace Vessil::MainGame::Battle
