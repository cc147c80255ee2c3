/*
 * Matches three lists of controllers to the player's equipped moves and skills, and passes steps,
 * resets and status changes on to them. `Initialize` has to run first, since it fills the context
 * through which everything else reaches the player's data. From then on, events from that data
 * trigger the matching, and `Match` touches only what has changed. The lists may change while a
 * controller is being called, so they are walked by index, with a shared pointer held to the
 * controller in hand.
 */
#include "battle/specialmoves/BattleSpecialMoveManager.h"

#include "battle/BattleUtility.h"
#include "battle/hits/AttackObjectBase.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/specialmoves/controllers/ComradeAttackSpecialMoveActionController.h"
#include "battle/specialmoves/controllers/RandomSpecialMoveActionController.h"
#include "battle/specialmoves/controllers/SkillSpecialMoveActionController.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

namespace {

/// Clears and drops the controllers whose data is no longer `wanted`, and calls `add` for the data that has none.
void Match(auto& controllers, const auto& wanted, auto add) {
  // Goes backwards, so that erasing an entry does not move those still to be looked at.
  for (std::size_t i = controllers.size(); i-- > 0;) {
    // A copy of the pointer, which keeps the controller alive for the `Clear` that follows its
    // removal from the list.
    const auto controller = controllers[i];
    if (std::ranges::any_of(wanted, [&](const auto& data) { return controller->EqualData(*data); })) continue;
    controllers.erase(controllers.begin() + static_cast<std::ptrdiff_t>(i));
    controller->Clear();
  }
  // Newcomers go to the end whatever their place in `wanted`. With controllers for A, B and C, and
  // C, D and A wanted, B is dropped and D added, which leaves A, C, D.
  for (const auto& data : wanted) {
    if (std::ranges::none_of(controllers, [&](const auto& each) { return each->EqualData(*data); })) add(data);
  }
}

/// The list may change on the way.
void CallEach(const auto& controllers, auto method) {
  // The size is read again on each turn, so a controller that is added during the pass is still
  // reached in it. A range-based loop would be left with dead iterators once the list grew or
  // shrank.
  for (std::size_t i = 0; i < controllers.size(); ++i) {
    const auto controller = controllers[i];
    std::invoke(method, *controller);
  }
}

}  // namespace

void BattleSpecialMoveManager::Fields(FieldList& field) {
  field("specialMoveSummonUnitManager", specialMoveSummonUnitManager);
  field("attackObjects", attackObjects);
}

void BattleSpecialMoveManager::Initialize(PlayerDataManager& player, AllyUnitManager& allies,
                                          EnemyUnitManager& enemies) {
  // Comes before the matching below, which reads the player from here and hands the context to
  // each new controller. The context points to the list of equipped controllers itself, so later
  // changes to the list show through it.
  context = {&player, specialMoveSummonUnitManager, &allies, &enemies, &equipSpecialMoveActionControllerList};
  for (auto* object : attackObjects->GetComponentsInChildren<AttackObjectBase>()) {
    BattleUtility::I()->BattleObject().AddBaseObject(*object);
  }

  // The first matching is done by hand, as the subscriptions below only serve later changes.
  SetEquipOperator();
  SetSkillOperator();
  StatusUpdate();
  player.SpecialMoveStatusController().OnChangeEquipment.Subscribe(this, [this] {
    SetEquipOperator();
    StatusUpdate();  // Some skills count the equipped moves of a category.
  });
  // Cans and guardian-attack levels change these without a skill update.
  for (const HeroStatusType type : {HeroStatusType::SpecialMoveDamage, HeroStatusType::SpecialMoveCoolTime}) {
    player.HeroStatusController().GetNormalData(type).OnChangeValue.Subscribe(this,
                                                                              &BattleSpecialMoveManager::StatusUpdate);
  }
  // Matching comes first, so that dropped controllers are not updated. The update is for those
  // that stay, since `Match` leaves them as they are.
  player.MainSkillManager().OnSkillUpdateCallback.Subscribe(this, [this] {
    SetSkillOperator();
    StatusUpdate();
  });
}

void BattleSpecialMoveManager::ObjectUpdate() {
  CallEach(equipSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::Update);
  CallEach(skillSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::Update);
  CallEach(randomSpecialMoveActionControllerList, &RandomSpecialMoveActionController::SpecialMoveUpdate);
  // The summoned units take their step after the controllers have had theirs.
  specialMoveSummonUnitManager->ObjectUpdate();
}

// The controllers stay in their lists and are only reset, so the next battle needs no new
// matching.
void BattleSpecialMoveManager::Reflesh() {
  CallEach(equipSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::Reset);
  CallEach(skillSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::Reset);
  CallEach(randomSpecialMoveActionControllerList, &RandomSpecialMoveActionController::Reset);
  specialMoveSummonUnitManager->AllReturnUnit();
}

void BattleSpecialMoveManager::StatusUpdate() {
  CallEach(equipSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::StatusUpdate);
  CallEach(skillSpecialMoveActionControllerList, &SpecialMoveActionControllerBase::StatusUpdate);
  CallEach(randomSpecialMoveActionControllerList, &RandomSpecialMoveActionController::StatusUpdate);
}

void BattleSpecialMoveManager::SetEquipOperator() {
  const auto& moves = context.playerDataManager->SpecialMoveStatusController();
  Match(equipSpecialMoveActionControllerList, moves.EquipmentSpecialMoveDataList(), [&](SpecialMoveStatusData* status) {
    // Read through a function, so that switching between automatic and manual reaches a controller
    // that already exists. It refers to the player's own object, which must outlive the
    // controller.
    const Reference<bool> isAuto([&moves] { return moves.IsAuto(); });
    auto controller = std::make_shared<EquipSpecialMoveActionController>(*status, isAuto);
    Prepare(*controller);
    equipSpecialMoveActionControllerList.push_back(std::move(controller));
  });
  // Raised on each call, even if nothing was added or dropped, and before the `StatusUpdate` with
  // which `Initialize` follows this call.
  OnChangeEquipSpecialMoveOperator.Raise();
}

void BattleSpecialMoveManager::SetSkillOperator() {
  const MainSkillManager& skills = context.playerDataManager->MainSkillManager();
  Match(skillSpecialMoveActionControllerList, skills.GetSpecialMoveInvocationList(),
        [this](const auto& content) { AddSkillController(content); });
  Match(randomSpecialMoveActionControllerList, skills.GetRandomSpecialMoveInvocationList(),
        [this](const auto& content) { AddRandomController(content); });
}

bool BattleSpecialMoveManager::IsEquipAction(const SpecialMoveStatusData& specialMoveStatusData) const {
  return std::ranges::any_of(equipSpecialMoveActionControllerList, [&](const auto& controller) {
    return controller->EqualData(specialMoveStatusData) && controller->IsAction();
  });
}

// A controller that joins between two updates gets its numbers here and need not wait for the next
// `StatusUpdate`.
void BattleSpecialMoveManager::Prepare(SpecialMoveActionControllerBase& controller) const {
  controller.Initialize(context);
  controller.StatusUpdate();
}

void BattleSpecialMoveManager::AddSkillController(const std::shared_ptr<const SkillContent>& content) {
  const auto& moves = context.playerDataManager->SpecialMoveStatusController();
  const int id = static_cast<int>(content->SkillSpecialMove());
  const ISpecialMoveStatusData* status = moves.GetSpecialMoveStatusData(id);
  // Without a status for the move, no controller is made. `Match` then finds none for this skill
  // and tries again at the next skill update.
  if (!status) return;

  const RarityType rarity = moves.GetData(id)->Rarity();
  std::shared_ptr<SpecialMoveActionControllerBase> controller;
  if (content->SkillType() == SkillType::SpecialMoveComradeAttackInvocation) {
    controller = std::make_shared<ComradeAttackSpecialMoveActionController>(content, *status, rarity);
  } else {
    controller = std::make_shared<SkillSpecialMoveActionController>(content, *status, rarity);
  }
  Prepare(*controller);
  skillSpecialMoveActionControllerList.push_back(std::move(controller));
}

void BattleSpecialMoveManager::AddRandomController(const std::shared_ptr<const SkillContent>& content) {
  const PlayerDataManager& player = *context.playerDataManager;
  RandomSpecialMoveActionController::ControllerList controllers;
  // Gathers a controller for each listed move of the rarity that the skill's type stands for. The
  // choice is made here once: a random controller that stays through later matchings keeps this
  // set.
  for (const auto& status : player.SpecialMoveStatusController().SpecialMoveStatusDataList()) {
    if (status->Rarity() != MainSkillManager::GetRarity(content->SkillType())) continue;
    // Prepared one by one, as the random controller that takes them over is not given the context
    // here.
    Prepare(*controllers.emplace_back(std::make_unique<SkillRandomSpecialMoveActionController>(*status)));
  }
  randomSpecialMoveActionControllerList.push_back(
      std::make_shared<RandomSpecialMoveActionController>(player.MainSkillManager(), content, std::move(controllers)));
}

}  // namespace Vessil::MainGame::Battle
