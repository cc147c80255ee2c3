/*
 * Declares the one call that registers the summon screen's components.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}  // namespace Engine

namespace Vessil::MainGame::UI {

void RegisterSummonComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::UI
