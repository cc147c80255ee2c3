/*
 * Builds the table of script commands on first use, prints its help and runs scripts against it. A
 * line is split into words, the first picks the command, and the command takes its own arguments
 * from the rest. A failure travels as an exception up to the script loop, which writes it as one
 * line of errors. A script that reaches its end quits the game as one more step, which can fail
 * like a line.
 */
#include "drive/CommandTable.h"

#include <fmt/format.h>

#include <istream>
#include <ostream>

#include "drive/Playtest.h"

namespace Drive {
namespace {

constexpr void (*Topics[])(CommandTable&) = {
    AddTimeCommands, AddInputCommands,  AddScreenCommands, AddCheckCommands,   AddLifeCommands,   AddStartCommand,
    AddGameCommands, AddLessonCommands, AddMonkeyCommand,  AddAutoplayCommand, AddWindowCommands,
};

}  // namespace

const CommandTable& CommandTable::All() {
  static const CommandTable all = [] {
    CommandTable table;
    for (const auto add : Topics) add(table);
    return table;
  }();
  return all;
}

std::string CommandTable::Help() const {
  std::string help = "Commands, one a line:\n";
  for (const Command& command : commands) {
    // Up to 27 characters are padded to 28, which leaves at least one space before the summary.
    // From 28 on, the summary starts a new line under 30 spaces: the indent of 2 and the column of
    // 28.
    const std::string line = command.name + " " + command.usage;
    // A long one has its summary below it.
    help += fmt::format("  {:<28}{}{}\n", line, line.size() < 28 ? "" : "\n" + std::string(30, ' '), command.summary);
  }
  help += "A TARGET is a node name, the end of a node path, or a visible text in double quotes.\n";
  help += "X and Y are canvas units from the top left, and S is seconds.\nA KEY is one of:";
  for (const Reading& reading : readings) help += " " + reading.key;
  return help;
}

void CommandTable::RunLine(Playtest& game, const std::string& line) const {
  Arguments arguments(line);
  if (arguments.IsEmpty()) return;
  const std::string name = arguments.TakeText();
  const auto command = std::ranges::find(commands, name, &Command::name);
  if (command == commands.end()) throw Failure("no such command; --help lists them");
  if (!game.IsRunning()) throw Failure("the game has quit");
  command->run(game, arguments);
  // Only the command knows how many words it takes, so this comes after it has run, and its
  // effects stand.
  if (!arguments.IsEmpty()) throw Failure(fmt::format("too many arguments; usage: {} {}", name, command->usage));
  game.FailOnDefect();
}

bool CommandTable::Run(Playtest& game, std::istream& script, const std::string& scriptName, std::ostream& errors,
                       bool keepsGoing) const {
  int number = 0;
  bool isWell = true;
  const auto attempt = [&](const std::string& line, const auto& action) {
    try {
      action();
    } catch (const std::exception& error) {
      errors << fmt::format("{}:{}: {}: {}\n", scriptName, number, line, error.what());
      isWell = false;
    }
    game.Out().flush();
  };
  // The count rises before the read, so after three lines the closing step is reported as number
  // 4.
  for (std::string line; ++number, std::getline(script, line);) {
    attempt(line, [&] { RunLine(game, line); });
    if (!isWell && !keepsGoing) return false;
  }
  attempt("(end of script)", [&] { game.Quit(); });
  return isWell;
}

}  // namespace Drive
