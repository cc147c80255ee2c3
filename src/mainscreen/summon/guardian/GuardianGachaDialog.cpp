/*
 * Runs the guardian machine's dialog: the ticket and video buttons both lead to OnLottery, which
 * draws, grants and saves the items before it reveals them. While the reveal runs, isAnimation
 * hides the buttons and blocks closing. Level, gauge and video counts are read from the machine's
 * data again on each opening, and subscriptions keep the video button and the level boost current
 * in between. Initialize must come before any other call, as it sets the pointers they use.
 */
#include "mainscreen/summon/guardian/GuardianGachaDialog.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "mainscreen/summon/Summoning.h"
#include "mainscreen/summon/buttons/AdGachaButton.h"
#include "mainscreen/summon/buttons/GuardianGachaButton.h"
#include "mainscreen/summon/rates/GachaRateDialog.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/gacha/GachaDataController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void GuardianGachaDialog::Initialize(PlayerDataManager& playerData,
                                     ItemStatusIconControllerManager& itemStatusIconControllerManager) {
  playerDataManager = &playerData;
  gachaData = &playerData.GachaDataController().GuardianGachaData();

  // The callback rewrites the level text when the gauge reports a change, so the text can follow
  // the gauge after a draw.
  pointLevelGauge->Initialize(gachaData->GachaTotalCount(), LevelThresholds(*gachaData), 1, false,
                              [this] { UpdateLevelText(); });

  gachaButton->SetButton(*gachaData, GachaLotType::LowGacha, [this](GachaLotType type) { OnLottery(type); });
  adGachaButton->SetButton(gachaData->GachaType(), gachaData->AdGachaCount(), gachaData->AdRemainingCount(), 1,
                           [this] { OnLottery(GachaLotType::Ad); });
  // The battle goes on behind the dialog, and may win a pull while it is open.
  gachaData->OnAddGachaCount.Subscribe(this, &GuardianGachaDialog::GachaButtonUpdate);
  gachaRateDialog->Initialize(playerData.GachaDataController());
  // The level is read at the tap, so the rates shown are those of the current level.
  infoButton->SetClick([this] { gachaRateDialog->OpenDialog(GachaType::Guardian, gachaData->Level()); });
  SetGachaDataStatus();

  lottery.Initialize(playerData);
  getDirectionItemIconScroll->Initialize(itemStatusIconControllerManager);
  getDirectionItemIconScroll->SetIsAdjunstPositionCenter(false);

  gachaLevelBoostData = playerData.UserStatusManager().GetData(SpecialStatusType::GachaLevelBoost);
  // Shown once by hand, since the subscription below only reports later changes.
  SetGachaLevelBoostUI();
  gachaLevelBoostData->OnChangeActive.Subscribe(this, &GuardianGachaDialog::SetGachaLevelBoostUI);
}

void GuardianGachaDialog::OpenDialog() {
  // Cleared before SetButtonUI, which reads it to show the buttons and the close button.
  isAnimation = false;
  SetButtonUI();
  SetGachaDataStatus();
  getDirectionItemIconScroll->GetNode().SetActive(false);
  TaskDialog::OpenDialog();
}

void GuardianGachaDialog::CloseDialog() {
  // A request to close during the reveal is dropped, not postponed.
  if (!isAnimation) TaskDialog::CloseDialog();
}

void GuardianGachaDialog::OnLottery(GachaLotType gachaLotType) {
  const int count = gachaData->GetGachaLotCount(gachaLotType);
  // Rates are set before LotteryGacha records the pulls, so a draw that raises the level still
  // uses the rates of the level it started from.
  lottery.SetRate(gachaData->LevelData());
  Random state;
  const auto items = lottery.Lot(count, Lottery::LotteryType::Guardian, gachaData->Seed(), state, false);
  ReportDraw(Lottery::LotteryType::Guardian, items);
  const std::vector<AddedItemData> granted = playerDataManager->AddItem(items, PaymentType::Free);
  // The draw began from the machine's seed; a seed taken from the state after it is handed back
  // here, together with the number of pulls and whether a video paid for them.
  gachaData->LotteryGacha(count, Define::GetSeed(state), gachaLotType == GachaLotType::Ad);
  // Saved before the reveal starts, so the items do not depend on the player watching it to the
  // end.
  playerDataManager->SaveData(SaveDataUpload::Not);

  isAnimation = true;
  SetButtonUI();
  getDirectionItemIconScroll->GetNode().SetActive(true);
  // The granted items are shown, that is, what AddItem returned and not the raw draw.
  RevealDraw(*getDirectionItemIconScroll, granted, [this] {
    isAnimation = false;
    SetButtonUI();
    // The gauge waits for the end of the reveal, although the total has counted the pulls since
    // LotteryGacha.
    pointLevelGauge->GaugeUpdate(true, gachaData->GachaTotalCount());
  });
  GachaButtonUpdate();
}

void GuardianGachaDialog::SetGachaDataStatus() {
  pointLevelGauge->GaugeUpdate(false, gachaData->GachaTotalCount());
  UpdateLevelText();
  GachaButtonUpdate();
}

void GuardianGachaDialog::SetGachaLevelBoostUI() {
  ShowLevelBoost(gachaLevelBoostData->IsActive(), *pointLevelGauge, *gachaLevelBoostIcon);
}

void GuardianGachaDialog::UpdateLevelText() {
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(gachaData->Level()));
}

void GuardianGachaDialog::GachaButtonUpdate() {
  // Only the video button needs this; the ticket button follows the machine through its own
  // subscription.
  adGachaButton->DataUpdate(gachaData->AdGachaCount(), gachaData->AdRemainingCount());
}

void GuardianGachaDialog::SetButtonUI() {
  // Both pull buttons and the close button change together, so no second draw can be tapped during
  // a reveal.
  gachaButton->GetNode().SetActive(!isAnimation);
  adGachaButton->GetNode().SetActive(!isAnimation);
  SetActiveCloseButton(!isAnimation);
}

void GuardianGachaDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("gachaButton", gachaButton);
  field("adGachaButton", adGachaButton);
  field("pointLevelGauge", pointLevelGauge);
  field("gachaLevelBoostIcon", gachaLevelBoostIcon);
  field("levelText", levelText);
  field("infoButton", infoButton);
  field("getDirectionItemIconScroll", getDirectionItemIconScroll);
  field("gachaRateDialog", gachaRateDialog);
}

}  // namespace Vessil::MainGame::UI
