#pragma once

#include <vector>

#include "core/Namespaces.h"

namespace Vessil::Data {

/// An item of a login bonus.
struct LoginBonusItemData {
  int Id = 0;
  int Count = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Count);
  }
};

/// A day of the login bonus.
struct LoginBonusMasterData {
  int Day = 0;
  std::vector<LoginBonusItemData> LoginBonusItemDataList;

  void Fields(auto& field) {
    field("a", Day);
    field("b", LoginBonusItemDataList);
  }
};

}  // namespace Vessil::Data
