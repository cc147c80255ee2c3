#pragma once

#include <map>

#include "core/utility/Reference.h"
#include "mainscreen/frame/IChannelManager.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "screens/details/SacredTreasureIcon.h"
#include "screens/details/SacredTreasureStatusDialog.h"
#include "screens/portrait/SacredBoxOpenAnimationScroll.h"
#include "ui/button/NoticeIcon.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The sacred-treasure tab: every treasure on its shelf. Boxes open as soon as nothing lies over it, and each treasure
/// that is new is then presented.
class UISacredTreasureContent : public CommonInfinityScroll<SacredTreasureIcon>, public IChannelContent {
 public:
  void Initialize(SacredTreasureStatusController& controller, Reference<bool> isPlayerIdle);
  void Open() override;
  void Close() override;
  bool IsOpenDialog() const override { return boxRoutine.IsRunning(); }
  /// Until every box has been opened and the last new treasure presented.
  bool IsAnimation() const { return IsOpenDialog() || (GetNode().IsActiveInHierarchy() && HasBoxes()); }

  void ResetInfo() override;
  void OnScrollMove() override;
  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  using CommonInfinityScroll::Initialize;

  const auto& Treasures() const { return sacredTreasureStatusController->SacredTreasureStatusDataList(); }
  int IndexOf(const SacredTreasureStatusData* treasure) const;
  bool HasBoxes() const { return !sacredTreasureStatusController->SacredTreasureBoxList().empty(); }
  bool IsAnyLevelUpPossible() const;
  void PlaceShelves();
  void ConnectDialog();
  void SetNoticeIcon();
  void OpenSelectDialog(int index);
  /// Whether it gained a level.
  bool OnLevelUp(SacredTreasureStatusData& treasure, bool isMaxLevelUp);
  void OnAllLevelUp();
  Task<> OpenBoxesRoutine();

  Node* bordImage = nullptr;
  SelectStatusButton* allLevelUpButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  SacredBoxOpenAnimationScroll* sacredBoxOpenAnimationScroll = nullptr;

  SacredTreasureStatusController* sacredTreasureStatusController = nullptr;
  SacredTreasureStatusDialog* sacredTreasureStatusDialog = nullptr;
  /// In real seconds, by id, so that a recycled icon takes its effect up where it would be by now.
  std::map<int, double> levelUpTimeList;
  TaskHandle boxRoutine;
  Reference<bool> isIdle;
};

}  // namespace Vessil::MainGame::UI
