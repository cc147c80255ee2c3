#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Marks a node in a layout, and removes itself as soon as the node runs.
class MoveIndex : public Component {
 public:
  void Started() override { DestroyComponent(); }
};

}  // namespace Vessil
