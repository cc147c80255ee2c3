#include <benchmark/benchmark.h>

#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "player/PlayerControllers.h"
#include "support/RulesHarness.h"

namespace Vessil::MainGame::Data {

namespace {

/// A late-game player on the shipped tables, who owns everything and has every slot filled.
struct Veteran : Testing::RulesHarness {
  Veteran() {
    LoadTables();
    DataStore::Stage::SaveMaxStageId(1000);
    Boot();
    const PlayerDataManager& p = *player;
    for (int type = 1; type <= 9; ++type) {
      auto& status = p.HeroStatusController().GetLevelUpData(HeroStatusType{type});
      for (int level = 0; level < 2000; ++level) status.LevelUp();
    }
    GrowFamily(p.WeaponStatusController());
    GrowFamily(p.ArmorStatusController());
    for (SlottedItemController* family : std::initializer_list<SlottedItemController*>{&p.SpecialMoveStatusController(),
                                                                                       &p.TacticsStatusController()}) {
      GrowFamily(*family);
      for (const auto* item : family->LevelUpItemStatusDataList()) family->AddEquipmentId(item->Id(), -1);
    }
    for (const auto& guardian : p.GuardianStatusController().GuardianStatusDataList()) {
      Give(guardian->Id(), 100);
      p.GuardianStatusController().AddEquipmentId(guardian->Id(), -1);
    }
    for (const auto& treasure : p.SacredTreasureStatusController().SacredTreasureStatusDataList()) {
      Give(treasure->Id(), 100);
      treasure->MaxLevelUp();
    }
    for (const auto& treasure : p.HiddenTreasureStatusController().HiddenTreasureStatusDataList()) {
      treasure->ReincarnationLevelUp(99, 0);
      p.HiddenTreasureStatusController().SetEquipId(treasure->Id());
    }
    for (const auto& comrade : p.ComradeStatusController().ComradeStatusDataList()) {
      comrade->Unlock();
      comrade->Open();
      for (int level = 0; level < 1000; ++level)
        comrade->IsPossibleEvolution() ? comrade->Evolution() : comrade->LevelUp();
      for (int index = 1; index <= comrade->EvolutionCount(); ++index) comrade->AddKnowledgeIndex(index);
    }
    for (const auto& node : p.KizunaBoostController().KizunaBoostDataList()) node->LevelUp();
    for (const auto& node : p.TrainingDataController().TrainingDataList()) node->ReincarnationLevelUp(1);
    for (const auto& collection : p.CollectionDataController().CollectionDataList()) collection->LevelUp();
    player->SaveData(SaveDataUpload::Not);
  }

  void GrowFamily(LevelUpItemStatusController& family) {
    for (const auto* item : family.LevelUpItemStatusDataList()) Give(item->Id(), 2000);
    family.AllLevelUp();
    while (family.ItemPointLevelUp()) {
    }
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

/// Budget: 100 ms.
void LoadTablesAndPlayer(benchmark::State& state) {
  Veteran veteran;
  for (auto _ : state) {
    veteran.LoadTables();
    veteran.Crash();
  }
}
BENCHMARK(LoadTablesAndPlayer)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace Vessil::MainGame::Data
