/*
 * Works out a gacha machine's level, progress and draw sizes from its saved counts and the table
 * of level rows. LotteryGacha is the one step that records a draw: it charges the machine, adds
 * the counts, stores the seed, checks the level and then raises the events. The derived machines
 * supply the saved record and the charge.
 */
#include "rules/gacha/GachaData.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"

namespace Vessil::MainGame::Data {

const GachaEmissionRateMasterData* GachaData::FindLevelData(int level) const {
  const auto found = std::ranges::find(levels, level, &GachaEmissionRateMasterData::Level);
  return found != levels.end() ? &*found : nullptr;
}

const GachaEmissionRateMasterData& GachaData::LevelData() const {
  const GachaEmissionRateMasterData* row = FindLevelData(Level());
  // A saved level without a row falls back to the last row, so the table must not be empty.
  return row ? *row : levels.back();
}

int GachaData::MaxLevel() const {
  const auto top = std::ranges::find_if(levels, &GachaEmissionRateMasterData::IsLevelMax);
  return top != levels.end() ? top->Level : levels.back().Level;
}

int GachaData::GachaTotalCount() const {
  // The sum is made in double because AddCount can reach the int limit through
  // NormalGachaData::ReconstructionGachaCount.
  return SaturatingCast<int>(static_cast<double>(SaveData().Count) + SaveData().AddCount);
}

int GachaData::LastRequestCount() const {
  const GachaEmissionRateMasterData* lower = FindLevelData(Level() - 1);
  return lower ? lower->LevelUpRequestCount : 0;
}

int GachaData::GetGachaLotCount(GachaLotType type) const {
  switch (type) {
    case GachaLotType::LowGacha: return Gacha10List[lotCountLevel] + addLotCount;
    // With lotCountLevel 1 and addLotCount 2, the small draw is 12 + 2 = 14 and the large one 39 +
    // 6 = 45.
    case GachaLotType::HighGacha: return Gacha33List[lotCountLevel] + 3 * addLotCount;
    case GachaLotType::Ad: return AdGachaCount();
  }
  return 0;
}

void GachaData::SetLotCountUpStatus(bool isStatus1, bool isStatus2) {
  // The second status counts only on top of the first; alone it leaves the base sizes.
  lotCountLevel = !isStatus1 ? 0 : isStatus2 ? 2 : 1;
  OnChangeLotCount.Raise();
}

void GachaData::SetAddLotCount(int count) {
  if (std::exchange(addLotCount, count) != count) OnChangeLotCount.Raise();
}

void GachaData::LotteryGacha(int addCount, int seed, bool isAd) {
  SpendDraw(isAd);
  GachaSaveData& save = EditSaveData();
  const int bonus = SaturatingCast<int>(std::floor(addCountRate * static_cast<float>(addCount)));
  save.Count += std::min(addCount, MaxCount - save.Count);
  save.AddCount += std::min(bonus, MaxCount - save.AddCount);
  save.Seed = seed;
  if (!IsLevelMax() && GachaTotalCount() >= LevelData().LevelUpRequestCount) ++save.Level;
  OnStatusUpdate.Raise();
  OnLottery.Raise(addCount);
}

}  // namespace Vessil::MainGame::Data
