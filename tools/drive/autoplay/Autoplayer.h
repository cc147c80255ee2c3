#pragma once

#include <map>
#include <optional>
#include <string>

#include "drive/Playtest.h"
#include "drive/autoplay/Journal.h"
#include "gamescene/MainGameManager.h"

namespace Drive::Autoplay {

/// A player for one sitting, who does as the lessons say and otherwise goes round the chores, tries a lost boss again
/// or leaves for another battle. All that it knows between sittings is in the save.
class Autoplayer {
 public:
  /// A player who `buysNothing` only watches, and tries a lost boss again now and then.
  Autoplayer(Playtest& game, bool buysNothing) : game(game), buysNothing(buysNothing), journal(game.Out()) {}

  void Play(double seconds);

 private:
  using Chore = void (*)(const Turn&);
  /// How a battle was last lost.
  struct Defeat {
    NumeralEx combatPoint;
    double seconds = 0;
  };

  void Enter();
  void TakeLesson();
  void TakeTurn();
  Turn Now() { return {scene->Player(), *hands, journal}; }
  bool IsOnTheRoad() const { return scene->Stage()->Type() == StageType::Normal; }

  // In Outings.cpp. Each answers whether it began a battle.
  bool ChallengeBoss();
  bool GoOut();
  bool VisitDungeon(const DungeonData& dungeon);
  bool Evolve(const ComradeStatusData& comrade);
  bool Compete();
  /// Not if it was lost before, until the party has grown by `growth`.
  bool IsWorthTrying(const std::string& battle, float growth) const;
  void RecordDefeat(const std::string& battle);
  /// Taps the button that starts a battle, and watches that to its end. False if none began.
  bool Fight(Node* startButton);
  void AwaitRoad();
  /// Seconds fought so far, without the scenes in between.
  double BattleClock() const;
  /// So little of the sitting is left that nothing is worth saving for later.
  bool IsLate() const;

  Playtest& game;
  const bool buysNothing;
  Journal journal;
  Handle<MainGameManager> scene;  ///< Empty outside the game scene.
  std::optional<Hands> hands;
  std::map<Chore, double> dueTimes;
  std::map<std::string, Defeat> defeats;
  double endSeconds = 0, battleStart = 0;
};

}  // namespace Drive::Autoplay
