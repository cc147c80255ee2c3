/*
 * Turns what a family owns into a point total and measures a level against it. The sources are
 * added up afresh at each update, and a change in the total is announced. The level rises only
 * through `LevelUp`, one step for each call, however far the total has run ahead.
 */
#include "rules/families/ItemPointController.h"

#include <algorithm>
#include <utility>

namespace Vessil::MainGame::Data {

void ItemPointController::Initialize(std::vector<const IItemPointData*> itemPointDataList, int level,
                                     int firstRequestPoint, int addPoint) {
  this->itemPointDataList = std::move(itemPointDataList);
  this->level = level;
  this->firstRequestPoint = firstRequestPoint;
  this->addPoint = addPoint;
  UpdateLevelUpItemPoint();
}

void ItemPointController::UpdateLevelUpItemPoint() {
  std::int64_t total = 0;
  for (const IItemPointData* source : itemPointDataList) {
    if (!source->Has()) continue;
    // The first level is part of owning the item: 10 points, 5 for a level and level 3 make 20.
    total += source->GetItemPoint() + std::int64_t{source->LevelUpItemPoint()} * (source->Level() - 1);
    if (source->IsMaxLevel()) total += source->LevelMaxBonusItemPoint();
  }
  SetTotalPoint(total);
}

void ItemPointController::SetTotalPoint(std::int64_t total) {
  total = std::min(total, MaxPoint());
  if (std::exchange(totalPoint, total) != total) OnChangeItemPoint.Raise();
}

std::int64_t ItemPointController::TotalForLevel(std::int64_t targetLevel) const {
  // Level n takes `firstRequestPoint + addPoint * (n / Band)`; this is their sum from level 1.
  constexpr std::int64_t Band = 50;
  const std::int64_t bands = targetLevel / Band;
  // Full bands add 50 times 0, 1 and so on, and the begun one adds the rest: level 120 gives 50 +
  // 2 * 21 = 92.
  const std::int64_t additions = Band * bands * (bands - 1) / 2 + bands * (targetLevel % Band + 1);
  return firstRequestPoint * targetLevel + addPoint * additions;
}

RequestPoints ItemPointController::RequestLevelUpTotalPoint() const {
  RequestPoints points{.LastRequestPoint = TotalForLevel(level)};
  // Held at `MaxPoint` because the total is too; a higher threshold could not be met.
  if (!IsMaxLevel()) points.RequestPoint = std::min(TotalForLevel(level + std::int64_t{1}), MaxPoint());
  return points;
}

std::optional<RequestPoints> ItemPointController::LevelUp() {
  if (!IsPossibleLevelUp()) return std::nullopt;
  ++level;
  const RequestPoints points = RequestLevelUpTotalPoint();
  OnLevelUp.Raise();
  return points;
}

}  // namespace Vessil::MainGame::Data
