#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Marks a scene for the artists' screenshot tool. The game has no use for it, and removes it.
class ScreenShotCapturer : public Component {
 public:
  void Started() override { DestroyComponent(); }
};

}  // namespace Vessil
