#pragma once

#include <vector>
#include "battle/Forward.h"
#include "battle/objects/SacredTreasureBoxObject.h"
#include "core/utility/ObjectManager.h"

namespace Vessil::MainGame::Battle {

/// Lays the chests that a stage awards on the ground where the hero will meet its boss.
class SacredTreasureBoxObjectManager : public ObjectManager<SacredTreasureBoxObject, int> {
 public:
  void Initialize(const PlayerDataManager& player, const AllyUnitManager& allies, const EnemyUnitManager& enemies,
                  const MoveCamera& camera);

  /// After the wave's enemies have been summoned. Only the boss wave of a normal stage has chests.
  void SetSacredTreasureBox(const BattleStageData& battleStageData, const EnemyGroupData& enemyGroupData);
  /// Takes the chests away, and answers where on the canvas those of each rarity lay.
  OrderedMap<RarityType, std::vector<Vec2>> DisappearSacredBox();
  void Reflesh();

 private:
  const PlayerDataManager* playerDataManager = nullptr;
  const AllyUnitManager* allyUnitManager = nullptr;
  const EnemyUnitManager* enemyUnitManager = nullptr;
  const MoveCamera* moveCamera = nullptr;
  std::vector<SacredTreasureBoxObject*> sacredTreasureBoxObjectList;
};

}  // namespace Vessil::MainGame::Battle
