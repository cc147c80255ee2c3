#pragma once

namespace Vessil::Data {

/// The purchase limit of one shop group. A new version or period sets `BuyCount` back to 0.
struct ShopSaveData {
  int Group = 0;
  int Version = 0;  ///< Of the catalogue.
  int BuyCount = 0;
  int Token = 0;   ///< The period: the game clock's day, week or two-week count.
  int SaleId = 0;  ///< The catalogue row on sale this period; -1 when there is none.

  void Fields(auto& field) {
    field("a", Group);
    field("b", Version);
    field("c", BuyCount);
    field("e", Token);
    field("f", SaleId);
  }
};

}  // namespace Vessil::Data
