/*
 * Builds the levelled statuses from the master table joined with the save, makes a fixed status
 * for each remaining type, and keeps the hero level in step with them. A level-up in a status
 * raises its own callback, which marks the data dirty, recalculates the hero level and passes the
 * event on. Rates pushed in from outside go to whichever of the two lists holds the type. Changes
 * stay in memory behind one dirty flag until SaveStatusData writes them. Initialize has to run
 * once before the rest, since the lists are empty until then.
 */
#include "rules/hero/HeroStatusController.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "rules/PlayerDataManager.h"
#include "rules/SavedRows.h"
#include "services/tracking/TrackingManager.h"

namespace Vessil::MainGame::Data {

void HeroStatusController::Initialize() {
  const auto saved = DataStore::LevelUpStatus::LoadLevelUpStatusData();
  brillianceAttackLevel = DataStore::LevelUpStatus::LoadBrillianceAttackLevel();
  isBrillianceAttackOpen = DataStore::LevelUpStatus::LoadOpenBrillianceAttackFlag();
  maxHeroLevel = DataStore::LevelUpStatus::LoadHeroMaxLevel();

  for (const LevelUpStatusMasterData& row : Director::I().MasterData().LevelUpStatusMasterDataList()) {
    const auto found = std::ranges::find(saved, row.StatusType, &LevelUpStatusSaveData::StatusType);
    const auto& status = *levelUpStatusDataList.emplace_back(std::make_unique<HeroLevelUpStatusData>(
        row, found != saved.end() ? *found : LevelUpStatusSaveData{row.StatusType, 1}));
    // The hero level is updated before the event is passed on, so listeners read the new one.
    status.OnLevelUpCallback.Subscribe(this, [this] {
      Dirty();
      LevelUpdate();
      OnLevelUpCallback.Raise();
    });
    status.OnChangeValueCallback.Subscribe(this, [this, type = row.StatusType] { OnChangeValueCallback.Raise(type); });
  }
  // Runs after the table loop, since a type counts as fixed only when no levelled entry is found
  // for it.
  for (const HeroStatusType type : EnumValues<HeroStatusType>()) {
    if (type == HeroStatusType::None || FindLevelUpData(type)) continue;
    heroNormalStatusDataList.push_back(std::make_unique<HeroNormalStatusData>(type));
  }

  heroSprite = Director::I().Resource().GetIconComrade(ResourceManager::HeroIconFileName, 1, 0);
  // The saved maximum is loaded by now, so a hero level no higher than it is not tracked again.
  LevelUpdate();
  // goldRate starts at 0, so this call gets past the equality check and hands the rate to each
  // levelled status.
  SetGoldRate(1);
  UpdateBrillianceAttackRate();
}

void HeroStatusController::ReleaseCheck(const PlayerDataManager& playerDataManager) {
  for (const auto& status : levelUpStatusDataList) {
    if (!playerDataManager.IsRelease(status->Release())) status->Lock();
    playerDataManager.ReleaseCallback(status->Release(), status.get(), [&status = *status] { status.Open(); });
  }
}

HeroLevelUpStatusData* HeroStatusController::FindLevelUpData(HeroStatusType type) const {
  const auto found = std::ranges::find(levelUpStatusDataList, type, &HeroLevelUpStatusData::StatusType);
  return found == levelUpStatusDataList.end() ? nullptr : found->get();
}

HeroLevelUpStatusData& HeroStatusController::GetLevelUpData(HeroStatusType type) const {
  if (HeroLevelUpStatusData* status = FindLevelUpData(type)) return *status;
  throw std::out_of_range("no levelled hero status " + std::string(EnumName(type)));
}

HeroNormalStatusData& HeroStatusController::GetNormalData(HeroStatusType type) const {
  const auto found = std::ranges::find(heroNormalStatusDataList, type, &HeroNormalStatusData::HeroStatusType);
  if (found != heroNormalStatusDataList.end()) return **found;
  throw std::out_of_range("no fixed hero status " + std::string(EnumName(type)));
}

// A type in neither list, such as None, ends in the std::out_of_range of GetNormalData.
void HeroStatusController::SetValueRate(HeroStatusType type, NumeralEx rate) {
  if (HeroLevelUpStatusData* status = FindLevelUpData(type)) {
    status->SetValueRate(rate);
  } else {
    GetNormalData(type).SetValueRate(rate);
  }
}

void HeroStatusController::SetGoldRate(float rate) {
  if (rate == goldRate) return;
  goldRate = rate;
  for (const auto& status : levelUpStatusDataList) status->SetGoldRate(rate);
}

void HeroStatusController::LevelUpdate() {
  std::int64_t bought = 0;
  // A status starts at level 1, so only the levels above that count as bought. With 30 bought,
  // root is 5, the hero level is 6 and the gauge stands at (30 - 25) / 11, about 0.45; level 7
  // comes at 36.
  for (const auto& status : levelUpStatusDataList) bought += std::max(status->Level() - 1, 0);
  const auto root = static_cast<std::int64_t>(std::sqrt(static_cast<double>(bought)));

  const int lastLevel = std::exchange(heroLevel, static_cast<int>(std::min<std::int64_t>(root + 1, HeroMaxLevel)));
  const float lastRate =
      std::exchange(heroLevelNextRate, static_cast<float>(bought - root * root) / static_cast<float>(2 * root + 1));
  // The gauge event also fires on a change of level, and before the level events.
  if (heroLevel != lastLevel || heroLevelNextRate != lastRate) OnHeroLevelGaugeUpCallback.Raise();
  if (heroLevel == lastLevel) return;

  if (heroLevel > maxHeroLevel) {
    Director::I().Tracking().TrackEventHeroLevel(heroLevel);
    Dirty();
    maxHeroLevel = heroLevel;
    OnHeroMaxLevelUpCallback.Raise();
  }
  OnHeroLevelUpCallback.Raise();
}

void HeroStatusController::OpenBrillianceAttack() {
  isBrillianceAttackOpen = true;
  Dirty();
  OnOpenBrillianceAttack.Raise();
}

void HeroStatusController::BrillianceAttackLevelUp() {
  if (IsBrillianceAttackLevelMax()) return;
  ++brillianceAttackLevel;
  // The rate is cached, so it has to be refreshed before listeners hear of the new level. Level 2
  // gives 1.5 * 1.5 = 2.25.
  UpdateBrillianceAttackRate();
  Dirty();
  OnBrillianceAttackLevelUpCallback.Raise();
}

void HeroStatusController::UpdateBrillianceAttackRate() {
  brillianceAttackRate = NumeralEx::Pow(1.5, brillianceAttackLevel);
}

void HeroStatusController::SaveStatusData() {
  if (!isDirty) return;
  DataStore::LevelUpStatus::SaveHeroMaxLevel(maxHeroLevel);
  DataStore::LevelUpStatus::SaveOpenBrillianceAttackFlag(isBrillianceAttackOpen);
  DataStore::LevelUpStatus::SaveBrillianceAttackLevel(brillianceAttackLevel);
  DataStore::LevelUpStatus::SaveLevelUpStatusData(SaveRowsOf(levelUpStatusDataList));
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
