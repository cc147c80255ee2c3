/*
 * Script commands for what befalls an app from outside its play: lost focus, pauses, links,
 * restarts, exits and a faulty network. Each handler takes its arguments in the order they were
 * written and passes them to the playtest or its device.
 */
#include <cstdlib>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"

namespace Drive {
namespace {

// Steps the game once after the change, so that it has run with the new focus before the script's
// next line.
void SetFocus(Playtest& game, bool hasFocus) {
  game.Device().hasFocus = hasFocus;
  game.Step();
}

void Blur(Playtest& game, Arguments&) { SetFocus(game, false); }
void Focus(Playtest& game, Arguments&) { SetFocus(game, true); }

void Minimise(Playtest& game, Arguments& arguments) { game.Minimise(arguments.TakeSeconds()); }

void Link(Playtest& game, Arguments& arguments) {
  game.Device().OnLink.Raise(arguments.TakeText());
  game.Step();
}

void Restart(Playtest& game, Arguments& arguments) { game.Restart(arguments.TakeSeconds()); }
void Quit(Playtest& game, Arguments&) { game.Quit(); }
// `_Exit` runs no destructors and no `atexit` handlers, so nothing that relies on them gets to
// save.
void Kill(Playtest&, Arguments&) { std::_Exit(EXIT_SUCCESS); }

NetworkFault TakeFault(Arguments& arguments) {
  using enum NetworkFault::Kind;
  // `net 503` gives the kind Status with 503; a word must be one of the three below.
  if (arguments.NextIsNumber()) return {Status, Engine::SaturatingCast<int>(arguments.TakeNumber())};
  const std::string kind = arguments.TakeText();
  if (kind == "ok") return {None};
  if (kind == "down") return {Down};
  if (kind == "hang") return {Hang};
  throw Failure("expected ok, down, hang or a status");
}

void Net(Playtest& game, Arguments& arguments) {
  NetworkFault fault = TakeFault(arguments);
  // The path is whatever follows the fault, so the fault has to be taken first. With none given,
  // `path` keeps its default.
  if (!arguments.IsEmpty()) fault.path = arguments.TakeText();
  game.AddNetworkFault(std::move(fault));
}

}  // namespace

void AddLifeCommands(CommandTable& table) {
  table.commands.push_back({"blur", "", "takes the focus away; the game plays on", Blur});
  table.commands.push_back({"focus", "", "gives it back", Focus});
  table.commands.push_back({"minimise", "S", "pauses the game and resumes it S seconds later", Minimise});
  table.commands.push_back({"link", "URL", "opens a link to the game", Link});
  table.commands.push_back({"restart", "S", "quits, and launches again S seconds later", Restart});
  table.commands.push_back({"quit", "", "quits, as the end of the script does", Quit});
  table.commands.push_back({"kill", "", "exits with no saving", Kill});
  table.commands.push_back({"net", "ok|down|hang|STATUS [PATH]", "how requests below PATH fare from now on", Net});
}

}  // namespace Drive
