#pragma once

namespace Vessil::MainGame::Data {

/// Adapts a save, once, to what has changed its meaning since. Call it before anything else reads the player's data.
void AdaptOldSave();

}  // namespace Vessil::MainGame::Data
