#pragma once

#include "data/master/SpecialMoveStatusMasterData.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "rules/moves/ISpecialMoveStatusData.h"

namespace Vessil::MainGame::Data {

/// A special move that the player collects. Its row in the save also holds its research in the lab.
class SpecialMoveStatusData : public LevelUpItemOf<SpecialMoveStatusMasterData, SpecialMoveStatusSaveData>,
                              public ISpecialMoveStatusData {
 public:
  SpecialMoveStatusData(const SpecialMoveStatusMasterData& masterData, SpecialMoveStatusSaveData saveData,
                        const Sprite* iconSprite);

  std::string Description() const override { return Describe(Id()); }
  float AttackRate() const override { return AtLevel(master.AttackRate, master.AttackRateRising); }
  float AssistAttackRange() const override { return master.AssistAttackRange; }
  float Common1() const override { return AtLevel(master.Common1, master.Common1Rising); }
  float Common2() const override { return AtLevel(master.Common2, master.Common2Rising); }
  /// Seconds.
  float CoolTime() const { return master.CoolTime; }

  /// Its own, and those that research and passive skills have added.
  const std::vector<SpecialMoveCategory>& CategoryList() const override { return category; }
  void SetSpecialMoveCategoryGrantList(const std::vector<SpecialMoveCategory>& list);

  int ResearchLevel() const override { return save.ResearchLevel; }
  /// The percent of success that failures have earned, by research level; it always reaches the present one.
  const std::vector<float>& AddSuccessRateList() const { return save.AddSuccessRateList; }
  void AddAddSuccessRate(float rate);
  void ResearchLevelUp();
  /// Success percents are kept to four decimals, so that float error does not build up over many failures.
  static float RoundSuccessRate(float percent);

  Event<> OnAddResearchFailureCount;
  Event<> OnResearchLevelUp;

 private:
  float AtLevel(float base, float rising) const { return base + rising * static_cast<float>(Level() - 1); }
  void PadSuccessRates();
  void UpdateCategory();

  std::vector<SpecialMoveCategory> addSpecialMoveCategoryList;
  std::vector<SpecialMoveCategory> category;
};

}  // namespace Vessil::MainGame::Data
