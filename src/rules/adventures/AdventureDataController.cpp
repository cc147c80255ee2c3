/*
 * Builds the list of areas from master and saved rows, derives the open level from a running item
 * total, and prices hauls. Initialize comes first, since the boost pointers and the sorted list
 * that the other methods read are set there. Items enter through AddItemCount, which recomputes
 * the level and passes it on to the areas. Changes to an area or to the total set a dirty flag,
 * and SaveAdventureData writes when it finds that flag set.
 */
#include "rules/adventures/AdventureDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/account/UserStatusManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::Data {

void AdventureDataController::Initialize(const UserStatusManager& userStatusManager) {
  const SpecialStatusData* autoRepeat = userStatusManager.GetData(SpecialStatusType::AutoAdventure);
  const SpecialStatusData* capacity1 = userStatusManager.GetData(SpecialStatusType::AdventureCapacity1);
  const SpecialStatusData* capacity2 = userStatusManager.GetData(SpecialStatusType::AdventureCapacity2);
  reward1 = userStatusManager.GetData(SpecialStatusType::AdventureReward1);
  reward2 = userStatusManager.GetData(SpecialStatusType::AdventureReward2);

  totalItemCount = DataStore::Adventure::LoadTotalItemCount();
  const auto saved = DataStore::Adventure::LoadAdventureData();
  // The areas are held by pointer, so the later sort moves the pointers and leaves the subscribed
  // objects where they are. The reference `area` points into the vector and must not be kept past
  // this pass, because the next emplace_back may reallocate.
  for (const AdventureMasterData& row : Director::I().MasterData().AdventureMasterDataList()) {
    const auto& area =
        areas.emplace_back(std::make_unique<AdventureData>(row, SavedRowOr(saved, AdventureSaveData{.Id = row.Id})));
    area->OnChangeStatus.Subscribe(this, &AdventureDataController::Dirty);
    area->OnRepeat.Subscribe(this, &AdventureDataController::Dirty);
  }
  // UpdateAdventureLevel takes the last area that the total reaches, which is right only in
  // ascending order. Areas with equal thresholds keep their master order.
  std::ranges::stable_sort(areas, {}, &AdventureData::OpenItemCount);

  // The boost pointers are captured by value because the lambdas run again from events, after the
  // locals here are gone.
  const auto applyCapacity = [=, this] {
    for (const auto& area : areas) area->SetAdventureCapacityRate(capacity1->IsActive(), capacity2->IsActive());
  };
  const auto applyAutoRepeat = [=, this](bool isReflesh) {
    for (const auto& area : areas) area->SetAutoAdventureFlag(autoRepeat->IsActive(), isReflesh);
  };
  // In this order, so that the repeats made while away are counted at the capacity at which they will be paid.
  applyCapacity();
  applyAutoRepeat(false);
  UpdateAdventureLevel();

  autoRepeat->OnChangeActive.Subscribe(this, [=] { applyAutoRepeat(true); });
  for (const auto* boost : {capacity1, capacity2}) boost->OnChangeActive.Subscribe(this, applyCapacity);
  for (const auto* boost : {reward1, reward2}) {
    boost->OnChangeActive.Subscribe(this, [this] { OnChangeItemRewardRate.Raise(); });
  }
}

AdventureData* AdventureDataController::GetBeyondAdventure(int comradeId) const {
  for (const auto& area : areas) {
    // Empty slots hold AdventureData::NoneComrade in the same list, so passing that value finds
    // the first area with a free slot.
    if (std::ranges::count(area->AdventureComradeList(), comradeId) > 0) return area.get();
  }
  return nullptr;
}

void AdventureDataController::AddItemCount(int count) {
  if (isMaxLevel) return;
  // Capping the addend rather than the sum keeps the int from overflowing: with 999,999,990
  // gathered, a count of 50 adds 9.
  totalItemCount += std::min(count, MaxItemCount - totalItemCount);
  Dirty();
  UpdateAdventureLevel();
}

void AdventureDataController::UpdateAdventureLevel() {
  // The first area counts as open even when the total is below its threshold. An empty list throws
  // here.
  const AdventureData* current = areas.at(0).get();
  for (const auto& area : areas) {
    if (area->OpenItemCount() <= totalItemCount) current = area.get();
  }
  const int lastLevel = std::exchange(adventureLevel, current->Id());

  // The top is reached when no area has the next id. The total is then pinned to that area's
  // threshold, and AddItemCount ignores further items: a threshold of 5000 turns 5200 into 5000.
  isMaxLevel = std::ranges::count(areas, adventureLevel + 1, &AdventureData::Id) == 0;
  if (isMaxLevel) totalItemCount = current->OpenItemCount();
  for (const auto& area : areas) area->SetAdventureLevel(adventureLevel);
  if (adventureLevel != lastLevel) OnAdventureLevelUp.Raise();
}

float AdventureDataController::GetItemRewardRate() const {
  // The second boost counts only on top of the first: neither, or the second alone, gives 1, the
  // first alone 1.25, and both 1.5.
  return SpecialStatusAdventureRewardRateList[!reward1->IsActive() ? 0 : reward2->IsActive() ? 2 : 1];
}

void AdventureDataController::SetGetItemSkillRate(float rate) {
  if (std::exchange(getItemSkillRate, rate) != rate) OnChangeItemRewardRate.Raise();
}

NumeralEx AdventureDataController::GetCalculationCount(const AdventureData& area,
                                                       std::span<const ComradeStatusData* const> comrades,
                                                       NumeralEx count) const {
  constexpr float RatePerComrade = 0.2f;
  // A lone comrade gives 1 and three give 1.4. The forte and weak rates are added to this sum, not
  // multiplied with it, and the product is floored once at the end.
  float factor = 1 + RatePerComrade * static_cast<float>(std::ssize(comrades) - 1);
  for (const ComradeStatusData* comrade : comrades) {
    if (comrade->ForteAdventureId() == area.Id()) {
      factor += AdventureData::ForteRewardRate;
    } else if (comrade->WeakAdventureId() == area.Id()) {
      factor += AdventureData::WeakRewardRate;
    }
  }
  return NumeralEx::Floor(count * factor * GetItemRewardRate() * getItemSkillRate);
}

void AdventureDataController::SaveAdventureData() {
  if (!std::exchange(isDirty, false)) return;
  DataStore::Adventure::SaveTotalItemCount(totalItemCount);
  DataStore::Adventure::SaveAdventureData(SaveRowsOf(areas));
}

}  // namespace Vessil::MainGame::Data
