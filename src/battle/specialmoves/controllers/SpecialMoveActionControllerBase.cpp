/*
 * Holds what the ways of firing share: it refreshes the knobs, makes and starts invocations, and
 * steps the running ones. A subclass gets past StartAction, then passes an invocation to
 * StartInvocation, whose callback leads back to EndAction. Initialize must come first, as nearly
 * everything here goes through the context.
 */
#include "battle/specialmoves/controllers/SpecialMoveActionControllerBase.h"

#include "battle/sides/AllyUnitManager.h"
#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "battle/specialmoves/SpecialMoveTable.h"
#include "rules/PlayerDataManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

// The id is cast straight to the type, so the two must use the same numbers. The knobs keep a
// reference to the status, which must outlive them.
SpecialMoveActionControllerBase::SpecialMoveActionControllerBase(const SpecialMoveStatusData& status)
    : knobs(std::make_shared<SpecialMoveKnobs>(static_cast<Vessil::SpecialMoveType>(status.Id()), status.Rarity(),
                                               status)) {}

SpecialMoveActionControllerBase::SpecialMoveActionControllerBase(const SkillContent& content,
                                                                 const ISpecialMoveStatusData& status,
                                                                 RarityType rarity)
    : knobs(std::make_shared<SpecialMoveKnobs>(content.SkillSpecialMove(), rarity, status)) {}

void SpecialMoveActionControllerBase::Update() {
  // An invocation that ends in its update may leave the list.
  updating = specialMoveInvocationList;
  // The copied pointers keep an invocation alive through its own update even if it is dropped
  // meanwhile. One added during the loop waits for the next step.
  for (const auto& invocation : updating) {
    if (invocation->IsAction()) invocation->SpecialMoveUpdate();
  }
  updating.clear();
}

// Listeners hear of the start before any invocation runs, since subclasses start it after this
// returns.
bool SpecialMoveActionControllerBase::StartAction() {
  if (!IsPossibleAction()) return false;
  OnStartAction.Raise();
  return true;
}

void SpecialMoveActionControllerBase::StatusUpdate() {
  const auto& skills = MainSkillManager();
  const auto type = knobs->Type;
  knobs->ValueAddition = skills.GetSpecialMoveAdditionValue(type);

  const std::optional<float> transform = skills.IsSpecialMoveTransform(type);
  knobs->IsTransform = transform.has_value();
  knobs->TransValueRate = transform.value_or(0);
  const std::optional<float> reinforce4 = skills.IsSpecialMoveReinforce4(type);
  knobs->IsReinforce4 = reinforce4.has_value();
  knobs->Reinforce4Value = reinforce4.value_or(0);

  const auto& hero = context.playerDataManager->HeroStatusController();
  // Assigned, not multiplied in, so repeated calls do not compound.
  knobs->DamageRate =
      hero.GetNormalData(HeroStatusType::SpecialMoveDamage).Value() * skills.GetSpecialMoveDamageUpValue(type) *
      skills.GetSpecialMoveCategoryDamageUpValue(knobs->Status.CategoryList()) *
      skills.GetRaritySpecialMoveDamageUpRate(knobs->Rarity) * skills.GetSlotSpecialMoveDamageUpRate(EquipIndex());
}

void SpecialMoveActionControllerBase::Reset() {
  EndAction();
  // Walks a copy, so the list may change while an invocation resets.
  for (const auto& invocation : InvocationList(specialMoveInvocationList)) invocation->Reset();
}

MainSkillManager& SpecialMoveActionControllerBase::MainSkillManager() const {
  return context.playerDataManager->MainSkillManager();
}

// Looked up by type, so a skill's move that is also equipped gets the slot's damage rate too.
int SpecialMoveActionControllerBase::EquipIndex() const {
  return context.playerDataManager->SpecialMoveStatusController().GetEquipIndex(static_cast<int>(knobs->Type));
}

void SpecialMoveActionControllerBase::ApplySkillAttackUp() {
  knobs->DamageRate *= MainSkillManager().GetMultiplRate(SkillType::SkillSpecialMoveAttackUp);
}

// The reference stays good when the list grows, because the list holds pointers, but not once the
// invocation is dropped.
SpecialMoveInvocationBase& SpecialMoveActionControllerBase::GetInvocation() {
  SpecialMoveInvocationBase& invocation = *specialMoveInvocationList.emplace_back(MakeInvocation(*this));
  invocation.SetUnit(*context.allyUnitManager->HeroUnit(), *context.opponentUnitManager);
  return invocation;
}

void SpecialMoveActionControllerBase::StartInvocation(SpecialMoveInvocationBase& invocation) {
  // EndAction is virtual, so each subclass does its own ending: emptying its gauge, say, or
  // pruning its list.
  invocation.StartAction(Guard(this, [this] { EndAction(); }));
}

void SpecialMoveActionControllerBase::DropEndedInvocations() {
  std::erase_if(specialMoveInvocationList, [](const auto& invocation) { return !invocation->IsAction(); });
}

}  // namespace Vessil::MainGame::Battle
