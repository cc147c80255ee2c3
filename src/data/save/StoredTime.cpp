#include "data/save/StoredTime.h"

#include <algorithm>

#include "data/save/DataStore.h"

namespace Vessil::Data {
namespace {

constexpr std::int64_t Absence = 3600, Day = 86400;

}  // namespace

void ClockSaveData::Follow(std::int64_t now) {
  if (LastTime == 0) {
    EarlierTime = SetBackTime = now;
  } else if (now < LastTime) {
    // Either it was ahead before, or it is behind now. Only in that case does it show a time before the last absence;
    // but two launches with the clock hours ahead look the same.
    if (RightTime > 0) {
      BehindTime = std::min(BehindTime, now);
    } else if (now < std::min(EarlierTime, LastTime - Day)) {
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
  isBehind = clock.RightTime > 0;
  DataStore::Other::SaveClock(clock);
}

void ClockRepair::Follow(std::int64_t now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  clock.Follow(now);
  DataStore::Other::SaveClock(clock);
}

std::int64_t ClockRepair::Correction(std::int64_t start) {
  return IsNull() || I().IsDoubtful(start) ? 0 : I().CorrectionOf(start);
}

std::int64_t ClockRepair::LastingCorrection(std::int64_t start) {
  if (IsNull()) return 0;
  I().isChanged |= I().IsFromBehind(start) || I().IsDoubtful(start);
  return I().CorrectionOf(start);
}

std::int64_t ClockRepair::CorrectionOf(std::int64_t start) const {
  if (start > now) return setBackTime - start;
  return IsFromBehind(start) ? behindBy : 0;
}

bool ClockRepair::IsDoubtful(std::int64_t start) const { return !isBehind && now < start && start < now + Day; }

}  // namespace Vessil::Data
