/*
 * Extends the timed bar with a running damage total, a doping marker and a new-record marker.
 * `Initialize` supplies the record to beat and `SetStatus` the stage, and `UIUpdate` reads both
 * each time it runs in an enabled battle, so both calls must come first.
 */
#include "mainscreen/hud/status/RankingBattleStatus.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void RankingBattleStatus::Initialize(const RankingBattleDataController& controller,
                                     const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isEnabled) {
  // Only the address is kept, so the controller must outlive this bar.
  rankingBattleDataController = &controller;
  SpecialBattleStatus::Initialize(enemyUnitManager, isEnabled);
}

void RankingBattleStatus::SetStatus(std::shared_ptr<const BattleStageData> battleStageData) {
  // The cast is unchecked: the stage passed in must be a ranking stage.
  rankingBattleStageData = std::static_pointer_cast<const RankingBattleStageData>(battleStageData);
  Open(*rankingBattleStageData, rankingBattleStageData->BattleTime(), Goal::TotalDamage);
  rankingBattleTotalDamageText->SetText("0");
  dopingObject->SetActive(rankingBattleStageData->IsDoping());
  rankingBattleScoreNewRecordText->SetActive(false);
}

void RankingBattleStatus::UIUpdate() {
  SpecialBattleStatus::UIUpdate();
  // Once the battle is disabled, the last total and mark stay on screen.
  if (!isBattleEnabled) return;
  const NumeralEx& damage = rankingBattleStageData->TotalDamage();
  rankingBattleTotalDamageText->SetText(damage.ToString());
  // Equalling the record does not count; the damage has to exceed it.
  rankingBattleScoreNewRecordText->SetActive(damage > rankingBattleDataController->Score());
}

void RankingBattleStatus::Fields(FieldList& field) {
  SpecialBattleStatus::Fields(field);
  field("rankingBattleTotalDamageText", rankingBattleTotalDamageText);
  field("dopingObject", dopingObject);
  field("rankingBattleScoreNewRecordText", rankingBattleScoreNewRecordText);
}

}  // namespace Vessil::MainGame::UI
