#pragma once

namespace Vessil::MainGame::Data {

/// Adapts a save, once, to what has changed its meaning since. A save that is too old to hold a `ClockSaveData` needs
/// it, so call this before there is a `ClockRepair`.
void AdaptOldSave();

}  // namespace Vessil::MainGame::Data
