#pragma once

#include <array>

#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/summon/rates/GachaRateDialog.h"
#include "shop/gacha/GachaPanel.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// The gacha tab: the three gem machines and, after a reincarnation, the gauge that leads to their old levels.
class UIGachaContent : public Component, public IChannelContent {
 public:
  void Initialize(PlayerDataManager& player, ItemLotteryManager& itemLotteryManager);
  void Open() override;
  void Close() override { GetNode().SetActive(false); }
  bool IsOpenDialog() const override;

  GachaPanel& WeaponArmorGachaPanel() const { return *weaponArmorGachaPanel; }
  GachaPanel& SpecialMoveGachaPanel() const { return *specialMoveGachaPanel; }
  GachaPanel& TacticsGachaPanel() const { return *tacticsGachaPanel; }
  UI::GachaRateDialog& GachaRateDialog() const { return *gachaRateDialog; }

  void Fields(FieldList& field) override;

 private:
  std::array<GachaPanel*, 3> Panels() const {
    return {weaponArmorGachaPanel, specialMoveGachaPanel, tacticsGachaPanel};
  }
  GachaDataController& Machines() const;
  void InitializePanel(GachaPanel& panel, GachaType type, ItemLotteryManager& itemLotteryManager);
  /// Shows the tab's badge if a video draw is ready, or waits for the next one.
  void SetAdGachaDisposable();
  void ReconstructionGaugeUpdate(bool isAnimation);
  void SetGachaGaugeUI();
  void SetGachaLevelBoostUI();

  GachaPanel* weaponArmorGachaPanel = nullptr;
  GachaPanel* specialMoveGachaPanel = nullptr;
  GachaPanel* tacticsGachaPanel = nullptr;
  Node* reconstructionObject = nullptr;
  PointLevelGauge* reconstructionGauge = nullptr;
  Node* gaugeMaxObject = nullptr;
  Node* reconstructionGachaLevelBoostIcon = nullptr;
  UI::GachaRateDialog* gachaRateDialog = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  const SpecialStatusData* gachaLevelBoostData = nullptr;
  bool isActiveReconstructionGauge = false;
};

}  // namespace Vessil::MainGame::UI
