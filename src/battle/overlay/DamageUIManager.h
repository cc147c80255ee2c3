#pragma once

#include <initializer_list>
#include "battle/overlay/DamageUI.h"
#include "core/utility/ObjectManager.h"

namespace Vessil::MainGame::Battle {

class ISoldierUnitManager;
class SoldierUnitBase;

/// Shows a number over every unit that is hit, on either side.
class DamageUIManager : public ObjectManager<DamageUI, bool> {
 public:
  void Initialize(std::initializer_list<const ISoldierUnitManager*> sides);
  void Reflesh() { AllReturn(); }

 private:
  void Watch(const SoldierUnitBase& unit);
};

}  // namespace Vessil::MainGame::Battle
