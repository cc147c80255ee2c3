#include "mainscreen/rewards/icons/ItemCountIconScroll.h"

#include "player/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

void ItemCountIconScroll::SetData(std::vector<AddItemData> items) {
  addItemDataList = std::move(items);
  std::erase_if(addItemDataList,
                [this](const AddItemData& item) { return !playerDataManager->GetItemStatusData(item.Id); });
  const auto connect = [this](const std::vector<ItemCountIcon*>& created) {
    for (ItemCountIcon* cell : created) {
      cell->CommonScrollButton().SetClick([this, cell] { itemStatusDialogManager->OpenDialog(*cell->StatusData()); });
    }
  };
  Initialize(
      static_cast<int>(addItemDataList.size()), [this](ItemCountIcon& cell, int index) { Bind(cell, index); }, connect);
}

void ItemCountIconScroll::Bind(ItemCountIcon& cell, int index) const {
  const AddItemData& item = addItemDataList[index];
  cell.SetData(playerDataManager->GetItemStatusData(item.Id), item.Count);
  cell.CommonScrollButton().SetIsEnable(itemStatusDialogManager && itemStatusDialogManager->IsButtonEnable(item.Id));
}

}  // namespace Vessil::MainGame::UI
