/*
 * Declares the guardian tab, which shows the state of one GuardianStatusController and passes the
 * player's actions back to it. Initialize sets the controller and the orb data; the accessors for
 * equipped guardians read straight through to the controller and must not be called before that.
 * Open and Close switch the tab, and the private update methods redraw it from events.
 */
#pragma once

#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "rules/guardians/GuardianStatusController.h"
#include "screens/Forward.h"
#include "screens/comrades/guardians/SelectEquipGuardianItemIcon.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The guardian tab: the main slot and the sub slots, the spirit level, and the list of all guardians.
class UIGuardianContent : public CommonInfinityScroll<GuardianStatusIcon>, public IChannelContent {
 public:
  void Initialize(PlayerDataManager& player);
  void Open() override;
  void Close() override;

  // Keyed by slot index. A slot without a guardian may have no entry, so look with contains()
  // before at().
  const auto& EquipmentGuardianDataDictionary() const { return controller->EquipmentGuardianStatusDataDictionary(); }
  auto EquipmentGuardianDataList() const { return controller->EquipmentGuardianStatusDataList(); }
  // The method hides the type of the same name inside the class, hence the `UI::` before the type.
  UI::GuardianStatusDialog& GuardianStatusDialog() const;

  void Fields(FieldList& field) override;

 private:
  using CommonInfinityScroll::Initialize;

  void InitializeList();
  void InitializeBoard();
  void InitializeDialog();
  void OpenEquipDialog(GuardianStatusData& guardian, Action<> onClose);
  void TapClosedSlot(int index);
  void OnLevelUp(GuardianStatusData& guardian);
  void SetSelectData(const IItemStatusData* data);

  void UpdateEquipmentIcon();
  void ShowMainGuardian(const GuardianStatusData* main);
  // `isAnimation` concerns the spirit card only; the rate texts change at once.
  void SetGauge(bool isAnimation);
  void SetNoticeIcon();

  SkeletonGraphic* guardianFigure = nullptr;
  SlotBoard* board = nullptr;
  std::vector<SelectEquipGuardianItemIcon*> equipIconList;  ///< By slot index.
  Node *statusPanel = nullptr, *emptyNote = nullptr, *levelUpNoticeObject = nullptr;
  TextEx *guardianNameText = nullptr, *guardianAttackText = nullptr, *performanceText = nullptr;
  PointLevelCard* spiritCard = nullptr;
  TextEx *spiritAttackRateText = nullptr, *spiritHitPointRateText = nullptr;
  NoticeIcon* noticeIcon = nullptr;

  GuardianStatusController* controller = nullptr;
  ItemStatusData* guardianOrbData = nullptr;
  const IItemStatusData* selectData = nullptr;  ///< Marked in the list.
};

}  // namespace Vessil::MainGame::UI
