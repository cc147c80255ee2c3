/*
 * Turns the command line into playtest options, then runs a script of commands against one game.
 * Options are bound by reference, so what is set before parsing stands as the default for whatever
 * the caller leaves out. The exit code is 0 only if the run succeeds or the parser ends early
 * without error, as for help.
 */
#include <CLI/CLI.hpp>
#include <fstream>
#include <iostream>

#include "app/CommandLine.h"
#include "drive/CommandTable.h"
#include "drive/Playtest.h"

namespace {

/// Noon of Wednesday 15 January 2025, UTC: a fixed start makes every run repeatable.
constexpr double DefaultStartTime = 1736942400;

}  // namespace

int main(int argc, char** argv) {
  const Drive::CommandTable& table = Drive::CommandTable::All();
  Drive::Playtest::Options options{.application = {.engine = {.seed = 1, .unixNow = DefaultStartTime}}};
  std::string scriptName;
  bool keepsGoing = false;

  CLI::App line("Plays Quillo from a script, with no display and on virtual time.", "quillo-drive");
  Vessil::AddOptions(line, options.application);
  // Looking up an unregistered option throws, so this must follow the call that adds it.
  line.get_option("--home")->required();
  line.add_option("--seed", options.application.engine.seed, "Seeds the random generator");
  line.add_option("--now", options.application.engine.unixNow, "The time at the start, in seconds since 1970");
  line.add_option("--locale", options.locale, "The device's language");
  line.add_option("--height", options.screenHeight, "The screen's height")->check(CLI::Range(1136, 1400));
  line.add_flag("--lessons", options.hasLessons, "Gives the guided lessons, which otherwise count as done");
  line.add_flag("--window", options.hasWindow, "Shows the run at its real pace; it may then differ from the last");
  options.application.localServer.AddTo(line);
  // One value for each use; otherwise `--maintenance a play.txt` could take the script's name as a
  // second value.
  line.get_option("--maintenance")->allow_extra_args(false);
  line.add_option("--trace", options.traceFile, "Writes METHOD /path STATUS here for every request");
  line.add_flag("--keep-going", keepsGoing, "Goes on after a command has failed");
  line.add_option("script", scriptName, "Standard input if left out")->check(CLI::ExistingFile);
  line.footer(table.Help());
  // Returns from main on help or a bad argument, before any game exists.
  CLI11_PARSE(line, argc, argv);

  try {
    // With an empty name this merely fails to open, without throwing, and standard input is read
    // instead.
    std::ifstream file(scriptName);
    Drive::Playtest game(options, std::cout);
    const bool isPiped = scriptName.empty();
    return table.Run(game, isPiped ? std::cin : file, isPiped ? "input" : scriptName, std::cerr, keepsGoing) ? 0 : 1;
  } catch (const std::exception& error) {
    std::cerr << "quillo-drive: " << error.what() << '\n';
    return 1;
  }
}
