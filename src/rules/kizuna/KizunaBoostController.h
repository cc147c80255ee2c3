#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "rules/Forward.h"
#include "rules/kizuna/KizunaBoostData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The kizuna boost tree: passive skills bought with the points that the comrades' levels earn. Only the nodes' levels
/// are saved; the points always follow from them and from the comrades.
class KizunaBoostController : public Object, public ISkillParent {
 public:
  void Initialize(const ComradeStatusController& comradeStatusController, SkillManager& skillManager);

  const std::vector<std::unique_ptr<KizunaBoostData>>& KizunaBoostDataList() const { return nodes; }
  /// The points not yet spent.
  std::int64_t KizunaPoint() const { return kizunaPoint; }
  int TotalLevel() const { return totalLevel; }
  /// The zoom of the tree's screen.
  float ScrollScale() const { return scrollScale; }
  void SetScrollScale(float scale);

  int Id() const override { return 0; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(nodes); }

  void SaveKizunaBoostData();

  Event<> OnChangeKizunaPoint;
  Event<> OnLevelUpCallback;

 private:
  void UpdateKizunaPoint();

  bool isDirty = false;
  const ComradeStatusController* comrades = nullptr;
  std::vector<std::unique_ptr<KizunaBoostData>> nodes;
  std::int64_t kizunaPoint = 0;
  int totalLevel = 0;
  float scrollScale = 1;
};

}  // namespace Vessil::MainGame::Data
