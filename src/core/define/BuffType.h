#pragma once

namespace Vessil {

/// What can be put on a unit: a reinforcement, or one of the status effects that hits inflict.
enum class BuffType {
  Reinforce,
  Paralysis,
  Electric,
  Fright,
  Burn,
  Poison,
  Panic,
};

}  // namespace Vessil
