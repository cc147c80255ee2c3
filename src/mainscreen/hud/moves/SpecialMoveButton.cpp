/*
 * Shows one slot and starts its move at a tap. SetData binds a controller and NoneData clears it;
 * while one is bound, FrameUpdate polls it, redrawing the state only when it changes and the
 * gauges every frame. ShowGauges relies on the state that SetAction stored last, so SetAction goes
 * first.
 */
#include "mainscreen/hud/moves/SpecialMoveButton.h"

#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/moves/SpecialMoveStatusData.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

void SpecialMoveButton::SetData(EquipSpecialMoveActionController& actionController) {
  controller = &actionController;
  lockButton->GetNode().SetActive(false);
  button->GetNode().SetActive(true);
  button->SetClick([this] {
    if (controller) controller->StartAction();
  });
  backItemIcon->SetData(&actionController.SpecialMoveStatusData());
  forntItemIcon->SetData(&actionController.SpecialMoveStatusData());
  // Called outright, since the slot may last have shown another move in the same condition, which
  // FrameUpdate would not take for a change.
  SetAction();
  ShowGauges();
}

void SpecialMoveButton::NoneData(bool isLock, Action<> onClickLockButton) {
  controller = nullptr;
  lockButton->GetNode().SetActive(isLock);
  lockButton->SetClick(std::move(onClickLockButton));
  button->GetNode().SetActive(false);
  animator->Play("Stay");
}

void SpecialMoveButton::FrameUpdate() {
  if (!controller) return;
  if (Condition() != specialMoveCondition) SetAction();
  ShowGauges();
}

SpecialMoveButton::SpecialMoveCondition SpecialMoveButton::Condition() const {
  if (controller->IsAction()) return SpecialMoveCondition::Action;
  return controller->IsPossibleAction() ? SpecialMoveCondition::Wait : SpecialMoveCondition::CoolTime;
}

// Starts the clip once per change of condition instead of on every frame. The button is enabled
// only in Wait, and the gauges are grey only in CoolTime.
void SpecialMoveButton::SetAction() {
  specialMoveCondition = Condition();
  animator->Play(specialMoveCondition == SpecialMoveCondition::Action ? "Start" : "Stay");
  button->SetIsEnable(specialMoveCondition == SpecialMoveCondition::Wait);
  for (Image* gauge : coolTimeGaugeImage) gauge->SetGrey(specialMoveCondition == SpecialMoveCondition::CoolTime);
}

// During an action the cool-time gauges stay full and the attack gauge follows AttackAmount;
// otherwise the attack gauge is empty.
void SpecialMoveButton::ShowGauges() {
  const bool isRunning = specialMoveCondition == SpecialMoveCondition::Action;
  attackGaugeImage->SetFillAmount(isRunning ? controller->AttackAmount() : 0);
  for (Image* gauge : coolTimeGaugeImage) gauge->SetFillAmount(isRunning ? 1 : controller->CoolTimeGaugeAmount());
}

void SpecialMoveButton::Fields(FieldList& field) {
  field("animator", animator);
  field("button", button);
  field("backItemIcon", backItemIcon);
  field("forntItemIcon", forntItemIcon);
  field("coolTimeGaugeImage", coolTimeGaugeImage);
  field("attackGaugeImage", attackGaugeImage);
  field("lockButton", lockButton);
}

}  // namespace Vessil::MainGame::UI
