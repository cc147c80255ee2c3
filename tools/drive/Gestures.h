#pragma once

#include <functional>

#include "engine/base/Math.h"

namespace Drive {

class Playtest;

// Real input, as a finger would make it. Points are the engine's, from the lower left. Each returns once the game has
// run a frame with the last of it.

void Tap(Playtest& game, Engine::Vec2 point, double heldSeconds = 0.05);
void HoldWhile(Playtest& game, Engine::Vec2 point, const std::function<bool()>& condition);
/// The finger rests at `from` for `heldSeconds` before it moves, and at `to` for `restSeconds`, which spares a fling.
void Drag(Playtest& game, Engine::Vec2 from, Engine::Vec2 to, double heldSeconds = 0, double restSeconds = 0);
void PressBack(Playtest& game);

}  // namespace Drive
