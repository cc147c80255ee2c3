/*
 * Works out a hero status's value and price from its level. Opening and locking start again from
 * the base price, while a level-up goes on from the last one. Both ways lead through
 * `RefleshValue`, which returns early at saved level 0 or when `level` already matches.
 */
#include "rules/hero/HeroLevelUpStatusData.h"

namespace Vessil::MainGame::Data {
namespace {

// Relies on the four critical statuses standing together in the enum.
bool IsAdditive(HeroStatusType type) {
  return type >= HeroStatusType::CriticalRate && type <= HeroStatusType::SuperCriticalAttack;
}

}  // namespace

// The neutral rate is 0 where it is added and 1 where it multiplies.
HeroLevelUpStatusData::HeroLevelUpStatusData(const LevelUpStatusMasterData& masterData,
                                             const LevelUpStatusSaveData& saveData)
    : master(masterData), save(saveData), valueRate(IsAdditive(masterData.StatusType) ? 0 : 1) {
  Open();
}

void HeroLevelUpStatusData::Open() {
  if (isOpen) return;
  isOpen = true;
  Recompute();
  OnOpenCallback.Raise();
}

void HeroLevelUpStatusData::Lock() {
  isOpen = false;
  Recompute();
}

void HeroLevelUpStatusData::LevelUp() {
  if (IsLevelMax()) return;
  ++save.Level;
  RefleshValue();
  OnLevelUpCallback.Raise();
}

void HeroLevelUpStatusData::SetValueRate(NumeralEx rate) {
  valueRate = rate;
  value = RatedValue();
  OnChangeValueCallback.Raise();
}

void HeroLevelUpStatusData::SetGoldRate(float rate) {
  if (rate == goldRate) return;
  goldRate = rate;
  SetGold();
  OnChangeGold.Raise();
}

void HeroLevelUpStatusData::Recompute() {
  baseValue = value = baseGold = NumeralEx();
  // Level 0 gets `RefleshValue` past its check for an unchanged level and back to the base price.
  level = 0;
  RefleshValue();
}

void HeroLevelUpStatusData::RefleshValue() {
  if (save.Level == 0 || save.Level == level) return;
  if (level == 0) {
    baseGold = master.BaseGold;
    level = 1;
  }
  if (isOpen) {
    // Every step rounds up, so there is no closed form; a level-up goes on from the last price.
    const NumeralEx rising = master.RisingGold;
    // From 10 at a factor of 1.25, the price at level 3 is 17: 12.5 becomes 13, then 16.25 becomes
    // 17.
    for (; level < save.Level; ++level) baseGold = NumeralEx::Ceil(baseGold * rising);
    level = save.Level;
  }
  baseValue = NumeralEx(master.BaseValue) + NumeralEx(master.RisingValue) * (save.Level - 1);
  SetValueRate(valueRate);
  SetGold();
}

// Attack 10 at a rate of 1.25 is 12.5 and floors to 12, while a critical rate of 5 at a rate of
// 0.1 becomes 5 + 10 = 15.
NumeralEx HeroLevelUpStatusData::RatedValue() const {
  using enum HeroStatusType;
  switch (StatusType()) {
    case Attack:
    case HitPoint:
    case GuardianAttack: return NumeralEx::Max(NumeralEx::Floor(baseValue * valueRate), 1);
    case HitPointRecovery: return NumeralEx::Max(NumeralEx::Floor(baseValue * valueRate), 0);
    case AttackSpeed: return NumeralEx::Max(baseValue * valueRate, 0.01);
    case CriticalRate:
    case SuperCriticalRate: return NumeralEx::Max(baseValue + valueRate * 100, 0);
    case CriticalAttack:
    case SuperCriticalAttack: return NumeralEx::Max(baseValue + valueRate, 1);
    default: return baseValue * valueRate;
  }
}

}  // namespace Vessil::MainGame::Data
