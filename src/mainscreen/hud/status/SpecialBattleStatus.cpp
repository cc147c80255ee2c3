/*
 * Runs the countdown and the enemy gauge of a timed stage. `Open` resets the clock and, for a
 * stage won by defeating all, fills a roster from the stage data before any enemy appears. Enemies
 * that arrive later are bound to waiting entries, whose changes only raise a dirty flag.
 * `UIUpdate` then redraws the gauge, while `TimerUpdate` moves the clock and reports when time is
 * up.
 */
#include "mainscreen/hud/status/SpecialBattleStatus.h"

#include <algorithm>

#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "core/utility/TransformExtension.h"
#include "data/master/MasterDataManager.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "rules/stages/BattleStageData.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void SpecialBattleStatus::Initialize(const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isEnabled) {
  enemyUnitManager.OnAddUnit.Subscribe(this, &SpecialBattleStatus::AddEnemyUnit);
  BaseBattleStatus::Initialize(isEnabled);
}

void SpecialBattleStatus::SetLeaveButtonCallback(Action<> callback) { leaveButton->SetClick(std::move(callback)); }

void SpecialBattleStatus::Open(const BattleStageData& stage, float battleTime, Goal goal) {
  leaveButton->SetPossible(true);
  SetPanel(true);
  SetLocalPositionY(*timeGaugeParent,
                    goal == Goal::TotalDamage ? TimeGaugeParentTotalDamagePositionY : TimeGaugeParentDefaultPositionY);
  SetTimeActive(battleTime);

  unitGaugeStatusDataList.clear();
  if (goal == Goal::DefeatAll) SetEnemyActive(stage);
  // The roster stays empty for a total-damage stage, which hides the gauge.
  enemyGaugeParent->SetActive(!unitGaugeStatusDataList.empty());
  ShowRoster();
}

void SpecialBattleStatus::SetTimeActive(float battleTime) {
  // Both start equal, as the gauge shows their quotient.
  battleTimer = maxBattleTime = battleTime;
  // Rounded down, so 90.5 seconds starts as 90 and stays so until the timer reaches 89.
  textBattleTime = static_cast<int>(battleTime);
  timeGauge->SetFillAmount(1);
  timeText->SetText(UserCommonManager::GetTimeFormatMinute(textBattleTime));
}

void SpecialBattleStatus::TimerUpdate() {
  // A timer at or below zero stops here, so `timeUpCallback` does not run again until `Open` sets
  // a new time.
  if (battleTimer <= 0 || !isBattleEnabled || !IsActive()) return;
  battleTimer -= Time::Delta();
  timeGauge->SetFillAmount(battleTimer / maxBattleTime);

  // The first second shown was rounded down, and the others are rounded up.
  if (const int seconds = CeilToInt(battleTimer); seconds < textBattleTime) {
    // The text changes only when a whole second has passed, not at every tick.
    textBattleTime = seconds;
    timeText->SetText(UserCommonManager::GetTimeFormatMinute(seconds));
  }
  if (battleTimer <= 0) timeUpCallback();
}

void SpecialBattleStatus::SetEnemyActive(const BattleStageData& stage) {
  const auto& enemies = Director::I().MasterData().EnemyStatusMasterDataList();
  for (const EnemyGroupData& group : stage.GroupList()) {
    for (const EnemyAppearanceMasterData& appearance : group.EnemyAppearanceDataList()) {
      const auto enemy = std::ranges::find(enemies, appearance.EnemyId, &EnemyStatusMasterData::Id);
      // An id without master data adds nothing to the roster, nor to the totals.
      if (enemy == enemies.end()) continue;
      const NumeralEx hitPoint = enemy->MaxHitPoint * (enemy->IsBoss ? stage.BossHitPointRate() : stage.HitPointRate());
      // One entry for each single enemy: a count of 3 gives three entries with the same id.
      // `SetUnit` captures an entry's address, and a deque does not move its elements when it
      // grows at the end.
      for (int i = 0; i < appearance.EnemyCount; ++i) unitGaugeStatusDataList.emplace_back(enemy->Id, hitPoint);
    }
  }
}

void SpecialBattleStatus::AddEnemyUnit(SoldierUnitBase& unit) {
  // Units added while the bar is hidden are not tracked.
  if (!IsActive()) return;
  auto* enemy = dynamic_cast<EnemyUnit*>(&unit);
  if (!enemy) return;
  // Takes the first entry with this id that still waits, so enemies of one kind fill their entries
  // in turn. A unit with no entry left is ignored.
  const auto entry = std::ranges::find_if(unitGaugeStatusDataList, [enemy](const UnitGaugeStatusData& candidate) {
    return candidate.IsNoneData() && candidate.Id() == enemy->EnemyParameter().Id();
  });
  // Several hits between two updates cost a single redraw.
  if (entry != unitGaugeStatusDataList.end()) entry->SetUnit(*enemy, [this] { isUnitDataListDirty = true; });
}

void SpecialBattleStatus::UIUpdate() {
  if (leaveButton->IsEnable() != isBattleEnabled.Value()) leaveButton->SetPossible(isBattleEnabled);
  if (isUnitDataListDirty) ShowRoster();
}

void SpecialBattleStatus::ShowRoster() {
  isUnitDataListDirty = false;
  NumeralEx total, left;
  int aliveCount = 0;
  for (const UnitGaugeStatusData& entry : unitGaugeStatusDataList) {
    total += entry.MaxHitPoint();
    // Weighted by hit points, not by heads: with two enemies of 100, one at a rate of 0.5, 150 of
    // 200 is left and the gauge stands at 0.75, while the text still counts two alive.
    left += entry.MaxHitPoint() * entry.Rate();
    aliveCount += entry.IsAlive();
  }
  enemyGauge->SetFillAmount(static_cast<float>(left / total));
  enemyText->SetText(
      Format("{0}{1}{2}", aliveCount, Localization::GetText("Common/USlash"), unitGaugeStatusDataList.size()));
}

void SpecialBattleStatus::Fields(FieldList& field) {
  BaseBattleStatus::Fields(field);
  field("timeGaugeParent", timeGaugeParent);
  field("timeText", timeText);
  field("timeGauge", timeGauge);
  field("enemyGaugeParent", enemyGaugeParent);
  field("enemyText", enemyText);
  field("enemyGauge", enemyGauge);
  field("leaveButton", leaveButton);
}

}  // namespace Vessil::MainGame::UI
