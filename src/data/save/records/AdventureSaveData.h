#pragma once

#include <cstdint>
#include <vector>

namespace Vessil::Data {

/// One adventure area. Times are Unix seconds of the game clock.
struct AdventureSaveData {
  int Id = 0;
  std::int64_t StartTime = 0;
  std::vector<int> AdventureComradeList = {0, 0};  ///< One for each slot.
  bool IsAdventure = false;
  bool IsEfficient = false;
  std::int64_t EfficientStartTime = 0;
  std::int64_t CalculationStartTime = 0;  ///< Start of the current yield; moves on at each automatic repeat.
  int AutoAdventureCount = 0;             ///< Automatic repeats done.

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
