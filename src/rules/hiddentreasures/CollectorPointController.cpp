/*
 * Counts collector points from each treasure's table row and level, summing the owned treasures
 * for the current total and the whole list at the last level for the maximum.
 */
#include "rules/hiddentreasures/CollectorPointController.h"

#include "rules/hiddentreasures/HiddenTreasureStatusData.h"

namespace Vessil::MainGame::Data {
namespace {

std::int64_t GetPoint(const IItemPointData& data, int level) {
  using Treasure = HiddenTreasureStatusData;
  // The cast is unchecked, so the list may hold nothing but HiddenTreasureStatusData.
  const HiddenTreasureStatusMasterData& row = static_cast<const Treasure&>(data).MasterData();
  std::int64_t points = row.GetCollectorPoint + std::int64_t{row.LevelUpCollectorPoint} * (level - 1);
  // At level 130, beyond is 30 and then 10, which adds 40 times LimitBreakRisingPoint.
  for (int beyond = level - Treasure::FirstLimitLevel; beyond > 0; beyond -= Treasure::AddLimitLevel) {
    points += std::int64_t{beyond} * row.LimitBreakRisingPoint;
  }
  return points;
}

}  // namespace

void CollectorPointController::Initialize(std::vector<const IItemPointData*> list, int level, int firstRequestPoint,
                                          int addPoint) {
  maxPoint = 0;
  // Has to come before the list is moved away below.
  for (const IItemPointData* data : list) maxPoint += GetPoint(*data, HiddenTreasureStatusData::MaxLimitLevel);
  ItemPointController::Initialize(std::move(list), level, firstRequestPoint, addPoint);
}

void CollectorPointController::UpdateLevelUpItemPoint() {
  std::int64_t total = 0;
  for (const IItemPointData* data : ItemPointDataList()) {
    if (data->Has()) total += GetPoint(*data, data->Level());
  }
  SetTotalPoint(total);
}

}  // namespace Vessil::MainGame::Data
