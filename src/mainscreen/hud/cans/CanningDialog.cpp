/*
 * Fills three canning panels and a gauge of watched videos, whose level decides the bonus shown in
 * the two texts. Initialize wires them up once and must come before OpenDialog, which refreshes
 * them. In between, the benefits' change event moves the gauge, and the gauge's callback rewrites
 * the texts.
 */
#include "mainscreen/hud/cans/CanningDialog.h"

#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/hud/cans/CanningPanel.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "rules/account/UserStatusManager.h"
#include "rules/blessing/BastetBenefitsController.h"
#include "rules/cans/CanningController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void CanningDialog::Initialize(const CanningController& canningController, const BastetBenefitsController& benefits,
                               const UserStatusManager& userStatusManager) {
  // Stored first, because the text update, which the gauge's callback also runs, reads it.
  bastetBenefitsController = &benefits;
  // The entry must exist, as it is dereferenced unchecked. The three panels share this one boost.
  const SpecialStatusData& boost = *userStatusManager.GetData(SpecialStatusType::CanningAutoUpdate);
  attackCanningPanel->Initialize(canningController.GetCanningData(CanningType::AttackUp), boost);
  coolTimeCanningPanel->Initialize(canningController.GetCanningData(CanningType::AllSpecialMoveCoolTimeDown), boost);
  dropCanningPanel->Initialize(canningController.GetCanningData(CanningType::GoldMatatabiUp), boost);

  std::vector<std::int64_t> thresholds;
  // The gauge gets one threshold per benefit tier, in the order of the table.
  for (const BenefitsData& tier : BastetBenefitsController::BenefitsDataList) thresholds.push_back(tier.Count);
  videoCountGauge->Initialize(benefits.AdCount(), thresholds, 0, false, [this] { SetBastetBeneBuffRateText(); });
  benefits.OnChangeCount.Subscribe(this, [this] {
    // Tells the gauge whether the dialog is visible, while opening passes false for a dialog not
    // yet on show.
    videoCountGauge->GaugeUpdate(GetNode().IsActiveInHierarchy(), bastetBenefitsController->AdCount());
  });
  // Follows the gauge's set-up, since the bonus is looked up by the gauge's level.
  SetBastetBeneBuffRateText();
}

void CanningDialog::OpenDialog() {
  for (CanningPanel* panel : {attackCanningPanel, coolTimeCanningPanel, dropCanningPanel}) panel->PanelUpdate();
  // Videos watched elsewhere, and new skills, have changed the bonus while the dialog was closed.
  videoCountGauge->GaugeUpdate(false, bastetBenefitsController->AdCount());
  // Comes after the gauge has its new count, and before the dialog opens, so that it appears with
  // current figures.
  SetBastetBeneBuffRateText();
  TaskDialog::OpenDialog();
}

void CanningDialog::SetBastetBeneBuffRateText() {
  const BenefitsData bonus = bastetBenefitsController->GetBuffValue(videoCountGauge->Level());
  // The rates are multipliers and the texts show the gain in percent: a rate of 1.25 gives 1.25 *
  // 100 - 100 = 25, and a rate of 1 gives 0.
  bastetBenefitsAttackText->SetText(NumberUnit::ToReadableString(bonus.AttackRate * 100 - 100, true, true));
  bastetBenefitsHPText->SetText(NumberUnit::ToReadableString(bonus.HpRate * 100 - 100, true, true));
}

void CanningDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("videoCountGauge", videoCountGauge);
  field("bastetBenefitsAttackText", bastetBenefitsAttackText);
  field("bastetBenefitsHPText", bastetBenefitsHPText);
  field("attackCanningPanel", attackCanningPanel);
  field("coolTimeCanningPanel", coolTimeCanningPanel);
  field("dropCanningPanel", dropCanningPanel);
}

}  // namespace Vessil::MainGame::UI
