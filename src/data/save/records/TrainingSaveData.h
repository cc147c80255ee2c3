#pragma once

#include <cstdint>

#include "data/save/StoredTime.h"

namespace Vessil::Data {

struct TrainingSaveData {
  int Id = 0;
  int Level = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
  }
};

/// One training that is running.
struct TrainingTimeSaveData {
  int Id = 0;
  std::int64_t TrainingTime = 0;  ///< Seconds, before the training-time rate.
  StoredTime<> StartTime;
  std::int64_t AddTime = 0;  ///< Seconds it has been moved forward.

  void Fields(auto& field) {
    field("a", Id);
    field("b", TrainingTime);
    field("d", StartTime);
    field("e", AddTime);
  }
};

}  // namespace Vessil::Data
