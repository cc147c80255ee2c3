#pragma once

#include "rules/families/ItemPointController.h"

namespace Vessil::MainGame::Data {

/// The lab's own level, earned by finished research. Its sources are `ResearchData`.
class ResearchPointController : public ItemPointController {
 public:
  void Initialize(std::vector<const IItemPointData*> list, int level, int firstRequestPoint, int addPoint) override;
  /// What all moves together can ever earn.
  std::int64_t MaxPoint() const override { return maxPoint; }
  void UpdateLevelUpItemPoint() override;

 private:
  std::int64_t maxPoint = 0;
};

}  // namespace Vessil::MainGame::Data
