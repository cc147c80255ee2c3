#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/FieldList.h"

namespace Vessil::Utility {

/// A pooled component whose state is reset when it is made and whenever it is returned.
class IPoolObject {
 public:
  virtual void ClearContent() = 0;
};

/// A pooled component that shows and hides itself instead of having its node switched.
class IUniquePoolObject {
 public:
  virtual void SetActive(bool isActive) = 0;
};

/// A pool of scene objects by key. Each key has a hidden original, made on first demand from the template of the
/// wanted type in `baseObjectList`, and copies of it that are recycled last in, first out. Handles to a copy expire
/// when it is returned. Pooled copies are children of the pool's node.
template <class TObj, class TKey>
class ObjectManager : public Component {
 public:
  void Fields(FieldList& field) override { field("baseObjectList", baseObjectList); }

  /// One more template, which must last as long as the pool.
  void AddBaseObject(TObj& object) { baseObjectList.push_back(&object); }

  template <class T = TObj>
  T& GetObject(const TKey& key) {
    CreateOriginal<T>(key);
    Pool& pool = PoolOf(key);
    if (pool.free.empty()) {
      TObj& made = CreateObject(*pool.original, key);
      pool.free.push_back(&made);
    }
    TObj* object = pool.free.back();
    pool.free.pop_back();
    Show(*object, true);
    object->GetNode().SetAsFirstSibling();
    pool.inUse.push_back(object);
    return static_cast<T&>(*object);
  }

  /// Does nothing for a key that has its original.
  template <class T = TObj>
  void CreateOriginal(const TKey& key) {
    if (pools.Contains(key)) return;
    auto base = std::ranges::find_if(baseObjectList, [](TObj* each) { return typeid(*each) == typeid(T); });
    // A pool with a single template makes that, whichever subclass it is.
    if (baseObjectList.size() == 1 && dynamic_cast<T*>(baseObjectList.front())) base = baseObjectList.begin();
    std::unique_ptr<Node> node = base == baseObjectList.end() ? std::make_unique<Node>() : (*base)->GetNode().Clone();
    T* original = node->GetComponent<T>();
    if constexpr (!std::is_abstract_v<T>) {
      if (!original) original = &node->AddComponent<T>();
    }
    node->SetActive(false);
    node->SetName(KeyText(key) + " (Original)");
    GetNode().Attach(std::move(node));
    pools[key] = std::make_unique<Pool>(Pool{original});
    CreateOriginalCallback(*original, key);
  }

  template <class T = TObj>
  void CreateOriginal(const std::vector<TKey>& keys) {
    for (const TKey& key : keys) CreateOriginal<T>(key);
  }

  TObj& CreateObject(const TObj& original, const TKey& key) {
    TObj& copy = Instantiate(original, GetNode());
    copy.GetNode().SetName(GetName(key));
    Reset(copy);
    CreateObjectCallback(copy, key);
    copy.GetNode().SetActive(true);
    return copy;
  }

  std::size_t UseCount(const TKey& key) { return pools.Contains(key) ? PoolOf(key).inUse.size() : 0; }

  /// A second return has no effect.
  void ReturnObject(TObj& object, const TKey& key) {
    if (!pools.Contains(key)) return;
    Pool& pool = PoolOf(key);
    // Out of the list first: resetting or hiding the object may try to return it again.
    if (std::erase(pool.inUse, &object) == 0) return;
    Reset(object);
    Show(object, false);
    object.GetNode().SetParent(GetNode(), false);
    object.GetNode().ExpireHandles();
    for (const auto& component : object.GetNode().Components()) component->ExpireHandles();
    pool.free.push_back(&object);
  }

  /// From the last taken to the first.
  void AllReturn(const TKey& key) {
    if (!pools.Contains(key)) return;
    const std::vector<TObj*> inUse = PoolOf(key).inUse;
    for (auto object = inUse.rbegin(); object != inUse.rend(); ++object) ReturnObject(**object, key);
  }
  void AllReturn() {
    for (const TKey& key : Keys()) AllReturn(key);
  }

  /// The action may return or destroy the copy that it is given.
  void ExecutionUseObject(auto action) {
    for (const TKey& key : Keys()) {
      for (TObj* object : std::vector(PoolOf(key).inUse)) action(*object);
    }
  }

  /// Destroys the copies, pooled or in use, for which `terms` holds.
  void Destry(std::predicate<TObj&> auto terms) {
    for (const auto list : {&Pool::free, &Pool::inUse}) {
      for (const TKey& key : Keys()) {
        for (TObj* object : std::vector(PoolOf(key).*list)) {
          if (terms(*object)) Destry(*object, key);
        }
      }
    }
  }

  void Destry(TObj& object, const TKey& key) {
    if (!pools.Contains(key)) return;
    std::erase(PoolOf(key).free, &object);
    std::erase(PoolOf(key).inUse, &object);
    object.GetNode().Destroy();
  }

  /// Destroys the key's copies and keeps its original.
  void Destroy(const TKey& key) {
    if (!pools.Contains(key)) return;
    for (const auto list : {&Pool::free, &Pool::inUse}) {
      for (TObj* object : std::exchange(PoolOf(key).*list, {})) object->GetNode().Destroy();
    }
  }

  /// Forgets the keys whose originals satisfy `terms`, with all their copies.
  void DestryOriginal(std::predicate<TObj&> auto terms) {
    for (const TKey& key : Keys()) {
      if (!terms(*PoolOf(key).original)) continue;
      Destroy(key);
      PoolOf(key).original->GetNode().Destroy();
      pools.Remove(key);
    }
  }

  Event<TObj&, const TKey&> OnCreateOriginal;

 protected:
  virtual std::string GetName(const TKey& key) const { return KeyText(key); }
  /// The original is inactive; its copies get what this writes into its declared fields.
  virtual void CreateOriginalCallback(TObj& original, const TKey& key) { OnCreateOriginal.Raise(original, key); }
  virtual void CreateObjectCallback(TObj& object, const TKey& key) {}

 private:
  struct Pool {
    TObj* original;
    std::vector<TObj*> free, inUse;
  };

  Pool& PoolOf(const TKey& key) { return **pools.Find(key); }

  std::vector<TKey> Keys() const {
    std::vector<TKey> keys;
    for (const auto& entry : pools) keys.push_back(entry.first);
    return keys;
  }

  static void Reset(TObj& object) {
    if constexpr (std::derived_from<TObj, IPoolObject>) static_cast<IPoolObject&>(object).ClearContent();
  }

  static void Show(TObj& object, bool isActive) {
    if constexpr (std::derived_from<TObj, IUniquePoolObject>) {
      static_cast<IUniquePoolObject&>(object).SetActive(isActive);
    } else {
      object.GetNode().SetActive(isActive);
    }
  }

  template <class Key>
  static std::string KeyText(const Key& key) {
    if constexpr (std::same_as<Key, bool>) {
      return key ? "True" : "False";
    } else if constexpr (std::is_enum_v<Key>) {
      return std::string(EnumName(key));
    } else if constexpr (requires { key.second; }) {
      return fmt::format("({}, {})", KeyText(key.first), KeyText(key.second));
    } else {
      return fmt::to_string(key);
    }
  }

  std::vector<TObj*> baseObjectList;
  OrderedMap<TKey, std::unique_ptr<Pool>> pools;
};

}  // namespace Vessil::Utility
