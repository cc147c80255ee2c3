#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// How often a shop slot's purchases are reset.
enum class ShopItemStatus {
  None = 0,
  Daily = 1,
  Weekly = 2,
  Weekly2 = 3,
};

}  // namespace Vessil
