/*
 * Describes one offer of the ranking shop: what is sold, what it costs, its groups and the
 * condition that opens it.
 */
#pragma once

#include "core/define/ReleaseRequestType.h"
#include "core/define/ReleaseRule.h"

namespace Vessil::Data {

struct RankingShopMasterData {
  int Id = 0;
  int Group1 = 0;
  int GroupCount = 0;
  int SaleItemId = 0;
  int SaleItemCount = 0;
  int UseItemId = 0;  ///< What it is paid with.
  int UseItemCount = 0;
  Vessil::ReleaseRequestType ReleaseRequestType{};
  float ReleaseRequestValue = 0;
  int Group2 = 0;

  // Built anew on each call from the two columns. The type comes first and the value second, as in
  // the other tables with a release condition.
  ReleaseRule Release() const { return {ReleaseRequestType, ReleaseRequestValue}; }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Group1);
    field("c", GroupCount);
    field("d", SaleItemId);
    field("e", SaleItemCount);
    field("f", UseItemId);
    field("g", UseItemCount);
    field("h", ReleaseRequestType);
    field("i", ReleaseRequestValue);
    field("j", Group2);
  }
};

}  // namespace Vessil::Data
