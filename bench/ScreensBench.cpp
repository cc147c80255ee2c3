#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <filesystem>

#include "PlayedGame.h"
#include "drive/Browse.h"
#include "drive/GameScene.h"
#include "drive/Screen.h"
#include "engine/input/Input.h"

namespace Vessil::MainGame {
namespace {

/// The home of a player in a second life who owns everything. It takes seconds to make, and so is made once.
std::filesystem::path RichSave() {
  static const Testing::TemporaryFolder save;
  if (std::filesystem::is_empty(save.Path())) {
    PlayedGame played;
    for (const char* line : {"start", "reincarnate", "start", "set stage 300", "veteran", "home"}) played.Run(line);
    // Sacred boxes that dropped on the way would be opened in front of the tab that is to be measured.
    for (const char* line : {"tap heroSubStatusButton", "wait 1", "tap tabs/sacredTreasureButton", "wait 5", "home"}) {
      played.Run(line);
    }
    played.game.Quit();
    std::filesystem::copy(played.home.Path(), save.Path(), std::filesystem::copy_options::recursive);
  }
  return save.Path();
}

/// That player at the title after two hours away, which brings out every side button.
struct VeteranAtTitle : PlayedGame {
  VeteranAtTitle() : PlayedGame(RichSave(), 7200) {
    for (const char* line : {"until tapToStartObject", "wait 1"}) Run(line);
  }

  /// The milliseconds that each of so many frames takes.
  std::vector<double> Watch(int frames) {
    std::vector<double> times;
    for (int i = 0; i < frames; ++i) {
      const double start = ThreadMicroseconds();
      Frame();
      times.push_back((ThreadMicroseconds() - start) / 1000);
    }
    return times;
  }

  /// The longest frame from the press until the screen has come to rest.
  double Open(Vec2 point) {
    Input::I().MovePointer(point);
    Input::I().PressPointer();
    const double pressed = std::ranges::max(Watch(3));
    Input::I().ReleasePointer();
    return std::max(pressed, std::ranges::max(Watch(45)));
  }
};

/// The same player at home, in a fight that neither ends nor changes.
struct VeteranAtHome : VeteranAtTitle {
  VeteranAtHome() {
    for (const char* line : {"start", "shield", "spar 5", "wait 2"}) Run(line);
    Drive::BackOut(game);
    Watch(300);
  }
};

/// Every channel, tab and side dialog. Budget: 8 ms for the longest frame of an opening, and 1 ms for a frame with it
/// open at the 99th percentile. The counters are the worst screen's; a table of them all goes to the error stream.
void EveryScreen(benchmark::State& state) {
  struct Costs {
    std::string button;
    std::vector<double> openings, frames;
  };
  constexpr int Rounds = 4, FramesEachRound = 75;
  constexpr std::size_t ScreenCount = 38;

  VeteranAtHome veteran;
  std::vector<Costs> screens;
  const auto open = [&](const std::string& button, Vec2 point) {
    auto costs = std::ranges::find(screens, button, &Costs::button);
    if (costs == screens.end()) costs = screens.insert(costs, {button, {}, {}});
    costs->openings.push_back(veteran.Open(point));
    std::ranges::copy(veteran.Watch(FramesEachRound), std::back_inserter(costs->frames));
  };
  for (auto _ : state) {
    for (int round = 0; round < Rounds; ++round) Drive::Browse(veteran.game, open);
  }

  fmt::print(stderr, "{:28}{:>9}{:>9}{:>9}{:>9}\n", "ms", "first", "later", "frame", "p99");
  const auto worst = [&](const char* name, double value) {
    state.counters[name] = std::max(state.counters[name].value, value);
    return value;
  };
  std::erase_if(screens, [](const Costs& costs) { return costs.openings.size() < Rounds; });
  for (const auto& [button, openings, frames] : screens) {
    fmt::print(stderr, "{:28}{:9.2f}{:9.2f}{:9.2f}{:9.2f}\n", button, worst("firstMs", openings.front()),
               worst("laterMs", Percentile({openings.begin() + 1, openings.end()}, 50)), Percentile(frames, 50),
               worst("p99Ms", Percentile(frames, 99)));
  }
  if (screens.size() < ScreenCount) state.SkipWithError("a screen could not be reached");
}
BENCHMARK(EveryScreen)->Iterations(1)->Unit(benchmark::kMillisecond);

/// A frame of the home screen before any screen was opened, and after all were. Budget: no difference. A fight's frames
/// differ by up to three times, so each figure is the 10th percentile: its calm moments, which are always alike. Each
/// game gives to both, so that a machine that slows down slows both.
void ClosedScreensFrame(benchmark::State& state) {
  constexpr int FramesEachGame = 600;
  std::vector<double> before, after;
  for (auto _ : state) {
    VeteranAtHome veteran;
    std::ranges::copy(veteran.Watch(FramesEachGame), std::back_inserter(before));
    Drive::Browse(veteran.game, [&](const std::string&, Vec2 point) { veteran.Open(point); });
    veteran.Watch(120);
    std::ranges::copy(veteran.Watch(FramesEachGame), std::back_inserter(after));
  }
  state.counters["beforeMs"] = Percentile(before, 10);
  state.counters["afterMs"] = Percentile(after, 10);
}
BENCHMARK(ClosedScreensFrame)->Iterations(4)->Unit(benchmark::kMillisecond);

/// Every frame from the tap on the title until the battle is uncovered. Budget: 500 ms of processor time.
void TitleToBattle(benchmark::State& state) {
  constexpr int MostFrames = 1200;
  VeteranAtTitle veteran;
  veteran.Watch(1);
  const Vec2 point = Drive::Screen::TapPoint({"screenButton"});
  double longest = 0;
  for (auto _ : state) {
    longest = veteran.Open(point);
    int frames = 0;
    for (; frames < MostFrames && !(Drive::FindScene() && Drive::Screen::Find({"fade/fadeImage"}).empty());
         frames += 6) {
      longest = std::max(longest, std::ranges::max(veteran.Watch(6)));
    }
    if (frames >= MostFrames) state.SkipWithError("the battle did not begin");
  }
  state.counters["longestFrameMs"] = longest;
}
BENCHMARK(TitleToBattle)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Vessil::MainGame
