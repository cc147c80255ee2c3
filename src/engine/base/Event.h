#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace Engine {

/// Names one subscription of one event, for owners that hold several. The default value names none.
enum class SubscriptionId : std::uint32_t {};

/// Counts the subscriptions that exist, so that long runs can be checked for leaks.
struct SubscriptionCount {
  SubscriptionCount() { ++total; }
  SubscriptionCount(const SubscriptionCount&) { ++total; }
  SubscriptionCount& operator=(const SubscriptionCount&) = default;
  ~SubscriptionCount() { --total; }

  static inline int total = 0;
};

/// A multicast event. Every subscription names its owner and ends with it.
///
/// Raising calls, in subscription order, those subscribed when it began, even if one of them unsubscribes another,
/// clears the event or destroys its sender; only a subscriber whose owner has died is skipped. Raising allocates
/// nothing. Subscribing is `const`, since listening does not change the sender. A copy has no subscribers.
template <class... Args>
class Event {
 public:
  Event() = default;
  Event(const Event&) {}
  Event& operator=(const Event&) { return *this; }

  /// The handler takes either all of the event's arguments or none.
  template <class F>
    requires std::invocable<F&, Args...> || std::invocable<F&>
  SubscriptionId Subscribe(const Object* owner, F handler) const {
    if constexpr (std::invocable<F&, Args...>) {
      return Add(owner, std::move(handler));
    } else {
      return Add(owner, [handler = std::move(handler)](const Args&...) mutable { handler(); });
    }
  }

  /// `event.Subscribe(this, &Panel::Refresh)`.
  template <class Owner, class Method>
    requires std::is_member_function_pointer_v<Method>
  SubscriptionId Subscribe(Owner* owner, Method method) const {
    if constexpr (std::invocable<Method, Owner*, Args...>) {
      return Add(owner, [=](Args... args) { (owner->*method)(std::forward<Args>(args)...); });
    } else {
      return Add(owner, [=](const Args&...) { (owner->*method)(); });
    }
  }

  /// Ends all of the owner's subscriptions to this event.
  void Unsubscribe(const Object* owner) const {
    if (entries) std::erase_if(Edit(), [&](const Entry& entry) { return entry.owner == owner->Life(); });
  }
  void Unsubscribe(SubscriptionId id) const {
    if (entries) std::erase_if(Edit(), [&](const Entry& entry) { return entry.id == id; });
  }
  void Clear() { entries = {}; }

  void Raise(Args... args) const {
    const Shared<Entries> snapshot = entries;
    if (!snapshot) return;
    for (const Entry& entry : *snapshot) {
      if (entry.owner->isAlive) entry.handler(args...);
    }
  }

 private:
  struct Entry {
    Shared<Liveness> owner;
    Action<Args...> handler;
    SubscriptionId id;
    [[no_unique_address]] SubscriptionCount count;
  };
  using Entries = std::vector<Entry>;

  SubscriptionId Add(const Object* owner, Action<Args...> handler) const {
    return Edit().emplace_back(Entry{owner->Life(), std::move(handler), SubscriptionId{++lastId}}).id;
  }

  /// The list, free of dead owners, and copied first if a raise is walking it.
  Entries& Edit() const {
    if (!entries.IsSoleOwner()) entries = Shared<Entries>::Make(entries ? *entries : Entries{});
    std::erase_if(*entries, [](const Entry& entry) { return !entry.owner->isAlive; });
    return *entries;
  }

  mutable Shared<Entries> entries;
  mutable std::uint32_t lastId = 0;
};

}  // namespace Engine
