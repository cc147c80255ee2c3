/*
 * Lends out summoned units and steps them while they are out. `specialMoveSummonUnitList` decides
 * which units count as out: `GetUnit` adds to it, and a return works only for a unit still in it.
 */
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"

#include "battle/specialmoves/summons/SpecialMoveEffect.h"

namespace Vessil::MainGame::Battle {

void SpecialMoveSummonUnitManager::Fields(FieldList& field) {
  ObjectManager::Fields(field);
  field("hotWindEffect", hotWindEffect);
  field("lionEffect", lionEffect);
  field("tornadoEffect", tornadoEffect);
}

SpecialMoveSummonUnit& SpecialMoveSummonUnitManager::GetUnit(UnitType unitType) {
  return *specialMoveSummonUnitList.emplace_back(&GetObject(unitType));
}

void SpecialMoveSummonUnitManager::ReturnUnit(SpecialMoveSummonUnit& unit) {
  if (std::erase(specialMoveSummonUnitList, &unit) > 0) ReturnObject(unit, unit.Type());
}

void SpecialMoveSummonUnitManager::ReturnUnitAfter(SpecialMoveSummonUnit& unit, std::string_view exitAnimationName) {
  // The unit stays in the list during its exit clip, since `ObjectUpdate` must keep stepping it
  // for the clip to end.
  unit.SetAnimation(exitAnimationName, false, false, [this, &unit] { ReturnUnit(unit); });
}

void SpecialMoveSummonUnitManager::AllReturnUnit() {
  for (SpecialMoveEffect* effect : {hotWindEffect, lionEffect, tornadoEffect}) effect->Clear();
  specialMoveSummonUnitList.clear();
  AllReturn();
}

void SpecialMoveSummonUnitManager::ObjectUpdate() {
  // Walks a copy, newest first, because a clip that ends during a step may return its unit and
  // change the list.
  updating.assign(specialMoveSummonUnitList.rbegin(), specialMoveSummonUnitList.rend());
  for (SpecialMoveSummonUnit* unit : updating) {
    if (unit) unit->ObjectUpdate();
  }
}

}  // namespace Vessil::MainGame::Battle
