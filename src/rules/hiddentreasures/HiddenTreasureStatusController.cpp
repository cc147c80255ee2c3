/*
 * Owns the treasures and ties them to the skills, the collector points and the discount.
 * Initialize builds each treasure from its master row and saved row and subscribes to its
 * callbacks, so an opening, a level-up or a limit break ends in HiddenTreasureLevelUp, which
 * recounts the points and updates the skills. Equipment is a list of pointers to the owned
 * treasures, and the skill manager is told of it by id. Initialize comes first, as it sets the two
 * pointers that other methods use without a check.
 */
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/families/PointLevelRate.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int FirstRequestPoint = 300, AddPoint = 80;

}  // namespace

void HiddenTreasureStatusController::Initialize(SkillManager& skills,
                                                const SpecialStatusData& hiddenTreasureFragmentDiscountStatus) {
  skillManager = &skills;
  discountStatus = &hiddenTreasureFragmentDiscountStatus;

  const auto saved = DataStore::HiddenTreasure::LoadHiddenTreasureStatusData();
  for (const HiddenTreasureStatusMasterData& row : Director::I().MasterData().HiddenTreasureStatusMasterDataList()) {
    const auto& treasure = *hiddenTreasureStatusDataList.emplace_back(std::make_unique<HiddenTreasureStatusData>(
        row, SavedRowOr(saved, {.Id = row.Id, .Level = 1}), Director::I().Resource().GetIconTreasure(row.FileName)));
    treasure.OnOpenCallback.Subscribe(this, [this] {
      // OnOpen goes out before the points and skills are updated; listeners that need the new
      // totals should use OnLevelUp.
      OnOpen.Raise();
      HiddenTreasureLevelUp();
    });
    treasure.OnLevelUpCallback.Subscribe(this, &HiddenTreasureStatusController::HiddenTreasureLevelUp);
    treasure.OnLimitBreakCallback.Subscribe(this, &HiddenTreasureStatusController::HiddenTreasureLevelUp);
  }
  // Needs the finished treasure list, since it hands over pointers to the entries.
  collectorPointController.Initialize(PointersTo<const IItemPointData>(hiddenTreasureStatusDataList),
                                      DataStore::HiddenTreasure::LoadCollectorLevel(), FirstRequestPoint, AddPoint);
  for (const int id : DataStore::HiddenTreasure::LoadEquipmentId()) {
    // A saved id that matches no treasure is dropped.
    if (HiddenTreasureStatusData* treasure = GetData(id)) equipDataList.push_back(treasure);
  }

  UpdateHiddenTreasureFragmentRate();
  discountStatus->OnChangeActive.Subscribe(this, &HiddenTreasureStatusController::UpdateHiddenTreasureFragmentRate);
  skills.SetSkillData(hiddenTreasureStatusDataList);
  skills.SetSkillEquip(IdsOf(equipDataList));
}

HiddenTreasureStatusData* HiddenTreasureStatusController::GetData(int id) const {
  return FindById(hiddenTreasureStatusDataList, id);
}

bool HiddenTreasureStatusController::SetEquipId(int id) {
  HiddenTreasureStatusData* treasure = GetData(id);
  if (!treasure || !treasure->IsOpen()) return false;
  // Already equipped counts as success, but marks nothing dirty and raises no event.
  if (FindById(equipDataList, id)) return true;
  Dirty();
  // Clears the group's place first, which keeps one treasure per group; the new one then goes
  // last.
  std::erase_if(equipDataList, [&](const auto* equipped) { return equipped->Group() == treasure->Group(); });
  equipDataList.push_back(treasure);
  skillManager->SetSkillEquip(IdsOf(equipDataList));
  skillManager->SkillUpdate();
  OnChangeEquipment.Raise();
  return true;
}

void HiddenTreasureStatusController::SetHiddenTreasureAddLevel(std::span<const int> levelList) {
  if (std::ranges::equal(levelList, addLevelList)) return;
  addLevelList.assign(levelList.begin(), levelList.end());
  for (const auto& treasure : hiddenTreasureStatusDataList) {
    const int group = treasure->Group();
    // Groups count from 1. A group outside the list gets 0, so a shorter list also takes back
    // levels lent earlier.
    treasure->SetAddLevel(group >= 1 && group <= std::ssize(levelList) ? levelList[group - 1] : 0);
  }
  skillManager->SkillUpdate();
}

float HiddenTreasureStatusController::HiddenTreasureFragmentRate() const {
  return discountStatus->IsActive() ? HiddenTreasureFragmentDiscountRate : 1;
}

NumeralEx HiddenTreasureStatusController::ReleaseUseFragmentCount() const {
  const auto openCount = std::ranges::count_if(hiddenTreasureStatusDataList, &HiddenTreasureStatusData::IsOpen);
  // With 3 open, the next is number 4: 500 * 2 * 2 * 2 = 4000, or 3200 with the discount.
  return GetReleaseUseFragmentCount(static_cast<int>(openCount) + 1);
}

NumeralEx HiddenTreasureStatusController::GetReleaseUseFragmentCount(int count) const {
  if (count <= 0) return 0;
  return NumeralEx::Floor(OpenFragmentBaseCount * NumeralEx::Pow(OpenFragmentCountRate, count - 1) *
                          HiddenTreasureFragmentRate());
}

bool HiddenTreasureStatusController::IsPossibleLevelUp(std::span<HiddenTreasureStatusData* const> list,
                                                       const INumeralEx& itemQuantity) {
  return std::ranges::any_of(list, [held = NumeralEx(itemQuantity)](const HiddenTreasureStatusData* treasure) {
    // Below its maximum level a treasure asks for the level price, and at the maximum for the
    // limit break price. At level 200, after 5 breaks, nothing is left to buy.
    if (!treasure->IsMaxLevel()) return held >= treasure->Fragment();
    return treasure->LimitBreak() < HiddenTreasureStatusData::MaxLimitBreakCount &&
           held >= treasure->LimitBreakFragment();
  });
}

std::optional<RequestPoints> HiddenTreasureStatusController::CollectorLevelUp() {
  Dirty();
  return collectorPointController.LevelUp();
}

float HiddenTreasureStatusController::HiddenTreasureAttackRate() const {
  return PointLevelFloatRate(AttackUpperRate, CollectorLevel());
}

float HiddenTreasureStatusController::HiddenTreasureHitPointRate() const {
  return PointLevelFloatRate(HitPointUpperRate, CollectorLevel());
}

// Points and skills are brought up to date before OnLevelUp, so its listeners read the new values.
// ReincarnationLevelUp raises up to three callbacks, so this can run three times for one call.
void HiddenTreasureStatusController::HiddenTreasureLevelUp() {
  Dirty();
  collectorPointController.UpdateLevelUpItemPoint();
  skillManager->SkillUpdate();
  OnLevelUp.Raise();
}

void HiddenTreasureStatusController::UpdateHiddenTreasureFragmentRate() {
  // Each treasure keeps its own copy of the rate, so a change of the discount has to be pushed to
  // them before the event goes out.
  const float rate = HiddenTreasureFragmentRate();
  for (const auto& treasure : hiddenTreasureStatusDataList) treasure->SetHiddenTreasureFragmentRate(rate);
  OnChangeHiddenTreasureFragmentRate.Raise();
}

void HiddenTreasureStatusController::SaveTreasureData() {
  if (!isDirty) return;
  DataStore::HiddenTreasure::SaveEquipmentId(IdsOf(equipDataList));
  DataStore::HiddenTreasure::SaveHiddenTreasureStatusData(SaveRowsOf(hiddenTreasureStatusDataList));
  DataStore::HiddenTreasure::SaveCollectorLevel(CollectorLevel());
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
