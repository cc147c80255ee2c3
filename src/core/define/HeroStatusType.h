#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The hero's statuses. Those from 100 on are derived, and have no level of their own.
enum class HeroStatusType {
  None = 0,
  Attack = 1,
  HitPoint = 2,
  HitPointRecovery = 3,
  AttackSpeed = 4,
  CriticalRate = 5,
  CriticalAttack = 6,
  SuperCriticalRate = 7,
  SuperCriticalAttack = 8,
  GuardianAttack = 9,
  NormalAttack = 100,
  MoveSpeed = 101,
  AttackRange = 102,
  BossDamage = 103,
  SpecialMoveDamage = 104,
  SpecialMoveCoolTime = 105,
  DropGold = 106,
  DropMatatabi = 107,
  Defence = 108,
  EnemyMoveSpeed = 109,
};

}  // namespace Vessil
