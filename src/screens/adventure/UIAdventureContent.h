#pragma once

#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "rules/account/UserStatusManager.h"
#include "screens/adventure/AdventureAllSelectDialog.h"
#include "screens/adventure/AdventureAnimation.h"
#include "screens/adventure/AdventureCarousel.h"
#include "screens/adventure/AdventureCounter.h"
#include "services/ads/AdButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil::MainGame::UI {

/// The adventure tab: comrades are sent to the areas of a ring, and brought home with what they have gathered. While
/// it shows, it is drawn again at every second of the game clock.
class UIAdventureContent : public Component, public IChannelContent {
 public:
  /// The all-button's badge reports to `tabBadge`, also while the tab is closed.
  void Initialize(PlayerDataManager& player, NoticeIcon& tabBadge, Action<> gotoLab);
  /// Hides the dialogs and scenes at once.
  void CloseDialog();

  AdventureData& CentralArea() const { return carousel->Central().AdventureData(); }
  SelectStatusButton& StartEndButton() const { return *button; }
  CommonButton& LabButton() const { return *labButton; }
  UI::AdventureComradeSelectDialog& AdventureComradeSelectDialog() const { return *adventureComradeSelectDialog; }

  void Open() override;
  void Close() override;
  bool IsOpenDialog() const override { return adventureAnimation->IsShown(); }

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  using Panels = std::vector<AdventurePanel*>;

  Data::AdventureDataController& AdventureDataController() const;
  Panels PanelsWhere(bool (*test)(const AdventurePanel&)) const;
  void InitializeCounters();
  void InitializeLevelGauge();

  void Refresh();
  void SetButton();
  void SetAllButton();
  bool HasNotice() const;
  void SetAutoAdventure();

  /// The picker is open with the ring above it, and not over the send-all dialog.
  bool IsPicking() const;
  void OnDeparting();
  void ComradeSelectOpenDialog();
  void CloseBlackPanel();
  void Depart(const Panels& panels, Action<> onDeparted);
  void Collect(const Panels& panels);
  void OnEfficient();
  /// Announces the areas that have opened, one after another.
  void LevelCheck();

  AdventureCarousel* carousel = nullptr;
  Node* adventureSelectPanel = nullptr;
  Node* selectPanelHome = nullptr;
  TextEx* nameText = nullptr;
  SelectStatusButton* button = nullptr;
  SelectStatusButton* allButton = nullptr;
  AdButton* efficientButton = nullptr;
  CommonButton* labButton = nullptr;
  std::vector<AdventureCounter*> itemIconButtonList;
  std::vector<MoveUIIconController*> moveUIIconControllerList;
  PointLevelGauge* adventureLevelGauge = nullptr;
  Node* autoAdventureIcon = nullptr;
  Node* autoAdventureIconAll = nullptr;
  Node* autoAdventureNow = nullptr;
  TextEx* autoAdventureNowText = nullptr;
  TextEx* autoAdventureRemainingText = nullptr;
  UI::AdventureComradeSelectDialog* adventureComradeSelectDialog = nullptr;
  AdventureAllSelectDialog* adventureAllSelectDialog = nullptr;
  AdventureAnimation* adventureAnimation = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  const SpecialStatusData* autoAdventureData = nullptr;
  ItemStatusIconControllerManager itemStatuIconControllerManager;
  std::int64_t shownTime = 0;
};

}  // namespace Vessil::MainGame::UI
