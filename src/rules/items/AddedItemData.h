#pragma once

#include <variant>
#include <vector>

#include "data/item/AddItemData.h"
#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::Data {

/// The grant raised the item's limit break.
struct LimitBreakItemData {
  int NowLimitBreak = 0;
  int LastLimitBreak = 0;
  bool IsMaxLimitBreak = false;
};

/// Surplus copies turned into another item.
struct ChangeItemData {
  ChangeItemData(IItemStatusData& changeData, const INumeralEx& changeItemCount)
      : ChangeData(&changeData), ChangeItemCount(changeItemCount) {}
  ChangeItemData(IItemStatusData& changeData, PlainNumber auto changeItemCount)
      : ChangeItemData(changeData, Define::GetValue(changeData.Id(), changeItemCount)) {}

  IItemStatusData* ChangeData;
  INumeralEx ChangeItemCount;
};

using AddedItemDataOption = std::variant<LimitBreakItemData, ChangeItemData>;

/// What a grant reports to the result dialogs: who received it, how many there were before, and any side effects.
struct AddedItemData : AddItemData {
  AddedItemData(class IItemStatusData& itemStatusData, const INumeralEx& addCount, const INumeralEx& lastCount)
      : AddItemData(itemStatusData.Id(), addCount), IItemStatusData(&itemStatusData), LastCount(lastCount) {}
  /// Both amounts become the kind of number that the item is counted in.
  AddedItemData(class IItemStatusData& itemStatusData, PlainNumber auto addCount, PlainNumber auto lastCount)
      : AddedItemData(itemStatusData, Define::GetValue(itemStatusData.Id(), addCount),
                      Define::GetValue(itemStatusData.Id(), lastCount)) {}

  void AddOption(AddedItemDataOption option) { AddedItemDataOptionList.push_back(std::move(option)); }
  template <class Option>
  const Option* FindOption() const {
    for (const AddedItemDataOption& option : AddedItemDataOptionList) {
      if (const Option* found = std::get_if<Option>(&option)) return found;
    }
    return nullptr;
  }

  class IItemStatusData* IItemStatusData;
  INumeralEx LastCount;
  std::vector<AddedItemDataOption> AddedItemDataOptionList;
};

}  // namespace Vessil::MainGame::Data
