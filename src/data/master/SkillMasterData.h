#pragma once

#include "core/define/SkillClassification.h"

namespace Vessil::Data {

/// Base of every row that carries a passive skill. Each row stores `SkillId` under a key of its own.
struct SkillMasterData {
  int SkillId = 0;

  SkillType Skill() const { return Define::GetSkillType(SkillId).Skill; }
  int StatusId() const { return Define::GetSkillType(SkillId).StatusId; }
  SpecialMoveType SkillSpecialMove() const { return Define::GetSkillType(SkillId).SpecialMove; }
  SpecialMoveCategory SkillSpecialMoveCategory() const { return Define::GetSkillType(SkillId).Category; }
  KnowledgeType SkillKnowledge() const { return Define::GetSkillType(SkillId).Knowledge; }
};

}  // namespace Vessil::Data
