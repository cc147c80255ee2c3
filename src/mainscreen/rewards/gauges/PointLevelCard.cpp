/*
 * Shows a family's level gauge beside its level-up button and keeps both in step with one
 * controller. `Bind` has to come before `Show`, which reads that controller. `Bind` draws the
 * gauge at once, but the button gets its state only from `Show`.
 */
#include "mainscreen/rewards/gauges/PointLevelCard.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

std::string RateText(const NumeralEx& rate) { return NumberUnit::ToReadableString((rate - 1) * 100, true, true); }

void PointLevelCard::Initialize(const Action<>& levelUp) {
  itemPointLevelUpButton->SetClick(levelUp);
  itemPointLevelUpButton->SetPress(levelUp, true);
}

void PointLevelCard::Bind(ItemPointController& controller) {
  points = &controller;
  itemPointLevelGauge->Initialize(controller);
}

void PointLevelCard::Show(bool isAnimation) {
  constexpr int MaxStatus = 2;
  // Only the gauge is animated. The button takes its final state at once.
  itemPointLevelGauge->GaugeUpdate(isAnimation);
  const bool isMax = points->IsMaxLevel();
  if (isMax) {
    // At the highest level the button gets a status of its own, and whether a level-up is possible
    // is not asked.
    itemPointLevelUpButton->SetStatus(MaxStatus, false);
  } else {
    itemPointLevelUpButton->SetPossible(points->IsPossibleLevelUp());
  }
  itemPointLevelUpButton->SetText(Localization::GetText(isMax ? "Common/MAX" : "Common/LevelUp"));
  itemPointLevelUpButton->SetTextColor(isMax ? ColorDefine::Yellow2 : Color::White());
}

void PointLevelCard::Fields(FieldList& field) {
  field("itemPointLevelGauge", itemPointLevelGauge);
  field("itemPointLevelUpButton", itemPointLevelUpButton);
}

}  // namespace Vessil::MainGame::UI
