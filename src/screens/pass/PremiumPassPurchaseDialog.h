/*
 * Declares the premium pass dialog, which keeps pointers to the pass, its status and the guardian,
 * and reads their current values whenever it refreshes.
 */
#pragma once

#include "core/define/ShopItemType.h"
#include "mainscreen/frame/TaskDialog.h"
#include "mainscreen/summon/guardian/GuardianSlotButton.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/pass/PassTrack.h"
#include "screens/pass/PassGuardianView.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// Offers the season's premium pass, with the guardian that it leads to. It opens only while the season runs.
class PremiumPassPurchaseDialog : public TaskDialog {
 public:
  // Call this before OpenDialog, which uses the stored pass at once. The dialog keeps the
  // addresses of premiumPass and pass, so both must outlive it.
  void Initialize(const SpecialStatusData& premiumPass, const GuardianStatusController& guardianStatusController,
                  const PassController& pass, Action<ShopItemType> onClickPurchase);
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  // Depends only on the pass and its status, so it can be repeated whenever either changes.
  void SetStatus();
  void SetGuardian();

  CountdownText* limitTimeText = nullptr;
  Node* guardianParent = nullptr;
  TextEx* guardianGetRankText = nullptr;
  TextEx* guardianNameText = nullptr;
  TextEx* guardianRarityText = nullptr;
  TextEx* levelText = nullptr;
  TextEx* limitBreakText = nullptr;
  // May hold more buttons than the guardian has slots; the surplus is hidden.
  std::vector<GuardianSlotButton*> guardianSlotButtonList;
  TextEx* attackValueText = nullptr;
  TextEx* hpValueText = nullptr;
  PassGuardianView* guardianView = nullptr;
  TextEx* applicablePeriodText = nullptr;
  CommonButton* infoButton = nullptr;
  SelectStatusButton* priceButton = nullptr;
  // Not owned, and set by Initialize even when the season has already ended.
  const SpecialStatusData* premiumPassData = nullptr;
  const PassController* passController = nullptr;
  GuardianStatusData* guardianStatusData = nullptr;  ///< Null for a season without one.
};

}  // namespace Vessil::MainGame::UI
