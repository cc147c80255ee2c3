#pragma once

#include <cassert>
#include <utility>

namespace Engine {

/// Base of the few objects that code everywhere needs to reach. Whoever runs the program owns the instance; `T::I()`
/// finds it for as long as it lives. A second instance stands in for the first until it is destroyed.
template <class T>
class Service {
 public:
  static T& I() {
    assert(current && "no instance of this service is alive");
    return static_cast<T&>(*current);
  }
  static bool IsNull() { return current == nullptr; }

  Service(const Service&) = delete;
  Service& operator=(const Service&) = delete;

 protected:
  Service() : previous(std::exchange(current, this)) {}
  ~Service() {
    Service** link = &current;
    while (*link != this) link = &(*link)->previous;
    *link = previous;
  }

 private:
  static inline Service* current = nullptr;
  Service* previous;
};

}  // namespace Engine
