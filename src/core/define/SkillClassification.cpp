#include "core/define/SkillClassification.h"

#include <algorithm>
#include <utility>

#include "core/define/ItemKind.h"
#include "core/define/SpecialMoveType.h"

namespace Vessil::Define {
namespace {

bool IsUntargetedSkill(SkillType type) {
  using enum SkillType;
  static constexpr std::pair<SkillType, SkillType> runs[] = {
      {AttackUp, GuardianAttackUp},
      {CommonSpecialMoveRandomInvocation, GodSpecialMoveRandomInvocation},
      {CommonSpecialMoveDamageUp, GodSpecialMoveDamageUp},
      {CanningTuna, SacredBoxDropRate},
      {AllEnemyAttack, OneTimeAvoidance},
      {WeaponArmorGachaUp, GuardianGachaUp},
      {WeaponArmorGachaAttackUp, GuardianGachaAttackUp},
      {AssultLevelAttackUp, SpiritLevelAttackUp},
      {SpecialMoveSlot1AttackUp, SpecialMoveSlot6AttackUp},
      {SpecialMoveSlot1CoolTime, SpecialMoveSlot6CoolTime},
      {SpecialMoveCategoryCount1AttackUp, SpecialMoveCategoryCount6AttackUp},
      {SkillSpecialMoveAttackUp, SkillSpecialMoveCoolTime},
      {WeaponTotalLevelAttackUp, TacticsTotalLevelAttackUp},
      {WeaponTotalAttackAttackUp, WeaponTotalAttackAttackUp},
      {HiddenTreasureGroup1AddLevel, HiddenTreasureGroup6AddLevel},
  };
  return std::ranges::any_of(runs, [type](const auto& run) { return run.first <= type && type <= run.second; });
}

}  // namespace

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
    const auto move = static_cast<SpecialMoveType>(static_cast<int>(SpecialMoveType::None) + target);
    if (move <= LastSpecialMove) return {.Skill = skill, .SpecialMove = move};
  } else if (IsUntargetedSkill(static_cast<SkillType>(id))) {
    return {.Skill = static_cast<SkillType>(id)};
  }
  return {};
}

}  // namespace Vessil::Define
