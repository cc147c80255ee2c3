/*
 * Registers the autoplay command, which turns its arguments into a playing time and an idle flag
 * and runs a fresh Autoplayer with them.
 */
#include "drive/CommandTable.h"
#include "drive/autoplay/Autoplayer.h"

namespace Drive {
namespace {

void Play(Playtest& game, Arguments& arguments) {
  // The argument is in hours: 2 becomes 7200 seconds.
  const double seconds = 3600 * arguments.TakeSeconds();
  const bool buysNothing = !arguments.IsEmpty();
  if (buysNothing && arguments.TakeText() != "idle") throw Failure("expected idle");
  Autoplay::Autoplayer(game, buysNothing).Play(seconds);
}

}  // namespace

void AddAutoplayCommand(CommandTable& table) {
  table.commands.push_back({"autoplay", "HOURS [idle]",
                            "plays sensibly, by taps (idle: buys nothing), and prints when each milestone fell", Play});
}

}  // namespace Drive
