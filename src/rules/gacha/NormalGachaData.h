#pragma once

#include "rules/gacha/GachaData.h"

namespace Vessil::MainGame::Data {

/// A machine that takes gems. It also offers a few ad draws a day, spaced apart, each larger than the last.
class NormalGachaData : public GachaData {
 public:
  static constexpr int Gacha10NeedGemCount = 100;
  static constexpr int Gacha33NeedGemCount = 300;

  NormalGachaData(std::span<const GachaEmissionRateMasterData> levels, const NormalGachaSaveData& saveData)
      : GachaData(levels), save(saveData) {}

  const NormalGachaSaveData& SaveData() const override { return save; }
  int GetGachaNeedGemCount(GachaLotType type) const;

  int AdGachaCount() const override { return save.AdGachaLotCount; }
  int AdRemainingCount() const override { return save.AdRemainingCount; }
  std::int64_t NextAdLotTime() const { return save.NextAdLotTime; }
  /// Seconds; 0 or less once an ad draw may be offered.
  std::int64_t AdRemainingTime() const;

  void DailyReset();
  /// Gives back the draws of earlier lives as bonus count.
  void ReconstructionGachaCount();

 private:
  GachaSaveData& EditSaveData() override { return save; }
  void SpendDraw(bool isAd) override;

  NormalGachaSaveData save;
};

}  // namespace Vessil::MainGame::Data
