#pragma once

#include <cstdint>

#include "engine/base/Service.h"

namespace Engine {

/// A seeded generator (PCG32) that gives the same sequence on every machine. It is a plain value: copy it to keep its
/// state, assign to put the state back. Draws that must not disturb the game's shared sequence use one of their own.
class Random {
 public:
  explicit Random(std::int64_t seed = 0);

  /// The generator that the whole game draws from.
  static Random& Shared();

  std::uint32_t Next();
  /// From 0 up to, but never, 1.
  float Value();
  /// From `min` up to, but never, `max`; `min` when the range is empty.
  int Range(int min, int max);
  float Range(float min, float max);

  bool operator==(const Random&) const = default;

 private:
  std::uint64_t state = 0;
};

/// Holds the generator behind `Random::Shared` for one run of the program.
struct SharedRandom : Service<SharedRandom> {
  explicit SharedRandom(std::int64_t seed = 0) : generator(seed) {}
  Random generator;
};

inline Random& Random::Shared() { return SharedRandom::I().generator; }

}  // namespace Engine
