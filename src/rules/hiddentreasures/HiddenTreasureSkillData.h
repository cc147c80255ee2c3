#pragma once

#include "data/master/HiddenTreasureStatusMasterData.h"
#include "rules/Forward.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// One skill of a hidden treasure. It grows at one pace up to level 100, and at another beyond.
class HiddenTreasureSkillData : public SkillData {
 public:
  HiddenTreasureSkillData(const HiddenTreasureSkillMasterData& masterData, const HiddenTreasureStatusData& treasure)
      : SkillData(masterData), master(masterData), treasure(treasure) {}

  float Value() const override;
  bool IsValidity() const override;
  int SkillRequestId() const override;

 private:
  const HiddenTreasureSkillMasterData& master;
  const HiddenTreasureStatusData& treasure;
};

}  // namespace Vessil::MainGame::Data
