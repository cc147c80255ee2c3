/*
 * Builds a tactic for each table row, joined with its saved state, and keeps the skill manager in
 * step with the tactics and what is equipped. Initialize goes in order: the tactics first, then
 * the shared level, then the rate and the equipment, and last the skills. Later changes reach the
 * skills through OnLevelUp and EquipmentChanged, while the rate follows the shared level.
 */
#include "rules/tactics/TacticsStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/families/PointLevelRate.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {

void TacticsStatusController::Initialize(SkillManager& skills) {
  skillManager = &skills;
  const auto saved = DataStore::Tactics::LoadTacticsStatusData();
  for (const TacticsStatusMasterData& row : Director::I().MasterData().TacticsStatusMasterDataList()) {
    tacticsStatusDataList.push_back(std::make_unique<TacticsStatusData>(
        row, TacticsStatusData::FindSaveData(saved, row.Id), Director::I().Resource().GetIconTactics(row.FileName)));
  }
  LevelUpItemStatusController::Initialize(tacticsStatusDataList, DataStore::Tactics::LoadStrategyLevel());

  UpdateTacticsRate();
  OnItemPointLevelUp.Subscribe(this, &TacticsStatusController::UpdateTacticsRate);
  LoadEquipment(DataStore::Tactics::LoadEquipmentIdList());

  skills.SetSkillData(tacticsStatusDataList);
  skills.SetSkillEquip(IdsOf(EquipmentTacticsDataList()));
  OnLevelUp.Subscribe(&skills, &SkillManager::SkillUpdate);
}

void TacticsStatusController::SaveTacticsData() {
  // The flag is cleared after the three writes, so an exception in one of them leaves the data
  // marked for the next save.
  if (!isDirty) return;
  DataStore::Tactics::SaveEquipmentIdList(EquipmentIdList());
  DataStore::Tactics::SaveTacticsStatusData(SaveRowsOf(tacticsStatusDataList));
  DataStore::Tactics::SaveStrategyLevel(ItemPointLevel());
  isDirty = false;
}

void TacticsStatusController::EquipmentChanged() {
  skillManager->SetSkillEquip(IdsOf(EquipmentTacticsDataList()));
  skillManager->SkillUpdate();
}

void TacticsStatusController::UpdateTacticsRate() { tacticsRate = PointLevelRate(AttackUpperRate, ItemPointLevel()); }

}  // namespace Vessil::MainGame::Data
