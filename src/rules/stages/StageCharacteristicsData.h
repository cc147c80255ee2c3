#pragma once

#include "core/define/StageType.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// A skill that is in force only during one kind of battle.
class StageCharacteristicsData : public SkillData {
 public:
  virtual Vessil::StageType StageType() const = 0;
  bool IsValidity() const override { return StageType() == nowStageType; }
  void SetNowStageType(Vessil::StageType type) { nowStageType = type; }

 private:
  Vessil::StageType nowStageType = StageType::Normal;
};

}  // namespace Vessil::MainGame::Data
