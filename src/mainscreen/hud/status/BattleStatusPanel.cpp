/*
 * Routes a stage to the one status bar for its type and forwards the clock to it. SetStatus closes
 * all the bars and then lets the matching one open itself; from then on TimerUpdate and
 * FrameUpdate go by each bar's IsActive. The colours of the bottom panel are decided separately,
 * from the dungeon type.
 */
#include "mainscreen/hud/status/BattleStatusPanel.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/hud/status/ComradeEvolutionBattleStatus.h"
#include "mainscreen/hud/status/DungeonBattleStatus.h"
#include "mainscreen/hud/status/NormalBattleStatus.h"
#include "mainscreen/hud/status/RankingBattleStatus.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "ui/decoration/GradationController.h"

namespace Vessil::MainGame::UI {

void BattleStatusPanel::Initialize(const DungeonDataController& dungeonDataController,
                                   const ItemStatusController& items,
                                   const RankingBattleDataController& rankingBattleDataController,
                                   const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isButtonEnabled) {
  // The bars share one flag by reference. The normal bar keeps it as isBattleEnabled and holds its
  // countdown while it is false.
  normalBattleStatus->Initialize(isButtonEnabled);
  comradeBattleStatus->Initialize(enemyUnitManager, isButtonEnabled);
  dungeonBattleStatus->Initialize(dungeonDataController, items, enemyUnitManager, isButtonEnabled);
  rankingBattleStatus->Initialize(rankingBattleDataController, enemyUnitManager, isButtonEnabled);
}

void BattleStatusPanel::SetTimeUpCallback(const Action<>& timeUpCallback) {
  for (BaseBattleStatus* bar : BattleStatuseList()) bar->SetTimeUpCallback(timeUpCallback);
}

void BattleStatusPanel::SetStatus(std::shared_ptr<const BattleStageData> battleStageData, Action<> onClickButton) {
  // Each bar's SetStatus touches only that bar, so without this the bar of the previous stage
  // would stay open beside the new one.
  ClosePanel();
  const auto showTimed = [&](SpecialBattleStatus* bar) {
    bar->SetStatus(battleStageData);
    bar->SetLeaveButtonCallback(onClickButton);
  };
  // The type has to agree with the stage's class, because the bars cast the stage down without a
  // check.
  switch (battleStageData->Type()) {
    case StageType::Normal: normalBattleStatus->SetStatus(battleStageData); break;
    case StageType::Dungeon: showTimed(dungeonBattleStatus); break;
    case StageType::Ranking: showTimed(rankingBattleStatus); break;
    case StageType::ComradeEvolution: showTimed(comradeBattleStatus); break;
  }

  // Null for a stage that is not a dungeon, which leaves isPreviousLife false.
  const auto* dungeon = dynamic_cast<const DungeonBattleStageData*>(battleStageData.get());
  const bool isPreviousLife = dungeon && dungeon->DungeonType() == DungeonType::PreviousLifeDungeon;
  // Set for each stage, also to false, because ClosePanel hides the background but leaves the
  // gradation as it was.
  bottomPanelGradation->SetEnabled(isPreviousLife);
  bottomPanelBackground->GetNode().SetActive(isPreviousLife);
  if (isPreviousLife) {
    bottomPanelGradation->SetColor(Color::FromRgb(0x79DEF2), Color::FromRgb(0xBFFFF4));
    bottomPanelBackground->SetColor(Color::FromRgb(0x0A0A26), Color::FromRgb(0x006A80));
  }
}

void BattleStatusPanel::ClosePanel() {
  for (BaseBattleStatus* bar : BattleStatuseList()) bar->ClosePanel();
  bottomPanelBackground->GetNode().SetActive(false);
}

void BattleStatusPanel::TimerUpdate() {
  for (BaseBattleStatus* bar : BattleStatuseList()) {
    // Skipping closed bars keeps a countdown that is not on show from running and calling time-up.
    if (bar->IsActive()) bar->TimerUpdate();
  }
}

void BattleStatusPanel::FrameUpdate() {
  // The normal bar is left out: it redraws its gauge in TimerUpdate.
  for (auto* bar : std::array<SpecialBattleStatus*, 3>{comradeBattleStatus, dungeonBattleStatus, rankingBattleStatus}) {
    if (bar->IsActive()) bar->UIUpdate();
  }
}

std::array<BaseBattleStatus*, 4> BattleStatusPanel::BattleStatuseList() const {
  return {normalBattleStatus, comradeBattleStatus, dungeonBattleStatus, rankingBattleStatus};
}

void BattleStatusPanel::Fields(FieldList& field) {
  field("normalBattleStatus", normalBattleStatus);
  field("comradeBattleStatus", comradeBattleStatus);
  field("dungeonBattleStatus", dungeonBattleStatus);
  field("rankingBattleStatus", rankingBattleStatus);
  field("bottomPanelGradation", bottomPanelGradation);
  field("bottomPanelBackground", bottomPanelBackground);
}

}  // namespace Vessil::MainGame::UI
