/*
 * Builds the nodes from the master rows and the saved levels, links them, and keeps the point
 * balance in step with comrades and nodes. The balance is recomputed from scratch on each comrade
 * opening, comrade level-up or node level-up, so no running total has to be corrected; a node
 * level-up also refreshes the skills. The comrade list must be filled before Initialize, which
 * subscribes to the comrades it finds then.
 */
#include "rules/kizuna/KizunaBoostController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {

void KizunaBoostController::Initialize(const ComradeStatusController& comradeStatusController,
                                       SkillManager& skillManager) {
  comrades = &comradeStatusController;
  for (const auto& comrade : comrades->ComradeStatusDataList()) {
    comrade->OnOpenCallback.Subscribe(this, &KizunaBoostController::UpdateKizunaPoint);
    comrade->OnLevelUpCallback.Subscribe(this, &KizunaBoostController::UpdateKizunaPoint);
  }

  const auto saved = DataStore::Comrade::LoadKizunaBoostData();
  for (const KizunaBoostMasterData& row : Director::I().MasterData().KizunaBoostMasterDataList()) {
    const KizunaBoostSaveData save = SavedRowOr(saved, KizunaBoostSaveData{.Id = row.Id});
    const KizunaBoostData& node = *nodes.emplace_back(std::make_unique<KizunaBoostData>(row, save));
    // Read from the node, not the save row, because the node's constructor may have lowered the
    // level to its cap.
    totalLevel += node.Level();
    node.OnLevelUpCallback.Subscribe(this, [this, &skillManager] {
      isDirty = true;
      ++totalLevel;
      UpdateKizunaPoint();
      skillManager.SkillUpdate();
      OnLevelUpCallback.Raise();
    });
  }
  // A second pass, since a node may connect from one that comes later in the table.
  for (const auto& node : nodes) {
    std::vector<KizunaBoostData*> sources;
    for (const auto& other : nodes) {
      if (std::ranges::count(node->ConnectIdList(), other->Id()) > 0) sources.push_back(other.get());
    }
    node->SetSourceBoost(std::move(sources));
  }

  scrollScale = DataStore::Comrade::LoadKizunaBoostScrollScale();
  UpdateKizunaPoint();
  skillManager.SetSkillData(*this);
  skillManager.AddSkillEquip(Id());
}

void KizunaBoostController::UpdateKizunaPoint() {
  std::int64_t points = 0;
  for (const auto& comrade : comrades->ComradeStatusDataList()) {
    if (!comrade->IsOpen()) continue;
    // Joining is worth half of the way to the first evolution.
    const auto& evolutions = comrade->EvolutionDataList();
    // At level 10 with a first evolution at level 25, a comrade gives 10 - 1 + 12 = 21 points.
    points += std::int64_t{comrade->Level()} - 1 + (evolutions.empty() ? 0 : evolutions.front().RequestLevel / 2);
  }
  for (const auto& node : nodes) points -= std::int64_t{node->ConsumPoint()} * node->Level();
  if (std::exchange(kizunaPoint, points) != points) OnChangeKizunaPoint.Raise();
}

void KizunaBoostController::SetScrollScale(float scale) {
  scrollScale = scale;
  // The zoom shares this flag with the levels, so changing it alone also rewrites the node rows.
  isDirty = true;
}

void KizunaBoostController::SaveKizunaBoostData() {
  if (!std::exchange(isDirty, false)) return;
  DataStore::Comrade::SaveKizunaBoostScrollScale(scrollScale);
  DataStore::Comrade::SaveKizunaBoostData(SaveRowsOf(nodes));
}

}  // namespace Vessil::MainGame::Data
