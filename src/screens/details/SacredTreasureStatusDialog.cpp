/*
 * Shows one sacred treasure in detail, either plainly or with level-up button and arrows.
 * OpenDialog and OpenSelectDialog set the arrows and share Open for the rest. StatusUpdate redraws
 * what depends on level and copies, and LevelUp adds the effects on top of it. All drawing reads
 * statusData, which Open sets and DataReset clears.
 */
#include "screens/details/SacredTreasureStatusDialog.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "screens/details/SacredTreasureIcon.h"

namespace Vessil::MainGame::UI {

void SacredTreasureStatusDialog::SetCallback(Action<> onLevelUp, Action<> onGotoLeft, Action<> onGotoRight) {
  // The callback is passed on twice, for release and for holding, so it is copied here, while the
  // arrow callbacks are moved.
  levelUpButton->SetUp(WhileShowing(onLevelUp));
  levelUpButton->SetPress(WhileShowing(onLevelUp), true);
  arrows->SetCallback(WhileShowing(std::move(onGotoLeft)), WhileShowing(std::move(onGotoRight)));
}

void SacredTreasureStatusDialog::OpenDialog(SacredTreasureStatusData& data, Action<> onCloseAction) {
  // The arrows keep their state between openings, so the plain view has to hide them itself.
  arrows->Show(false, false);
  Open(data, false, std::move(onCloseAction));
}

void SacredTreasureStatusDialog::OpenSelectDialog(SacredTreasureStatusData& data, bool isLeftButton, bool isRightButton,
                                                  Action<> onCloseAction) {
  arrows->Show(isLeftButton, isRightButton);
  Open(data, true, std::move(onCloseAction));
}

void SacredTreasureStatusDialog::Open(SacredTreasureStatusData& data, bool isSelectView, Action<> onClose) {
  statusData = &data;
  Present(std::move(onClose));
  levelUpButton->GetNode().SetActive(isSelectView);
  ShowName(data);
  itemIcon->SetSprite(data.IconSprite());
  // Stops what a former level-up may have left behind, since the dialog is reused for other
  // treasures.
  levelUpEffect->Stay();
  levelStrip->Clear();
  spotlightAnimation->Play("Start", false);
  // Has to come after Present, because StatusUpdate returns early while the dialog is not shown.
  StatusUpdate();
}

void SacredTreasureStatusDialog::CloseDialog() {
  // The closing animation is started before the base class closes the dialog.
  spotlightAnimation->Play("End", false);
  DetailDialog::CloseDialog();
}

void SacredTreasureStatusDialog::StatusUpdate() {
  // DataReset leaves a null pointer, so a late call from the tab ends here.
  if (!statusData || !IsShown()) return;
  const bool isOpen = statusData->IsOpen();
  levelText->SetRichText(LevelText(statusData->Level(), 14, statusData->IsMaxLevel()));
  levelText->GetNode().SetActive(isOpen);
  notFoundObject->SetActive(!isOpen);
  itemIcon->SetColor(Tint(isOpen));
  SacredTreasureIcon::ShowCopies(*levelStrip, *statusData);
  levelUpButton->SetPossible(statusData->IsPossibleLevelUp());
  skillText->SetRichText(statusData->SkillText());
}

void SacredTreasureStatusDialog::LevelUp() {
  if (!IsShown()) return;
  // Draws the new level and copies first, so the effects play over current values.
  StatusUpdate();
  levelUpEffect->StartEffect(0);
  levelStrip->PlayLevelUp();
}

void SacredTreasureStatusDialog::Fields(FieldList& field) {
  DetailDialog::Fields(field);
  field("itemIcon", itemIcon);
  field("levelUpEffect", levelUpEffect);
  field("levelText", levelText);
  field("levelStrip", levelStrip);
  field("notFoundObject", notFoundObject);
  field("skillText", skillText);
  field("arrows", arrows);
  field("levelUpButton", levelUpButton);
  field("spotlightAnimation", spotlightAnimation);
}

}  // namespace Vessil::MainGame::UI
