/*
 * Numbers the conditions that can make a skill active. The values run from 0 to 19 without gaps,
 * then jump to 100 for MultiRequest.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The kinds of condition under which a skill is active.
enum class SkillRequestType {
  None = 0,
  HeroLevel = 1,
  KnowledgeTotalCount = 2,
  KnowledgeEachCountUpward = 3,
  KnowledgePerCount = 4,
  ComradeLevel = 5,
  ComradeEquip = 6,
  SpecialMoveCategoryTotalCount = 7,
  SpecialMoveCategoryEachCountUpward = 8,
  SpecialMoveCategoryPerCount = 9,
  HeroStatusLevel = 10,
  ComradeLevelCount = 11,
  SpecialMoveLevelCount = 12,
  KnowledgeEachCountMatch = 13,
  WeaponLevelCount = 14,
  EmptySpecialMoveCount = 15,
  KnowledgeAnyCount = 16,
  GuardianEquip = 17,
  GuardianNotEquip = 18,
  GuardianSortie = 19,
  // Set apart from the run above, which leaves 20 to 99 free for further conditions.
  MultiRequest = 100,
};

}  // namespace Vessil
