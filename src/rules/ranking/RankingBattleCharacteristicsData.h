#pragma once

#include "core/define/RankingClass.h"
#include "data/master/RankingSkillMasterData.h"
#include "rules/stages/StageCharacteristicsData.h"

namespace Vessil::MainGame::Data {

/// The help or the handicap of a league, at the strength of the player's class.
class RankingBattleCharacteristicsData : public StageCharacteristicsData {
 public:
  /// Must come before anything is read.
  void SetData(const Vessil::Data::RankingSkillContentMasterData& content, Vessil::RankingClass nowClass);

  const Vessil::Data::RankingSkillContentMasterData& RankingSkillContentMasterData() const { return *row; }
  Vessil::RankingClass RankingClass() const { return rankingClass; }

  float Value() const override;
  bool IsValidity() const override;
  int SkillRequestId() const override { return row->SkillRequestId; }
  Vessil::StageType StageType() const override { return StageType::Ranking; }

 private:
  const Vessil::Data::RankingSkillContentMasterData* row = nullptr;
  Vessil::RankingClass rankingClass{};
};

}  // namespace Vessil::MainGame::Data
