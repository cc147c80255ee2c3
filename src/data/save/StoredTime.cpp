#include "data/save/StoredTime.h"

#include <algorithm>

#include "core/utility/IntegerEx.h"
#include "data/save/DataStore.h"

namespace Vessil::Data {
namespace {

constexpr std::int64_t Minute = 60, Day = 86400, HalfDay = Day / 2, Month = 30 * Day, Year = 365 * Day;
/// The start of 2025. There was no game before; an empty battery begins long before.
constexpr std::int64_t Earliest = 1'735'689'600;

std::int64_t NextLeaptTime(const ClockSaveData& clock) {
  return std::max(clock.LeaptTime, clock.LastTime) + std::min(clock.RightTime - clock.LastTime, HalfDay);
}

constexpr std::size_t KeptPurchases = 20;

/// When a boost ends of which this was bought, oldest first.
std::int64_t EndOf(const BoostPurchases& purchases) {
  std::int64_t end = 0;
  for (const BoostPurchase& bought : purchases) {
    end = (IntegerEx(std::max<std::int64_t>(end, bought.Time)) + bought.Seconds).Value();
  }
  return end;
}

}  // namespace

void ClockSaveData::Follow(std::int64_t now) {
  if (LastTime == 0) {
    SetBackTime = now;
    if (now < Earliest) {
      BehindTime = now;
      RightTime = Earliest;
    }
  } else if (now < LastTime) {
    // What it showed until now is the best guess at the right time, unless its battery had run empty.
    if (now + Day < LastTime && !HasLostDate()) RightTime = 0;
    BehindTime = RightTime > 0 ? std::min(BehindTime, now) : now;
    RightTime = std::max(RightTime, LastTime);
    SetBackTime = now;
    LeaptTime = std::min(LeaptTime, now + Day);
  } else if (HasLeapt(now)) {
    if (IsAbsence()) LeaptTime = NextLeaptTime(*this);
    RightTime = 0;
    SetBackTime = now;
  } else if (RightTime > 0) {
    // So long an absence may be a leap that stopped short.
    if (now - Month > LastTime) SetBackTime = now;
    // Both go on alike. After a month the player lives by this one.
    RightTime = now > BehindTime + Month ? 0 : RightTime + now - LastTime;
  }
  LastTime = now;
}

bool ClockSaveData::HasLostDate() const { return RightTime > 0 && RightTime - Year > LastTime; }

// No clock is right to the second. One whose battery is empty may have been ahead by days before.
bool ClockSaveData::HasLeapt(std::int64_t now) const {
  return RightTime > 0 && now > RightTime - (HasLostDate() ? Month : Minute);
}

bool ClockSaveData::IsAbsence() const { return NextLeaptTime(*this) <= LastTime + Day; }

ClockRepair::ClockRepair(std::int64_t now) : now(now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  if (clock.HasLeapt(now)) {
    behindFrom = clock.BehindTime;
    behindTo = clock.LastTime;
    lag = std::min(clock.RightTime, now) - clock.LastTime;
    isAbsence = clock.IsAbsence();
  }
  lastTime = clock.LastTime;
  clock.Follow(now);
  setBackTime = clock.SetBackTime;
  if (clock.RightTime > 0) behindBy = clock.RightTime - now;
  DataStore::Other::SaveClock(clock);
}

void ClockRepair::Follow(std::int64_t now) {
  ClockSaveData clock = DataStore::Other::LoadClock();
  clock.Follow(now);
  DataStore::Other::SaveClock(clock);
}

std::int64_t ClockRepair::Correction(std::int64_t start, bool isBoost) {
  if (IsNull()) return 0;
  ClockRepair& clock = I();
  std::int64_t correction = 0;
  if (start > clock.now) {
    const bool isByDays = start >= clock.now + Day;
    if (isBoost && !isByDays) return 0;
    // An empty battery costs no wait: its own time stays in the save, and is right once the clock is.
    if (!isBoost && clock.behindBy >= Day) return std::min(-clock.behindBy, clock.now - start);
    correction = clock.setBackTime - start;
  } else if (clock.lag >= Minute && clock.behindFrom <= start && start <= clock.behindTo) {
    // Nobody knows how long the player was away before the clock went back. So no boost runs down meanwhile.
    if (isBoost) correction = clock.now - clock.behindTo;
    if (!isBoost && !clock.isAbsence) correction = clock.lag;
  }
  clock.isChanged |= correction != 0;
  return correction;
}

bool ClockRepair::IsMisdated(std::int64_t start) { return !IsNull() && start >= I().now + Day; }

void ExtendBoost(std::int64_t now, std::int64_t seconds, BoostPurchases& purchases, std::int64_t& end) {
  // Nothing is known of a date, or of what a much older save holds, but when it ends.
  if (purchases.empty()) purchases.push_back({0, end});
  purchases.push_back({now, seconds});
  if (purchases.size() > KeptPurchases) {
    purchases[1] = {0, EndOf({purchases[0], purchases[1]})};
    purchases.erase(purchases.begin());
  }
  end = EndOf(purchases);
}

bool CorrectEnd(std::int64_t olderStart, BoostPurchases& purchases, std::int64_t& end) {
  if (purchases.empty() && olderStart > 0) {
    purchases.push_back({olderStart + ClockRepair::Correction(olderStart, true), end - olderStart});
  }
  return !purchases.empty() && std::exchange(end, EndOf(purchases)) != end;
}

}  // namespace Vessil::Data
