#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/base/Handle.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil {

/// A component of which a scene has one, reached through `T::I()`. A second one removes itself. Code that may run
/// while the scene is torn down asks `IsNull()` first.
template <class T>
class SingletonBehaviour : public Component {
 public:
  /// Null, with a line in the log, if there is none.
  static T* I() {
    if (IsNull()) {
      Log::Error(std::string(ComponentRegistry::FullName<T>()) + "をアタッチしているオブジェクトが存在しません");
    }
    return instance;
  }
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
