/*
 * Turns a skill id into an effect and at most one target. From 100000 up, the last three digits
 * are the target and the rest is the effect; the id's band of 100000 decides which field takes the
 * target.
 */
#include "core/define/SkillClassification.h"

#include "core/define/ItemKind.h"
#include "core/define/SpecialMoveType.h"

namespace Vessil::Define {

// The bands are tested from the highest down, so each test needs only its lower bound.
SkillClassification GetSkillType(int id) {
  const int target = id % 1000;
  const auto skill = static_cast<SkillType>(id - target);
  if (id >= 500000) return {.Skill = skill, .StatusId = static_cast<int>(ItemKind::Guardian) + target};
  if (id >= 400000) return {.Skill = skill, .StatusId = static_cast<int>(ItemKind::Weapon) + target};
  if (id >= 300000) {
    const auto knowledge = static_cast<KnowledgeType>(target);
    if (knowledge <= KnowledgeType::Dark) return {.Skill = skill, .Knowledge = knowledge};
  } else if (id >= 200000) {
    const auto category = static_cast<SpecialMoveCategory>(target);
    if (category <= SpecialMoveCategory::Magic) return {.Skill = skill, .Category = category};
  } else if (id >= 100000) {
    // Move values start at 400000, so id 101021 gives effect 101000 and move 400021, SummonGenie.
    // Target 24 lies past LastSpecialMove and falls through to the empty result.
    const auto move = static_cast<SpecialMoveType>(static_cast<int>(SpecialMoveType::None) + target);
    if (move <= LastSpecialMove) return {.Skill = skill, .SpecialMove = move};
  } else if (const auto type = static_cast<SkillType>(id); !EnumName(type).empty()) {
    return {.Skill = type};
  }
  return {};
}

}  // namespace Vessil::Define
