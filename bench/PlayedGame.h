#pragma once

#include <algorithm>
#include <ctime>
#include <filesystem>
#include <iostream>
#include <vector>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "engine/draw/DrawList.h"
#include "support/RulesHarness.h"
#include "support/TemporaryFolder.h"

namespace Vessil::MainGame {

/// The real game, just launched.
struct PlayedGame {
  /// For the first time.
  PlayedGame() : game(Options(0), std::cout) {}
  /// On a copy of another's home, so long after that one's first launch.
  PlayedGame(const std::filesystem::path& save, double secondsLater) : game(Options(secondsLater, save), std::cout) {}

  void Run(const std::string& line) { Drive::CommandTable::All().RunLine(game, line); }
  /// The game thread's share of a frame: updates and draw list.
  const DrawList& Frame() {
    game.Step();
    return game.App().GetRuntime().Draw();
  }

  Testing::TemporaryFolder home;
  Drive::Playtest game;

 private:
  Drive::Playtest::Options Options(double secondsLater, const std::filesystem::path& save = {}) const {
    if (!save.empty()) std::filesystem::copy(save, home.Path(), std::filesystem::copy_options::recursive);
    const double now = Testing::RulesHarness::StartTime + secondsLater;
    return {.application = {.home = home.Path(), .engine = {.seed = 1, .unixNow = now}}};
  }
};

/// Time that this thread has run, so that a busy machine does not count as slow frames.
inline double ThreadMicroseconds() {
  timespec now{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e6 + static_cast<double>(now.tv_nsec) / 1e3;
}

inline double Percentile(std::vector<double> values, std::size_t percent) {
  std::ranges::sort(values);
  return values[values.size() * percent / 100];
}

}  // namespace Vessil::MainGame
