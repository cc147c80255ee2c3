/*
 * Turns a lifetime count of completed ad videos into a tier of hit point and attack rates.
 * Initialize loads the count and listens for finished ads, and AddAdCount then raises the count
 * and, at a threshold, the tier. The rates are worked out on request from the tier, the passive
 * bonus and the player's highest stage, so Initialize must run before they are read.
 */
#include "rules/blessing/BastetBenefitsController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "rules/stages/StageDataController.h"
#include "services/ads/AdManager.h"

namespace Vessil::MainGame::Data {

const std::array<BenefitsData, 16> BastetBenefitsController::BenefitsDataList{{
    {0, 1, 1},
    {10, 1.05f, 1.1f},
    {30, 1.1f, 1.2f},
    {60, 1.15f, 1.3f},
    {100, 1.2f, 1.4f},
    {150, 1.25f, 1.5f},
    {210, 1.3f, 1.6f},
    {280, 1.35f, 1.7f},
    {360, 1.4f, 1.8f},
    {450, 1.45f, 1.9f},
    {550, 1.5f, 2},
    {650, 1.6f, 2.2f},
    {750, 1.7f, 2.4f},
    {850, 1.8f, 2.6f},
    {950, 1.9f, 2.8f},
    {1050, 2, 3},
}};

namespace {

// Finds the first tier that needs more ads than the count and steps back one: 45 ads stop at the
// tier for 60, which gives tier 2. The table must stay ascending and start at 0, or a small count
// would give -1.
int TierOf(int adCount) {
  const auto& tiers = BastetBenefitsController::BenefitsDataList;
  return static_cast<int>(std::ranges::upper_bound(tiers, adCount, {}, &BenefitsData::Count) - tiers.begin()) - 1;
}

}  // namespace

void BastetBenefitsController::Initialize(const StageDataController& stageDataController) {
  stages = &stageDataController;
  adCount = DataStore::Other::LoadAdCount();
  level = TierOf(adCount);
  if (adCount < MaxCount) {
    Director::I().Ad().OnCompletedAdVideo.Subscribe(this, &BastetBenefitsController::AddAdCount);
  }
}

void BastetBenefitsController::AddAdCount() {
  Dirty();
  adCount = std::min(adCount + 1, MaxCount);
  // The level is stored before the event, so listeners already read the new rates.
  if (const int tier = TierOf(adCount); tier != level) {
    level = tier;
    OnChangeBuffRate.Raise();
  }
  OnChangeCount.Raise();
}

BenefitsData BastetBenefitsController::GetBuffValue(int tier) const {
  BenefitsData data = BenefitsDataList[std::clamp(tier, 0, static_cast<int>(BenefitsDataList.size()) - 1)];
  // The bonus is added to the rate: 0.1 at tier 2 lifts 1.1 to 1.2 and 1.2 to 1.3.
  data.HpRate += addBuffValue;
  data.AttackRate += addBuffValue;
  return data;
}

// Before the stage is reached both rates are 1, and the passive bonus is left out too.
BenefitsData BastetBenefitsController::InForce() const {
  return stages->MaxStageId() >= ReleaseContentDefine::Canning ? GetBuffValue(level) : BenefitsData{};
}

void BastetBenefitsController::SaveBastetBenefitsData() {
  if (std::exchange(isDirty, false)) DataStore::Other::SaveAdCount(adCount);
}

}  // namespace Vessil::MainGame::Data
