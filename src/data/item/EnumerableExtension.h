#pragma once

#include <functional>
#include <span>
#include <vector>

#include "data/item/AddItemData.h"

/// Totals over lists of amounts and rewards.
namespace Vessil::Data::EnumerableExtension {

/// The sum of the items, or of what `amountOf` gives for each.
template <class Projection = std::identity>
NumeralEx Sum(auto&& items, Projection amountOf = {}) {
  NumeralEx total;
  for (const auto& item : items) total += std::invoke(amountOf, item);
  return total;
}

/// One entry for each item, in the order of first appearance, holding the sum of that item's amounts.
std::vector<AddItemData> Organize(std::span<const AddItemData> rewards);

}  // namespace Vessil::Data::EnumerableExtension
