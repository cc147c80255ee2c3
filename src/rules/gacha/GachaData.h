#pragma once

#include <array>
#include <span>

#include "data/master/GachaEmissionRateMasterData.h"
#include "data/save/records/GachaSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

enum class GachaLotType { LowGacha, HighGacha, Ad };

/// A gacha machine: its level, which the items drawn raise, the sizes of its draws and the seed of the next. The
/// lottery screen makes the draw and reports it with `LotteryGacha`.
class GachaData : public Object {
 public:
  static constexpr int MaxCount = 999'999'999;
  // The sizes of the small and the large draw, by `LotCountLevel`.
  static constexpr std::array Gacha10List{10, 12, 14};
  static constexpr std::array Gacha33List{33, 39, 45};

  virtual const GachaSaveData& SaveData() const = 0;
  Vessil::GachaType GachaType() const { return SaveData().GachaType; }
  int Seed() const { return SaveData().Seed; }

  std::span<const GachaEmissionRateMasterData> GachaEmissionRateMasterDataList() const { return levels; }
  /// Null for a level that the machine does not have.
  const GachaEmissionRateMasterData* FindLevelData(int level) const;
  const GachaEmissionRateMasterData& LevelData() const;
  int Level() const { return SaveData().Level; }
  int MaxLevel() const;
  bool IsLevelMax() const { return LevelData().IsLevelMax(); }

  /// The items drawn.
  int TotalCount() const { return SaveData().Count; }
  /// The same with the bonus counts; this is what raises the level.
  int GachaTotalCount() const;
  /// The total at which the present level began.
  int LastRequestCount() const;
  // Within the present level.
  int Count() const { return TotalCount() - LastRequestCount(); }
  int RequestCount() const { return LevelData().LevelUpRequestCount - LastRequestCount(); }

  int GetGachaLotCount(GachaLotType type) const;
  /// The size of the next ad draw.
  virtual int AdGachaCount() const = 0;
  virtual int AdRemainingCount() const = 0;
  int LotCountLevel() const { return lotCountLevel; }
  bool IsGachaLotUp() const { return lotCountLevel > 0; }
  void SetLotCountUpStatus(bool isStatus1, bool isStatus2);
  /// What the passive skills add to a small draw; a large one gets three times as much.
  int AddLotCount() const { return addLotCount; }
  void SetAddLotCount(int count);
  /// The bonus count that each item drawn earns.
  void SetAddCountRate(float rate) { addCountRate = rate; }

  /// Records a draw of `addCount` items. It raises the level by one at most.
  void LotteryGacha(int addCount, int seed, bool isAd);
  void OnStatusUpdateCallback() const { OnStatusUpdate.Raise(); }

  Event<> OnStatusUpdate;
  Event<int> OnLottery;  ///< With the items drawn.
  Event<> OnChangeLotCount;

 protected:
  explicit GachaData(std::span<const GachaEmissionRateMasterData> levels) : levels(levels) {}

 private:
  virtual GachaSaveData& EditSaveData() = 0;
  /// Uses up whatever the machine itself charges for a draw.
  virtual void SpendDraw(bool isAd) = 0;

  std::span<const GachaEmissionRateMasterData> levels;
  int lotCountLevel = 0;
  int addLotCount = 0;
  float addCountRate = 0;
};

}  // namespace Vessil::MainGame::Data
