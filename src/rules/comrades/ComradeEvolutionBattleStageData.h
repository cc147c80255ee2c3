/*
 * Describes an evolution battle as an ordinary stage plus the comrade it belongs to and a time
 * limit, with the drops taken out of the given strength before the base class receives it.
 */
#pragma once

#include "core/define/ComradeType.h"
#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame::Data {

/// The timed battle that evolves a comrade. Its enemies drop nothing.
class ComradeEvolutionBattleStageData : public BattleStageData {
 public:
  ComradeEvolutionBattleStageData(Vessil::ComradeType comradeType, float battleTime,
                                  std::vector<EnemyGroupData> groupList, std::string backgroundFileName,
                                  std::string stageName, const BattleStageStatusData& strength)
      : BattleStageData(std::move(groupList), std::move(backgroundFileName), std::move(stageName), 0,
                        strength.WithoutDrops()),
        comradeType(comradeType),
        battleTime(battleTime) {}

  StageType Type() const override { return StageType::ComradeEvolution; }
  Vessil::ComradeType ComradeType() const { return comradeType; }
  /// Seconds.
  float BattleTime() const { return battleTime; }

 private:
  // Written with its namespace because the accessor ComradeType() hides the type's name inside
  // this class.
  Vessil::ComradeType comradeType;
  float battleTime;
};

}  // namespace Vessil::MainGame::Data
