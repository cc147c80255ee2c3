/*
 * Shows a draining gauge for the boss of a normal stage and calls back when its time is up.
 * SetStatus refills the timer, and TimerUpdate drains it.
 */
#include "mainscreen/hud/status/NormalBattleStatus.h"

#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"
#include "engine/widgets/Image.h"
#include "rules/stages/NormalBattleStageData.h"

namespace Vessil::MainGame::UI {

void NormalBattleStatus::SetStatus(std::shared_ptr<const BattleStageData> battleStageData) {
  SetPanel(battleStageData->IsBoss());
  battleTime = battleTimer = static_cast<const NormalBattleStageData&>(*battleStageData).BossBattleTime();
  timeGauge->SetFillAmount(1);
}

void NormalBattleStatus::TimerUpdate() {
  // Stopping at zero makes time-up fire once per SetStatus. With 7.5 of 30 seconds left, the gauge
  // stands at 0.25.
  if (!IsActive() || battleTimer <= 0 || !isBattleEnabled) return;
  battleTimer -= Time::Delta();
  timeGauge->SetFillAmount(battleTimer / battleTime);
  if (battleTimer <= 0) timeUpCallback();
}

void NormalBattleStatus::Fields(FieldList& field) {
  BaseBattleStatus::Fields(field);
  field("timeGauge", timeGauge);
}

}  // namespace Vessil::MainGame::UI
