/*
 * Script commands that poke at the game at random or walk through its menus. `monkey` and `home`
 * leave the work to a Monkey, while `browse` hands Browse a function that opens things by tapping
 * them.
 */
#include <fmt/ranges.h>

#include <ostream>

#include "drive/Browse.h"
#include "drive/CommandTable.h"
#include "drive/Gestures.h"
#include "drive/Monkey.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"

namespace Drive {
namespace {

void Play(Playtest& game, Arguments& arguments) {
  const int actions = Engine::SaturatingCast<int>(arguments.TakeNumber());
  const bool isRough = !arguments.IsEmpty();
  // Checked before the Monkey is made, so a wrong word fails without a single input.
  if (isRough && arguments.TakeText() != "rough") throw Failure("expected rough");
  Monkey monkey(game);
  monkey.Play(actions, isRough);
  if (!isRough) return;
  for (const auto& [button, count] : monkey.Taps()) game.Out() << button << '\t' << count << '\n';
}

void GoHome(Playtest& game, Arguments&) { Monkey(game).GoHome(); }

void BrowseScreens(Playtest& game, Arguments&) {
  const auto open = [&](const std::string&, Engine::Vec2 point) {
    Tap(game, point);
    game.Wait(1);
    // Labels find out what they lack only when drawn, so each screen that was opened is drawn
    // once.
    game.App().GetRuntime().Draw();
  };
  game.Out() << Browse(game, open) << '\n';
}

void PrintRoutes(Playtest& game, Arguments&) {
  for (const auto& route : Routes) {
    // A route is printed if its first button can be found now; the later ones are not looked for.
    if (!Screen::Find({route.front()}).empty()) game.Out() << fmt::format("{}\n", fmt::join(route, " "));
  }
}

}  // namespace

void AddMonkeyCommand(CommandTable& table) {
  table.commands.push_back(
      {"monkey", "N [rough]", "N random inputs (rough: with faults, absences and battles); fails if stuck", Play});
  table.commands.push_back({"home", "", "mends the network, and blunders back to the normal battle", GoHome});
  table.commands.push_back({"browse", "", "opens each channel, tab and side dialog; prints how many", BrowseScreens});
  table.commands.push_back(
      {"routes", "", "prints the buttons that browse would tap, a line for each way", PrintRoutes});
}

}  // namespace Drive
