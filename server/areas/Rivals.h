#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Server {

constexpr int ClassCount = 24;

/// mantissa x 10^exponent.
struct Score {
  int64_t mantissa = 0;
  int64_t exponent = 0;

  /// The score's power of ten, by which scores are ordered.
  double Magnitude() const;
};

/// One line of a class's ranking: a player or a simulated rival.
struct Contender {
  std::string id;
  std::string name;
  int64_t level = 1;
  std::string combat;
  int64_t comrade = 0;
  int64_t evolution = 0;
  int64_t costume = 0;
  Score score;
};

/// The simulated players of one class in one league. They are computed, never stored: the same every time, with scores
/// that rise as `progress` goes from 0 at the league's start to 1 at its end.
std::vector<Contender> Rivals(int64_t league, int64_t rankingClass, double progress);

/// A player's name, the same for the same seed.
std::string SimulatedName(uint64_t seed);

}  // namespace Server
