#pragma once

#include <string>

namespace com::tolvek {

/// What one shown ad has earned, as its network reports it.
struct AdRevenue {
  double amount = 0;
  std::string currency;  ///< ISO 4217.
  std::string network, unitId, placement;
};

}  // namespace com::tolvek
