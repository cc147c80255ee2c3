#pragma once

#include <string>

#include "core/define/DungeonType.h"
#include "core/localization/Localization.h"

namespace Vessil::Data {

struct DungeonStatusMasterData {
  DungeonType Type{};
  int ConsumItemId = 0;   ///< Its ticket.
  int GettingItemId = 0;  ///< Its reward.
  int MaxLevel = 0;
  int AdCount = 0;               ///< Entries that ads can pay for.
  float BattleTime = 0;          ///< Seconds.
  bool IsBossDirection = false;  ///< The boss makes an entrance.
  int SortingOrder = 0;

  std::string DungeonName() const { return Localization::GetText(LocalizeSheet::Dungeon, static_cast<int>(Type)); }

  void Fields(auto& field) {
    field("a", Type);
    field("b", ConsumItemId);
    field("c", GettingItemId);
    field("d", MaxLevel);
    field("e", AdCount);
    field("g", BattleTime);
    field("h", IsBossDirection);
    field("i", SortingOrder);
  }
};

}  // namespace Vessil::Data
