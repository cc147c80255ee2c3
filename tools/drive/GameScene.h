#pragma once

#include "gamescene/MainGameManager.h"

namespace Drive {

/// Null until the game scene has loaded its first stage.
Vessil::MainGame::MainGameManager* FindScene();
/// Throws `Failure` instead.
Vessil::MainGame::MainGameManager& Scene();

}  // namespace Drive
