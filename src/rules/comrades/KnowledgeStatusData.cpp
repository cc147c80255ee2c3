/*
 * Computes a knowledge's value from its comrade's level.
 */
#include "rules/comrades/KnowledgeStatusData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

KnowledgeStatusData::KnowledgeStatusData(const KnowledgeStatusMasterData& masterData, const int& level)
    : SkillData(masterData), master(masterData), level(level) {}

float KnowledgeStatusData::Value() const {
  const float value = master.BaseValue + master.RisingValue * static_cast<float>(level - 1);
  // A falling value has a floor: base 10, rise -2 and limit 5 give 5 at level 4, not 4.
  return master.RisingValue > 0 ? std::min(master.ValueLimit, value) : std::max(master.ValueLimit, value);
}

}  // namespace Vessil::MainGame::Data
