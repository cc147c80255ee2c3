#pragma once

#include <span>

#include "engine/widgets/layout/Grid.h"
#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/gauges/PointLevelCard.h"
#include "screens/hero/treasures/HiddenTreasureDialog.h"
#include "screens/hero/treasures/HiddenTreasureGroupButton.h"

namespace Vessil::MainGame::UI {

/// The cabinet of hidden treasures, with the collector level and the draw that finds a new one.
class UIHiddenTreasureContent : public Component, public IChannelContent {
 public:
  static constexpr int GroupCount = 6;

  /// The candidate that `roll` falls on when their rates are laid end to end; on a boundary, the earlier one.
  static HiddenTreasureStatusData& Choose(std::span<HiddenTreasureStatusData* const> candidates, float roll);

  void Initialize(HiddenTreasureStatusController& controller, ItemStatusData& fragments,
                  const SpecialStatusData& discount, Action<> onClickDungeonButton);
  void Open() override;
  void Close() override { GetNode().SetActive(false); }
  /// While one of the two scenes plays.
  bool IsOpenDialog() const override;

  class HiddenTreasureDialog& HiddenTreasureDialog() const { return *hiddenTreasureDialog; }
  class HiddenTreasureReleaseAnimation& HiddenTreasureReleaseAnimation() const { return *releaseAnimation; }
  SelectStatusButton& GetTreasureButton() const { return *getTreasureButton; }
  const auto& HiddenTreasureGroupButtonList() const { return groupButtons; }

  void Fields(FieldList& field) override;

 private:
  std::vector<HiddenTreasureStatusData*> Unopened() const;
  bool CanDraw() const;
  void DrawTreasure();
  void Refresh();
  void SetNoticeIcon();
  void UpdateFragmentButton();
  void SetUIPosition();
  void SetGauge(bool isAnimation);

  HiddenTreasureGroupButton* groupTemplate = nullptr;
  Grid* gridLayoutGroup = nullptr;
  Node *bordImageTop = nullptr, *bordImageBottom = nullptr, *fragmentPanel = nullptr;
  LevelCostButton* getTreasureButton = nullptr;
  TextEx* fragmentCountText = nullptr;
  PointLevelCard* collectorCard = nullptr;
  TextEx *collectorLevelAttackRateText = nullptr, *collectorPointHPRateText = nullptr;
  CommonButton *dungeonButton = nullptr, *fragmentButton = nullptr;
  class HiddenTreasureDialog* hiddenTreasureDialog = nullptr;
  class HiddenTreasureReleaseAnimation* releaseAnimation = nullptr;
  NoticeIcon* noticeIcon = nullptr;

  HiddenTreasureStatusController* hiddenTreasureStatusController = nullptr;
  FragmentPurse purse;
  std::vector<HiddenTreasureGroupButton*> groupButtons;
};

}  // namespace Vessil::MainGame::UI
