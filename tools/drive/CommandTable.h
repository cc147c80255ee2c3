#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "drive/Arguments.h"

namespace Drive {

class Playtest;

struct Command {
  std::string name, usage, summary;
  void (*run)(Playtest&, Arguments&);
};

/// Something that `get` prints and `expect` compares. It may take words of its own, as `item ID` does.
struct Reading {
  std::string key;
  std::string (*read)(Playtest&, Arguments&);
};

/// Everything that a script can say. Each file in `commands/` adds one topic's entries.
struct CommandTable {
  /// The full table.
  static const CommandTable& All();

  std::string Help() const;
  /// Throws `Failure` if the command fails.
  void RunLine(Playtest& game, const std::string& line) const;
  /// Runs the script to its end or, unless it `keepsGoing`, its first failure. Failures are reported on `errors`.
  /// Answers whether all went well.
  bool Run(Playtest& game, std::istream& script, const std::string& scriptName, std::ostream& errors,
           bool keepsGoing = false) const;

  std::vector<Command> commands;
  std::vector<Reading> readings;
};

void AddTimeCommands(CommandTable& table);
void AddInputCommands(CommandTable& table);
void AddScreenCommands(CommandTable& table);
void AddCheckCommands(CommandTable& table);
void AddLifeCommands(CommandTable& table);
void AddStartCommand(CommandTable& table);
void AddGameCommands(CommandTable& table);
void AddLessonCommands(CommandTable& table);
void AddMonkeyCommand(CommandTable& table);
void AddWindowCommands(CommandTable& table);
void AddAutoplayCommand(CommandTable& table);

}  // namespace Drive
