#pragma once

#include "core/Namespaces.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Event.h"
#include "engine/base/Handle.h"

namespace Vessil::MainGame::Data {

/// What the rules see of an enemy that the battle has summoned from a wave. Its events last for that one summons: the
/// battle clears them when the unit goes back to its pool.
class ISummonedEnemy {
 public:
  virtual ~ISummonedEnemy() = default;

  /// Reads as empty once the enemy has left the field.
  virtual Handle<Object> Presence() = 0;
  /// The share of its hit points that is left.
  virtual float HitPointRate() const = 0;

  /// With the damage, after it has lowered the hit points.
  Event<const NumeralEx&> OnDamaged;
  /// The immortal boss of the challenge dungeon has grown; with its new level, counted from 0.
  Event<int> OnChallengeLevel;
};

}  // namespace Vessil::MainGame::Data
