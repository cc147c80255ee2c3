/*
 * Ties a battle object's drawing order to its depth, moves it by the battle clock's step, and
 * hides it before telling listeners it has ended.
 */
#include "battle/objects/BattleObjectBase.h"

#include "battle/BattleUtility.h"
#include "battle/field/Sorting.h"

namespace Vessil::MainGame::Battle {

void BattleObjectBase::SetPosition(Vec3 value) {
  ObjectBase::SetPosition(value);
  SetSortingOrder(Sorting::Order(value.z));
}

void BattleObjectBase::ObjectUpdate() { Movement(BattleUtility::I()->Time().DeltaTime()); }

void BattleObjectBase::Destroy() {
  GetNode().SetActive(false);
  OnDestroyCallback.Raise(*this);
}

}  // namespace Vessil::MainGame::Battle
