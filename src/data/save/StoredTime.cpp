#include "data/save/StoredTime.h"

#include <algorithm>

#include "core/utility/IntegerEx.h"
#include "data/save/DataStore.h"

namespace Vessil::Data {
namespace {

constexpr std::int64_t Minute = 60, Absence = 3600, Day = 86400, HalfDay = Day / 2, Month = 30 * Day;
/// The start of 2025. There was no game before; an empty battery begins long before.
constexpr std::int64_t Earliest = 1'735'689'600;

/// Whether the clock shows again what it would if it had not gone back. No clock is right to the second.
bool HasLeapt(const ClockSaveData& clock, std::int64_t now) {
  return clock.RightTime > 0 && now > clock.RightTime - Minute;
}

}  // namespace

void ClockSaveData::Follow(std::int64_t now) {
  if (LastTime == 0) {
    SetBackTime = now;
    EarlierTime = std::max(now, Earliest);
    if (now < Earliest) {
      BehindTime = now;
      RightTime = Earliest;
    }
  } else if (now < LastTime) {
    BehindTime = RightTime > 0 ? std::min(BehindTime, now) : now;
    RightTime = std::max(RightTime, LastTime);
    SetBackTime = now;
  } else if (HasLeapt(*this, now)) {
    const std::int64_t lag = std::min(RightTime - LastTime, HalfDay);
    if (lag >= Absence) LeaptTime = std::min(std::max(LeaptTime, LastTime) + lag, now + HalfDay);
    RightTime = 0;
    SetBackTime = now;
  } else if (RightTime > 0) {
    // Both go on alike. After a month the player lives by this one.
    RightTime = now > BehindTime + Month ? 0 : RightTime + now - LastTime;
  }
  // A time that may be wrong proves nothing.
  if (RightTime == 0 && now - LastTime >= Absence) EarlierTime = std::max(EarlierTime, LastTime);
  LastTime = now;
}

bool ClockSaveData::IsBehind() const {
  return RightTime > 0 && BehindTime < EarlierTime && RightTime - LastTime >= Day;
}

ClockRepair::ClockRepair(std::int64_t now) : now(now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  if (HasLeapt(clock, now)) {
    behindFrom = clock.BehindTime;
    behindTo = clock.LastTime;
    const std::int64_t lag = clock.RightTime - clock.LastTime;
    waitLag = clock.IsBehind() ? lag : 0;
    // Nobody knows how long the player was away before. So no boost runs down meanwhile.
    boostLag = lag < Minute ? 0 : now - clock.LastTime;
  }
  clock.Follow(now);
  setBackTime = clock.SetBackTime;
  if (clock.IsBehind()) behindBy = clock.RightTime - now;
  DataStore::Other::SaveClock(clock);
}

void ClockRepair::Follow(std::int64_t now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  clock.Follow(now);
  DataStore::Other::SaveClock(clock);
}

bool ClockRepair::IsMisdated(std::int64_t start) {
  return !IsNull() && !I().IsDoubtful(start) && I().CorrectionOf(start, I().waitLag) != 0;
}

std::int64_t ClockRepair::Correction(std::int64_t start) {
  if (IsNull()) return 0;
  if (I().behindBy > 0 && start > I().now) return -I().behindBy;
  I().isChanged |= I().IsFromBehind(start) || I().IsDoubtful(start);
  return I().CorrectionOf(start, I().waitLag);
}

void ClockRepair::ExtendBoost(std::int64_t now, std::int64_t seconds, std::int64_t& start, std::int64_t& end,
                              std::int64_t& earlierEnd) {
  const ClockSaveData clock = DataStore::Other::LoadClock();
  // What began before the clock went back may have ended in truth.
  const bool isDoubtful = clock.RightTime > 0 && start < clock.BehindTime;
  if (end <= now || isDoubtful) {
    earlierEnd = end;
    start = now;
  }
  end = (IntegerEx(std::max(end, now)) + seconds).Value();
}

bool ClockRepair::CorrectBoost(std::int64_t& start, std::int64_t& end, std::int64_t& earlierEnd) {
  const std::int64_t correction = IsNull() || I().IsDoubtful(start) ? 0 : I().CorrectionOf(start, I().boostLag);
  if (correction == 0) return false;
  const std::int64_t length = end - std::max(start, earlierEnd);
  start += correction;
  end = std::max(start, earlierEnd) + length;
  return true;
}

std::int64_t ClockRepair::RepaidTime() { return DataStore::Other::LoadClock().LeaptTime - HalfDay; }

std::int64_t ClockRepair::CorrectionOf(std::int64_t start, std::int64_t lag) const {
  if (start > now) return setBackTime - start;
  return IsFromBehind(start) ? lag : 0;
}

bool ClockRepair::IsDoubtful(std::int64_t start) const { return behindBy == 0 && now < start && start < now + Day; }

}  // namespace Vessil::Data
