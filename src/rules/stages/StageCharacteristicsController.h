#pragma once

#include <array>
#include <span>

#include "core/utility/NumeralEx.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/ranking/RankingBattleCharacteristicsData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The rules that depend on the kind of battle being fought: the hero's damage rate, and the pair of skills that a
/// league puts on its upper classes. Nothing here is saved.
class StageCharacteristicsController : public Object, public ISkillParent {
 public:
  void Initialize(const MainSkillManager& mainSkills, SkillManager& skills, const RankingBattleDataController& ranking);

  /// A battle of this kind starts.
  void SetNowStageType(StageType type);
  NumeralEx GetDamageRate() const { return nowStageType == StageType::Ranking ? rankingDamageRate : NumeralEx(1); }
  /// Empty, or the favourable row and then the unfavourable one.
  std::span<const RankingBattleCharacteristicsData> RankingBattleCharacteristicsDataList() const;

  void UpdateDamageRate();
  void UpdateRankingBattleCharacteristics();
  void UpdateSkillContent();

  int Id() const override { return 0; }
  std::vector<const SkillData*> SkillDataList() const override {
    return ListSkills(RankingBattleCharacteristicsDataList());
  }

  Event<> OnDamageUpdate;

 private:
  StageType nowStageType = StageType::Normal;
  bool isRankingBattleDoping = false;  ///< As it was when the ranking battle began.
  NumeralEx rankingDamageRate = 1;
  std::array<RankingBattleCharacteristicsData, 2> characteristics;
  bool hasCharacteristics = false;

  const MainSkillManager* mainSkillManager = nullptr;
  SkillManager* skillManager = nullptr;
  const RankingBattleDataController* rankingBattleDataController = nullptr;
};

}  // namespace Vessil::MainGame::Data
