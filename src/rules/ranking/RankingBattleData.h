#pragma once

#include "data/master/RankingBattleMasterData.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// The two prizes for a place in a league; all zero outside the top ten.
struct OrderReward {
  int Id1 = 0;
  int Count1 = 0;
  int Id2 = 0;
  int Count2 = 0;

  bool operator==(const OrderReward&) const = default;
};

/// One ranking class: its thresholds, its rewards, and the skill that is the player's for good once it is reached.
class RankingBattleData : public SkillData {
 public:
  static constexpr int LastRewardedOrder = 10;

  explicit RankingBattleData(const RankingBattleMasterData& row) : SkillData(row), row(row) {}

  const RankingBattleMasterData& MasterData() const { return row; }
  Vessil::RankingClass RankingClass() const { return row.Ranking; }
  int ClassUpOrder() const { return row.ClassUpOrder; }
  int ClassDownOrder() const { return row.ClassDownOrder; }
  int ClassUpRewardItemId() const { return row.ClassUpRewardItemId; }
  int ClassUpRewardItemCount() const { return row.ClassUpRewardItemCount; }
  int EveryDayRewardItemId() const { return row.EveryDayRewardItemId; }
  int EveryDayRewardItemCount() const { return row.EveryDayRewardItemCount; }
  int StageId() const { return row.StageId; }
  OrderReward RankingOrderReward(int order) const;

  float Value() const override { return row.Value; }
  bool IsValidity() const override { return highestRankingClass >= row.Ranking; }
  void SetHighestRankingClass(Vessil::RankingClass value) { highestRankingClass = value; }

 private:
  const RankingBattleMasterData& row;
  Vessil::RankingClass highestRankingClass{};
};

}  // namespace Vessil::MainGame::Data
