#pragma once

#include <string>
#include <utility>

#include "core/Namespaces.h"
#include "platform/store/Store.h"

namespace Vessil {

/// One entry of the shop's catalogue.
struct PurchaseData {
  PurchaseData(std::string id, ProductType type, int revenue)
      : ProductDefinition{std::move(id), type}, Revenue(revenue) {}

  com::tolvek::ProductDefinition ProductDefinition;
  int Revenue;  ///< The reference price in hundredths.
};

}  // namespace Vessil
