/*
 * Offers commands that inspect the running game and fail a script when something is off. Get and
 * Expect both go through Read, which finds a reading by key in the shared command table and lets
 * it take its own arguments. The Statistics table feeds two paths: Stats prints all its entries at
 * once, and AddCheckCommands registers each as a reading, so a new entry there becomes available
 * to stats, get and expect together.
 */
#include <fmt/format.h>
#include <malloc.h>
#include <unistd.h>

#include <fstream>
#include <ostream>

#include "data/assets/SkeletonDataAssetInstance.h"
#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "drive/lint/Lint.h"
#include "engine/draw/DrawList.h"
#include "engine/scene/World.h"

namespace Drive {
namespace {

using namespace Engine;

std::string Read(Playtest& game, Arguments& arguments) {
  const auto& readings = CommandTable::All().readings;
  const auto reading = std::ranges::find(readings, arguments.TakeText(), &Reading::key);
  if (reading == readings.end()) throw Failure("no such key; --help lists them");
  return reading->read(game, arguments);
}

void Get(Playtest& game, Arguments& arguments) { game.Out() << Read(game, arguments) << '\n'; }

// Compares as numbers when both sides parse, and otherwise as text: "1.0" equals "1", while "1.0"
// and "one" merely differ. Ordering has no textual fallback and fails unless both are numbers.
bool Holds(const std::string& actual, const std::string& comparison, const std::string& expected) {
  const std::optional<double> left = ParseNumber(actual), right = ParseNumber(expected);
  const bool isEqual = left && right ? left == right : actual == expected;
  if (comparison == "==" || comparison == "=") return isEqual;
  if (comparison == "!=") return !isEqual;
  if (!left || !right) throw Failure(fmt::format("cannot order \"{}\" and \"{}\"", actual, expected));
  // Both optionals are known to hold a value from here on, so these comparisons are purely
  // numeric.
  if (comparison == "<") return left < right;
  if (comparison == "<=") return left <= right;
  if (comparison == ">") return left > right;
  if (comparison == ">=") return left >= right;
  throw Failure("no such comparison: " + comparison);
}

void Expect(Playtest& game, Arguments& arguments) {
  // The reading must run first, since it consumes the words that belong to its key; what remains
  // is the operator and the expected value.
  const std::string actual = Read(game, arguments);
  const std::string comparison = arguments.TakeText();
  if (!Holds(actual, comparison, arguments.TakeText())) throw Failure("it is " + actual);
}

void LintCommand(Playtest& game, Arguments&) { FailOn(Lint(game)); }

long ResidentMegabytes() {
  long totalPages = 0, residentPages = 0;
  // The first two fields of statm are the total and the resident size, both in pages.
  std::ifstream("/proc/self/statm") >> totalPages >> residentPages;
  // The shift applies after the product, turning bytes into whole megabytes: 25600 pages of 4096
  // bytes give 100.
  return residentPages * sysconf(_SC_PAGESIZE) >> 20;
}

/// What is allocated and not yet freed. The sanitizers have an allocator of their own, which this does not see.
std::size_t HeapKilobytes() {
  const struct mallinfo2 heap = mallinfo2();
  // Blocks that malloc maps directly are counted apart from those in its arenas, so both are
  // added.
  return (heap.uordblks + heap.hblkhd) >> 10;
}

constexpr std::pair<const char*, std::string (*)(Playtest&, Arguments&)> Statistics[] = {
    {"nodes", [](Playtest&, Arguments&) { return std::to_string(World::I().NodeCount()); }},
    {"tasks", [](Playtest&, Arguments&) { return std::to_string(Scheduler::I().TaskCount()); }},
    {"subscriptions", [](Playtest&, Arguments&) { return std::to_string(SubscriptionCount::total); }},
    {"skeletonCopies",
     [](Playtest&, Arguments&) { return std::to_string(Vessil::Data::SkeletonDataAssetInstance::Count()); }},
    {"drawCalls",
     [](Playtest& game, Arguments&) { return std::to_string(game.App().GetRuntime().Draw().DrawCalls()); }},
    {"heapKb", [](Playtest&, Arguments&) { return std::to_string(HeapKilobytes()); }},
    {"rssMb", [](Playtest&, Arguments&) { return std::to_string(ResidentMegabytes()); }},
};

// The entries ignore their arguments, so one Arguments object can be passed to them all.
void Stats(Playtest& game, Arguments& arguments) {
  for (const auto& [key, read] : Statistics) game.Out() << key << ' ' << read(game, arguments) << '\n';
}

}  // namespace

void AddCheckCommands(CommandTable& table) {
  table.commands.push_back({"get", "KEY", "prints a value", Get});
  table.commands.push_back({"expect", "KEY OP VALUE", "compares it; OP is one of == != < <= > >=", Expect});
  table.commands.push_back(
      {"lint", "", "fails on missing content, and on texts and buttons that are out of place", LintCommand});
  table.commands.push_back({"stats", "", "prints the counts that would show a leak", Stats});

  table.readings.push_back({"scene", [](Playtest&, Arguments&) { return World::I().SceneName(); }});
  table.readings.push_back({"clipboard", [](Playtest& game, Arguments&) { return game.Device().clipboard; }});
  table.readings.push_back(
      {"visible", [](Playtest&, Arguments& words) { return std::to_string(Screen::Find(words.Take()).size()); }});
  for (const auto& [key, read] : Statistics) table.readings.push_back({key, read});
}

}  // namespace Drive
