#include "drive/autoplay/Autoplayer.h"

#include <fmt/format.h>

#include "drive/CommandTable.h"
#include "drive/GameScene.h"
#include "drive/Pupil.h"
#include "engine/base/Enum.h"

namespace Drive::Autoplay {
namespace {

constexpr double GlanceSeconds = 1, ReadingSeconds = 1, LongestLesson = 600;
/// A stage whose enemies fall at once.
constexpr double RaceStageSeconds = 9;

struct Habit {
  void (*chore)(const Turn&);
  double pause;  ///< Seconds from one time to the next.
};

constexpr Habit Habits[] = {
    {RaiseHero, 8},
    {ClaimGifts, 300},
    {ClaimQuests, 90},
    {ClaimPass, 300},
    {OpenFreeCans, 30},
    {Summon, 15},
    {SummonGuardians, 60},
    {ImproveEquipment, 30},
    {RaiseComrades, 30},
    {RaiseCollections, 120},
    {SpendKizunaPoints, 120},
    {TendHiddenTreasures, 90},
    {TendSacredTreasures, 120},
    {TendGuardians, 180},
    {Adventure, 120},
    {Train, 30},
    {Research, 120},
    {LookAround, 1700},
    {Reincarnate, 30},
};

}  // namespace

void Autoplayer::Play(double seconds) {
  endSeconds = seconds;
  while (!scene || journal.Seconds() < endSeconds) {
    try {
      // A new day and a new life go by way of the title.
      if (!scene) Enter();
      journal.Observe(scene->Player());
      hands->IsBeingTaught() ? TakeLesson() : TakeTurn();
    } catch (const Interruption&) {
      continue;
    }
  }
  journal.Observe(scene->Player());
  journal.Summarize(scene->Player());
}

void Autoplayer::Enter() {
  CommandTable::All().RunLine(game, "start");
  scene = &Scene();
  hands.emplace(game, *scene, journal);
  defeats.clear();
}

void Autoplayer::TakeLesson() {
  for (const double end = journal.Seconds() + LongestLesson; scene && hands->IsBeingTaught();) {
    if (journal.Seconds() > end) throw Failure(fmt::format("{} never ends", EnumName(RunningLesson())));
    journal.Observe(scene->Player());
    game.Wait(ReadingSeconds);
    FollowLesson(game);
  }
}

void Autoplayer::TakeTurn() {
  AwaitRoad();
  if (!buysNothing) {
    for (const auto& [chore, pause] : Habits) {
      if (journal.Seconds() < dueTimes[chore]) continue;
      ClaimMissions(Now());
      chore(Now());
      dueTimes[chore] = journal.Seconds() + pause;
    }
    ClaimMissions(Now());
  }

  // Nobody walks away from a boss, but whoever races through the stages finds a moment between two.
  const auto isFree = [this] {
    return scene->State() == MainGameManager::BattleType::Battle && !scene->Stage()->IsBoss();
  };
  if (hands->WaitUntil(isFree, RaceStageSeconds) && (ChallengeBoss() || (!buysNothing && GoOut()))) return;
  hands->GoHome();
  hands->Wait(GlanceSeconds);
}

}  // namespace Drive::Autoplay
