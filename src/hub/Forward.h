#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "screens/Forward.h"

namespace Vessil::MainGame::UI {
class EnergyConservationController;
class MenuDialog;
class UIManager;
}  // namespace Vessil::MainGame::UI
