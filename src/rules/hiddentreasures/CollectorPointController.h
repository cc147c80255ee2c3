#pragma once

#include "rules/families/ItemPointController.h"

namespace Vessil::MainGame::Data {

/// The collector level, in which levels gained past each limit of a treasure count extra. Its sources are
/// `HiddenTreasureStatusData`.
class CollectorPointController : public ItemPointController {
 public:
  void Initialize(std::vector<const IItemPointData*> list, int level, int firstRequestPoint, int addPoint) override;
  /// With every treasure at its last level.
  std::int64_t MaxPoint() const override { return maxPoint; }
  void UpdateLevelUpItemPoint() override;

 private:
  std::int64_t maxPoint = 0;
};

}  // namespace Vessil::MainGame::Data
