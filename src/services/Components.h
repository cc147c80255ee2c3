/*
 * Declares the call that registers the service layer's components.
 */
#pragma once

#include "engine/Forward.h"

namespace Vessil {

void RegisterServiceComponents(Engine::ComponentRegistry& registry);

}  // namespace Vessil
