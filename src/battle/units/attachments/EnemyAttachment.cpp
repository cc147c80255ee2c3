/*
 * Chooses the special rules for a newly summoned enemy by the type in its parameter. The parameter
 * must be filled in first: besides reading the type, several attachments overwrite the status in
 * their constructors, and the one for the previous life works its rates out from the values it
 * finds there.
 */
#include "battle/units/attachments/EnemyAttachment.h"

#include "battle/units/EnemyUnit.h"
#include "battle/units/attachments/ChallengeEnemyAttachment.h"
#include "battle/units/attachments/GoldDungeonWallEnemyAttachment.h"
#include "battle/units/attachments/ItemDropEnemyAttachment.h"
#include "battle/units/attachments/PreviousLifeEnemyAttachment.h"
#include "rules/PlayerDataManager.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/reincarnation/ReincarnationController.h"

namespace Vessil::MainGame::Battle {

std::unique_ptr<EnemyAttachment> MakeEnemyAttachment(EnemyUnit& enemy, const EnemyUnitManager& enemies,
                                                     ISoldierUnitManager& opponents,
                                                     PlayerDataManager& playerDataManager) {
  using Item = DropItemObject::ItemType;
  // The count is what the enemy sheds while its hit points fall; the kill adds three fifths of it.
  // The rock's 100 thus come to 160 in all, the bosses' 10 and 30 to 16 and 48, and a count of 1
  // to 2.
  const auto dropping = [&](Item item, int count) {
    return std::make_unique<ItemDropEnemyAttachment>(enemy, item, count);
  };
  const DungeonDataController& dungeons = playerDataManager.DungeonDataController();

  switch (enemy.EnemyParameter().Type()) {
    // Leaves the switch for the null at the end, as does a type without a case.
    case EnemyType::Normal: break;
    case EnemyType::Immortal: return std::make_unique<ImmortalEnemyAttachment>();
    case EnemyType::GoldDungeonWall: return std::make_unique<GoldDungeonWallEnemyAttachment>(enemy, dungeons);
    case EnemyType::GoldDungeonRock: return dropping(Item::Gold, 100);
    case EnemyType::MatatabiDungeon: return dropping(Item::Matatabi, 1);
    case EnemyType::MatatabiDungeonBoss: return dropping(Item::Matatabi, 10);
    case EnemyType::TreasureDungeon: return dropping(Item::HiddenTreasureFragment, 1);
    case EnemyType::TreasureDungeonBoss: return dropping(Item::HiddenTreasureFragment, 30);
    case EnemyType::Challenge:
      return std::make_unique<ChallengeEnemyAttachment>(enemy, playerDataManager.StageDataController(),
                                                        *dungeons.GetStatusData(DungeonType::ChallengeDungeon));
    case EnemyType::PreviousLife: {
      const auto& life = playerDataManager.ReincarnationController().PreviousLifeDungeonSaveData();
      // Without a saved life the boss gets an empty record. The record passed is a temporary that
      // ends with this statement, so the constructor must finish with it and keep no reference or
      // span into it.
      return std::make_unique<PreviousLifeEnemyAttachment>(enemy, enemies, opponents,
                                                           playerDataManager.WeaponStatusController(),
                                                           life.value_or(PreviousLifeDungeonSaveData{}));
    }
  }
  return nullptr;
}

}  // namespace Vessil::MainGame::Battle
