/*
 * Runs the purchase dialog of the premium pass. Initialize wires the buttons, the countdown and
 * the pass events once, and OpenDialog fills in the guardian and the price button each time.
 * SetStatus is the one place that decides the button's state, and it runs on opening, from the
 * countdown's callback and when the pass changes its active state. When the season ends, the
 * pass's own event closes the dialog.
 */
#include "screens/pass/PremiumPassPurchaseDialog.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "services/purchase/PurchaseManager.h"

namespace Vessil::MainGame::UI {

void PremiumPassPurchaseDialog::Initialize(const SpecialStatusData& premiumPass,
                                           const GuardianStatusController& guardianStatusController,
                                           const PassController& pass, Action<ShopItemType> onClickPurchase) {
  // Both pointers are stored before the early return, because OpenDialog asks passController
  // whether the season has ended even when nothing else was set up.
  premiumPassData = &premiumPass;
  passController = &pass;
  if (pass.IsEnd()) return;

  guardianStatusData = guardianStatusController.GetData(pass.PassGuardianId());
  // A season without a guardian hides this block, and OpenDialog then skips SetGuardian.
  guardianParent->SetActive(guardianStatusData != nullptr);
  applicablePeriodText->SetText(Format(Localization::GetText("Pass/PremiumPassApplicablePeriod"), SeasonName(pass)));
  limitTimeText->CountDownTo(pass.EndTime(), {}, [this] { SetStatus(); });
  // The callback is captured by copy, as the parameter does not outlive this call.
  priceButton->SetClick([onClickPurchase] { onClickPurchase(ShopItemType::PremiumPass); });
  infoButton->SetClick([this] { IItemStatusDialogManager::Open(guardianStatusData); });
  // A purchase that activates the pass while the dialog is open turns the price into the "already
  // bought" text at once.
  premiumPass.OnChangeActive.Subscribe(this, &PremiumPassPurchaseDialog::SetStatus);
  pass.OnPassEnd.Subscribe(this, &PremiumPassPurchaseDialog::CloseDialog);
}

void PremiumPassPurchaseDialog::OpenDialog() {
  if (passController->IsEnd()) return;
  TaskDialog::OpenDialog();
  // The guardian is read anew on each opening, so a level or limit break gained since the last one
  // shows.
  if (guardianStatusData) SetGuardian();
  SetStatus();
}

void PremiumPassPurchaseDialog::SetStatus() {
  const bool isBought = premiumPassData->IsActive();
  // Once the season is over an unbought pass still shows its price, but the button no longer
  // counts as possible.
  priceButton->SetPossible(!isBought && !passController->IsEnd());
  // The store product is looked up only while the pass is not bought.
  priceButton->SetText(isBought ? Localization::GetText("Common/AlreadyBuy")
                                : Director::I().Purchase().GetProduct(ShopItemType::PremiumPass).LocalizedPriceString);
}

void PremiumPassPurchaseDialog::SetGuardian() {
  constexpr int LevelWordSize = 20;
  // Needs a guardian: the pointer is dereferenced without a check, and OpenDialog makes that check
  // before calling.
  const GuardianStatusData& guardian = *guardianStatusData;
  guardianView->Show(&guardian);
  guardianGetRankText->SetText(std::to_string(passController->GuardianRewardData()->Rank));
  guardianNameText->SetText(guardian.Name());
  guardianRarityText->SetText(
      Localization::GetText(LocalizeSheet::Define, "Rarity", static_cast<int>(guardian.Rarity())));
  guardianRarityText->SetColor(ColorDefine::RarityColor(guardian.Rarity()));
  levelText->SetRichText(LevelText(guardian.Level(), LevelWordSize));
  limitBreakText->SetText(std::to_string(guardian.LimitBreak()));
  attackValueText->SetText(NumberUnit::ToReadableString(guardian.StatusAttack(), true, true));
  hpValueText->SetText(NumberUnit::ToReadableString(guardian.StatusHp(), true, true));

  const std::vector<int>& limitBreaks = guardian.MasterData().OpenSlotLevelList;
  // Buttons and limits are paired by index, and surplus buttons are hidden. With four buttons and
  // three limits, i = 3 hides the last button and never reads limitBreaks[3].
  for (int i = 0; auto* slot : guardianSlotButtonList) {
    slot->GetNode().SetActive(i < std::ssize(limitBreaks));
    // The first argument is true for a slot that is still closed, and the second is the entry in
    // OpenSlotLevelList that belongs to it.
    if (i < std::ssize(limitBreaks)) slot->SetData(!guardian.IsOpenSlot(i), limitBreaks[i]);
    ++i;
  }
}

void PremiumPassPurchaseDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("limitTimeText", limitTimeText);
  field("guardianParent", guardianParent);
  field("guardianGetRankText", guardianGetRankText);
  field("guardianNameText", guardianNameText);
  field("guardianRarityText", guardianRarityText);
  field("levelText", levelText);
  field("limitBreakText", limitBreakText);
  field("guardianSlotButtonList", guardianSlotButtonList);
  field("attackValueText", attackValueText);
  field("hpValueText", hpValueText);
  field("guardianView", guardianView);
  field("applicablePeriodText", applicablePeriodText);
  field("infoButton", infoButton);
  field("priceButton", priceButton);
}

}  // namespace Vessil::MainGame::UI
