#pragma once

#include <functional>
#include <map>
#include <string>

#include "drive/autoplay/Journal.h"
#include "engine/base/Handle.h"
#include "gamescene/MainGameManager.h"

namespace Drive {
class Playtest;
}

namespace Drive::Autoplay {

/// A player for one sitting. The real battle runs; every two seconds the player clears the screen of dialogs, does the
/// chores, and then may go for the boss or leave for another battle. All that it knows between sittings is in the save.
class Autoplayer {
 public:
  /// A player who `buysNothing` only watches, and tries a lost boss again now and then.
  Autoplayer(Playtest& game, bool buysNothing);

  void Play(double seconds);

 private:
  /// How a battle was last lost.
  struct Defeat {
    NumeralEx combatPoint;
    double seconds = 0;
  };

  void Enter();
  void Wait(double seconds);
  /// Throws `Failure` if it takes longer than any battle does.
  void WaitUntil(const std::function<bool()>& condition, const char* what);
  void TakeTurn(MainGameManager& scene);
  bool Reincarnate(PlayerDataManager& player);

  // In Outings.cpp. Each answers whether it began a battle.
  bool ChallengeBoss(MainGameManager& scene);
  bool VisitDungeon(MainGameManager& scene, DungeonData& dungeon);
  bool Evolve(MainGameManager& scene, ComradeStatusData& comrade);
  bool GoOut(MainGameManager& scene);
  /// Not if it was lost before, until the party has grown by `growth`.
  bool IsWorthTrying(const std::string& battle, const PlayerDataManager& player, float growth) const;
  void RecordDefeat(const std::string& battle, const PlayerDataManager& player);
  /// Runs until the battle just asked for is over. False if the scene ended first.
  bool SeeThrough();

  // In Ranking.cpp.
  bool Compete(MainGameManager& scene);

  Playtest& game;
  const bool buysNothing;
  Handle<MainGameManager> running;  ///< Empty outside the game scene.
  Journal journal;
  Engine::Random luck;
  std::map<std::string, Defeat> defeats;
  double endSeconds = 0;
};

}  // namespace Drive::Autoplay
