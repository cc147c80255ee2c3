#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The panel layout of a shop line.
enum class ShopItemFrame {
  Normal = 0,
  NoneTitleAndAnimation = 1,
  Vertical1 = 2,
  ItemEnumeration1 = 3,
  ItemEnumeration2 = 4,
  ItemEnumerationNoneDescription = 5,
  PremiumPass = 6,
  QuilloClub = 7,
  HorizontalLine = 8,
  Vertical2 = 9,
};

}  // namespace Vessil
