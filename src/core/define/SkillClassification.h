#pragma once

#include "core/define/KnowledgeType.h"
#include "core/define/SkillType.h"
#include "core/define/SpecialMoveCategory.h"

namespace Vessil {

enum class SpecialMoveType;

/// What a skill id says: the effect, and the one target that the effect may name.
struct SkillClassification {
  SkillType Skill = SkillType::None;
  int StatusId = 100000;                ///< The item id of a weapon or guardian.
  SpecialMoveType SpecialMove{400000};  ///< None.
  SpecialMoveCategory Category = SpecialMoveCategory::None;
  KnowledgeType Knowledge = KnowledgeType::None;

  bool operator==(const SkillClassification&) const = default;
};

namespace Define {

/// Splits a skill id. One that names no known effect or target gives `SkillType::None`.
SkillClassification GetSkillType(int id);

}  // namespace Define
}  // namespace Vessil
