#pragma once

#include <map>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil::MainGame::Data {

/// Numbered slots that hold each record at most once.
template <class Record>
class EquipmentSlots {
 public:
  /// The filled slots only.
  const std::map<int, Record*>& ByIndex() const { return filled; }
  /// In slot order.
  std::vector<Record*> Records() const {
    std::vector<Record*> records;
    for (const auto& [index, record] : filled) records.push_back(record);
    return records;
  }
  int Count() const { return static_cast<int>(filled.size()); }

  Record* At(int index) const {
    const auto found = filled.find(index);
    return found == filled.end() ? nullptr : found->second;
  }
  /// -1 if it is not equipped.
  int IndexOf(int id) const {
    for (const auto& [index, record] : filled) {
      if (record->Id() == id) return index;
    }
    return -1;
  }
  /// The lowest empty one of the first `openCount` slots, or -1.
  int EmptyIndex(int openCount) const {
    for (int index = 0; index < openCount; ++index) {
      if (!filled.contains(index)) return index;
    }
    return -1;
  }

  /// The record leaves any other slot. Null empties the slot.
  void Set(int index, Record* record) {
    std::erase_if(filled, [&](const auto& slot) { return slot.first == index || slot.second == record; });
    if (record) filled[index] = record;
  }
  /// False if it was not equipped.
  bool Remove(int id) { return filled.erase(IndexOf(id)) > 0; }
  void Swap(int index1, int index2) {
    Record* first = At(index1);
    Set(index1, At(index2));
    Set(index2, first);
  }

 private:
  std::map<int, Record*> filled;
};

}  // namespace Vessil::MainGame::Data
