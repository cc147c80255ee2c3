#pragma once

#include "battle/Forward.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnit.h"
#include "engine/base/Handle.h"

namespace Vessil::MainGame::Battle {

/// The pool of summoned machines, which steps those that are out, and the keeper of the three screen effects.
class SpecialMoveSummonUnitManager : public ObjectManager<SpecialMoveSummonUnit, SpecialMoveSummonUnit::UnitType> {
 public:
  using UnitType = SpecialMoveSummonUnit::UnitType;

  SpecialMoveSummonUnit& GetUnit(UnitType unitType);
  /// Does nothing for a machine that is not out.
  void ReturnUnit(SpecialMoveSummonUnit& unit);
  /// The machine plays that clip and then returns, with no more need of the move that called it.
  void ReturnUnitAfter(SpecialMoveSummonUnit& unit, std::string_view exitAnimationName);
  /// Also clears the screen effects.
  void AllReturnUnit();
  /// One battle step.
  void ObjectUpdate();

  /// Those that are out, in the order in which they were taken.
  const std::vector<SpecialMoveSummonUnit*>& SpecialMoveSummonUnitList() const { return specialMoveSummonUnitList; }
  SpecialMoveEffect& HotWindEffect() const { return *hotWindEffect; }
  SpecialMoveEffect& LionEffect() const { return *lionEffect; }
  SpecialMoveEffect& TornadoEffect() const { return *tornadoEffect; }

  void Fields(FieldList& field) override;

 protected:
  void CreateObjectCallback(SpecialMoveSummonUnit& unit, const UnitType& key) override { unit.SetUnitType(key); }

 private:
  SpecialMoveEffect* hotWindEffect = nullptr;
  SpecialMoveEffect* lionEffect = nullptr;
  SpecialMoveEffect* tornadoEffect = nullptr;
  std::vector<SpecialMoveSummonUnit*> specialMoveSummonUnitList;
  std::vector<Handle<SpecialMoveSummonUnit>> updating;  ///< Kept only to spare allocations.
};

}  // namespace Vessil::MainGame::Battle
