/*
 * Picks the strength of a league's characteristic from its row's value list, by how far the
 * player's class lies above the first class that has characteristics.
 */
#include "rules/ranking/RankingBattleCharacteristicsData.h"

#include <algorithm>

#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr RankingClass FirstClass = RankingBattleDataController::BattleCharacteristicsClass;

}  // namespace

void RankingBattleCharacteristicsData::SetData(const Vessil::Data::RankingSkillContentMasterData& content,
                                               Vessil::RankingClass nowClass) {
  row = &content;
  rankingClass = nowClass;
  Initialize(content);
}

float RankingBattleCharacteristicsData::Value() const {
  const std::vector<float>& values = row->SkillValueList;
  if (values.empty()) return 0;
  const int index = static_cast<int>(rankingClass) - static_cast<int>(FirstClass);
  // Two classes above the first reads the third value. With three values, five classes above still
  // reads the third, and a class below the first reads the first value, though IsValidity is false
  // there.
  return values[std::clamp(index, 0, static_cast<int>(values.size()) - 1)];
}

bool RankingBattleCharacteristicsData::IsValidity() const {
  return StageCharacteristicsData::IsValidity() && rankingClass >= FirstClass;
}

}  // namespace Vessil::MainGame::Data
