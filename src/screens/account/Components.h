/*
 * Declares the call that registers the account screens' components.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}

namespace Vessil {

void RegisterAccountComponents(ComponentRegistry& registry);

}  // namespace Vessil
