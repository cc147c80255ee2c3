/*
 * Declares the one call that registers the desktop layer's components.
 */
#pragma once

#include "engine/Forward.h"

namespace com::tolvek {

void RegisterDesktopComponents(Engine::ComponentRegistry& registry);

}  // namespace com::tolvek
