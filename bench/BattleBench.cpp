#include <benchmark/benchmark.h>

#include <chrono>
#include <deque>

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/task/Waits.h"
#include "support/BattleHarness.h"

namespace Vessil::MainGame::Battle {
namespace {

/// The hero, twelve comrades and a guardian, locked with enemies that neither side can beat.
struct Melee : Testing::BattleHarness {
  explicit Melee(std::int64_t enemyCount) {
    Boot();
    isHeroInvincible = true;
    for (int type = 1; type <= 12; ++type) Join(ComradeType{type});
    EquipGuardian(1);
    for (int i = 0; i < enemyCount; ++i) Summon(BiterId, 30 + static_cast<float>(i % 30));
    Step(500);
  }
};

/// Times the fixed steps alone.
void TimeSteps(benchmark::State& state, Melee& melee) {
  using Clock = std::chrono::steady_clock;
  // The harness steps the battle after the components and before this routine.
  struct Stopwatch : Component {
    void FixedUpdate() override { start = Clock::now(); }
    Task<> Measure() {
      while (true) {
        co_await NextFixedStep();
        elapsed = Clock::now() - start;
      }
    }
    Clock::time_point start;
    std::chrono::duration<double> elapsed;
  };
  auto& watch = melee.engine.Scene().CreateChild().AddComponent<Stopwatch>();
  watch.StartRoutine(watch.Measure());
  for (auto _ : state) {
    melee.Step();
    state.SetIterationTime(watch.elapsed.count());
  }
}

/// Budget: 40 µs with 30 enemies, and linear from there.
void BattleStep(benchmark::State& state) {
  Melee melee(state.range(0));
  TimeSteps(state, melee);
}
BENCHMARK(BattleStep)->Arg(30)->Arg(100)->Arg(300)->UseManualTime()->Unit(benchmark::kMicrosecond);

Task<> FireWithoutPause(EquipControllerList controllers) {
  while (true) {
    co_await NextFixedStep();
    for (const auto& controller : controllers) {
      controller->AddCoolTimeAmount(1);
      controller->Update();
    }
  }
}

/// Six moves, from that row of their table on, against 30 enemies. Budget: 80 µs.
void SpecialMoveStep(benchmark::State& state) {
  std::deque<SpecialMoveStatusData> moves;  // Made here, since the player's list lacks those that only skills fire.
  Melee melee(30);
  EquipControllerList controllers;
  for (int i = 0; i < 6; ++i) {
    const auto& row = Director::I().MasterData().SpecialMoveStatusMasterDataList().at(state.range(0) + i);
    SpecialMoveStatusSaveData save;
    save.Id = row.Id;
    save.Level = 1;
    const auto& controller = controllers.emplace_back(std::make_shared<EquipSpecialMoveActionController>(
        moves.emplace_back(row, save, nullptr), Reference<bool>([] { return true; })));
    controller->Initialize(melee.battle->SpecialMoveManager().Context());
    controller->StatusUpdate();
  }
  melee.battle->StartRoutine(FireWithoutPause(controllers));
  melee.Step(500);
  TimeSteps(state, melee);
}
BENCHMARK(SpecialMoveStep)->Arg(0)->Arg(6)->Arg(12)->Arg(17)->UseManualTime()->Unit(benchmark::kMicrosecond);

/// A step with the rest of its frame: effects, numbers and timers. Budget: 66 µs.
void BattleFrame(benchmark::State& state) {
  Melee melee(30);
  for (auto _ : state) melee.Step();
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Vessil::MainGame::Battle
