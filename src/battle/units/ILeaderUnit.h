#pragma once

#include "battle/Forward.h"
#include "core/Namespaces.h"

namespace Vessil::MainGame::Battle {

/// What followers keep beside and take their target from.
class ILeaderUnit {
 public:
  virtual ~ILeaderUnit() = default;

  /// The unit whose position and direction they follow.
  virtual const SoldierUnitBase& Body() const = 0;
  /// The leader is walking.
  virtual bool IsStageMovement() const = 0;
  /// Null without one.
  virtual SoldierUnitBase* TargetUnit() = 0;
  virtual ISoldierUnitManager& OpponentUnitManager() const = 0;
};

}  // namespace Vessil::MainGame::Battle
