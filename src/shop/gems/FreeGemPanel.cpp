/*
 * Switches a tab between its gem gift and the offer wall, according to a flag that
 * ShopDataController keeps for each FreeGemKind. Claim clears the flag, redraws the panel, adds
 * the gems and opens the reward dialog, in that order.
 */
#include "shop/gems/FreeGemPanel.h"

#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/messages/MessageDataManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

// Single source for the item and amount, so that the icon, the gems added and the reward dialog
// agree.
AddItemData Gift() { return {Define::ItemId(ItemType::Gem), ShopDataController::OfferwallGemCount}; }

}  // namespace

void FreeGemPanel::Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons,
                              ItemRewardDialog& rewardDialog, FreeGemKind kind) {
  playerDataManager = &player;
  freeGemKind = kind;
  offerwallPanelButton->SetClick([&player] { player.MessageDataManager().ShowOfferwall(); });
  freeGemCountIcon->SetData(player.GetItemStatusData(Gift().Id), Gift().Count);
  freeGemText->SetText(Format(Localization::GetText("Common/FreeGemOnceDay"), ShopDataController::OfferwallGemCount));
  // Both references are kept by the click handler, so the icon manager and the dialog must outlive
  // its use.
  freeGemButton->SetClick([this, &icons, &rewardDialog] { Claim(icons, rewardDialog); });
  SetPanel();
}

// Exactly one of the two panels is active after this. It reads the flag each time, so it must be
// called again whenever the flag changes.
void FreeGemPanel::SetPanel() {
  const bool canClaim = playerDataManager->ShopDataController().IsFreeGemReceave(freeGemKind);
  freeGemButton->SetPossible(canClaim);
  claimPanel->SetActive(canClaim);
  offerwallPanel->SetActive(!canClaim);
}

void FreeGemPanel::Claim(ItemStatusIconControllerManager& icons, ItemRewardDialog& rewardDialog) {
  // Has to precede SetPanel, which would otherwise read the old flag and leave the gift claimable.
  playerDataManager->ShopDataController().SetFreeGemReceaveFlag(freeGemKind, false);
  SetPanel();
  playerDataManager->AddItemReal(Gift(), PaymentType::Free);
  // The start position is read when the dialog runs this callback, not when the gift is claimed.
  const auto fly = [this, &icons] { icons.AddItemGame(Gift(), freeGemButton->GetNode().WorldPosition()); };
  rewardDialog.OpenDialog(Gift(), Guard(this, fly), true);
}

void FreeGemPanel::Fields(FieldList& field) {
  field("claimPanel", claimPanel);
  field("freeGemCountIcon", freeGemCountIcon);
  field("freeGemText", freeGemText);
  field("freeGemButton", freeGemButton);
  field("offerwallPanel", offerwallPanel);
  field("offerwallPanelButton", offerwallPanelButton);
}

}  // namespace Vessil::MainGame::UI
