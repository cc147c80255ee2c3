#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}

namespace Vessil {

void RegisterStartupComponents(ComponentRegistry& registry);

}  // namespace Vessil
