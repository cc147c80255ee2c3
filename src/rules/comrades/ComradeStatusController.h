#pragma once

#include <map>
#include <memory>
#include <vector>

#include "rules/Forward.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::Data {

/// The comrades, in table order. It unlocks them, keeps the knowledges of those who have joined in force as passive
/// skills, counts them by element, and saves them.
class ComradeStatusController : public Object {
 public:
  void Initialize(StageDataController& stageDataController, SkillManager& skillManager);
  /// Call once every controller is initialised.
  void ReleaseCheck(const PlayerDataManager& playerDataManager);

  const std::vector<std::unique_ptr<ComradeStatusData>>& ComradeStatusDataList() const { return comrades; }
  ComradeStatusData* GetComrade(int id) const { return GetComrade(ComradeType{id}); }
  ComradeStatusData* GetComrade(ComradeType type) const;
  void SetMatatabiRate(float rate);

  /// The working knowledges of the joined comrades. Every element has an entry.
  const std::map<KnowledgeType, int>& KnowleadgeCountList() const { return knowledgeCounts; }
  void UpdateKnowledgeCount();

  /// The battle for the next evolution of a comrade who has one left.
  std::shared_ptr<ComradeEvolutionBattleStageData> GetEvolutionQuestBattleStageData(ComradeType type) const;

  void Dirty() { isDirty = true; }
  void SaveComradeData();

  Event<ComradeStatusData&> OnComradeOpen;
  Event<ComradeStatusData&> OnComradeLevelUp;
  Event<ComradeStatusData&> OnComradeEvolution;
  Event<> OnChangeKnowledge;

 private:
  void Connect(ComradeStatusData& comrade);
  void EquipJoinedComrades();
  void CheckLevelLimit(const PlayerDataManager& player, ComradeStatusData& comrade);

  bool isDirty = false;
  StageDataController* stages = nullptr;
  SkillManager* skills = nullptr;
  std::vector<std::unique_ptr<ComradeStatusData>> comrades;
  std::map<KnowledgeType, int> knowledgeCounts;
};

}  // namespace Vessil::MainGame::Data
