/*
 * Script commands that let the game run, either for a fixed time or until a target shows or is
 * gone. `until` and `gone` are the same wait with the condition turned round, and both fail if the
 * time runs out first.
 */
#include <fmt/format.h>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"

namespace Drive {
namespace {

constexpr double DefaultPatience = 30;

void Wait(Playtest& game, Arguments& arguments) { game.Wait(arguments.TakeSeconds()); }

void WaitForVisibility(Playtest& game, Arguments& arguments, bool isVisible) {
  const Word target = arguments.Take();
  const double seconds = arguments.IsEmpty() ? DefaultPatience : arguments.TakeSeconds();
  // Find is empty when the target is not visible. With `isVisible` true the wait ends once
  // something is found, and with false once nothing is.
  if (!game.WaitUntil([&] { return Screen::Find(target).empty() != isVisible; }, seconds)) {
    if (!isVisible) throw Failure(fmt::format("still visible after {} s", seconds));
    throw Failure(fmt::format("not visible after {} s: {}", seconds, Screen::WhyHidden(target)));
  }
}

void Until(Playtest& game, Arguments& arguments) { WaitForVisibility(game, arguments, true); }
void Gone(Playtest& game, Arguments& arguments) { WaitForVisibility(game, arguments, false); }

}  // namespace

void AddTimeCommands(CommandTable& table) {
  table.commands.push_back({"wait", "S", "runs for S seconds", Wait});
  table.commands.push_back({"until", "TARGET [S]", "runs until TARGET is visible, for at most S (30) seconds", Until});
  table.commands.push_back({"gone", "TARGET [S]", "runs until it is not", Gone});
}

}  // namespace Drive
