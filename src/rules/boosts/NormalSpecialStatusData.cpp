/*
 * Keeps a boost's limit time and unlimited flag, and tells listeners when it starts, changes or
 * runs out. The setters go through Change, which stores the state, renews the clock watch and then
 * raises the events.
 */
#include "rules/boosts/NormalSpecialStatusData.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/assets/ResourceManager.h"

namespace Vessil::MainGame::Data {

NormalSpecialStatusData::NormalSpecialStatusData(const SpecialStatusMasterData& masterData,
                                                 const SpecialStatusSaveData& saveData)
    : SpecialStatusData(activeChanged, statusChanged),
      master(masterData),
      save(saveData),
      iconSprite(Director::I().Resource().GetIconSpecial(masterData.FileName)) {
  WatchExpiry();
}

std::string NormalSpecialStatusData::CountText(const INumeralEx& count) const {
  return UserCommonManager::GetTimeText((IntegerEx() + count).Value());
}

CountAndName NormalSpecialStatusData::CountAndNameText(const INumeralEx& count) const {
  return {"", Name() + " (" + CountText(count) + ")"};
}

void NormalSpecialStatusData::AddCount(std::int64_t count) {
  // Zero or a negative count is stored as the limit time itself, which ends a boost that is not
  // unlimited.
  SetCount(count > 0 ? ExtendedEnd(save.LimitTime, count) : count);
}

void NormalSpecialStatusData::Change(bool isUnlimited, std::int64_t limitTime) {
  const bool wasActive = IsActive();
  save.IsUnlimited = isUnlimited;
  save.LimitTime = limitTime;
  WatchExpiry();
  // Extending a running boost leaves it active, so only the status event is raised.
  if (IsActive() != wasActive) activeChanged.Raise();
  statusChanged.Raise();
}

void NormalSpecialStatusData::WatchExpiry() {
  expiryWatch.reset();
  if (!IsActive() || IsUnlimited()) return;
  Director::I().UserCommon().NowTime().OnChange.Subscribe(&expiryWatch.emplace(), [this] {
    if (IsActive()) return;
    // The watch is dropped before the events, so that a listener that renews the boost keeps the
    // new watch it sets up.
    expiryWatch.reset();
    activeChanged.Raise();
    statusChanged.Raise();
  });
}

}  // namespace Vessil::MainGame::Data
