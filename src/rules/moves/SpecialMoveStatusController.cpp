/*
 * Builds the move objects from the table and the save, and keeps what is derived from them
 * current: the smash rate and the number of equipped moves in each category. Rows marked as items
 * become collected moves with saved state, the others fixed moves for skills. Changes to research,
 * equipment or granted categories lead to a recount, and changes to saved state set the dirty flag
 * that `SaveSpecialMoveData` waits for.
 */
#include "rules/moves/SpecialMoveStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "rules/SavedRows.h"
#include "rules/families/PointLevelRate.h"

namespace Vessil::MainGame::Data {

void SpecialMoveStatusController::Initialize() {
  const auto saved = DataStore::SpecialMove::LoadSpecialMoveStatusData();
  for (const SpecialMoveStatusMasterData& row : Director::I().MasterData().SpecialMoveStatusMasterDataList()) {
    const Sprite* icon = Director::I().Resource().GetIconSpecialMove(row.FileName);
    if (!row.IsItem) {
      skillSpecialMoveStatusDataList.push_back(std::make_unique<SkillSpecialMoveStatusData>(row, icon));
      continue;
    }
    // The list owns the moves through pointers, so this reference and the equipped pointers stay
    // valid as the list grows.
    const auto& move = *specialMoveStatusDataList.emplace_back(
        std::make_unique<SpecialMoveStatusData>(row, SpecialMoveStatusData::FindSaveData(saved, row.Id), icon));
    move.OnAddResearchFailureCount.Subscribe(this, [this] { Dirty(); });
    // A research level can add a category to the move, hence the recount, which comes before the
    // event so that listeners read the new counts. A failed attempt changes no category and only
    // needs saving.
    move.OnResearchLevelUp.Subscribe(this, [this] {
      Dirty();
      CountCategories();
      OnResearchLevelUp.Raise();
    });
  }
  isAuto = DataStore::SpecialMove::LoadAutoFlag();
  // The base class receives the moves and the smash level first; the rate and the equipment below
  // build on them.
  LevelUpItemStatusController::Initialize(specialMoveStatusDataList, DataStore::SpecialMove::LoadSmashLevel());

  UpdateSmashRate();
  OnItemPointLevelUp.Subscribe(this, &SpecialMoveStatusController::UpdateSmashRate);
  LoadEquipment(DataStore::SpecialMove::LoadEquipmentIdList());
  // Reads the loaded equipment, so it comes after it. With no move equipped it still creates the
  // entry of each category, at zero.
  CountCategories();
}

void SpecialMoveStatusController::SaveSpecialMoveData() {
  if (!isDirty) return;
  DataStore::SpecialMove::SaveEquipmentIdList(EquipmentIdList());
  DataStore::SpecialMove::SaveSpecialMoveStatusData(SaveRowsOf(specialMoveStatusDataList));
  DataStore::SpecialMove::SaveAutoFlag(isAuto);
  DataStore::SpecialMove::SaveSmashLevel(ItemPointLevel());
  isDirty = false;
}

// The same search as in `GetSpecialMoveStatusData`, collected moves first. Two methods are needed
// because the two interfaces are unrelated types, though both kinds of move implement both.
IItemStatusData* SpecialMoveStatusController::GetData(int id) const {
  if (auto* move = FindById(specialMoveStatusDataList, id)) return move;
  return FindById(skillSpecialMoveStatusDataList, id);
}

ISpecialMoveStatusData* SpecialMoveStatusController::GetSpecialMoveStatusData(int id) const {
  if (auto* move = FindById(specialMoveStatusDataList, id)) return move;
  return FindById(skillSpecialMoveStatusDataList, id);
}

void SpecialMoveStatusController::SetSpecialMoveCategoryGrantList(const std::vector<SpecialMoveCategory>& list) {
  // The comparison heeds order: the same categories in another order count as a change.
  if (list == addSpecialMoveCategoryList) return;
  addSpecialMoveCategoryList = list;
  // Moves that are not equipped get the grant too, so one equipped later already has it and a
  // recount is enough.
  for (const auto& move : specialMoveStatusDataList) move->SetSpecialMoveCategoryGrantList(list);
  CountCategories();
  OnChangeSpecialMoveCategory.Raise();
}

void SpecialMoveStatusController::SetAuto(bool value) {
  isAuto = value;
  Dirty();
}

void SpecialMoveStatusController::CountCategories() {
  // A move counts once in each of its categories: two equipped moves with two categories each add
  // up to 4, not 2.
  for (const SpecialMoveCategory category : EnumValues<SpecialMoveCategory>()) categoryCountList[category] = 0;
  for (const SpecialMoveStatusData* move : EquipmentSpecialMoveDataList()) {
    for (const SpecialMoveCategory category : move->CategoryList()) ++categoryCountList[category];
  }
}

void SpecialMoveStatusController::UpdateSmashRate() { smashRate = PointLevelRate(AttackUpperRate, ItemPointLevel()); }

}  // namespace Vessil::MainGame::Data
