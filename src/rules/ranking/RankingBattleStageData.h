/*
 * Describes one ranking battle: its time limit and doping flag are fixed at construction, while
 * the damage total is the one field of its own that changes, growing through AddDamage.
 */
#pragma once

#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame::Data {

/// A timed battle whose score is the damage dealt. Its enemies drop nothing.
class RankingBattleStageData : public BattleStageData {
 public:
  RankingBattleStageData(float battleTime, bool isDoping, std::vector<EnemyGroupData> groupList,
                         std::string backgroundFileName, const BattleStageStatusData& strength)
      : BattleStageData(std::move(groupList), std::move(backgroundFileName), {}, 0, strength),
        battleTime(battleTime),
        isDoping(isDoping) {}

  StageType Type() const override { return StageType::Ranking; }
  /// Seconds.
  float BattleTime() const { return battleTime; }
  bool IsDoping() const { return isDoping; }
  const NumeralEx& TotalDamage() const { return totalDamage; }
  // Adds to the running total, so pass the damage of a single hit or step, not a sum so far.
  void AddDamage(const NumeralEx& damage) { totalDamage += damage; }

 private:
  float battleTime;
  bool isDoping;
  NumeralEx totalDamage;
};

}  // namespace Vessil::MainGame::Data
