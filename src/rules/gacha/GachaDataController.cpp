/*
 * Owns the gacha machines and connects them to boosts, stage progress and saving. Initialize loads
 * the machines, applies the current boosts and subscribes to later changes; from then on a
 * machine's OnStatusUpdate marks the data dirty, and SaveGachaData writes it out. The machines
 * list points into the owning members, so shared settings go through one loop while gem-only work
 * uses gemMachines. After a reincarnation, the gem machines' totals are measured against
 * ReconstructionCount, and reaching it pays the lost draws back a single time.
 */
#include "rules/gacha/GachaDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

namespace {

/// The machine's saved row, or a new one if it has none of the right kind.
template <class Row>
Row FindRow(const std::vector<AnyGachaSaveData>& saved, GachaType type) {
  // Both the row's kind and its type must match; the first such row wins.
  for (const AnyGachaSaveData& any : saved) {
    if (const Row* row = std::get_if<Row>(&any); row && row->GachaType == type) return *row;
  }
  return Row(type);
}

}  // namespace

void GachaDataController::Initialize(const ReincarnationController& reincarnation, const StageDataController& stages,
                                     bool isReincarnation, const SpecialStatusData& countUp1,
                                     const SpecialStatusData& countUp2, const SpecialStatusData& gachaLevelBoostData) {
  // The boost, the reincarnation flag, the machines and the saved reconstruction flag must all be
  // in place before UpdateReconstructionMeasureCount, which may pay the lost draws back right here
  // during loading.
  levelBoost = &gachaLevelBoostData;
  hasReincarnated = isReincarnation;
  LoadMachines();
  canReconstruction = DataStore::Gacha::LoadGachaReconstructionFlag();
  UpdateReconstructionMeasureCount();

  // The handler holds references to both statuses and reads them again on each change, so they
  // must outlive the subscriptions. Either one changing reapplies the pair, since the draw size
  // depends on both.
  const auto applyCountUp = [this, &countUp1, &countUp2] {
    for (GachaData* machine : machines) machine->SetLotCountUpStatus(countUp1.IsActive(), countUp2.IsActive());
  };
  applyCountUp();
  countUp1.OnChangeActive.Subscribe(this, applyCountUp);
  countUp2.OnChangeActive.Subscribe(this, applyCountUp);

  // The rate is applied once now, because the boost may already be active, and again at each
  // change.
  const auto applyLevelBoost = [this] {
    for (GachaData* machine : machines) machine->SetAddCountRate(AddCountRate());
  };
  applyLevelBoost();
  levelBoost->OnChangeActive.Subscribe(this, applyLevelBoost);

  stages.OnChangeMaxStage.Subscribe(this, [this, &reincarnation, &stages] {
    const int stageId = stages.MaxStageId();
    // With a limit of 450, reaching stage 300 grants a ticket, stage 350 does not because it is no
    // multiple of 100, and stage 500 does not because it lies past the limit.
    if (reincarnation.IsReincarnation() && stageId <= reincarnation.SacredTreasureAndGuardianGachaMaxStageId() &&
        stageId % AddGuardianGachaSpan == 0) {
      guardianMachine->AddGachaCount();
    }
  });
}

void GachaDataController::LoadMachines() {
  const MasterDataManager& tables = Director::I().MasterData();
  const auto saved = DataStore::Gacha::LoadGachaDataList();
  // This order, with the guardian added last, is the order that GachaDataList promises. The raw
  // pointers stay valid while gemMachines grows, because the vector moves the unique_ptrs and not
  // the machines themselves.
  for (const GachaType type : {GachaType::WeaponArmor, GachaType::SpecialMove, GachaType::Tactics}) {
    gemMachines.push_back(std::make_unique<NormalGachaData>(tables.GachaEmissionRateMasterDataList(),
                                                            FindRow<NormalGachaSaveData>(saved, type)));
    machines.push_back(gemMachines.back().get());
  }
  guardianMachine = std::make_unique<class GuardianGachaData>(
      tables.GuardianGachaEmissionRateMasterDataList(), FindRow<GuardianGachaSaveData>(saved, GachaType::Guardian));
  machines.push_back(guardianMachine.get());

  for (const GachaData* machine : machines) {
    machine->OnStatusUpdate.Subscribe(this, &GachaDataController::Dirty);
    // The machine's own event carries just the item count, so its type is added here for listeners
    // of the whole controller.
    machine->OnLottery.Subscribe(this, [this, machine](int count) { OnLottery.Raise(machine->GachaType(), count); });
  }
}

GachaData* GachaDataController::GetGachaData(GachaType type) const {
  const auto found = std::ranges::find(machines, type, &GachaData::GachaType);
  return found != machines.end() ? *found : nullptr;
}

NormalGachaData* GachaDataController::GetNormalGachaData(GachaType type) const {
  const auto found = std::ranges::find(gemMachines, type, &GachaData::GachaType);
  return found != gemMachines.end() ? found->get() : nullptr;
}

// The type must belong to a loaded machine, since the pointer is used unchecked; the same holds
// for the lookups by level and by count below.
const GachaEmissionRateMasterData& GachaDataController::GetTypeEmissionRateMasterData(GachaType type) const {
  return GetGachaData(type)->LevelData();
}

const GachaEmissionRateMasterData* GachaDataController::GetLevelEmissionRateMasterData(GachaType type,
                                                                                       int level) const {
  return GetGachaData(type)->FindLevelData(level);
}

// Takes the first row whose request lies above the count, so the rows must run in rising order.
// With requests of 100 and 300, a count of 99 gives the first row and 100 the second, which agrees
// with the >= in LotteryGacha. The top row catches any larger count.
const GachaEmissionRateMasterData* GachaDataController::GetRequestEmissionRateMasterData(GachaType type,
                                                                                         int count) const {
  for (const GachaEmissionRateMasterData& row : GetGachaData(type)->GachaEmissionRateMasterDataList()) {
    if (row.IsLevelMax() || count < row.LevelUpRequestCount) return &row;
  }
  return nullptr;
}

// The counterpart of the search above: with requests of 100 and 300, a count of 99 gives null, 100
// the first row and 300 the second. The top row is skipped because no level follows it.
const GachaEmissionRateMasterData* GachaDataController::GetLastRequestMasterData(GachaType type, int count) const {
  const GachaEmissionRateMasterData* passed = nullptr;
  for (const GachaEmissionRateMasterData& row : GetGachaData(type)->GachaEmissionRateMasterDataList()) {
    if (!row.IsLevelMax() && count >= row.LevelUpRequestCount) passed = &row;
  }
  return passed;
}

void GachaDataController::AddGachaCount(const std::map<GachaType, int>& addGachaCountList) {
  for (const auto& [type, count] : addGachaCountList) GetGachaData(type)->SetAddLotCount(count);
}

// At 1, each item drawn earns one bonus count, so a draw of 33 moves the level total by 66.
float GachaDataController::AddCountRate() const { return levelBoost->IsActive() ? 1 : 0; }

// Measures the gem machines' totals, bonus counts included, and stops for good once the goal is
// met. Totals of 4000, 3500 and 2000 give 9500, which is not enough; 500 more reach 10000 and
// trigger the payback if the flag is still set.
void GachaDataController::UpdateReconstructionMeasureCount() {
  if (!hasReincarnated || reconstructionMeasureCount >= ReconstructionCount) return;
  // Three int totals could overflow an int, so the sum is 64-bit until it has been capped.
  std::int64_t total = 0;
  for (const auto& machine : gemMachines) total += machine->GachaTotalCount();
  reconstructionMeasureCount = static_cast<int>(std::min<std::int64_t>(total, ReconstructionCount));
  if (!canReconstruction || reconstructionMeasureCount < ReconstructionCount) return;

  // Clearing the flag is what limits the payback to one time. It gets saved because
  // ReconstructionGachaCount raises OnStatusUpdate, which marks the controller dirty.
  canReconstruction = false;
  for (const auto& machine : gemMachines) machine->ReconstructionGachaCount();
  OnReconstructionGachaCount.Raise();
}

// The guardian machine has no part in this, as its ad draws come with tickets and not by the day.
void GachaDataController::DailyReset() {
  for (const auto& machine : gemMachines) machine->DailyReset();
}

void GachaDataController::SaveGachaData() {
  // Clears the mark as it reads it, so a second call without changes writes nothing.
  if (!std::exchange(isDirty, false)) return;
  std::vector<AnyGachaSaveData> rows;
  for (const auto& machine : gemMachines) rows.emplace_back(machine->SaveData());
  rows.emplace_back(guardianMachine->SaveData());
  DataStore::Gacha::SaveGachaDataList(rows);
  DataStore::Gacha::SaveGachaReconstructionFlag(canReconstruction);
}

}  // namespace Vessil::MainGame::Data
