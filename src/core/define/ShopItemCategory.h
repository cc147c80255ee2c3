#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The tab group of a shop line.
enum class ShopItemCategory {
  Gem = 0,
  SpecialPack = 1,
  DailyGreatValue = 2,
  LimitTimePack = 3,
  DungeonPack = 4,
  LabPack = 5,
};

}  // namespace Vessil
