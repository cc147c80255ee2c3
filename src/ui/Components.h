#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}

namespace Vessil {

/// Lets layouts name the components of the presentation kit.
void RegisterUiComponents(ComponentRegistry& registry);

}  // namespace Vessil
