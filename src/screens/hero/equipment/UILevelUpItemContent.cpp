/*
 * Runs what the pages of levelled items have in common: filling the grid, the point gauge,
 * levelling one item or all, and the hero's picture. The derived page supplies the family, the
 * rate and the dialog through virtual methods, which Initialize already calls, so the page must
 * have its controllers set before that. After a level-up the gauge and button are refreshed first,
 * then the grid, then the page's own parts, and the dialog last.
 */
#include "screens/hero/equipment/UILevelUpItemContent.h"

#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void UILevelUpItemContent::Initialize() {
  allLevelUpButton->SetClick([this] { OnClickAllLevelUpButton(); });
  // The family is looked up at the click and not now, so a page that changes its family levels the
  // one on show.
  pointCard->Initialize([this] { LevelUpItemStatusController().ItemPointLevelUp(); });
  pointCard->Bind(LevelUpItemStatusController().ItemPointController());
  SetGauge(false);
  SetAllLevelUpButton();
}

void UILevelUpItemContent::FollowWeapon(const WeaponStatusController& controller) {
  weapons = &controller;
  controller.OnChangeBattleWeaponSprite.Subscribe(this, &UILevelUpItemContent::SetWeapon);
}

void UILevelUpItemContent::SetWeapon() {
  // A hidden page skips the redraw and catches up in ShowFamily.
  if (!IsShown()) return;
  heroAnimation->Show(nullptr);
  heroAnimation->SetWeapon(weapons->BattleWeaponSprite());
}

void UILevelUpItemContent::ShowFamily() {
  // This must come first, since SetWeapon does nothing while the page is hidden.
  GetNode().SetActive(true);
  SetWeapon();
  reinforceIconScroll->Initialize(LevelUpItemStatusController().LevelUpItemStatusDataList());
  // Bound again at each showing, because the family may differ from the one at Initialize.
  pointCard->Bind(LevelUpItemStatusController().ItemPointController());
  SetGauge(false);
  SetAllLevelUpButton();
}

void UILevelUpItemContent::Close() {
  if (!IsShown()) return;
  HideDialog();
  GetNode().SetActive(false);
}

void UILevelUpItemContent::HideDialog() {
  // The dialog's close action does not run here, so the selection is cleared by hand.
  reinforceIconScroll->SetSelectData(nullptr);
  Dialog().DataReset();
  Dialog().HideAtOnce();
}

void UILevelUpItemContent::SetGauge(bool isAnimation) {
  pointCard->Show(isAnimation);
  rateText->SetText(RateText(Rate()));
}

void UILevelUpItemContent::SetAllLevelUpButton() {
  allLevelUpButton->SetPossible(LevelUpItemStatusController().IsPossibleLevelUp());
}

void UILevelUpItemContent::LevelUp() {
  // Needs an open dialog, as its item is dereferenced. An empty result means nothing was levelled,
  // and nothing is redrawn.
  const auto result = LevelUpItemStatusController().LevelUp(*DialogItem());
  if (!result) return;
  SetGauge(false);
  SetAllLevelUpButton();
  reinforceIconScroll->OnLevelUp(result->LevelUp, result->Exchange);
  LevelsChanged();
  Dialog().LevelUp();
}

void UILevelUpItemContent::OnClickAllLevelUpButton() {
  const auto result = LevelUpItemStatusController().AllLevelUp();
  SetGauge(true);
  SetAllLevelUpButton();
  reinforceIconScroll->OnLevelUp(result.LevelUpDataList, result.ExchangeDataList);
  LevelsChanged();
  const LevelUpItemStatusData* shown = DialogItem();
  // If the dialog shows item 7 and items 3 and 7 rose, it plays its level-up; if only 3 rose, it
  // just refreshes.
  if (shown && std::ranges::count(result.LevelUpDataList, shown->Id(), &LevelUpData::Id) > 0) return Dialog().LevelUp();
  // It may compare its item with one that has grown.
  Dialog().StatusUpdate();
}

void UILevelUpItemContent::Fields(FieldList& field) {
  field("heroAnimation", heroAnimation);
  field("reinforceIconScroll", reinforceIconScroll);
  field("allLevelUpButton", allLevelUpButton);
  field("pointCard", pointCard);
  field("rateText", rateText);
}

}  // namespace Vessil::MainGame::UI
