#pragma once

#include "data/save/records/PreviousLifeSaveData.h"

namespace Vessil {

/// What an ending life leaves behind: the share of its belongings that the previous-life dungeon will pay back, and
/// the party that the dungeon will field.
struct PreviousLifeRecord {
  /// From the save files as they stand before the reset, with any earlier record that was never claimed folded in.
  static PreviousLifeRecord Build();

  PreviousLifeSaveData Belongings;
  PreviousLifeDungeonSaveData Party;
};

}  // namespace Vessil
