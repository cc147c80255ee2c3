/*
 * Creates the three cans from their saved rows and turns their percentages into rates for the rest
 * of the game. Changes in a can are passed on as this class's own events, with a separate rate
 * event for each type. Initialize must come first, since the lookups throw while the map is empty.
 */
#include "rules/cans/CanningController.h"

#include <algorithm>

#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "rules/account/UserStatusManager.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

// Rows must ascend by uses and start at 0, because a can takes the last row that its count
// reaches: 25 uses give level 11, which needs 23, and not level 12, which needs 26.
const std::array<CanningBuffData, 31> CanningController::BuffList{{
    {0, 0, 100, 5, 100},       {1, 2, 110, 5.3f, 110},    {2, 4, 130, 5.6f, 120},    {3, 6, 140, 5.9f, 130},
    {4, 8, 150, 6.2f, 140},    {5, 10, 160, 6.5f, 150},   {6, 12, 170, 6.8f, 160},   {7, 14, 180, 7.1f, 170},
    {8, 16, 190, 7.4f, 180},   {9, 18, 200, 7.7f, 190},   {10, 20, 210, 8, 200},     {11, 23, 220, 8.3f, 210},
    {12, 26, 230, 8.6f, 220},  {13, 29, 240, 8.9f, 230},  {14, 32, 250, 9.2f, 240},  {15, 35, 260, 9.5f, 250},
    {16, 38, 270, 9.8f, 260},  {17, 41, 280, 10.1f, 270}, {18, 44, 290, 10.4f, 280}, {19, 47, 300, 10.7f, 290},
    {20, 50, 310, 11, 300},    {21, 54, 320, 11.3f, 310}, {22, 58, 340, 11.6f, 320}, {23, 62, 360, 11.9f, 330},
    {24, 66, 380, 12.2f, 340}, {25, 70, 400, 12.5f, 350}, {26, 74, 420, 13, 360},    {27, 78, 440, 13.5f, 370},
    {28, 82, 460, 14, 380},    {29, 86, 480, 14.5f, 390}, {30, 90, 500, 15, 400},
}};

void CanningController::Initialize(const UserStatusManager& userStatusManager,
                                   const StageDataController& stageDataController) {
  stages = &stageDataController;
  const SpecialStatusData& autoUpdate = *userStatusManager.GetData(SpecialStatusType::CanningAutoUpdate);
  const auto saved = DataStore::Other::LoadCanningDataList();

  const auto addCan = [&](CanningType type, const Event<>& onRateChange) {
    const auto found = std::ranges::find(saved, type, &CanningSaveData::CanningType);
    // A can with no saved row starts with one free use.
    const CanningSaveData save = found != saved.end() ? *found : CanningSaveData{.CanningType = type, .FreeCount = 1};
    // The constructor may already start the can when auto update is active. The subscriptions
    // below come later, so that start raises none of the events here.
    const CanningData& can = *(cans[type] = std::make_unique<CanningData>(save, autoUpdate));
    can.OnValueChange.Subscribe(this, [&onRateChange] { onRateChange.Raise(); });
    // Capturing the can by reference holds because the map owns it through a pointer, so its
    // address does not change.
    can.OnChangeActive.Subscribe(this, [this, &can] {
      OnChangeActiveStatus.Raise();
      // The same event reports start and end, and the can is valid only after a start.
      if (can.IsValidity()) OnActive.Raise();
    });
  };
  addCan(CanningType::AttackUp, OnAttackRateChange);
  addCan(CanningType::AllSpecialMoveCoolTimeDown, OnSpecialMoveCoolTimeRateChange);
  addCan(CanningType::GoldMatatabiUp, OnGoldMatatabiRateChange);
}

void CanningController::SetBuffRate(float attackValueRate, float coolTimeRate, float goldMatatabiRate) {
  GetCanningData(CanningType::AttackUp).SetBuffRate(attackValueRate);
  GetCanningData(CanningType::AllSpecialMoveCoolTimeDown).SetBuffRate(coolTimeRate);
  GetCanningData(CanningType::GoldMatatabiUp).SetBuffRate(goldMatatabiRate);
}

float CanningController::Effect(CanningType type) const {
  const CanningData& can = GetCanningData(type);
  // A percentage becomes a fraction: at level 0, with a multiplier of 1, attack 100 gives a rate
  // of 2 and cool time 5 gives 0.95. An idle can, or a stage not yet reached, gives 0 and so a
  // rate of 1.
  return can.IsValidity() && stages->MaxStageId() >= ReleaseContentDefine::Canning ? can.Value() / 100 : 0;
}

void CanningController::SaveCanningData() const {
  std::vector<CanningSaveData> rows;
  for (const auto& [type, can] : cans) rows.push_back(can->GetSaveData());
  DataStore::Other::SaveCanningDataList(rows);
}

}  // namespace Vessil::MainGame::Data
