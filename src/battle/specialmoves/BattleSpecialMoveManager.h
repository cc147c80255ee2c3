#pragma once

#include "battle/Forward.h"
#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// Keeps a controller for every equipped move and for every skill that fires moves, in step with the player's data, and
/// drives them all. There is no arbitration: whatever is ready fires, equipped moves first.
class BattleSpecialMoveManager : public Component {
 public:
  /// After both sides.
  void Initialize(PlayerDataManager& player, AllyUnitManager& allies, EnemyUnitManager& enemies);
  /// One battle step.
  void ObjectUpdate();
  /// Ends every move and leaves the gauges full.
  void Reflesh();

  // These follow the player's data by themselves. A controller that stays keeps its gauge and its running move.
  void SetEquipOperator();
  void SetSkillOperator();
  void StatusUpdate();

  /// In the order in which they were equipped, which need not be that of the slots.
  const EquipControllerList& EquipSpecialMoveActionControllerList() const {
    return equipSpecialMoveActionControllerList;
  }
  /// The move is equipped and running.
  bool IsEquipAction(const SpecialMoveStatusData& specialMoveStatusData) const;
  const SpecialMoveContext& Context() const { return context; }

  void Fields(FieldList& field) override;

  /// The equipped moves' controllers were matched to the slots again.
  Event<> OnChangeEquipSpecialMoveOperator;

 private:
  void Prepare(SpecialMoveActionControllerBase& controller) const;
  void AddSkillController(const std::shared_ptr<const SkillContent>& content);
  void AddRandomController(const std::shared_ptr<const SkillContent>& content);

  SpecialMoveSummonUnitManager* specialMoveSummonUnitManager = nullptr;
  Node* attackObjects = nullptr;  ///< Holds the templates that it gives to the battle's pool.
  SpecialMoveContext context;

  // Shared, since a kill can change the player's skills and so drop the very controller that is being updated.
  EquipControllerList equipSpecialMoveActionControllerList;
  std::vector<std::shared_ptr<SpecialMoveActionControllerBase>> skillSpecialMoveActionControllerList;
  std::vector<std::shared_ptr<RandomSpecialMoveActionController>> randomSpecialMoveActionControllerList;
};

}  // namespace Vessil::MainGame::Battle
