/*
 * Advances one 64-bit state per draw and shapes each 32-bit result into a fraction or a range.
 */
#include "engine/base/Random.h"

#include <bit>

namespace Engine {

Random::Random(std::int64_t seed) {
  Next();
  state += static_cast<std::uint64_t>(seed);
  Next();
}

std::uint32_t Random::Next() {
  const std::uint64_t old = state;
  state = old * 6364136223846793005u + 1442695040888963407u;
  return std::rotr(static_cast<std::uint32_t>((old >> 18 ^ old) >> 27), static_cast<int>(old >> 59));
}

// 24 bits fit a float exactly, so the largest draw stays below 1.
float Random::Value() { return static_cast<float>(Next() >> 8) * 0x1p-24f; }

int Random::Range(int min, int max) {
  if (max <= min) return min;
  const auto span = static_cast<std::uint64_t>(std::int64_t{max} - min);
  // For 0 to 6, a draw of 0x80000000 gives 3.
  return static_cast<int>(min + static_cast<std::int64_t>(Next() * span >> 32));
}

float Random::Range(float min, float max) { return min + (max - min) * Value(); }

}  // namespace Engine
