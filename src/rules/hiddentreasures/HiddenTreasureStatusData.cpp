/*
 * Keeps the saved state of one treasure and the fragment price that follows from it. Each change
 * edits the save, recalculates the price and only then raises its callback, so listeners read the
 * new price. Open, LevelUp and LimitBreakUp do nothing when their condition is not met.
 */
#include "rules/hiddentreasures/HiddenTreasureStatusData.h"

#include <utility>

#include "rules/skills/JoinedSkillText.h"

namespace Vessil::MainGame::Data {

HiddenTreasureStatusData::HiddenTreasureStatusData(const HiddenTreasureStatusMasterData& masterData,
                                                   const HiddenTreasureStatusSaveData& saveData,
                                                   const Sprite* iconSprite)
    : master(masterData), save(saveData), iconSprite(iconSprite) {
  // Each skill keeps a reference to this treasure, so the treasure must stay at one address.
  for (const HiddenTreasureSkillMasterData& row : master.SkillList) skillList.emplace_back(row, *this);
  RefreshFragment();
}

void HiddenTreasureStatusData::Open() {
  if (IsOpen()) return;
  save.Level = 1;
  save.IsOpen = true;
  RefreshFragment();
  OnOpenCallback.Raise();
}

void HiddenTreasureStatusData::LevelUp() {
  if (IsMaxLevel()) return;
  ++save.Level;
  RefreshFragment();
  OnLevelUpCallback.Raise();
}

void HiddenTreasureStatusData::LimitBreakUp() {
  if (!IsMaxLevel()) return;
  ++save.LimitBreak;
  RefreshFragment();
  OnLimitBreakCallback.Raise();
}

void HiddenTreasureStatusData::ReincarnationLevelUp(int addedLevels, int addLimitBreak) {
  const bool wasOpen = std::exchange(save.IsOpen, true);
  save.Level += addedLevels;
  save.LimitBreak += addLimitBreak;
  RefreshFragment();
  // The callbacks wait until level, limit break and price are all in place.
  if (!wasOpen) OnOpenCallback.Raise();
  OnLevelUpCallback.Raise();
  OnLimitBreakCallback.Raise();
}

// Every step rounds up, so their order shows. Starting over each time keeps the price the same after a restart.
void HiddenTreasureStatusData::RefreshFragment() {
  fragment = master.BaseFragment;
  // With BaseFragment 10 and RisingFragment 1.5, level 3 goes from 10 to 15 to 22.5, rounded up to
  // 23.
  for (int level = 1; level < Level(); ++level) fragment = NextFragment(fragment);
  for (int i = 0; i < LimitBreak(); ++i) fragment = NumeralEx::Ceil(fragment * master.LimitBreakRigingFragment);
}

NumeralEx HiddenTreasureStatusData::GetLimitBreakFragment(NumeralEx levelFragment, int limitBreak) {
  return levelFragment * (20 * limitBreak + 20);
}

NumeralEx HiddenTreasureStatusData::GetUseHiddenTreasureFlagment(int targetLevel, int targetLimitBreak) const {
  NumeralEx total, step = master.BaseFragment;
  int limitBreak = 0;
  for (int reached = 2; reached <= targetLevel; ++reached) {
    total += step;
    step = NextFragment(step);
    // The first break falls at level 100, the second at 120. By now step is the price of the level
    // after reached, which the limit break price builds on.
    if (limitBreak < targetLimitBreak && reached == FirstLimitLevel + AddLimitLevel * limitBreak) {
      total += GetLimitBreakFragment(step, limitBreak++);
    }
  }
  return Discounted(total);
}

std::string HiddenTreasureStatusData::SkillText() const { return JoinedSkillText(*this); }

}  // namespace Vessil::MainGame::Data
