/*
 * Switches a button between offering a price and showing that the highest level is reached. Each
 * mode sets the status, the caption and the price's visibility, so either can follow the other.
 */
#include "mainscreen/levels/LevelCostButton.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void LevelCostButton::ShowCost(std::string cost, bool isAffordable, const char* captionTerm) {
  // Status 0 is affordable and 1 is not; both pass true, unlike `ShowMax`.
  SetStatus(isAffordable ? 0 : 1, true, isAffordable);
  SetText(Localization::GetText(captionTerm));
  // Brings back the price that `ShowMax` hides together with its parent.
  costText->GetNode().Parent()->SetActive(true);
  costText->SetText(std::move(cost));
  costText->SetColor(isAffordable ? Color::White() : ColorDefine::Red);
}

void LevelCostButton::ShowMax() {
  SetStatus(MaxStatus, false);
  SetText(Localization::GetText("Common/MAX"));
  costText->GetNode().Parent()->SetActive(false);
}

void LevelCostButton::Fields(FieldList& field) {
  SelectStatusButton::Fields(field);
  field("costIcon", costIcon);
  field("costText", costText);
}

}  // namespace Vessil::MainGame::UI
