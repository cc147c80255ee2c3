#pragma once

#include <vector>

namespace Engine {

/// How a value travels to a key from the one before it.
enum class Ease {
  Smooth,  ///< Slow at both ends.
  Linear,
  In,       ///< Gathers speed.
  Out,      ///< Loses speed.
  Back,     ///< Overshoots and settles.
  Windup,   ///< Draws back first.
  Elastic,  ///< Overshoots and rings.
  Bounce,
  Step,  ///< Jumps when the key is reached.
};

/// The share of the way covered at `t`, which runs from 0 to 1.
float Eased(Ease ease, float t);

/// One number over time. Before its first key and after its last it holds their values.
struct Curve {
  struct Key {
    float time = 0, value = 0;
    Ease ease = Ease::Smooth;
  };

  std::vector<Key> keys;  ///< In order of time.

  /// `rest` is the value of a curve without keys.
  float At(float time, float rest = 0) const { return keys.empty() ? rest : Sample(time); }

 private:
  float Sample(float time) const;
};

}  // namespace Engine
