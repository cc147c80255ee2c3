/*
 * Takes the cool time from the skill's value and a cached rate, so 20 at a rate of 0.75 gives 15
 * seconds, and adds the skill damage bonus.
 */
#include "battle/specialmoves/controllers/SkillSpecialMoveActionController.h"

#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

float SkillSpecialMoveActionController::CoolTime() const { return skillContent->Value() * coolTimeRate; }

void SkillSpecialMoveActionController::StatusUpdate() {
  SpecialMoveCoolTimeActionControllerBase::StatusUpdate();
  ApplySkillAttackUp();
  coolTimeRate = static_cast<float>(MainSkillManager().GetMultiplRate(SkillType::SkillSpecialMoveCoolTime));
}

}  // namespace Vessil::MainGame::Battle
