#pragma once

#include <vector>

#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// A recycling list of rewards, in which a tap tells about the item.
class ItemCountIconScroll : public CommonInfinityScroll<ItemCountIcon> {
 public:
  void Initialize(PlayerDataManager& player) { playerDataManager = &player; }
  /// Leaves out rewards that this version of the game does not know.
  void SetData(std::vector<AddItemData> items);

 private:
  using CommonInfinityScroll::Initialize;

  void Bind(ItemCountIcon& cell, int index) const;

  PlayerDataManager* playerDataManager = nullptr;
  std::vector<AddItemData> addItemDataList;
};

}  // namespace Vessil::MainGame::UI
