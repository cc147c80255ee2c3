#pragma once

#include "core/Namespaces.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// A component of which a scene has one, reached through `T::I()`. A second one removes itself. Code that may run
/// while the scene is torn down asks `IsNull()` first.
template <class T>
class SingletonBehaviour : public Component {
 public:
  static T& I() { return *instance.operator->(); }
  static bool IsNull() { return !instance; }

  void Created() override { CheckInstance(); }

 protected:
  bool CheckInstance() {
    if (IsNull()) instance = static_cast<T*>(this);
    if (instance != this) DestroyComponent();
    return instance == this;
  }

 private:
  static inline Handle<T> instance;
};

}  // namespace Vessil
