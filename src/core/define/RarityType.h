#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// How rare an item is, in ascending order.
enum class RarityType {
  None = 0,
  Common = 1,
  Uncommon = 2,
  Rare = 3,
  Epic = 4,
  Legend = 5,
  Ultimate = 6,
  God = 7,
};

}  // namespace Vessil
