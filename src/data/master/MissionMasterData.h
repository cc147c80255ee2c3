#pragma once

#include "core/define/MissionType.h"

namespace Vessil::Data {

/// A mission of the chain, or of the loop that follows it.
struct MissionMasterData {
  int Id = 0;
  Vessil::MissionType MissionType{};
  float MissionValue = 0;
  int ItemId = 0;
  int ItemCount = 0;
  bool IsLoop = false;
  float LoopAddValue = 0;  ///< Added to the target by each pass through the loop.

  /// This row after `count` whole passes through the loop.
  MissionMasterData AfterLoops(int count) const {
    MissionMasterData row = *this;
    row.MissionValue += LoopAddValue * static_cast<float>(count);
    return row;
  }

  void Fields(auto& field) {
    field("a", Id);
    field("b", MissionType);
    field("c", MissionValue);
    field("d", ItemId);
    field("e", ItemCount);
    field("f", IsLoop);
    field("g", LoopAddValue);
  }
};

}  // namespace Vessil::Data
