#pragma once

#include "rules/gacha/GachaData.h"

namespace Vessil::MainGame::Data {

/// The guardian machine. It takes tickets, and each ticket comes with one ad draw.
class GuardianGachaData : public GachaData {
 public:
  GuardianGachaData(std::span<const GachaEmissionRateMasterData> levels, const GuardianGachaSaveData& saveData)
      : GachaData(levels), save(saveData) {}

  const GuardianGachaSaveData& SaveData() const override { return save; }
  /// Tickets.
  int RemainingCount() const { return save.RemainingCount; }
  int AdGachaCount() const override { return save.AdGachaLotCount; }
  int AdRemainingCount() const override { return save.AdRemainingCount; }
  bool IsRemaining() const { return RemainingCount() > 0 || AdRemainingCount() > 0; }

  /// Grants a ticket and an ad draw.
  void AddGachaCount();

  Event<> OnAddGachaCount;

 private:
  GachaSaveData& EditSaveData() override { return save; }
  void SpendDraw(bool isAd) override;

  GuardianGachaSaveData save;
};

}  // namespace Vessil::MainGame::Data
