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
    if (RightTime > 0) {
      BehindTime = std::min(BehindTime, now);
    } else if (now < EarlierTime - Absence) {
      RightTime = LastTime;
      BehindTime = now;
    }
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
    behindFrom = clock.BehindTime;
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
  if (IsNull()) return 0;
  // Only for this reading, so there is nothing to lose.
  if (start > I().now) return I().setBackTime - start;
  I().isChanged |= I().IsFromBehind(start);
  return I().CorrectionOf(start);
}

std::int64_t ClockRepair::CorrectionOf(std::int64_t start) const {
  constexpr std::int64_t Day = 86400;
  if (start <= now) return IsFromBehind(start) ? behindBy : 0;
  // A clock that went back by hours may be right again tomorrow, and a boost moved back with it would lose them.
  const bool isDoubtful = start - now < Day && DataStore::Other::LoadClock().RightTime == 0;
  return isDoubtful ? 0 : setBackTime - start;
}

}  // namespace Vessil::Data
