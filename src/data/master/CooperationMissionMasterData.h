#pragma once

#include "core/define/CooperationAppTitle.h"
#include "core/define/CooperationMissionKind.h"

namespace Vessil::Data {

/// The reward for a mission in a partner app.
struct CooperationMissionMasterData {
  int Id = 0;
  CooperationAppTitle Title{};
  int ItemId = 0;
  int ItemCount = 0;
  CooperationMissionKind MissionKind{};

  void Fields(auto& field) {
    field("a", Id);
    field("b", Title);
    field("c", ItemId);
    field("d", ItemCount);
    field("e", MissionKind);
  }
};

}  // namespace Vessil::Data
