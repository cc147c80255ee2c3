/*
 * Shared behaviour of the dialogs for items that gain levels. Open stores the item, arranges the
 * window for the plain or equip view, draws everything and then presents it. While it is shown,
 * quantity changes and calls from outside reach StatusUpdate, which redraws the changeable part
 * through the virtual SetStatus. The item pointer is the shared state: SetItem alone replaces it
 * and moves the subscription along.
 */
#include "screens/details/LevelUpItemStatusDialog.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void LevelUpItemStatusDialog::SetCallback(Action<> onLevelUp, Action<> onEquip) {
  levelUpButton->SetClick(WhileShowing(std::move(onLevelUp)));
  equipButton->SetClick(WhileShowing(std::move(onEquip)));
}

void LevelUpItemStatusDialog::Open(LevelUpItemStatusData& statusData, bool isEquipView, Action<> onClose) {
  SetItem(&statusData);
  SetView(isEquipView);
  // This runs before Present, so SetData draws through SetStatus directly; StatusUpdate would skip
  // a dialog not yet shown.
  SetData();
  Present(std::move(onClose));
}

void LevelUpItemStatusDialog::SetItem(LevelUpItemStatusData* statusData) {
  // Dropping the old subscription first keeps a replaced item from calling this dialog, and
  // reopening on the same item leaves just one subscription. Null, as DataReset passes, only
  // unsubscribes.
  if (item) item->OnChangeQuantity.Unsubscribe(this);
  item = statusData;
  // The battle goes on behind the dialog, and may drop a copy.
  if (item) item->OnChangeQuantity.Subscribe(this, &LevelUpItemStatusDialog::StatusUpdate);
}

void LevelUpItemStatusDialog::SetView(bool isEquipView) {
  buttonParent->SetActive(isEquipView);
  // At 0 or below, both views share the window's own position and backdrop. With 120, the equip
  // view moves to y 120 without backdrop, and the plain view returns to 0 with it.
  if (equipDialogParentPositionY <= 0) return;
  window->SetPosition({0, isEquipView ? equipDialogParentPositionY : 0});
  SetActiveBackdrop(!isEquipView);
}

void LevelUpItemStatusDialog::StatusUpdate() {
  if (item && IsShown()) SetStatus();
}

void LevelUpItemStatusDialog::LevelUp() {
  if (!item || !IsShown()) return;
  SetStatus();
  levelUpEffect->StartEffect(0);
  levelStrip->PlayLevelUp();
}

void LevelUpItemStatusDialog::SetData() {
  ShowName(*item);
  itemIcon->SetData(item);
  blackCoverImage->SetSprite(itemIcon->BackFrame());
  levelUpEffect->SetSprite(itemIcon->BackFrame());
  // Resets effect and strip before the status is drawn, since the dialog may have shown another
  // item's level-up.
  levelUpEffect->Stay();
  levelStrip->Clear();
  SetStatus();
}

void LevelUpItemStatusDialog::SetStatus() {
  if (!item) return;
  ShowProgress();
  blackCoverImage->GetNode().SetActive(!item->Has());
  itemIcon->SetIconColor(Tint(item->Has()));
  equipText->GetNode().SetActive(IsEquipped());
}

// Reads the item unchecked; SetStatus has tested it for null before calling.
void LevelUpItemStatusDialog::ShowProgress() {
  const bool isMax = item->IsMaxLevel();
  levelText->SetRichText(LevelText(item->Level(), 16, isMax));
  levelText->GetNode().SetActive(item->Has());
  levelStrip->SetCopies(*item);

  // Either kind of readiness enables the button. A maxed item ready for exchange gets look 2 + 0 =
  // 2, and an item below the maximum that lacks copies gets 0 + 1 = 1.
  const bool isReady = item->IsPossibleLevelUp() || item->IsPossibleExchange();
  // Its looks are: level up, can't, merge, can't.
  levelUpButton->SetStatus((isMax ? 2 : 0) + (isReady ? 0 : 1), isReady);
  const char* maxTerm = item->IsComplete() ? "Common/MAX" : "Common/Synthetic";
  levelUpButton->SetText(Localization::GetText(isMax ? maxTerm : "Common/LevelUp"));
}

void LevelUpItemStatusDialog::Fields(FieldList& field) {
  DetailDialog::Fields(field);
  field("itemIcon", itemIcon);
  field("levelUpEffect", levelUpEffect);
  field("equipText", equipText);
  field("blackCoverImage", blackCoverImage);
  field("levelText", levelText);
  field("levelStrip", levelStrip);
  field("window", window);
  field("buttonParent", buttonParent);
  field("levelUpButton", levelUpButton);
  field("equipButton", equipButton);
  field("equipDialogParentPositionY", equipDialogParentPositionY);
}

}  // namespace Vessil::MainGame::UI
