#pragma once

#include <algorithm>
#include <type_traits>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil::MainGame::Data {

// A controller's records are held by pointer; each has an `Id()` and keeps its row in `SaveData()`.

/// Null if the list has no record with that id.
auto* FindById(const auto& records, int id) {
  const auto found = std::ranges::find_if(records, [id](const auto& record) { return record->Id() == id; });
  return found == records.end() ? nullptr : &**found;
}

/// The saved row with the id of `fresh`, or else `fresh`.
template <class Row>
Row SavedRowOr(const std::vector<Row>& saved, const Row& fresh) {
  const auto found = std::ranges::find(saved, fresh.Id, &Row::Id);
  return found == saved.end() ? fresh : *found;
}

auto SaveRowsOf(const auto& records) {
  std::vector<std::remove_cvref_t<decltype(records.front()->SaveData())>> rows;
  rows.reserve(records.size());
  for (const auto& record : records) rows.push_back(record->SaveData());
  return rows;
}

std::vector<int> IdsOf(const auto& records) {
  std::vector<int> ids;
  ids.reserve(records.size());
  for (const auto& record : records) ids.push_back(record->Id());
  return ids;
}

/// The records as plain pointers to one of their interfaces.
template <class Interface>
std::vector<Interface*> PointersTo(const auto& records) {
  std::vector<Interface*> pointers;
  pointers.reserve(records.size());
  for (const auto& record : records) pointers.push_back(&*record);
  return pointers;
}

}  // namespace Vessil::MainGame::Data
