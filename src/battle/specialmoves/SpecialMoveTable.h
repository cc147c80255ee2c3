#pragma once

#include <memory>

#include "battle/Forward.h"
#include "core/Namespaces.h"

namespace Vessil::MainGame::Battle {

/// An invocation of the controller's move; the cat punch stands in for one that is not known.
std::shared_ptr<SpecialMoveInvocationBase> MakeInvocation(SpecialMoveActionControllerBase& controller);

/// The manager, its summons and every move's attack objects.
void RegisterSpecialMoveComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::Battle
