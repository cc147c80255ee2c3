#include "data/save/StoredTime.h"

#include <algorithm>

#include "data/save/DataStore.h"

namespace Vessil::Data {

void ClockSaveData::Follow(std::int64_t now) {
  constexpr std::int64_t Absence = 3600;
  if (LastTime == 0) {
    EarlierTime = SetBackTime = now;
  } else if (now < LastTime) {
    // Either it was ahead before, or it is behind now. Only in that case does it show a time before the last absence.
    if (RightTime == 0 && now < EarlierTime - Absence) RightTime = LastTime;
    SetBackTime = now;
  } else if (now >= RightTime) {
    RightTime = 0;
  }
  if (now - LastTime >= Absence) EarlierTime = std::max(EarlierTime, LastTime);
  LastTime = now;
}

ClockRepair::ClockRepair(std::int64_t now) : now(now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  if (clock.RightTime > 0 && now >= clock.RightTime) {
    behindFrom = clock.SetBackTime;
    behindTo = clock.LastTime;
    behindBy = clock.RightTime - clock.LastTime;
    clock.SetBackTime = now;
  }
  clock.Follow(now);
  setBackTime = clock.SetBackTime;
  DataStore::Other::SaveClock(clock);
}

void ClockRepair::Follow(std::int64_t now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  clock.Follow(now);
  DataStore::Other::SaveClock(clock);
}

std::int64_t ClockRepair::LastingCorrection(std::int64_t start) {
  if (!IsNull() && I().IsFromBehind(start)) I().isChanged = true;
  return Correction(start);
}

std::int64_t ClockRepair::CorrectionOf(std::int64_t start) const {
  if (start > now) return setBackTime - start;
  return IsFromBehind(start) ? behindBy : 0;
}

}  // namespace Vessil::Data
