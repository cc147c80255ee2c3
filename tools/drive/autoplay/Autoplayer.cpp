#include "drive/autoplay/Autoplayer.h"

#include <fmt/format.h>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/autoplay/Dialogs.h"
#include "engine/scene/World.h"
#include "gamescene/MainGameManager.h"

namespace Drive::Autoplay {
namespace {

constexpr double TurnSeconds = 2;
/// The battle runs on fixed steps whatever the frame, so long frames only spare the screen's work.
constexpr double FrameSeconds = 0.1;
constexpr double LongestWait = 300;

}  // namespace

Autoplayer::Autoplayer(Playtest& game, bool buysNothing)
    : game(game), buysNothing(buysNothing), journal(game.Out()), luck(Random(Random::Shared()).Next()) {}

void Autoplayer::Play(double seconds) {
  if (game.HasLessons()) throw Failure("the autoplayer takes no lessons; leave out --lessons");
  endSeconds = seconds;
  Enter();
  while (journal.Seconds() < endSeconds) {
    Wait(TurnSeconds);
    DismissDialogs(game);
    // A new day goes by way of the title.
    if (running) TakeTurn(*running);
    if (!running) Enter();
  }
  journal.Summarize(running->Player());
}

void Autoplayer::Enter() {
  CommandTable::All().RunLine(game, "start");
  running = World::I().SceneRoot().GetComponentInChildren<MainGameManager>();
  PlayerDataManager& player = running->Player();
  player.UserStatusManager().SetAutoEnergyConservationFlag(false);
  journal.Observe(player);
}

void Autoplayer::Wait(double seconds) {
  for (auto frames = std::llround(seconds / FrameSeconds); frames > 0; --frames) game.Step(FrameSeconds);
  journal.Pass(seconds);
}

void Autoplayer::WaitUntil(const std::function<bool()>& condition, const char* what) {
  for (const double end = journal.Seconds() + LongestWait; !condition(); Wait(FrameSeconds)) {
    if (journal.Seconds() > end) throw Failure(fmt::format("waited {} s for {}", LongestWait, what));
  }
}

void Autoplayer::TakeTurn(MainGameManager& scene) {
  PlayerDataManager& player = scene.Player();
  journal.Observe(player);
  if (!buysNothing) {
    const Turn turn{player, journal, luck};
    for (const auto chore : {ClaimRewards, Summon, ImproveEquipment, RaiseComrades, RaiseHero, TendTreasures,
                             TendGuardians, RunProjects}) {
      chore(turn);
    }
    journal.Observe(player);
    if (Reincarnate(player)) return;
  }

  // Nobody walks away from a boss.
  if (scene.State() != MainGameManager::BattleType::Battle || scene.Stage()->IsBoss()) return;
  if (buysNothing || !GoOut(scene)) ChallengeBoss(scene);
}

bool Autoplayer::Reincarnate(PlayerDataManager& player) {
  ReincarnationController& lives = player.ReincarnationController();
  if (player.HeroStatusController().HeroLevel() < lives.PossibleReincarnationHeroLevel()) return false;
  journal.Summarize(player);
  journal.Note(fmt::format("reincarnation {}", lives.ReincarnationCount() + 1));
  lives.StartReincarnation(false);
  defeats.clear();
  game.Restart(1);
  Enter();
  return true;
}

}  // namespace Drive::Autoplay
