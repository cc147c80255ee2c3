/*
 * Opens the shared timed bar for a comrade's evolution battle, with defeating all enemies as the
 * goal, and adds the quest's name.
 */
#include "mainscreen/hud/status/ComradeEvolutionBattleStatus.h"

#include "engine/scene/FieldList.h"
#include "rules/comrades/ComradeEvolutionBattleStageData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ComradeEvolutionBattleStatus::SetStatus(std::shared_ptr<const BattleStageData> battleStageData) {
  // Unchecked cast: the caller must have chosen this bar by StageType::ComradeEvolution.
  const auto& stage = static_cast<const ComradeEvolutionBattleStageData&>(*battleStageData);
  Open(stage, stage.BattleTime(), Goal::DefeatAll);
  comradeEvolutionQuestNameText->SetRichText(stage.StageName());
}

void ComradeEvolutionBattleStatus::Fields(FieldList& field) {
  SpecialBattleStatus::Fields(field);
  field("comradeEvolutionQuestNameText", comradeEvolutionQuestNameText);
}

}  // namespace Vessil::MainGame::UI
