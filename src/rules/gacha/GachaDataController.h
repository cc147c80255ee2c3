#pragma once

#include <map>
#include <memory>
#include <vector>

#include "rules/Forward.h"
#include "rules/gacha/GuardianGachaData.h"
#include "rules/gacha/NormalGachaData.h"

namespace Vessil::MainGame::Data {

/// The four gacha machines. After a reincarnation it hands out guardian tickets as the stages are won again, and gives
/// the gem machines their lost draws back once enough new ones have been made.
class GachaDataController : public Object {
 public:
  /// Stages between guardian tickets.
  static constexpr int AddGuardianGachaSpan = 100;
  /// The items to draw before the lost draws come back.
  static constexpr int ReconstructionCount = 10000;

  void Initialize(const ReincarnationController& reincarnationController,
                  const StageDataController& stageDataController, bool isReincarnation,
                  const SpecialStatusData& gachaCountUpData1, const SpecialStatusData& gachaCountUpData2,
                  const SpecialStatusData& gachaLevelBoostData);

  /// In the order of `GachaType`.
  const std::vector<GachaData*>& GachaDataList() const { return machines; }
  GachaData* GetGachaData(GachaType type) const;
  /// Null for the guardian machine.
  NormalGachaData* GetNormalGachaData(GachaType type) const;
  class GuardianGachaData& GuardianGachaData() const { return *guardianMachine; }

  /// The row of the machine's present level.
  const GachaEmissionRateMasterData& GetTypeEmissionRateMasterData(GachaType type) const;
  const GachaEmissionRateMasterData* GetLevelEmissionRateMasterData(GachaType type, int level) const;
  /// The level that a total of `count` falls in.
  const GachaEmissionRateMasterData* GetRequestEmissionRateMasterData(GachaType type, int count) const;
  /// The last level that a total of `count` has passed, if any.
  const GachaEmissionRateMasterData* GetLastRequestMasterData(GachaType type, int count) const;

  /// Sets the passive skills' extra draw sizes.
  void AddGachaCount(const std::map<GachaType, int>& addGachaCountList);
  float AddCountRate() const;

  bool CanReconstruction() const { return canReconstruction; }
  int ReconstructionMeasureCount() const { return reconstructionMeasureCount; }
  void UpdateReconstructionMeasureCount();

  void DailyReset();
  void Dirty() { isDirty = true; }
  void SaveGachaData();

  Event<GachaType, int> OnLottery;  ///< With the items drawn.
  Event<> OnReconstructionGachaCount;

 private:
  void LoadMachines();

  bool isDirty = false;
  std::vector<std::unique_ptr<NormalGachaData>> gemMachines;
  std::unique_ptr<class GuardianGachaData> guardianMachine;
  std::vector<GachaData*> machines;
  const SpecialStatusData* levelBoost = nullptr;
  bool hasReincarnated = false;
  bool canReconstruction = false;
  int reconstructionMeasureCount = 0;
};

}  // namespace Vessil::MainGame::Data
