/*
 * Merges a list of rewards so that each item id appears once, searching the merged list anew for
 * every reward.
 */
#include "data/item/EnumerableExtension.h"

#include <algorithm>

namespace Vessil::Data::EnumerableExtension {

std::vector<AddItemData> Organize(std::span<const AddItemData> rewards) {
  std::vector<AddItemData> merged;
  for (const AddItemData& reward : rewards) {
    const auto found = std::ranges::find(merged, reward.Id, &AddItemData::Id);
    // A new entry starts at zero in the item's own kind of number, so its first amount is added
    // like any later one.
    AddItemData& entry = found != merged.end() ? *found : merged.emplace_back(reward.Id);
    entry.Count.Add(reward.Count);
  }
  return merged;
}

}  // namespace Vessil::Data::EnumerableExtension
