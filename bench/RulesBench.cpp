#include <benchmark/benchmark.h>

#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "drive/Veteran.h"
#include "rules/PlayerControllers.h"
#include "support/RulesHarness.h"

namespace Vessil::MainGame::Data {

namespace {

/// A late-game player on the shipped tables, who owns everything and has every slot filled.
struct Veteran : Testing::RulesHarness {
  Veteran() {
    LoadTables();
    DataStore::Stage::SaveMaxStageId(1000);
    Boot();
    Drive::MakeVeteran(*player);
  }

  void LoadTables() {
    ResourceManager resource;
    std::optional<bool> isLoaded;
    Director::I().MasterData().LoadMasterData(resource, [&](bool isSuccess) { isLoaded = isSuccess; });
    engine.WaitUntil([&] { return isLoaded.has_value(); });
    if (isLoaded != true) throw std::runtime_error("The tables did not load");
  }
};

/// Budget: 0.5 ms.
void FullSkillAndRateTotal(benchmark::State& state) {
  const Veteran veteran;
  for (auto _ : state) veteran.player->MainSkillManager().SkillUpdate();
}
BENCHMARK(FullSkillAndRateTotal)->Unit(benchmark::kMillisecond);

/// All that a save does short of the disk, when everything has changed since the last. Budget: 5 ms.
void VeteranSave(benchmark::State& state) {
  std::optional<Veteran> veteran;
  for (auto _ : state) {
    state.PauseTiming();
    veteran.emplace();
    state.ResumeTiming();
    veteran->player->SaveData(SaveDataUpload::Not);
  }
}
BENCHMARK(VeteranSave)->Iterations(5)->Unit(benchmark::kMillisecond);

/// Budget: 100 ms.
void LoadTablesAndPlayer(benchmark::State& state) {
  Veteran veteran;
  veteran.player->SaveData(SaveDataUpload::Not);
  for (auto _ : state) {
    veteran.LoadTables();
    veteran.Crash();
  }
}
BENCHMARK(LoadTablesAndPlayer)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace Vessil::MainGame::Data
