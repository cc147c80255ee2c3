/*
 * Raises an item's stored level as the copies received pass the thresholds of one cumulative
 * table. Levelling compares the total with a threshold and takes nothing away, whereas an exchange
 * lowers the total by whole lots. Changes are written to the save row first and announced
 * afterwards.
 */
#include "rules/families/LevelUpItemStatusData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

namespace {

/// The copies that must have been received to have made `steps` level-ups. The first fourteen take 2, 3 ... 15 copies;
/// the next ones take 15, and from the eightieth on 20.
constexpr int CopiesForSteps(int steps) {
  // Clamping keeps each stretch at 0 until it begins: 16 steps take 119 + 15 * 2 = 149.
  const int rising = std::clamp(steps, 0, 14);
  return rising * (rising + 3) / 2 + 15 * (std::clamp(steps, 14, 79) - 14) + 20 * (std::max(steps, 79) - 79);
}

}  // namespace

int LevelUpItemStatusData::LevelUpRequestCount() const { return CopiesForSteps(Level()) - CopiesForSteps(Level() - 1); }

int LevelUpItemStatusData::LevelUpRequestTotalCount() const {
  return CopiesForSteps(std::min(Level(), MaxLevel() - 1));
}

int LevelUpItemStatusData::RequestPreviousTotalCount() const { return CopiesForSteps(Level() - 1); }

bool LevelUpItemStatusData::OverCheck(const INumeralEx& value) const {
  return IntegerEx(TotalQuantity()) + value > MaxQuantity;
}

bool LevelUpItemStatusData::IsPossibleLevelUp() const {
  return Has() && !IsMaxLevel() && TotalQuantity() >= LevelUpRequestTotalCount();
}

int LevelUpItemStatusData::PossibleExchangeCount() const {
  if (!hasSuccessor || !IsMaxLevel() || ExchangeQuantity() <= 0) return 0;
  // If the levels took 54 copies, 70 were received and a lot is 5, then 16 are spare: 3 exchanges,
  // with 1 left over.
  return std::max(TotalQuantity() - LevelUpRequestTotalCount(), 0) / ExchangeQuantity();
}

void LevelUpItemStatusData::AddQuantity(int count) {
  const bool had = Has();
  LevelUpItemSaveData& save = EditSaveData();
  // Added in 64 bits, as the sum could overflow an int before it is capped.
  save.Quantity = static_cast<int>(std::min<std::int64_t>(std::int64_t{save.Quantity} + count, MaxQuantity));
  if (count > 0) {
    if (save.Level == 0) {
      save.Level = 1;
      OnLevelUp.Raise();
    }
    OnChangeQuantity.Raise();
  }
  // Comes last, so that listeners find the level already set.
  if (Has() != had) OnHas.Raise();
}

std::optional<LevelUpData> LevelUpItemStatusData::LevelUp() {
  if (!IsPossibleLevelUp()) return std::nullopt;
  // With 9 copies an item goes from level 1 to 4, by the thresholds 2, 5 and 9. The events go out
  // once for the whole rise.
  const int start = Level();
  while (IsPossibleLevelUp()) ++EditSaveData().Level;
  const LevelUpData result{Id(), start, Level()};
  OnChangeQuantity.Raise();
  OnLevelUp.Raise();
  return result;
}

int LevelUpItemStatusData::Exchange() {
  const int count = PossibleExchangeCount();
  if (count == 0) return 0;
  EditSaveData().Quantity -= count * ExchangeQuantity();
  OnChangeQuantity.Raise();
  return count;
}

}  // namespace Vessil::MainGame::Data
