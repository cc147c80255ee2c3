/*
 * Works out the hero's damage factor for ranking battles and hands the league's pair of skills to
 * the skill manager. Changes in the main skills refresh the factor, while changes of class or
 * league replace the pair. The start of a battle tells both rows its kind, which decides whether
 * they are valid. Initialize must come first, since the updates use the pointers that it stores.
 */
#include "rules/stages/StageCharacteristicsController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {

void StageCharacteristicsController::Initialize(const MainSkillManager& mainSkills, SkillManager& skills,
                                                const RankingBattleDataController& ranking) {
  mainSkillManager = &mainSkills;
  skillManager = &skills;
  rankingBattleDataController = &ranking;

  UpdateDamageRate();
  mainSkills.OnSkillUpdateCallback.Subscribe(this, &StageCharacteristicsController::UpdateDamageRate);
  skills.AddSkillEquip(Id());
  UpdateSkillContent();
  ranking.OnSetNowRankingClass.Subscribe(this, &StageCharacteristicsController::UpdateRankingBattleCharacteristics);
  ranking.OnSetRankingLeagueData.Subscribe(this, &StageCharacteristicsController::UpdateRankingBattleCharacteristics);
}

void StageCharacteristicsController::SetNowStageType(StageType type) {
  // Read on entry only: going from one ranking battle straight to another keeps the first reading.
  if (type == StageType::Ranking && nowStageType != StageType::Ranking) {
    isRankingBattleDoping = rankingBattleDataController->IsDopingEffect();
  }
  nowStageType = type;
  // IsValidity compares against the kind stored here, so the rows get it before the skills are
  // updated.
  for (StageCharacteristicsData& row : characteristics) row.SetNowStageType(type);
  skillManager->SkillUpdate();
  OnDamageUpdate.Raise();
}

std::span<const RankingBattleCharacteristicsData> StageCharacteristicsController::RankingBattleCharacteristicsDataList()
    const {
  // Both rows stay in the array when out of use; the flag makes the span empty.
  return std::span(characteristics).first(hasCharacteristics ? characteristics.size() : 0);
}

void StageCharacteristicsController::UpdateDamageRate() {
  // Each count adds one percent: a count of 5 gives 1.05.
  const float playBonus = 1 + static_cast<float>(rankingBattleDataController->ConsecutivePlayBonusCount()) / 100;
  const float doping = isRankingBattleDoping ? RankingBattleDataController::DopingAttackRate : 1;
  rankingDamageRate = mainSkillManager->GetMultiplRate(SkillType::RankingBattleDamageUp) * playBonus * doping;
  OnDamageUpdate.Raise();
}

void StageCharacteristicsController::UpdateRankingBattleCharacteristics() {
  const auto& league = rankingBattleDataController->RankingLeagueData();
  // Without league data the present pair stays as it is.
  if (!league) return;

  const RankingClass nowClass = rankingBattleDataController->NowRankingClass();
  const auto& rows = Director::I().MasterData().RankingSkillMasterDataList();
  const auto row = std::ranges::find(rows, league->SkillId, &RankingSkillMasterData::Id);
  auto& [positive, negative] = characteristics;

  // The server may name a pair that this version's tables do not have yet.
  if (nowClass < RankingBattleDataController::BattleCharacteristicsClass || row == rows.end()) {
    hasCharacteristics = false;
  } else {
    // The same table row, compared by address, and the same class mean that nothing changed, so
    // the skills are not updated again.
    if (hasCharacteristics && &positive.RankingSkillContentMasterData() == &row->Positive &&
        positive.RankingClass() == nowClass) {
      return;
    }
    positive.SetData(row->Positive, nowClass);
    negative.SetData(row->Negative, nowClass);
    hasCharacteristics = true;
  }
  UpdateSkillContent();
}

void StageCharacteristicsController::UpdateSkillContent() {
  // The list is handed over again because it switches between empty and two rows.
  skillManager->SetSkillData(*this);
  skillManager->SkillUpdate();
}

}  // namespace Vessil::MainGame::Data
