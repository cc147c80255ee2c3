#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "hub/Forward.h"

namespace Vessil::MainGame::Tutorial {
class TutorialManager;
}  // namespace Vessil::MainGame::Tutorial
