#pragma once

#include <cstdint>
#include <string>

#include "core/Namespaces.h"

namespace Vessil::Data::Network {

enum class SaleType { Regular, Sale, Limited, SoldOut };

/// One entry of the server's shop list.
struct ItemShopData {
  std::string Id;
  enum SaleType SaleType = SaleType::Regular;
  int Version = 0;  ///< A new version opens the offer's purchase limit again.
  int ShopItemGroup = 0;
  std::int64_t RemainingTime = 0;

  void Fields(auto& field) {
    field("id", Id);
    field("saleType", SaleType);
    field("version", Version);
    field("iid", ShopItemGroup);
    field("time", RemainingTime);
  }
};

}  // namespace Vessil::Data::Network
