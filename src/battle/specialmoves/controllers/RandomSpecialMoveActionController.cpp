/*
 * Runs a timer and, when it is due, draws one of the owned moves and fires it. The owned moves are
 * listed anew at each due step, and between draws just the listed ones are updated. The
 * controllers must be initialized before StatusUpdate, which reads their context.
 */
#include "battle/specialmoves/controllers/RandomSpecialMoveActionController.h"

#include "battle/specialmoves/MoveTools.h"
#include "core/utility/RandomEx.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

RandomSpecialMoveActionController::RandomSpecialMoveActionController(const MainSkillManager& skills,
                                                                     std::shared_ptr<const SkillContent> content,
                                                                     ControllerList controllers)
    : mainSkillManager(skills),
      skillContent(std::move(content)),
      skillRandomSpecialMoveActionControllerList(std::move(controllers)) {
  // Reads the member, since the parameter has been moved from.
  if (!SpecialMoveActionList().empty()) actionController = SpecialMoveActionList().front().get();
}

// A value of 30 at a rate of 0.8 gives 24 seconds.
float RandomSpecialMoveActionController::CoolTime() const { return skillContent->Value() * coolTimeRate; }

void RandomSpecialMoveActionController::SpecialMoveUpdate() {
  for (auto* controller : hasSpecialMoveActionControllerList) controller->Update();
  timer += MoveTools::DeltaTime();
  if (timer < CoolTime()) return;

  hasSpecialMoveActionControllerList.clear();
  for (const auto& controller : SpecialMoveActionList()) {
    if (controller->Has()) hasSpecialMoveActionControllerList.push_back(controller.get());
  }
  // The timer stays due, so the first move that the player gets fires at once.
  if (hasSpecialMoveActionControllerList.empty()) return;
  // The drawn move gets its first update in the next step, as the updates above have already run.
  actionController = RandomEx::Select(hasSpecialMoveActionControllerList);
  actionController->StartAction();
  timer = 0;
}

void RandomSpecialMoveActionController::StatusUpdate() {
  // Moves not yet owned are refreshed too, so that their numbers are current if they are drawn
  // later.
  for (const auto& controller : SpecialMoveActionList()) controller->StatusUpdate();
  coolTimeRate = static_cast<float>(mainSkillManager.GetMultiplRate(SkillType::SkillSpecialMoveCoolTime));
}

void RandomSpecialMoveActionController::Reset() {
  for (const auto& controller : SpecialMoveActionList()) controller->Reset();
}

void RandomSpecialMoveActionController::Clear() {
  for (const auto& controller : SpecialMoveActionList()) controller->Clear();
}

}  // namespace Vessil::MainGame::Battle
