#pragma once

#include <initializer_list>
#include "battle/Forward.h"
#include "battle/overlay/DamageUI.h"
#include "core/utility/ObjectManager.h"

namespace Vessil::MainGame::Battle {

/// Shows a number over every unit that is hit, on either side.
class DamageUIManager : public ObjectManager<DamageUI, bool> {
 public:
  /// Special moves can land thousands of hits a second on a crowd. Beyond this many numbers none could be read, so
  /// further hits show none.
  static constexpr std::size_t MostNumbers = 80;

  void Initialize(std::initializer_list<const ISoldierUnitManager*> sides);
  void Reflesh() { AllReturn(); }

  /// Has older numbers give way to newer ones, so that none lies on another.
  void LateUpdate() override;

 private:
  void Watch(const SoldierUnitBase& unit);

  /// Its own: how many numbers are shown depends on the frame rate, and a fight must not.
  Random random;
  std::vector<DamageUI*> numbers;  ///< These two are kept only to spare allocations.
  std::vector<Rect> taken;
};

}  // namespace Vessil::MainGame::Battle
