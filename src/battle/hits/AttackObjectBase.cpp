/*
 * Ties an attack's shape to its position and asks the opposing side's manager what it touches.
 * SetOpponentUnitManager must come before a hit query once there is a shape, since the manager
 * pointer starts null. Without a shape the queries find nothing and do not use the pointer.
 */
#include "battle/hits/AttackObjectBase.h"

#include "battle/ISoldierUnitManager.h"
#include "battle/units/parameters/SoldierParameterBase.h"

namespace Vessil::MainGame::Battle {

void AttackObjectBase::SetOpponentUnitManager(const SoldierParameterBase& soldierParameter,
                                              ISoldierUnitManager& opponents) {
  attackParameter.Initialize(soldierParameter);
  // The manager is only pointed to, so it must outlive the queries.
  opponentUnitManager = &opponents;
}

AttackCollision* AttackObjectBase::Collision() {
  if (AttackCollision* box = FieldCollision()) return box;
  return ScreenCollision();
}

void AttackObjectBase::SetPosition(Vec3 value) {
  BattleObjectBase::SetPosition(value);
  SetColliderPosition(value);
}

void AttackObjectBase::SetColliderPosition(Vec3 value) {
  if (AttackCollision* shape = Collision()) shape->SetPosition(value);
}

SoldierUnitBase* AttackObjectBase::GetHitUnit() {
  const AttackCollision* shape = Collision();
  return shape ? opponentUnitManager->GetHitUnit(*shape) : nullptr;
}

std::vector<SoldierUnitBase*> AttackObjectBase::GetHitUnits() {
  const AttackCollision* shape = Collision();
  return shape ? opponentUnitManager->GetHitUnits(*shape) : UnitList{};
}

}  // namespace Vessil::MainGame::Battle
