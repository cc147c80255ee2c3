/*
 * Builds the comrades from master rows and saved rows, and turns each comrade's events into
 * saving, skill refreshes and events for the rest of the game. Initialize must run first, since it
 * stores the skill manager that the later steps use; ReleaseCheck then ties locks and level limits
 * to the player's progress. The evolution battle is put together on request from the master data.
 */
#include "rules/comrades/ComradeStatusController.h"

#include <algorithm>
#include <cassert>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "rules/PlayerDataManager.h"
#include "rules/SavedRows.h"
#include "rules/comrades/ComradeEvolutionBattleStageData.h"
#include "rules/skills/SkillManager.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

// The two pointers are set first because UpdateKnowledgeCount() already uses the skill manager.
// The comrades are registered as skill parents before any of them is equipped.
void ComradeStatusController::Initialize(StageDataController& stageDataController, SkillManager& skillManager) {
  stages = &stageDataController;
  skills = &skillManager;

  const auto saved = DataStore::Comrade::LoadComradeStatusData();
  for (const ComradeStatusMasterData& row : Director::I().MasterData().ComradeStatusMasterDataList()) {
    const auto found = std::ranges::find(saved, row.Type, &ComradeStatusSaveData::Type);
    // A comrade without a saved row starts at level 1.
    auto save = found != saved.end() ? *found : ComradeStatusSaveData{.Type = row.Type, .Level = 1};
    Connect(*comrades.emplace_back(std::make_unique<ComradeStatusData>(row, std::move(save))));
  }
  UpdateKnowledgeCount();
  skills->SetSkillData(comrades);
  EquipJoinedComrades();
}

// In each handler the controller's own state is brought up to date before its event goes out, so
// listeners see the new counts and skills.
void ComradeStatusController::Connect(ComradeStatusData& comrade) {
  comrade.OnOpenCallback.Subscribe(this, [this, &comrade] {
    Dirty();
    EquipJoinedComrades();
    UpdateKnowledgeCount();
    OnComradeOpen.Raise(comrade);
  });
  comrade.OnEvolutionCallback.Subscribe(this, [this, &comrade] {
    Dirty();
    UpdateKnowledgeCount();
    OnComradeEvolution.Raise(comrade);
  });
  comrade.OnChangeKnowledgeCallback.Subscribe(this, [this] {
    Dirty();
    UpdateKnowledgeCount();
  });
  comrade.OnLevelUpCallback.Subscribe(this, [this, &comrade] {
    Dirty();
    skills->SkillUpdate();
    OnComradeLevelUp.Raise(comrade);
  });
}

void ComradeStatusController::EquipJoinedComrades() {
  std::vector<int> ids;
  for (const auto& comrade : comrades) {
    if (comrade->IsOpen()) ids.push_back(comrade->Id());
  }
  skills->SetSkillEquip(ids);
}

// The lock is not saved: every comrade is locked here and unlocked by the callback of its release
// rule.
void ComradeStatusController::ReleaseCheck(const PlayerDataManager& player) {
  for (const auto& each : comrades) {
    ComradeStatusData& comrade = *each;
    comrade.Lock();
    player.ReleaseCallback(comrade.MasterData().Release(), this, [&comrade] { comrade.Unlock(); });

    // Checked once by hand, because the comrade's constructor raised its limit event before anyone
    // could subscribe.
    CheckLevelLimit(player, comrade);
    comrade.OnChangeLevelLimitCallback.Subscribe(this, [this, &player, &comrade] { CheckLevelLimit(player, comrade); });
  }
}

// Runs again whenever the comrade enters a new band, as each band has its own rule. If the rule is
// not met yet, its callback raises the limit event, which leads back here; the rule then holds,
// and the method returns without waiting again.
void ComradeStatusController::CheckLevelLimit(const PlayerDataManager& player, ComradeStatusData& comrade) {
  const ReleaseRule rule = comrade.NowLevelData().Release();
  comrade.SetClearLevelLimitRequest(player.IsRelease(rule));
  if (comrade.IsClearLevelLimitRequest()) return;
  // This comes back here first, and then tells the screens.
  player.ReleaseCallback(rule, this, [&comrade] { comrade.OnChangeLevelLimitCallback.Raise(); });
}

ComradeStatusData* ComradeStatusController::GetComrade(ComradeType type) const {
  const auto found = std::ranges::find(comrades, type, &ComradeStatusData::Type);
  return found != comrades.end() ? found->get() : nullptr;
}

void ComradeStatusController::SetMatatabiRate(float rate) {
  for (const auto& comrade : comrades) comrade->SetMatatabiRate(rate);
}

void ComradeStatusController::UpdateKnowledgeCount() {
  // Counted afresh each time, so nothing adds up twice and an element nobody works with still
  // reads 0.
  for (const KnowledgeType type : EnumValues<KnowledgeType>()) knowledgeCounts[type] = 0;
  // No knowledge works before its comrade has joined.
  for (const auto& comrade : comrades) {
    for (const auto* knowledge : comrade->EquipKnowledgeStatusDataList()) ++knowledgeCounts[knowledge->KnowledgeType()];
  }
  skills->SkillUpdate();
  OnChangeKnowledge.Raise();
}

// The comrade must exist and have an evolution left. The count doubles as the index of the next
// one: after one evolution, entry 1 is read, and at() throws once the list is used up.
std::shared_ptr<ComradeEvolutionBattleStageData> ComradeStatusController::GetEvolutionQuestBattleStageData(
    ComradeType type) const {
  const ComradeStatusData& comrade = *GetComrade(type);
  const ComradeEvolutionMasterData& evolution = comrade.EvolutionDataList().at(comrade.EvolutionCount());
  const auto& quests = Director::I().MasterData().ComradeEvolutionQuestMasterDataList();
  const auto quest = std::ranges::find(quests, evolution.EvolutionQuestId, &ComradeEvolutionQuestMasterData::Id);
  assert(quest != quests.end());

  std::vector<EnemyGroupData> waves;
  for (const EnemyGroupMasterData& wave : quest->NormalGroup) {
    waves.emplace_back(wave.EnemyAppearanceDataList, EnemyType::Normal, false);
  }
  // The boss comes as the last wave, the only one flagged true.
  waves.emplace_back(quest->BossGroup.EnemyAppearanceDataList, EnemyType::Normal, true);
  return std::make_shared<ComradeEvolutionBattleStageData>(type, quest->BattleTime, std::move(waves),
                                                           quest->BackgroundFileName, evolution.QuestName(),
                                                           stages->GetBattleStageStatusData(quest->StrongStageId));
}

void ComradeStatusController::SaveComradeData() {
  if (!std::exchange(isDirty, false)) return;
  DataStore::Comrade::SaveComradeStatusData(SaveRowsOf(comrades));
}

}  // namespace Vessil::MainGame::Data
