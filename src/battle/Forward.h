/*
 * Declares the battle's classes by name alone, so that headers which hold just pointers or
 * references to them need not include one another. Code that calls a member, derives from a class
 * or needs its size must include the header that defines it.
 */
#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {
// In alphabetical order, which makes a duplicate easy to spot.
class AllyUnitManager;
class AttackCollision;
class AttackRelay;
class BattleManager;
class BattleObjectManager;
class BattleSkeletonAnimation;
class BattleSpecialMoveManager;
class BattleTimeManager;
class BattleUIManager;
class BuffManager;
class ComradeUnit;
class DamageUIManager;
class EffectManager;
class EnemyComradeUnit;
class EnemyUnit;
class EnemyUnitManager;
class EquipSpecialMoveActionController;
class FieldManager;
class GuardianUnit;
class HeroUnit;
class HitPointGaugeManager;
class IAttackParameter;
class ISoldierUnitManager;
class MoveCamera;
class RandomSpecialMoveActionController;
class SacredTreasureBoxObjectManager;
class ShootObject;
class ShootObjectManager;
class SoldierParameterBase;
class SoldierUnitBase;
class SpecialMoveActionControllerBase;
class SpecialMoveEffect;
class SpecialMoveInvocationBase;
class SpecialMoveSummonUnitManager;
class UnitCollision;
}  // namespace Vessil::MainGame::Battle
