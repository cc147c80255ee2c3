/*
 * Works out a move's research points and chance of success from its master rows, its saved bonuses
 * and the current boosts.
 */
#include "rules/research/ResearchData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

std::int64_t ResearchData::GetPoint(int level) const {
  std::int64_t total = 0;
  // Row n holds the step from level n to n + 1, so level 2 adds rows 0 and 1, and level 0 gives 0.
  for (int done = 0; done < std::min(level, ResearchMaxLevel); ++done) total += GetResearchDetailData(done).GetPoint;
  return total;
}

const ResearchDetailData& ResearchData::GetResearchDetailData(int level) const {
  // A fully researched move, at level 3, gets the last row, index 2.
  return master.DetailDataList.at(std::clamp(level, 0, ResearchMaxLevel - 1));
}

float ResearchData::SuccessRateWithout(float percent) const {
  // Percent up to here, a fraction below. A base of 30 with 5 earned, 0.1 added and a factor of 2
  // gives 2 * (0.1 + 0.35) = 0.9.
  const float earned = GetResearchDetailData().BaseSuccessValue + move.AddSuccessRateList()[Level()] - percent;
  return std::clamp(successRate * (addSuccessRate + move.RoundSuccessRate(earned) / 100), 0.f, 1.f);
}

void ResearchData::SetSuccessRate(float rate) {
  // The new rate is stored before the event, and setting the same rate again raises nothing.
  if (std::exchange(successRate, rate) != rate) OnChangeSuccessRate.Raise();
}

void ResearchData::SetAddSuccessRate(float rate) {
  if (std::exchange(addSuccessRate, rate) != rate) OnChangeSuccessRate.Raise();
}

}  // namespace Vessil::MainGame::Data
