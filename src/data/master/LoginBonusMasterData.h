/*
 * Pairs a day with the items it gives, each an item id and a count.
 */
#pragma once

#include <vector>

#include "core/Namespaces.h"

namespace Vessil::Data {

struct LoginBonusItemData {
  int Id = 0;
  int Count = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Count);
  }
};

struct LoginBonusMasterData {
  int Day = 0;
  // A list, so one day can give several items.
  std::vector<LoginBonusItemData> LoginBonusItemDataList;

  void Fields(auto& field) {
    field("a", Day);
    field("b", LoginBonusItemDataList);
  }
};

}  // namespace Vessil::Data
