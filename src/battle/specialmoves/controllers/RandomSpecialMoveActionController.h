#pragma once

#include "battle/specialmoves/controllers/SkillRandomSpecialMoveActionController.h"

namespace Vessil::MainGame::Battle {

/// Every so many seconds it fires one of the owned moves of a rarity, drawn at random, with or without an enemy near.
/// Its timer carries over from one battle to the next.
class RandomSpecialMoveActionController {
 public:
  using ControllerList = std::vector<std::unique_ptr<SkillRandomSpecialMoveActionController>>;

  RandomSpecialMoveActionController(const MainSkillManager& skills, std::shared_ptr<const SkillContent> content,
                                    ControllerList controllers);

  /// Seconds between firings.
  float CoolTime() const;
  /// The last one drawn; before that the first, or null.
  SkillRandomSpecialMoveActionController* ActionController() const { return actionController; }
  const ControllerList& SpecialMoveActionList() const { return skillRandomSpecialMoveActionControllerList; }
  bool EqualData(const SkillContent& content) const { return &content == skillContent.get(); }

  /// One battle step.
  void SpecialMoveUpdate();
  void StatusUpdate();
  void Reset();
  void Clear();

 private:
  const MainSkillManager& mainSkillManager;
  std::shared_ptr<const SkillContent> skillContent;
  ControllerList skillRandomSpecialMoveActionControllerList;
  std::vector<SkillRandomSpecialMoveActionController*> hasSpecialMoveActionControllerList;  ///< As of the last draw.
  SkillRandomSpecialMoveActionController* actionController = nullptr;
  float coolTimeRate = 1;
  float timer = 0;
};

}  // namespace Vessil::MainGame::Battle
