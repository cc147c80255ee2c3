#pragma once

#include "core/define/DungeonType.h"

namespace Vessil::Data {

/// The player's position in the normal stages.
struct StageSaveData {
  int Cycle = 1;
  int Stage = 1;
  bool IsLoop = false;  ///< Repeating this stage instead of advancing.

  void Fields(auto& field) {
    field("a", Cycle);
    field("b", Stage);
    field("c", IsLoop);
  }
};

struct DungeonSaveData {
  DungeonType Type = DungeonType::None;
  int ClearMaxLevel = 0;
  int RemainingAdCount = 0;
  int SelectLevel = 0;
  bool IsDungeonSkip = false;

  void Fields(auto& field) {
    field("a", Type);
    field("b", ClearMaxLevel);
    field("c", RemainingAdCount);
    field("d", SelectLevel);
    field("e", IsDungeonSkip);
  }
};

}  // namespace Vessil::Data
