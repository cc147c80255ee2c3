#pragma once

#include "core/define/Define.h"
#include "engine/base/Math.h"

namespace Vessil::Data {

/// A reward to grant: an item and an amount.
struct AddItemData {
  int Id = 0;
  Vessil::ItemKind ItemKind{};
  INumeralEx Count;

  AddItemData() = default;
  explicit AddItemData(int id) : AddItemData(id, 0) {}
  /// The amount becomes the kind of number that the item is counted in.
  AddItemData(int id, PlainNumber auto count) : AddItemData(id, Define::GetValue(id, count)) {}
  /// The amount keeps its own kind.
  AddItemData(int id, const INumeralEx& count) : Id(id), ItemKind(Define::GetItemKind(id)), Count(count) {}

  // The amount's integer part, stopping at the limits of the type.
  std::int64_t LongCount() const { return (IntegerEx() + Count).Value(); }
  int IntCount() const { return SaturatingCast<int>(static_cast<double>(LongCount())); }
};

}  // namespace Vessil::Data
