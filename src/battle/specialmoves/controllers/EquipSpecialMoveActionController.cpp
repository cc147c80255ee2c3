/*
 * Works out the cool time of an equipped move from its live status and a rate that StatusUpdate
 * caches, so a changed skill or hero bonus counts only after the next StatusUpdate.
 */
#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "rules/PlayerDataManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusData.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

float EquipSpecialMoveActionController::AttackAmount() const { return Invocation().AttackAmount(); }

float EquipSpecialMoveActionController::CoolTime() const { return status.CoolTime() * coolTimeRate; }

void EquipSpecialMoveActionController::StatusUpdate() {
  SpecialMoveCoolTimeActionControllerBase::StatusUpdate();
  const auto& skills = MainSkillManager();
  const auto& hero = Context().playerDataManager->HeroStatusController();
  // The four rates multiply: 0.5, 1, 1 and 0.8 give 0.4, and a 10 second move cools in 4. The
  // gauge holds a share, so a half-full one stays half full.
  coolTimeRate = static_cast<float>(skills.GetSpecialMoveCoolTimeRate(SpecialMoveType()) *
                                    skills.GetSpecialMoveCategoryCoolTimeRate(status.CategoryList()) *
                                    skills.GetSlotSpecialMoveCoolTimeRate(EquipIndex()) *
                                    hero.GetNormalData(HeroStatusType::SpecialMoveCoolTime).FloatValue());
}

}  // namespace Vessil::MainGame::Battle
