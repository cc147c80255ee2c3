/*
 * Derives a guardian's price, percent values and open slots from its master row and its saved
 * record. Copies after the first count as limit breaks, which feed both the growth of the values
 * and the right to open slots. Changes are written to `save` before the matching events are
 * raised.
 */
#include "rules/guardians/GuardianStatusData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

GuardianStatusData::GuardianStatusData(const GuardianStatusMasterData& masterData, GuardianStatusSaveData saveData,
                                       const Sprite* iconSprite)
    : master(masterData), save(std::move(saveData)), iconSprite(iconSprite) {
  // Each skill refers back to this guardian, which therefore has to stay at its address.
  for (const GuardianSkillMasterData& row : master.GuardianSkillMasterDataList) skillList.emplace_back(row, *this);
}

bool GuardianStatusData::OverCheck(const INumeralEx& count) const { return count > MaxQuantity() - Quantity(); }

NumeralEx GuardianStatusData::Orb() const {
  const float base = master.BaseGuardianOrbUseValue;
  return std::min(master.MaxGuardianOrbUseValue,
                  base + base * master.RisingGuardianOrbUseValue * static_cast<float>(Level() - 1));
}

void GuardianStatusData::LevelUp() {
  if (IsMaxLevel()) return;
  ++save.Level;
  OnLevelUp.Raise();
}

int GuardianStatusData::AddQuantity(int count) {
  // Taken before the quantity changes, so that the last two events are raised only when the answer
  // differs afterwards.
  const bool had = Has(), couldOpenSlot = IsPossibleOpenSlot();
  const int added = std::min(count, MaxQuantity() - Quantity());
  save.Quantity += added;
  if (count > 0) {
    if (save.Level == 0) {
      save.Level = 1;
      OnLevelUp.Raise();
    }
    OnLimitBreak.Raise();
  }
  if (Has() != had) OnHas.Raise();
  if (!couldOpenSlot && IsPossibleOpenSlot()) OnPossibleOpenSlot.Raise();
  return count - added;
}

// Base 10 with 0.1 per level and 0.5 per limit break gives 10 + 5 + 10 = 25 at level 6 and limit
// break 2. Level 0 counts as level 1.
float GuardianStatusData::Grown(float base, float perLevel, float perLimitBreak) const {
  return base + base * perLevel * static_cast<float>(std::max(Level() - 1, 0)) +
         base * perLimitBreak * static_cast<float>(LimitBreak());
}

float GuardianStatusData::GuardianAttack() const {
  const float grown =
      Grown(master.BaseGuardianAttack, master.LevelRisingGuardianAttack, master.LimitBreakRisingGuardianAttack);
  return std::max(grown * rate.GuardianAttackRate, 0.f);
}

float GuardianStatusData::StatusAttack() const {
  const float grown =
      Grown(master.BaseStatusAttack, master.LevelRisingStatusAttack, master.LimitBreakRisingStatusAttack);
  return std::max(grown * rate.StatusAttackRate, 0.f);
}

float GuardianStatusData::StatusHp() const {
  const float grown = Grown(master.BaseStatusHp, master.LevelRisingStatusHp, master.LimitBreakRisingStatusHp);
  // The cap comes before the skills' factor, so skills can exceed it: 120 capped to 100, times
  // 1.5, is 150.
  return std::max(std::min(grown, master.MaxStatusHp) * rate.StatusHpRate, 0.f);
}

void GuardianStatusData::SetStatusRate(const GuardianStatusRate& newRate) {
  if (std::exchange(rate, newRate) != newRate) OnUpdateStatusRate.Raise();
}

bool GuardianStatusData::IsOpenSlot(int index) const {
  // A slot with a requirement of 0 is open from the start, without an entry in the saved list.
  return master.OpenSlotLevelList.at(index) == 0 || std::ranges::count(save.OpenSlotIndexList, index) > 0;
}

bool GuardianStatusData::CanOpenSlot(int index) const {
  // The range is tested first because `IsOpenSlot` throws on an index outside the list.
  return index >= 0 && index < std::ssize(master.OpenSlotLevelList) && !IsOpenSlot(index) &&
         LimitBreak() >= master.OpenSlotLevelList[index];
}

void GuardianStatusData::OpenSlot(int index) {
  if (!CanOpenSlot(index)) return;
  save.OpenSlotIndexList.push_back(index);
  // Raised here too, since the answer of `IsPossibleOpenSlot` may now be no.
  OnPossibleOpenSlot.Raise();
  OnOpenSlot.Raise();
}

bool GuardianStatusData::IsPossibleOpenSlot() const {
  for (int index = 0; index < std::ssize(master.OpenSlotLevelList); ++index) {
    if (CanOpenSlot(index)) return true;
  }
  return false;
}

void GuardianStatusData::SetMainFlag(bool isMain) {
  for (GuardianSkillData& skill : skillList) skill.SetMainFlag(isMain);
}

}  // namespace Vessil::MainGame::Data
