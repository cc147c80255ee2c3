/*
 * Keeps pairs in a deque in insertion order; reading and adding by key share one linear search,
 * while removal scans for itself.
 */
#pragma once

#include <algorithm>
#include <deque>
#include <utility>

namespace Engine {

/// A small map that is walked in the order its keys were added. Look-up is linear. Adding moves no entry.
template <class Key, class Value>
class OrderedMap {
 public:
  Value* Find(const auto& key) {
    const auto found = std::ranges::find_if(entries, [&](const auto& entry) { return entry.first == key; });
    return found == entries.end() ? nullptr : &found->second;
  }
  const Value* Find(const auto& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  bool Contains(const auto& key) const { return Find(key) != nullptr; }

  // A missing key is appended with a default value, so even reading through this can grow the map.
  Value& operator[](const Key& key) {
    Value* found = Find(key);
    return found ? *found : entries.emplace_back(key, Value{}).second;
  }
  bool Remove(const auto& key) {
    return std::erase_if(entries, [&](const auto& entry) { return entry.first == key; }) > 0;
  }

  void clear() { entries.clear(); }
  bool empty() const { return entries.empty(); }
  std::size_t size() const { return entries.size(); }
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  // Order counts: the same pairs added in another order compare unequal.
  bool operator==(const OrderedMap&) const = default;

 private:
  // Appending keeps pointers from `Find` valid but not iterators; removal can break both.
  std::deque<std::pair<Key, Value>> entries;
};

}  // namespace Engine
