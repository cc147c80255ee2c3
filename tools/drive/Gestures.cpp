/*
 * Turns taps, holds, drags and the back key into engine input, running game frames in between. The
 * press and the release each get a frame of their own, so the game sees the pointer down before it
 * goes up.
 */
#include "drive/Gestures.h"

#include "drive/Playtest.h"
#include "engine/input/Input.h"

namespace Drive {

using namespace Engine;

namespace {

constexpr int DragFrames = 20;

void Press(Playtest& game, Vec2 point) {
  Input::I().MovePointer(point);
  Input::I().PressPointer();
  game.Step();
}

void Release(Playtest& game) {
  Input::I().ReleasePointer();
  game.Step();
}

}  // namespace

void Tap(Playtest& game, Vec2 point, double heldSeconds) {
  Press(game, point);
  game.Wait(heldSeconds);
  Release(game);
}

void HoldWhile(Playtest& game, Vec2 point, const std::function<bool()>& condition) {
  Press(game, point);
  while (condition()) game.Step();
  Release(game);
}

void Drag(Playtest& game, Vec2 from, Vec2 to, double heldSeconds, double restSeconds) {
  Press(game, from);
  game.Wait(heldSeconds);
  // Frame 1 goes a twentieth of the way, and frame 20 reaches `to`.
  for (int frame = 1; frame <= DragFrames; ++frame) {
    Input::I().MovePointer(Lerp(from, to, static_cast<float>(frame) / DragFrames));
    game.Step();
  }
  game.Wait(restSeconds);
  Release(game);
}

void PressBack(Playtest& game) {
  Input::I().PressBack();
  game.Step();
}

}  // namespace Drive
