/*
 * Works out a skill's value from the level of its treasure, lent levels included, and takes
 * validity and request id from the same treasure.
 */
#include "rules/hiddentreasures/HiddenTreasureSkillData.h"

#include "rules/hiddentreasures/HiddenTreasureStatusData.h"

namespace Vessil::MainGame::Data {

float HiddenTreasureSkillData::Value() const {
  constexpr int Limit = HiddenTreasureStatusData::FirstLimitLevel;
  const int level = treasure.Level() + treasure.AddLevel();
  // At level 130 this adds AddValue 99 times and LimitBreakAddValue 30 times.
  return master.BaseValue + master.AddValue * static_cast<float>(std::min(level, Limit) - 1) +
         master.LimitBreakAddValue * static_cast<float>(std::max(level - Limit, 0));
}

bool HiddenTreasureSkillData::IsValidity() const { return treasure.IsOpen(); }

int HiddenTreasureSkillData::SkillRequestId() const { return treasure.MasterData().SkillRequestId; }

}  // namespace Vessil::MainGame::Data
