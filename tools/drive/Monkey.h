#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Random.h"

namespace Drive {

class Playtest;

/// Whether the main screen shows, with no channel or dialog over it.
bool IsMainScreenFree();

/// A player with no plan and no patience. It prefers the buttons that it has tapped least, which is what takes it to
/// the bottom of every dialog. A rough one also suffers what a phone does to a game (a bad network, calls, restarts,
/// nights in a pocket), is thrown into every kind of battle, and must now and then find its way home.
class Monkey {
 public:
  explicit Monkey(Playtest& game);

  /// Throws `Failure`, naming the action, if the game logs a defect, fails `Lint` or leaves no way on.
  void Play(int actions, bool isRough);
  /// Mends the network and, by input alone and with no relaunch, gets back to an uncovered main screen over a running
  /// normal battle. A lesson in its way is followed to the end.
  void GoHome();
  /// How often it has tapped each button, by path.
  const std::map<std::string, int>& Taps() const { return taps; }

 private:
  struct Habit {
    int weight;
    const char* name;
    void (Monkey::*act)();
  };

  /// Where a tap would reach a button.
  struct Spot {
    std::string button;
    Engine::Vec2 point;
  };

  void DoOneOf(const std::vector<Habit>& habits);
  void LookForFaults();
  void DeclineToQuit();
  void NoteProgress();
  std::vector<Spot> FindSpots(std::size_t most);
  Engine::Vec2 ChooseButton();
  Engine::Vec2 Anywhere();
  template <class Range>
  const auto& AnyOf(const Range& range) {
    return range[random.Range(0, static_cast<int>(std::size(range)))];
  }

  void TapButton();
  void HammerButton();
  void HoldButton();
  void TapAnywhere();
  void DragAnywhere();
  void TurnWheel();
  void Obey();
  void PressOn();
  void Back();
  void Watch();

  void UpsetNetwork();
  void MendNetwork();
  void LoseFocus();
  void Minimise();
  void Restart();
  void EnterBattle();
  void FellHero();

  Playtest& game;
  Engine::Random random;
  std::map<std::string, int> taps;
  std::vector<std::string> offered;  ///< The buttons in front after its last action.
  int idleActions = 0;               ///< How many in a row have left them the same.
  std::string action;                ///< What it is doing, for the report of a failure.
};

}  // namespace Drive
