#pragma once

#include "data/master/SacredTreasureStatusMasterData.h"
#include "data/save/records/ItemSaveData.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// One skill of a sacred treasure. Until the treasure is open it shows the value that it will start with.
class SacredTreasureSkillData : public SkillData {
 public:
  SacredTreasureSkillData(const SacredTreasureSkillMasterData& masterData, const SacredTreasureStatusSaveData& treasure)
      : SkillData(masterData), master(masterData), treasure(treasure) {}

  float Value() const override {
    return master.BaseValue + master.AddValue * static_cast<float>(std::max(treasure.Level - 1, 0));
  }
  bool IsValidity() const override { return treasure.Level > 0; }

 private:
  const SacredTreasureSkillMasterData& master;
  const SacredTreasureStatusSaveData& treasure;
};

}  // namespace Vessil::MainGame::Data
