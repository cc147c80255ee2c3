#pragma once

#include <map>
#include <optional>
#include <set>
#include <span>
#include <vector>

#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIcon.h"
#include "rules/families/LevelUpItemStatusController.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The grid of one family of levelled items, written `<EquipmentGrid>`. It keeps the marks, remembers when each item
/// changed so that effects survive recycling, and after a level-up scrolls to show as much of it as it can.
class ReinforceLevelUpItemIconScroll : public CommonInfinityScroll<ReinforceLevelUpItemIcon> {
 public:
  using CellAction = Action<ReinforceLevelUpItemIcon&>;

  /// Before `Initialize`: cells get their long press when they are made.
  void SetClickItem(CellAction onClick, CellAction onPress);
  void Initialize(std::vector<LevelUpItemStatusData*> items);
  const std::vector<LevelUpItemStatusData*>& LevelUpItemStatusDataList() const { return itemList; }
  void ClickItemIcon(ReinforceLevelUpItemIcon& cell) const { clickCallback(cell); }
  void PressItemIcon(ReinforceLevelUpItemIcon& cell) const { pressCallback(cell); }

  void SetEquipmentId(int id);
  /// Keeps to the caller's own list, which must outlive the grid: its changes show whenever cells are bound.
  void SetEquipmentIdList(const std::vector<int>& ids);
  void SetEquipmentIdList(std::vector<int>&& ids);
  void SetMaxStatusItemData(int id);
  void SetSelectData(const LevelUpItemStatusData* item);

  void OnLevelUp(const std::optional<LevelUpData>& levelUp, const std::optional<ExchangeData>& exchange);
  void OnLevelUp(std::span<const LevelUpData> levelUps, std::span<const ExchangeData> exchanges);

 private:
  using CommonInfinityScroll::Initialize;

  int RowCount() const { return (MaxItemCount() + WidthItemCount() - 1) / WidthItemCount(); }
  void IconInitialize(const std::vector<ReinforceLevelUpItemIcon*>& created);
  void ChangeInfo(ReinforceLevelUpItemIcon& cell, int index);
  void SetLevelUpItemInside(const std::set<int>& ids);

  std::vector<LevelUpItemStatusData*> itemList;
  int screenLineCount = 1;
  std::vector<int> ownEquipmentIds;
  const std::vector<int>* equipmentIdList = &ownEquipmentIds;
  int maxPowerItemId = 0;
  CellAction clickCallback, pressCallback;
  const LevelUpItemStatusData* selectData = nullptr;
  std::map<int, ReinforceLevelUpItemIcon::History> histories;  ///< By item id.
};

}  // namespace Vessil::MainGame::UI
