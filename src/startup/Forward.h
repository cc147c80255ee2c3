#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "tutorial/Forward.h"

namespace Vessil {
class BackUpDataPanel;
class ChangeBackUpDataManager;
class ChangeSaveDataManager;
class SaveDataPanel;
}  // namespace Vessil

namespace Vessil::MainGame {
class MainGameManager;
}  // namespace Vessil::MainGame
