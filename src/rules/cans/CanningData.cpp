/*
 * Runs one can through its cycle of start, clock watch and expiry, and restarts it while the auto
 * update boost is active. StartBuff and the constructor both use SetValue to choose the level and
 * set the watch. CheckExpiry ends the run and may lead back to StartBuff.
 */
#include "rules/cans/CanningData.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/cans/CanningController.h"

namespace Vessil::MainGame::Data {

namespace {

const ReactiveValue<std::int64_t>& Clock() { return Director::I().UserCommon().NowTime(); }

float ValueOf(const CanningBuffData& row, CanningType type) {
  switch (type) {
    case CanningType::AttackUp: return row.AttackBuffValue;
    case CanningType::AllSpecialMoveCoolTimeDown: return row.CoolTimeBuffValue;
    case CanningType::GoldMatatabiUp: return row.GoldMatatabiBuffValue;
  }
  return 0;
}

}  // namespace

CanningData::CanningData(const CanningSaveData& saveData, const SpecialStatusData& autoUpdate)
    : save(saveData), autoUpdate(autoUpdate) {
  SetValue();
  CanningAutoUpdate();
  autoUpdate.OnChangeActive.Subscribe(this, &CanningData::CanningAutoUpdate);
}

bool CanningData::IsFree() const { return Director::I().UserCommon().IsAdSkip() || save.FreeCount > 0; }

bool CanningData::IsValidity() const { return Clock().Value() < save.EndTime; }

void CanningData::SetBuffRate(float rate) {
  // An idle can has no effect, so a new multiplier is stored without an event.
  if (std::exchange(buffRate, rate) != rate && IsValidity()) OnValueChange.Raise();
}

void CanningData::StartBuff() {
  if (IsValidity()) return;
  save.EndTime = Clock().Value() + CanningController::BuffTime;
  // The use is counted before SetValue, so this run already has the level it earns: the second use
  // starts at level 1.
  ++save.Count;
  if (save.FreeCount > 0) --save.FreeCount;
  SetValue();
  OnChangeActive.Raise();
}

void CanningData::SetValue() {
  for (const CanningBuffData& row : CanningController::BuffList) {
    if (row.Count > save.Count) break;
    level = row.Level;
    value = ValueOf(row, save.CanningType);
  }
  // Unsubscribing first keeps a can from watching the clock twice.
  Clock().Unsubscribe(this);
  if (IsValidity()) Clock().OnChange.Subscribe(this, &CanningData::CheckExpiry);
  OnValueChange.Raise();
}

void CanningData::CheckExpiry() {
  if (IsValidity()) return;
  Clock().Unsubscribe(this);
  OnValueChange.Raise();
  OnChangeActive.Raise();
  // The restart comes last, so listeners hear of the end before the new start.
  CanningAutoUpdate();
}

void CanningData::CanningAutoUpdate() {
  if (autoUpdate.IsActive()) StartBuff();
}

}  // namespace Vessil::MainGame::Data
