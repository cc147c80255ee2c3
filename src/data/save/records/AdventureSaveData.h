#pragma once

#include <vector>

#include "data/save/StoredTime.h"

namespace Vessil::Data {

struct AdventureSaveData {
  int Id = 0;
  StoredTime<> StartTime;
  std::vector<int> AdventureComradeList = {0, 0};  ///< One for each slot.
  bool IsAdventure = false;
  bool IsEfficient = false;
  StoredTime<> EfficientStartTime;
  StoredTime<> CalculationStartTime;  ///< Start of the current yield; moves on at each automatic repeat.
  int AutoAdventureCount = 0;         ///< Automatic repeats done.

  void Fields(auto& field) {
    field("a", Id);
    field("b", StartTime);
    field("c", AdventureComradeList);
    field("d", IsAdventure);
    field("e", IsEfficient);
    field("f", EfficientStartTime);
    field("g", CalculationStartTime);
    field("h", AutoAdventureCount);
  }
};

}  // namespace Vessil::Data
