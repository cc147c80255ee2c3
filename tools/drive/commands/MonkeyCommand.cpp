#include <fmt/format.h>

#include "drive/CommandTable.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/HitTest.h"
#include "engine/scene/World.h"

namespace Drive {
namespace {

using namespace Engine;

/// Longer than any cut scene or time-out that rightly holds input.
constexpr double LongestBlock = 90;
constexpr double PollSeconds = 0.25;

/// The monkey is free to confirm quitting.
void WaitOrRelaunch(Playtest& game, double seconds) {
  if (game.WaitUntil([] { return World::I().IsQuitRequested(); }, seconds)) game.Restart(1);
}

std::vector<Node*> WaitForButtons(Playtest& game) {
  for (double waited = 0; waited < LongestBlock; waited += PollSeconds) {
    if (std::vector<Node*> buttons = Screen::Buttons(); !buttons.empty()) return buttons;
    WaitOrRelaunch(game, PollSeconds);
  }
  const Node* cover = HitTest(game.Device().ScreenSize() / 2);
  throw Failure(
      fmt::format("nothing could be tapped for {} s{}", LongestBlock, cover ? " under " + cover->Path() : ""));
}

/// Does one random thing, having first put into `action` what it is.
void Act(Playtest& game, Random& random, std::string& action) {
  const auto anywhere = [&] { return game.Device().ScreenSize() * Vec2{random.Value(), random.Value()}; };
  action = "waiting for a button";
  const std::vector<Node*> buttons = WaitForButtons(game);
  const int roll = random.Range(0, 100);
  if (roll < 65) {
    const Node& button = *buttons[random.Range(0, static_cast<int>(buttons.size()))];
    action = "tap " + button.Path();
    Tap(game, *FindTapPoint(button));
  } else if (roll < 75) {
    action = "tap anywhere";
    Tap(game, anywhere());
  } else if (roll < 85) {
    action = "drag";
    const Vec2 from = anywhere();
    Drag(game, from, anywhere());
  } else if (roll < 93) {
    action = "back";
    PressBack(game);
  } else {
    action = "wait";
    WaitOrRelaunch(game, random.Range(0.5f, 3.f));
  }

  // Often too short for an animation to end, since that is when input finds faults.
  WaitOrRelaunch(game, random.Range(0.f, 0.5f));
}

void Monkey(Playtest& game, Arguments& arguments) {
  const int count = SaturatingCast<int>(arguments.TakeNumber());
  Random random(Random(Random::Shared()).Next() + Time::FrameCount());
  for (int step = 1; step <= count; ++step) {
    std::string action;
    try {
      Act(game, random, action);
    } catch (const Failure& failure) {
      throw Failure(fmt::format("step {}, {}: {}", step, action, failure.what()));
    }
  }
}

}  // namespace

void AddMonkeyCommand(CommandTable& table) {
  table.commands.push_back({"monkey", "N", "N random taps, drags, back keys and waits; fails if stuck", Monkey});
}

}  // namespace Drive
