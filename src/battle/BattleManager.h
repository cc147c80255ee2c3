#pragma once

#include "battle/Forward.h"
#include "core/utility/Reference.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// The root of the battle, whose template is "Battle". It wires the parts once, resets them between battles and steps
/// them in their order. It calls nothing above it: the outcome is heard from the events of the sides and the hero.
class BattleManager : public Component {
 public:
  /// The player's data must outlive the battle.
  void Initialize(PlayerDataManager& playerDataManager, Reference<bool> isBattle,
                  Reference<bool> isPossibleSummonComrade, Reference<bool> isHeroInvincible);
  /// Clears the field, and puts the party and the camera back at the start.
  void Reflesh();
  /// One battle step; only within a fixed step.
  void ObjectUpdate();
  /// Starts a wave ahead of where the hero stands.
  void SetEnemyGroup(const BattleStageData& battleStageData, const EnemyGroupData& enemyGroupData);

  class AllyUnitManager& AllyUnitManager() const { return *allyUnitManager; }
  class EnemyUnitManager& EnemyUnitManager() const { return *enemyUnitManager; }
  BattleSpecialMoveManager& SpecialMoveManager() const { return *specialMoveManager; }
  class BattleUIManager& BattleUIManager() const { return *battleUIManager; }
  class SacredTreasureBoxObjectManager& SacredTreasureBoxObjectManager() const {
    return *sacredTreasureBoxObjectManager;
  }
  class FieldManager& FieldManager() const;
  BattleTimeManager& TimeManager() const;

  void Fields(FieldList& field) override;

 private:
  MoveCamera* moveCamera = nullptr;
  class AllyUnitManager* allyUnitManager = nullptr;
  class EnemyUnitManager* enemyUnitManager = nullptr;
  BattleSpecialMoveManager* specialMoveManager = nullptr;
  class BattleUIManager* battleUIManager = nullptr;
  class SacredTreasureBoxObjectManager* sacredTreasureBoxObjectManager = nullptr;
};

}  // namespace Vessil::MainGame::Battle
