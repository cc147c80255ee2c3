#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// The step before the game scene: it loads whatever that looks up without waiting, and then opens it.
class ResourceCheckManager : public Component {
 public:
  void Started() override;
};

}  // namespace Vessil
