#pragma once

#include <optional>

#include "core/Namespaces.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// What the rules read of the hero's side of the battle.
class IAllySide {
 public:
  virtual ~IAllySide() = default;

  /// The attack multiplier of the hero unit's present condition; nothing while there is no hero unit.
  virtual std::optional<float> HeroConditionAttackRate() const = 0;
};

/// What the rules hear from the enemy side of the battle.
class IEnemySide {
 public:
  virtual ~IEnemySide() = default;

  /// An enemy has died and left the field.
  Event<> OnEnemyRemoved;
};

}  // namespace Vessil::MainGame::Data
