/*
 * Declares the one call that registers the startup layer's components.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil {

void RegisterStartupComponents(ComponentRegistry& registry);

}  // namespace Vessil
