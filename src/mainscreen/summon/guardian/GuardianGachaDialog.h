/*
 * Declares the dialog that draws from the guardian machine and reveals the result. Initialize
 * connects it to the player's data, OpenDialog refreshes it, and OnLottery carries a draw through
 * to its reveal.
 */
#pragma once

#include "data/item/Lottery.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"
#include "rules/gacha/GachaData.h"

namespace Vessil::MainGame::UI {

/// Where the player spends guardian tickets and the videos that come with them. It cannot be closed during a reveal.
class GuardianGachaDialog : public TaskDialog {
 public:
  void Initialize(PlayerDataManager& playerData, ItemStatusIconControllerManager& itemStatusIconControllerManager);
  void OpenDialog() override;
  void CloseDialog() override;
  // Grants and saves the items before returning; the reveal goes on afterwards and clears
  // isAnimation when it is done.
  void OnLottery(GachaLotType gachaLotType);
  bool IsAnimation() const { return isAnimation; }

  void Fields(FieldList& field) override;

 private:
  void SetGachaDataStatus();
  void SetGachaLevelBoostUI();
  void UpdateLevelText();
  void GachaButtonUpdate();
  void SetButtonUI();

  GuardianGachaButton* gachaButton = nullptr;
  AdGachaButton* adGachaButton = nullptr;
  PointLevelGauge* pointLevelGauge = nullptr;
  Node* gachaLevelBoostIcon = nullptr;
  TextEx* levelText = nullptr;
  CommonButton* infoButton = nullptr;
  GetDirectionItemIconScroll* getDirectionItemIconScroll = nullptr;
  GachaRateDialog* gachaRateDialog = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  // Owned by the player's data, and not const because a draw records its pulls and new seed here.
  GuardianGachaData* gachaData = nullptr;
  const SpecialStatusData* gachaLevelBoostData = nullptr;
  Lottery lottery;
  // True from a draw until its reveal ends. OpenDialog also clears it.
  bool isAnimation = false;
};

}  // namespace Vessil::MainGame::UI
