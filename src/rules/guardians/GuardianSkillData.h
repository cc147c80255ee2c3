#pragma once

#include "data/master/GuardianStatusMasterData.h"
#include "rules/families/IItemPointData.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// One skill of a guardian. It grows with the guardian's level, and is half as strong from a sub slot.
class GuardianSkillData : public SkillData {
 public:
  GuardianSkillData(const GuardianSkillMasterData& masterData, const IItemPointData& guardian)
      : SkillData(masterData), master(masterData), guardian(guardian) {}

  /// At full strength.
  float SkillValue() const { return master.BaseValue + master.AddValue * static_cast<float>(guardian.Level() - 1); }
  float Value() const override;
  float TextValue() const override { return SkillValue(); }
  bool IsValidity() const override { return guardian.Has(); }
  int SkillRequestId() const override { return master.SkillRequestId; }

  void SetMainFlag(bool value) { isMain = value; }

 private:
  const GuardianSkillMasterData& master;
  const IItemPointData& guardian;
  bool isMain = false;
};

}  // namespace Vessil::MainGame::Data
