/*
 * Counts the lab's points from the research levels of the moves, both the present total and the
 * highest possible one.
 */
#include "rules/research/ResearchPointController.h"

#include "rules/research/ResearchData.h"

namespace Vessil::MainGame::Data {
namespace {

std::int64_t GetPoint(const IItemPointData& data, int level) {
  // The cast is unchecked, so the list given to Initialize must hold nothing but ResearchData.
  return static_cast<const ResearchData&>(data).GetPoint(level);
}

}  // namespace

void ResearchPointController::Initialize(std::vector<const IItemPointData*> list, int level, int firstRequestPoint,
                                         int addPoint) {
  maxPoint = 0;
  // Counts moves not yet owned as well, and must run before the list is moved away.
  for (const IItemPointData* data : list) maxPoint += GetPoint(*data, ResearchData::ResearchMaxLevel);
  ItemPointController::Initialize(std::move(list), level, firstRequestPoint, addPoint);
}

void ResearchPointController::UpdateLevelUpItemPoint() {
  // Summed afresh from the owned moves, so repeated calls cannot count a level twice.
  std::int64_t total = 0;
  for (const IItemPointData* data : ItemPointDataList()) {
    if (data->Has()) total += GetPoint(*data, data->Level());
  }
  SetTotalPoint(total);
}

}  // namespace Vessil::MainGame::Data
