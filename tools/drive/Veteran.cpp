/*
 * Turns a player into one who owns and has grown everything, working directly on the rules'
 * controllers without touching the screen. MakeVeteran raises the hero, then hands out and grows
 * each family of items, and last calls OpenFeatures, which meets whatever release rules are still
 * unmet. SetMission is the shared way to move mission progress and is used for rules that ask for
 * it. Failure is thrown when a mission cannot be completed or a rule cannot be met.
 */
#include "drive/Veteran.h"

#include "data/release/ReleaseContentDefine.h"
#include "drive/Arguments.h"
#include "engine/base/Enum.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

void Give(PlayerDataManager& player, int id, double count) {
  player.AddItem(AddItemData(id, count), PaymentType::Free);
}

// Items are handed out before any levelling. The loop repeats until ItemPointLevelUp answers
// false, so it relies on that answer coming in the end.
void GrowFamily(PlayerDataManager& player, LevelUpItemStatusController& family) {
  for (const auto* item : family.LevelUpItemStatusDataList()) Give(player, item->Id(), 2000);
  family.AllLevelUp();
  while (family.ItemPointLevelUp()) {
  }
}

void OpenFeatures(PlayerDataManager& player) {
  using namespace ReleaseContentDefine;
  Give(player, static_cast<int>(ItemType::CleanShell), 1);
  player.TrainingDataController().OpenTraining();
  std::vector rules{MissionContent(),        CollectionContent(),    KizunaContent(), AdventureContent(),
                    SacredTreasureContent(), TrainingContent(),      LabContent(),    RankingBattleContent(),
                    ComradeContent(),        AppCooperationContent()};
  for (const auto& [type, rule] : DungeonContentList()) rules.push_back(rule);
  for (const auto& [type, rule] : GachaContentList()) rules.push_back(rule);
  for (const ReleaseRule& rule : rules) {
    if (rule.Type == ReleaseRequestType::MissionProgress && !player.IsRelease(rule)) {
      // One past the rule's value, because that mission itself must be cleared: a value of 50
      // moves the player to mission 51. The cast caps values too large for an int.
      SetMission(player.MissionDataController(), SaturatingCast<int>(rule.Value + 1));
    }
    if (rule.Type == ReleaseRequestType::HeroLevel || rule.Type == ReleaseRequestType::OpenRankingBattle) {
      // Raises Attack one level at a time and stops as soon as the rule is met. The maximum level
      // bounds the loop; a rule still unmet there fails the check below.
      auto& attack = player.HeroStatusController().GetLevelUpData(HeroStatusType::Attack);
      while (!player.IsRelease(rule) && attack.Level() < attack.MasterData().MaxLevel()) attack.LevelUp();
    }
    if (!player.IsRelease(rule)) throw Failure("a feature stays locked by " + std::string(EnumName(rule.Type)));
  }
}

}  // namespace

// Forward moves complete each mission on the way: from 7 to 10, missions 7, 8 and 9 are finished
// and 10 is left open. Asking for the current number changes nothing, not even its progress.
void SetMission(MissionDataController& missions, int number) {
  if (number < 1) throw Failure("missions count from 1");
  // Going back just sets the number with no progress, after which the loop below has nothing to
  // do.
  if (number < missions.MissionNumber()) {
    missions.SetMissionValue(0);
    missions.SetMissionNumber(number);
  }
  while (missions.MissionNumber() < number) {
    missions.SetMissionValue(std::numeric_limits<int>::max());
    // Without this check, a mission that full progress does not complete would be passed over by
    // NextMission or keep the loop from ending.
    if (!missions.IsComplete()) throw Failure("mission " + std::to_string(missions.MissionNumber()) + " has no end");
    missions.NextMission();
  }
}

// Meant to run on top of any progress: it adds and levels but takes nothing away.
void MakeVeteran(PlayerDataManager& player) {
  for (int type = 1; type <= 9; ++type) {
    auto& status = player.HeroStatusController().GetLevelUpData(HeroStatusType{type});
    for (int level = 0; level < 2000; ++level) status.LevelUp();
  }
  for (IWeaponArmorStatusController* gear : std::initializer_list<IWeaponArmorStatusController*>{
           &player.WeaponStatusController(), &player.ArmorStatusController()}) {
    GrowFamily(player, *gear);
    // Must follow GrowFamily, so that the highest item is picked from the grown family.
    gear->SetEquipmentId(gear->GetHighestStatusData()->Id());
  }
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
    // Each of the 1000 steps evolves the comrade if it can and levels it up otherwise, so
    // evolutions are taken as soon as they open.
    for (int level = 0; level < 1000; ++level)
      comrade->IsPossibleEvolution() ? comrade->Evolution() : comrade->LevelUp();
    // Counts from 1 up to and including the evolution count, which is final only after the loop
    // above.
    for (int index = 1; index <= comrade->EvolutionCount(); ++index) comrade->AddKnowledgeIndex(index);
  }
  for (const auto& node : player.KizunaBoostController().KizunaBoostDataList()) node->LevelUp();
  for (const auto& node : player.TrainingDataController().TrainingDataList()) node->ReincarnationLevelUp(1);
  for (const auto& collection : player.CollectionDataController().CollectionDataList()) collection->LevelUp();
  // Comes last, so that rules are tested against the grown player and only those still unmet need
  // more work.
  OpenFeatures(player);
}

}  // namespace Drive
