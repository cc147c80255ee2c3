#pragma once

#include <string>

namespace com::tolvek {

/// An entry's price as the player's store gives it.
struct PurchaseProduct {
  std::string LocalizedPriceString;  ///< Ready for display.
  double Price = 0;
  std::string IsoCurrencyCode;
};

}  // namespace com::tolvek
