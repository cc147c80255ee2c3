/*
 * Shows a guardian machine's remaining pulls as the price and keeps it current by subscribing to
 * the machine's status. Each update rewrites the text, then lets the base class refresh through
 * OnChangeQuantity.
 */
#include "mainscreen/summon/buttons/GuardianGachaButton.h"

#include "engine/text/Format.h"
#include "rules/gacha/GuardianGachaData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void GuardianGachaButton::SetButton(const GuardianGachaData& machine, GachaLotType lotType,
                                    Action<GachaLotType> onClick, ScrollView* scrollRect) {
  // Dropped before the handle moves on, or the old machine would go on updating this button.
  if (guardianGachaData) guardianGachaData->OnStatusUpdate.Unsubscribe(this);
  guardianGachaData = &machine;
  Bind(machine, lotType, std::move(onClick), scrollRect);
  RemainingUpdate();
  machine.OnStatusUpdate.Subscribe(this, &GuardianGachaButton::RemainingUpdate);
}

void GuardianGachaButton::RemainingUpdate() {
  // With 3 pulls left this reads "3/1": what is held against the cost of one.
  consumptionText->SetText(Format("{0}/1", guardianGachaData->RemainingCount()));
  OnChangeQuantity();
}

bool GuardianGachaButton::CanPay() const { return guardianGachaData && guardianGachaData->RemainingCount() > 0; }

}  // namespace Vessil::MainGame::UI
