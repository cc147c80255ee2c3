#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil {

/// Lets layouts name the components of the presentation kit.
void RegisterUiComponents(ComponentRegistry& registry);

}  // namespace Vessil
