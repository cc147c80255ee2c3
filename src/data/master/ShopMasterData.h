#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/define/ShopItemCategory.h"
#include "core/define/ShopItemFrame.h"
#include "core/define/ShopItemStatus.h"

namespace Vessil::Data {

struct ShopItemData {
  int Id = 0;
  int Count = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Count);
  }
};

struct ShopMasterData {
  int Id = 0;
  int Group = 0;  ///< The lines of a group take turns in one slot.
  ShopItemStatus Status{};
  int64_t SaleCount = 0;  ///< Purchases per period; 0 for no limit.
  std::vector<ShopItemData> ShopItemDataList;
  int64_t PaidGemCount = 0;
  int PossibleBuyFlagItemId = 0;    ///< An item that the buyer must hold.
  int ImpossibleBuyFlagItemId = 0;  ///< An item that the buyer must not hold.
  ShopItemCategory Category{};
  ShopItemFrame Frame{};
  std::string TitleColor;
  std::string FrameTopColor;
  std::string FrameBottomColor;
  std::string AnimationName;
  float SortingPriority = 0;
  int64_t SaleStartTime = 0;  ///< Unix seconds.
  int64_t SaleEndTime = 0;    ///< Unix seconds, exclusive.

  void Fields(auto& field) {
    field("a", Id);
    field("b", Group);
    field("c", Status);
    field("d", SaleCount);
    field("e", ShopItemDataList);
    field("f", PaidGemCount);
    field("g", PossibleBuyFlagItemId);
    field("h", ImpossibleBuyFlagItemId);
    field("i", Category);
    field("j", Frame);
    field("k", TitleColor);
    field("l", FrameTopColor);
    field("m", FrameBottomColor);
    field("n", AnimationName);
    field("o", SortingPriority);
    field("p", SaleStartTime);
    field("q", SaleEndTime);
  }
};

}  // namespace Vessil::Data
