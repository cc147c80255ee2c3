/*
 * Feeds a recycling list from a filtered copy of the rewards, looking each item up again as its
 * cell is bound.
 */
#include "mainscreen/rewards/icons/ItemCountIconScroll.h"

#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

void ItemCountIconScroll::SetData(std::vector<AddItemData> items) {
  addItemDataList = std::move(items);
  // Filtering comes before the size is taken, so `Bind` finds an item for each index.
  std::erase_if(addItemDataList,
                [this](const AddItemData& item) { return !playerDataManager->GetItemStatusData(item.Id); });
  Initialize(static_cast<int>(addItemDataList.size()), [this](ItemCountIcon& cell, int index) { Bind(cell, index); });
}

void ItemCountIconScroll::Bind(ItemCountIcon& cell, int index) const {
  const AddItemData& item = addItemDataList[index];
  cell.SetData(playerDataManager->GetItemStatusData(item.Id), item.Count);
}

}  // namespace Vessil::MainGame::UI
