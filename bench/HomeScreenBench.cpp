#include <benchmark/benchmark.h>

#include "PlayedGame.h"
#include "battle/BattleManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "engine/scene/World.h"
#include "gamescene/MainGameManager.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame {
namespace {

/// The real game on its home screen with every side button out, and a full party with six moves locked with thirty
/// enemies that neither side can beat.
struct CrowdedHome : PlayedGame {
  CrowdedHome() {
    Run("start");
    scene = World::I().SceneRoot().GetComponentInChildren<MainGameManager>();
    PlayerDataManager& player = scene->Player();
    for (const char* line : {"shield", "party 12", "guardian 1"}) Run(line);
    SpecialMoveStatusController& moves = player.SpecialMoveStatusController();
    for (const auto& move : moves.SpecialMoveStatusDataList()) Run(fmt::format("give {} 1000", move->Id()));
    moves.AllLevelUp();
    while (moves.IsPossibleItemPointLevelUp()) moves.ItemPointLevelUp();
    for (int slot = 0; slot < 6; ++slot) Run(fmt::format("slot {} {}", 400001 + 3 * slot, slot));
    moves.SetAuto(true);
    // The login bonus comes up, and then the notices.
    for (const char* line :
         {"set stage 30", "until itemRewardDialog", "wait 1", "back", "wait 1", "back", "wait 2", "back"}) {
      Run(line);
    }

    Run("set stage 30");
    const Battle::HeroUnit& hero = *scene->Field().AllyUnitManager().HeroUnit();
    const int kind = scene->Stage()->GroupList().front().EnemyAppearanceDataList().front().EnemyId;
    for (int i = 0; i < 30; ++i) {
      scene->Field().EnemyUnitManager().SummonEnemy(kind, EnemyGrade::Normal, EnemyType::Normal,
                                                    hero.Position().x + 30 + static_cast<float>(i), hero.Position().z,
                                                    1e100, 1);
    }
    for (int i = 0; i < 600; ++i) Frame();
    Run("tap content/0/button");  // Fails if a dialog is still up.
  }

  MainGameManager* scene = nullptr;
};

/// A minute of frames: updates and draw list. Budget: 1500 µs at the 99th percentile, and 40 draw calls. The argument
/// is how many further closed dialogs the screen holds, which must make no difference.
void HomeScreenFrame(benchmark::State& state) {
  CrowdedHome home;
  Node& dialogs = *World::I().SceneRoot().FindDescendant("dialogParent");
  const int dialogCount = static_cast<int>(dialogs.ChildCount());
  for (int i = 0; i < state.range(); ++i) Instantiate(dialogs.Child(i % dialogCount), dialogs);

  std::vector<double> times;
  int drawCalls = 0;
  for (auto _ : state) {
    const double start = ThreadMicroseconds();
    drawCalls = std::max(drawCalls, home.Frame().DrawCalls());
    times.push_back(ThreadMicroseconds() - start);
  }
  state.counters["p99us"] = Percentile(times, 99);
  state.counters["drawCalls"] = drawCalls;
  state.counters["enemies"] = static_cast<double>(home.scene->Field().EnemyUnitManager().EnemyUnitList().size());
  state.counters["nodes"] = static_cast<double>(World::I().NodeCount());
}
BENCHMARK(HomeScreenFrame)->ArgName("closedDialogs")->Arg(0)->Arg(200)->Iterations(3600)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Vessil::MainGame
