#pragma once

#include "engine/base/Math.h"

namespace Drive {

class Playtest;

// Real input, as a finger would make it. Points are the engine's, from the lower left. Each returns once the game has
// run a frame with the last of it.

void Tap(Playtest& game, Engine::Vec2 point, double heldSeconds = 0.05);
/// The finger rests at `from` for `heldSeconds` before it moves.
void Drag(Playtest& game, Engine::Vec2 from, Engine::Vec2 to, double heldSeconds = 0);
void PressBack(Playtest& game);

}  // namespace Drive
