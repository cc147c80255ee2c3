#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Random.h"

/// A vector used as a stack or queue whose top is its first element.
namespace Vessil::Utility::ListExtension {

bool Empty(const auto& list) { return list.empty(); }
/// These two take a list that may be absent: a pointer or an optional.
bool IsNull(const auto& list) { return !list; }
bool IsNullOrEmpty(const auto& list) { return IsNull(list) || Empty(*list); }

template <class T>
void Push(std::vector<T>& list, std::type_identity_t<T> item) {
  list.insert(list.begin(), std::move(item));
}

/// Takes the first element; an empty list gives `T{}`.
template <class T>
T Pop(std::vector<T>& list) {
  if (list.empty()) return T{};
  T item = std::move(list.front());
  list.erase(list.begin());
  return item;
}

/// Takes the last element; an empty list gives `T{}`.
template <class T>
T PopLast(std::vector<T>& list) {
  if (list.empty()) return T{};
  T item = std::move(list.back());
  list.pop_back();
  return item;
}

/// False when `item` is not in the list.
template <class T>
bool MoveToLast(std::vector<T>& list, const std::type_identity_t<T>& item) {
  const auto found = std::ranges::find(list, item);
  if (found == list.end()) return false;
  std::rotate(found, found + 1, list.end());
  return true;
}

template <class T>
std::vector<T>& Shuffle(std::vector<T>& list, Random& random = Random::Shared()) {
  const int count = static_cast<int>(list.size());
  for (int i = 0; i < count; ++i) {
    if (const int j = random.Range(0, count); j != i) std::swap(list[i], list[j]);
  }
  return list;
}

}  // namespace Vessil::Utility::ListExtension
