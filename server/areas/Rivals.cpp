#include "server/areas/Rivals.h"

#include <fmt/format.h>

#include <array>
#include <cmath>
#include <random>

namespace Server {
namespace {

constexpr int RivalCount = 49;
constexpr int ComradeCount = 9;

/// The power of ten of a middling final score in each class. It follows what a player who rises a class in every
/// league deals in one battle (the journals of tools/pacing tell), so retune it with the game's tables.
constexpr std::array<double, ClassCount> MiddlingMagnitude = {
    21.5, 28, 31.5, 36, 38.5, 43, 49, 55, 62, 66, 70, 74, 78, 82, 86, 90, 94, 98, 102, 106, 110, 114, 118, 122};
constexpr double Spread = 8;  ///< Powers of ten from the weakest rival to the strongest.
constexpr double Growth = 3;  ///< Powers of ten that a rival may gain during a league.

constexpr std::array Epithets = {"Sleepy", "Brave", "Tiny",  "Sir",   "Fuzzy", "Dizzy", "Lucky", "Grumpy",
                                 "Swift",  "Madam", "Salty", "Misty", "Bold",  "Plump", "Sly",   "Captain"};
constexpr std::array Names = {"Mochi", "Biscuit", "Pepper",  "Tofu",   "Mittens", "Noodle", "Pickle", "Waffle",
                              "Socks", "Ginger",  "Pebble",  "Sprout", "Maple",   "Turnip", "Olive",  "Button",
                              "Miso",  "Crumb",   "Thistle", "Bean",   "Acorn",   "Velvet", "Radish"};

/// The game's numbers have a mantissa of nine digits.
Score ScoreOf(double magnitude) {
  const int64_t exponent = static_cast<int64_t>(magnitude) - 8;
  return {static_cast<int64_t>(std::pow(10.0, magnitude - static_cast<double>(exponent))), exponent};
}

/// As the game writes numbers: up to three digits and a letter for each power of a thousand.
std::string Abbreviate(double magnitude) {
  const int thousands = static_cast<int>(magnitude) / 3;
  std::string unit;
  for (int rest = thousands; rest > 0; rest = (rest - 1) / 26)
    unit.insert(0, 1, static_cast<char>('A' + (rest - 1) % 26));
  return fmt::format("{}{}", static_cast<int>(std::pow(10.0, magnitude - 3 * thousands)), unit);
}

}  // namespace

double Score::Magnitude() const {
  return mantissa > 0 ? std::log10(static_cast<double>(mantissa)) + static_cast<double>(exponent) : -HUGE_VAL;
}

std::string SimulatedName(uint64_t seed) {
  return fmt::format("{}{}", Epithets[seed % Epithets.size()], Names[seed % Names.size()]);
}

std::vector<Contender> Rivals(int64_t league, int64_t rankingClass, double progress) {
  std::mt19937 random(static_cast<uint32_t>(league * ClassCount + rankingClass));
  const auto fraction = [&] { return static_cast<double>(random()) / 0x1p32; };
  // The two name lists' lengths share no factor, so consecutive seeds give different names.
  const uint64_t firstName = random();

  std::vector<Contender> rivals;
  for (int i = 0; i < RivalCount; ++i) {
    const double skill = fraction();
    const double finalMagnitude = MiddlingMagnitude.at(rankingClass - 1) + (skill - 0.5) * Spread;
    const double magnitude = finalMagnitude - (1 - progress) * Growth * fraction();
    rivals.push_back({.id = std::to_string(900'000'000 + rankingClass * 1000 + i),
                      .name = SimulatedName(firstName + i),
                      .level = 150 + 20 * rankingClass + static_cast<int64_t>(skill * 25),
                      .combat = Abbreviate(magnitude - 2),
                      .comrade = static_cast<int64_t>(random() % (ComradeCount + 1)),
                      .evolution = static_cast<int64_t>(random() % (1 + rankingClass / 6)),
                      .score = ScoreOf(magnitude)});
  }
  return rivals;
}

}  // namespace Server
