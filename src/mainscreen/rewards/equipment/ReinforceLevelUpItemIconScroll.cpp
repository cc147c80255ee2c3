/*
 * Binds a list of levelled items, sorted by id, to recycled cells. The base scroll gets two
 * callbacks: one wires new cells, the other fills a cell from its index, the current marks and the
 * item's history. Changing the equipped or strongest item rebinds the cells, while selecting only
 * switches covers. A level-up is written to the histories, shown by a rebind, and then scrolled
 * into view.
 */
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"

#include "engine/task/Time.h"

namespace Vessil::MainGame::UI {

void ReinforceLevelUpItemIconScroll::SetClickItem(CellAction onClick, CellAction onPress) {
  clickCallback = std::move(onClick);
  pressCallback = std::move(onPress);
}

void ReinforceLevelUpItemIconScroll::Initialize(std::vector<LevelUpItemStatusData*> items) {
  itemList = std::move(items);
  std::ranges::stable_sort(itemList, {}, &LevelUpItemStatusData::Id);
  Initialize(
      static_cast<int>(itemList.size()), [this](ReinforceLevelUpItemIcon& cell, int index) { ChangeInfo(cell, index); },
      [this](const std::vector<ReinforceLevelUpItemIcon*>& created) { IconInitialize(created); });
  // Partly visible rows count: a view of 500 with items 120 high gives 5, or 3 if there are just 3
  // rows. The lower bound of 1 holds for an empty list.
  screenLineCount = std::max(1, std::min(CeilToInt(ViewSize(1) / ItemHeight()), RowCount()));
}

void ReinforceLevelUpItemIconScroll::IconInitialize(const std::vector<ReinforceLevelUpItemIcon*>& created) {
  for (ReinforceLevelUpItemIcon* cell : created) {
    cell->Initialize([this, cell] { ClickItemIcon(*cell); }, &Scroll());
    if (pressCallback) cell->SetPress([this, cell] { PressItemIcon(*cell); });
  }
}

void ReinforceLevelUpItemIconScroll::ChangeInfo(ReinforceLevelUpItemIcon& cell, int index) {
  LevelUpItemStatusData& item = *itemList[index];
  const ReinforceLevelUpItemIcon::Marks marks{.isEquipment = std::ranges::count(*equipmentIdList, item.Id()) > 0,
                                              .isMaxStatus = item.Id() == maxPowerItemId,
                                              .isSelectCover = &item == selectData};
  // The offset leads to the next index, so at the end of a row it points to the start of the row
  // below. Looking up an id with no history creates one whose times are Never.
  cell.SetData(item, marks, GetItemPosition(index + 1) - GetItemPosition(index), histories[item.Id()]);
}

// The temporary picks the overload that takes ownership, so the stored pointer never refers to a
// dead list.
void ReinforceLevelUpItemIconScroll::SetEquipmentId(int id) { SetEquipmentIdList(std::vector{id}); }

void ReinforceLevelUpItemIconScroll::SetEquipmentIdList(const std::vector<int>& ids) {
  equipmentIdList = &ids;
  ResetInfo();
}

void ReinforceLevelUpItemIconScroll::SetEquipmentIdList(std::vector<int>&& ids) {
  ownEquipmentIds = std::move(ids);
  // A named member is an lvalue, so this calls the overload that stores a pointer, not itself.
  SetEquipmentIdList(ownEquipmentIds);
}

void ReinforceLevelUpItemIconScroll::SetMaxStatusItemData(int id) {
  maxPowerItemId = id;
  ResetInfo();
}

void ReinforceLevelUpItemIconScroll::SetSelectData(const LevelUpItemStatusData* item) {
  selectData = item;
  // Leaves the effects alone; cells bound later take their cover from selectData.
  for (ReinforceLevelUpItemIcon* cell : ItemList()) cell->SetSelectCover(cell->LevelUpItemStatusData() == item);
}

void ReinforceLevelUpItemIconScroll::OnLevelUp(const std::optional<LevelUpData>& levelUp,
                                               const std::optional<ExchangeData>& exchange) {
  OnLevelUp(levelUp ? std::span(&*levelUp, 1) : std::span<const LevelUpData>(),
            exchange ? std::span(&*exchange, 1) : std::span<const ExchangeData>());
}

void ReinforceLevelUpItemIconScroll::OnLevelUp(std::span<const LevelUpData> levelUps,
                                               std::span<const ExchangeData> exchanges) {
  std::set<int> ids;
  for (const LevelUpData& levelUp : levelUps) {
    histories[levelUp.Id].levelUpTime = Time::RealNow();
    ids.insert(levelUp.Id);
  }
  for (const ExchangeData& exchange : exchanges) {
    // Only the source plays the exchange burst, but both ids count when choosing where to scroll.
    histories[exchange.SourceId].exchangeTime = Time::RealNow();
    histories[exchange.SourceId].exchangeCount = exchange.Count;
    ids.insert({exchange.SourceId, exchange.ExchangeId});
  }
  // Comes after the histories are written, since binding a cell reads them to start its effects.
  ResetInfo();
  SetLevelUpItemInside(ids);
}

// Picks the run of rows that holds the most changed items, among those that keep the ones on screen in view.
void ReinforceLevelUpItemIconScroll::SetLevelUpItemInside(const std::set<int>& ids) {
  std::vector<int> rows, visibleRows;
  for (int index = 0; index < MaxItemCount(); ++index) {
    if (!ids.contains(itemList[index]->Id())) continue;
    // One entry per changed item, so a row with two of them counts twice.
    rows.push_back(index / WidthItemCount());
    if (IsInside([&](ReinforceLevelUpItemIcon& cell) { return &cell == GetItem(index); }))
      visibleRows.push_back(rows.back());
  }

  std::ptrdiff_t most = 0, mostKeeping = 0;
  std::optional<int> chosen;
  for (int first = 0; first + screenLineCount <= RowCount(); ++first) {
    const auto isInWindow = [&](int row) { return row >= first && row < first + screenLineCount; };
    const std::ptrdiff_t count = std::ranges::count_if(rows, isInWindow);
    most = std::max(most, count);
    // Ties go to the lower run. If the changed rows on screen do not fit in one run, nothing is
    // chosen and the grid stays put.
    if (count < mostKeeping || !std::ranges::all_of(visibleRows, isInWindow)) continue;
    mostKeeping = count;
    chosen = first;
  }
  constexpr float ScrollSeconds = 0.2f;
  // Scrolls only if some run holds more changed items than are visible now. With 3 rows on screen,
  // 8 in all, one change in each of rows 1, 3 and 5 and only row 1 visible, the best count is 2
  // and the run from row 1 is chosen; with 5 columns that is index 5.
  if (chosen && std::ssize(visibleRows) < most) SetPositionAnimation(*chosen * WidthItemCount(), {}, ScrollSeconds);
}

}  // namespace Vessil::MainGame::UI
