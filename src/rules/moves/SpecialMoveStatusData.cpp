/*
 * Holds the changing side of a collected move: its research level, the success bonus earned at
 * each level, and the category list derived from them and from skills. A change of level or grant
 * rebuilds that list at once, and the research events tell the owning controller to save and
 * recount.
 */
#include "rules/moves/SpecialMoveStatusData.h"

#include <algorithm>
#include <cmath>

namespace Vessil::MainGame::Data {
namespace {

// The last reinforcement of this move sets it alight.
constexpr int IgnitingMoveId = 400008;
constexpr int IgnitingResearchLevel = 3;

}  // namespace

SpecialMoveStatusData::SpecialMoveStatusData(const SpecialMoveStatusMasterData& masterData,
                                             SpecialMoveStatusSaveData saveData, const Sprite* iconSprite)
    : LevelUpItemOf(masterData, std::move(saveData), iconSprite) {
  PadSuccessRates();
  UpdateCategory();
}

void SpecialMoveStatusData::SetSpecialMoveCategoryGrantList(const std::vector<SpecialMoveCategory>& list) {
  addSpecialMoveCategoryList = list;
  UpdateCategory();
}

// 12.34567 becomes 123456.7, rounds to 123457 and returns as 12.3457. The scaling is done in
// double to keep the digits that a float would lose.
float SpecialMoveStatusData::RoundSuccessRate(float percent) {
  return static_cast<float>(std::round(static_cast<double>(percent) * 1e4) / 1e4);
}

void SpecialMoveStatusData::AddAddSuccessRate(float rate) {
  // The index is valid because the list is padded on construction and at each level up.
  float& bonus = save.AddSuccessRateList[save.ResearchLevel];
  bonus = RoundSuccessRate(bonus + rate);
  OnAddResearchFailureCount.Raise();
}

void SpecialMoveStatusData::ResearchLevelUp() {
  ++save.ResearchLevel;
  PadSuccessRates();
  UpdateCategory();
  OnResearchLevelUp.Raise();
}

void SpecialMoveStatusData::PadSuccessRates() {
  // At research level 2, a list with one entry grows to three, the new ones at zero. It is never
  // shortened, so the bonuses of earlier levels remain.
  if (std::ssize(save.AddSuccessRateList) <= save.ResearchLevel) save.AddSuccessRateList.resize(save.ResearchLevel + 1);
}

void SpecialMoveStatusData::UpdateCategory() {
  category.clear();
  const auto add = [this](SpecialMoveCategory added) {
    // Keeps the list free of duplicates, so a granted category that the move already has does not
    // count twice.
    if (std::ranges::find(category, added) == category.end()) category.push_back(added);
  };
  std::ranges::for_each(master.CategoryList, add);
  if (Id() == IgnitingMoveId && ResearchLevel() >= IgnitingResearchLevel) add(SpecialMoveCategory::Fire);
  std::ranges::for_each(addSpecialMoveCategoryList, add);
}

}  // namespace Vessil::MainGame::Data
