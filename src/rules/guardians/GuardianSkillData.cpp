#include "rules/guardians/GuardianSkillData.h"

namespace Vessil::MainGame::Data {
namespace {

/// The value of these is the wait between two invocations, so it doubles where others halve.
bool IsInvocation(SkillType type) {
  using enum SkillType;
  return (type >= CommonSpecialMoveRandomInvocation && type <= GodSpecialMoveRandomInvocation) ||
         type == SpecialMoveCoolTimeInvocation || type == SpecialMoveComradeAttackInvocation;
}

}  // namespace

float GuardianSkillData::Value() const {
  if (isMain) return SkillValue();
  return SkillValue() * (IsInvocation(SkillType()) ? 2.f : 0.5f);
}

}  // namespace Vessil::MainGame::Data
