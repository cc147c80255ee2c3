#include "drive/Veteran.h"

#include "player/PlayerControllers.h"
#include "player/PlayerDataManager.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

void Give(PlayerDataManager& player, int id, double count) {
  player.AddItem(AddItemData(id, count), PaymentType::Free);
}

void GrowFamily(PlayerDataManager& player, LevelUpItemStatusController& family) {
  for (const auto* item : family.LevelUpItemStatusDataList()) Give(player, item->Id(), 2000);
  family.AllLevelUp();
  while (family.ItemPointLevelUp()) {
  }
}

}  // namespace

void MakeVeteran(PlayerDataManager& player) {
  for (int type = 1; type <= 9; ++type) {
    auto& status = player.HeroStatusController().GetLevelUpData(HeroStatusType{type});
    for (int level = 0; level < 2000; ++level) status.LevelUp();
  }
  GrowFamily(player, player.WeaponStatusController());
  GrowFamily(player, player.ArmorStatusController());
  for (SlottedItemController* family : std::initializer_list<SlottedItemController*>{
           &player.SpecialMoveStatusController(), &player.TacticsStatusController()}) {
    GrowFamily(player, *family);
    for (const auto* item : family->LevelUpItemStatusDataList()) family->AddEquipmentId(item->Id(), -1);
  }
  for (const auto& guardian : player.GuardianStatusController().GuardianStatusDataList()) {
    Give(player, guardian->Id(), 100);
    player.GuardianStatusController().AddEquipmentId(guardian->Id(), -1);
  }
  for (const auto& treasure : player.SacredTreasureStatusController().SacredTreasureStatusDataList()) {
    Give(player, treasure->Id(), 100);
    treasure->MaxLevelUp();
  }
  for (const auto& treasure : player.HiddenTreasureStatusController().HiddenTreasureStatusDataList()) {
    treasure->ReincarnationLevelUp(99, 0);
    player.HiddenTreasureStatusController().SetEquipId(treasure->Id());
  }
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    comrade->Unlock();
    comrade->Open();
    for (int level = 0; level < 1000; ++level)
      comrade->IsPossibleEvolution() ? comrade->Evolution() : comrade->LevelUp();
    for (int index = 1; index <= comrade->EvolutionCount(); ++index) comrade->AddKnowledgeIndex(index);
  }
  for (const auto& node : player.KizunaBoostController().KizunaBoostDataList()) node->LevelUp();
  for (const auto& node : player.TrainingDataController().TrainingDataList()) node->ReincarnationLevelUp(1);
  for (const auto& collection : player.CollectionDataController().CollectionDataList()) collection->LevelUp();
}

}  // namespace Drive
