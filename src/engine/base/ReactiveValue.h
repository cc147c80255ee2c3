#pragma once

#include "engine/base/Event.h"

namespace Engine {

/// A value that tells its subscribers when it changes.
template <class T>
class ReactiveValue {
 public:
  explicit ReactiveValue(T initial = {}) : value(std::move(initial)) {}

  const T& Value() const { return value; }
  void Set(T newValue) {
    if (newValue == value) return;
    value = std::move(newValue);
    OnChange.Raise(value);
  }

  /// Calls the handler now with the current value, and again at every change. A handler that may unsubscribe during
  /// that first call must do so by owner, as its id is not known yet.
  SubscriptionId Subscribe(const Object* owner, Action<T> handler) const {
    const SubscriptionId id = OnChange.Subscribe(owner, handler);
    handler(value);
    return id;
  }
  void Unsubscribe(const Object* owner) const { OnChange.Unsubscribe(owner); }
  void Unsubscribe(SubscriptionId id) const { OnChange.Unsubscribe(id); }

  /// For those who want the changes only.
  Event<T> OnChange;

 private:
  T value;
};

}  // namespace Engine
