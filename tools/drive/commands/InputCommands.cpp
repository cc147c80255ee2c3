/*
 * Turns script words into taps, drags, wheel turns, typing and the back key. Most handlers get
 * their position from TakePoint, which accepts a named target or a pair of numbers, and pass it to
 * the shared gestures. Wheel and Type feed Input directly, so they step the game themselves to let
 * it react.
 */
#include "drive/CommandTable.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/input/Input.h"

namespace Drive {
namespace {

using namespace Engine;

Vec2 TakePoint(Arguments& arguments) {
  if (!arguments.NextIsNumber()) return Screen::TapPoint(arguments.Take());
  // Braces fix the order of evaluation, so x is taken before y; plain call arguments would not
  // promise that.
  return Screen::Flip({static_cast<float>(arguments.TakeNumber()), static_cast<float>(arguments.TakeNumber())});
}

void TapCommand(Playtest& game, Arguments& arguments) { Tap(game, TakePoint(arguments)); }

void Hold(Playtest& game, Arguments& arguments) {
  const Vec2 point = TakePoint(arguments);
  Tap(game, point, arguments.TakeSeconds());
}

void DragCommand(Playtest& game, Arguments& arguments) {
  const Vec2 from = TakePoint(arguments);
  const Vec2 to = TakePoint(arguments);
  // Both points are taken before the optional time, which defaults to no hold.
  Drag(game, from, to, arguments.IsEmpty() ? 0 : arguments.TakeSeconds());
}

void TapLink(Playtest& game, Arguments& arguments) {
  Tap(game, Screen::LinkPoint(arguments.IsEmpty() ? "" : arguments.TakeText()));
}

void Wheel(Playtest& game, Arguments& arguments) {
  Input::I().MovePointer(TakePoint(arguments));
  // The sign is turned because N counts notches downwards: 3 scrolls by -3.
  Input::I().Scroll(static_cast<float>(-arguments.TakeNumber()));
  game.Step();
}

void Type(Playtest& game, Arguments& arguments) {
  // Without a focused field the text would have nowhere to go, so this fails before anything is
  // typed.
  if (!Input::I().TextFocus()) throw Failure("no text field has the keyboard; tap one first");
  Input::I().TypeText(arguments.TakeRest());
  game.Step();
}

void Back(Playtest& game, Arguments&) { PressBack(game); }

}  // namespace

void AddInputCommands(CommandTable& table) {
  table.commands.push_back({"tap", "TARGET|X Y", "taps; fails if TARGET is hidden or covered", TapCommand});
  table.commands.push_back({"hold", "TARGET|X Y S", "presses for S seconds", Hold});
  table.commands.push_back(
      {"drag", "X Y X Y [S]", "holds for S seconds, and drags; either point may be a TARGET", DragCommand});
  table.commands.push_back({"taplink", "[TEXT|ID]", "taps that link in a text, or the first in reach", TapLink});
  table.commands.push_back({"wheel", "TARGET|X Y N", "turns the wheel N notches down", Wheel});
  table.commands.push_back({"type", "TEXT", "types into the text field that was tapped", Type});
  table.commands.push_back({"back", "", "presses the back key", Back});
}

}  // namespace Drive
