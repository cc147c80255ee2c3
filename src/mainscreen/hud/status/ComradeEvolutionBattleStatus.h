#pragma once

#include "mainscreen/hud/status/SpecialBattleStatus.h"

namespace Vessil::MainGame::UI {

/// The bar of a comrade's evolution battle: its name, the countdown and the enemies left.
class ComradeEvolutionBattleStatus : public SpecialBattleStatus {
 public:
  void SetStatus(std::shared_ptr<const BattleStageData> battleStageData) override;

  void Fields(FieldList& field) override;

 private:
  TextEx* comradeEvolutionQuestNameText = nullptr;
};

}  // namespace Vessil::MainGame::UI
