/*
 * Builds the research of each move, keeps the lab's own level and decides when the lab opens.
 * Events of the moves are passed on through this class, with the lab's points brought up to date
 * first when a move levels up. Boosts are pushed into each ResearchData as plain rates, so
 * Initialize has to fill the list before anything that walks it or points into it.
 */
#include "rules/research/ResearchDataController.h"

#include <stdexcept>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/families/PointLevelRate.h"
#include "rules/items/ItemStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int PointsPerLabLevel = 10;
constexpr float BoostedSuccessRate = 2;

// Depends on the enum order: an id between these two, both included, counts as a lab material.
bool IsLabMaterial(int id) { return ItemType{id} >= ItemType::CleanShell && ItemType{id} <= ItemType::MoonSand; }

}  // namespace

void ResearchDataController::Initialize(const ItemStatusController& itemStatusController,
                                        const SpecialMoveStatusController& specialMoveStatusController,
                                        const SpecialStatusData& researchRateUpStatus,
                                        const SpecialStatusData& failureRisingSuccessRateUpData) {
  for (const auto& move : specialMoveStatusController.SpecialMoveStatusDataList()) AddMove(*move);
  // Takes pointers to the entries, so it follows the loop above. They stay valid because the list
  // holds unique_ptrs.
  researchPointController.Initialize(PointersTo<const IItemPointData>(researchDataList),
                                     DataStore::SpecialMove::LoadResearchLevel(), PointsPerLabLevel, 0);

  isOpenLab = DataStore::SpecialMove::LoadOpenLabFlag();
  if (!isOpenLab) OpenWithFirstMaterial(itemStatusController);

  // Follow applies the rate at once, so the list must be complete by now.
  Follow(failureRisingSuccessRateUpData, &ResearchData::SetFailureRisingSuccessValueRate,
         ResearchData::SpecialStatusFailureRisingSuccessValueRate);
  Follow(researchRateUpStatus, &ResearchData::SetSuccessRate, BoostedSuccessRate);
}

void ResearchDataController::AddMove(SpecialMoveStatusData& move) {
  const auto& rows = Director::I().MasterData().ResearchMasterDataList();
  const auto row = std::ranges::find(rows, move.Rarity(), &ResearchMasterData::Rarity);
  // Without a row for its rarity a move could not form a ResearchData, so initialization stops
  // here.
  if (row == rows.end()) throw std::out_of_range("no research for the rarity of move " + std::to_string(move.Id()));
  researchDataList.push_back(std::make_unique<ResearchData>(move, *row));

  move.OnAddResearchFailureCount.Subscribe(this, [this] { OnAddResearchFailureCount.Raise(); });
  move.OnResearchLevelUp.Subscribe(this, [this] {
    // Recounted before the event goes out, so that listeners see the new total.
    researchPointController.UpdateLevelUpItemPoint();
    OnResearchLevelUp.Raise();
  });
}

void ResearchDataController::OpenWithFirstMaterial(const ItemStatusController& itemStatusController) {
  for (const auto& item : itemStatusController.ItemStatusDataList()) {
    if (!IsLabMaterial(item->Id())) continue;
    // One held material is enough. Otherwise each lab material is watched, and whichever changes
    // first opens the lab.
    if (item->Has()) return OpenLab();
    item->OnChangeGameQuantityCallback.Subscribe(this, &ResearchDataController::OpenLab);
  }
}

void ResearchDataController::Follow(const SpecialStatusData& boost, void (ResearchData::*setRate)(float),
                                    float activeRate) {
  // The boost is captured by reference and asked anew at each change, so it must outlive the
  // subscription.
  const auto apply = [this, &boost, setRate, activeRate] {
    for (const auto& data : researchDataList) (*data.*setRate)(boost.IsActive() ? activeRate : 1);
  };
  boost.OnChangeActive.Subscribe(this, apply);
  apply();
}

void ResearchDataController::OpenLab() {
  // Several materials may call this, and their subscriptions remain after the opening. Only the
  // first call marks the data dirty and raises the event.
  if (isOpenLab) return;
  isOpenLab = true;
  Dirty();
  OnOpenLag.Raise();
}

void ResearchDataController::SetAddSuccessRate(float rate) {
  for (const auto& data : researchDataList) data->SetAddSuccessRate(rate);
}

std::optional<RequestPoints> ResearchDataController::ResearchPointLevelUp() {
  // Set whether or not a level is gained; a refused level-up costs at most one needless save.
  Dirty();
  return researchPointController.LevelUp();
}

float ResearchDataController::ResearchRateAttackRate() const {
  return PointLevelFloatRate(AttackUpperRate, ResearchLevel());
}

float ResearchDataController::ResearchRateHitPointRate() const {
  return PointLevelFloatRate(HpUpperRate, ResearchLevel());
}

void ResearchDataController::SaveResearchData() {
  if (!isDirty) return;
  DataStore::SpecialMove::SaveResearchLevel(ResearchLevel());
  DataStore::SpecialMove::SaveOpenLabFlag(isOpenLab);
  // Cleared last, so a save that throws is tried again on the next call.
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
