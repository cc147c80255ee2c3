#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The classes of the ranking battle, in ascending order.
enum class RankingClass {
  None = 0,
  Beginner = 1,
  Bronze = 2,
  Silver = 3,
  Gold3 = 4,
  Gold2 = 5,
  Gold1 = 6,
  Platinum3 = 7,
  Platinum2 = 8,
  Platinum1 = 9,
  Diamond = 10,
  Rainbow = 11,
  God = 12,
  CompetG = 13,
  CompetF = 14,
  CompetE = 15,
  CompetD = 16,
  CompetC = 17,
  CompetB = 18,
  CompetA = 19,
  CompetS = 20,
  CompetPlatinum = 21,
  CompetDiamond = 22,
  CompetRainbow = 23,
  CompetGod = 24,
};

}  // namespace Vessil
