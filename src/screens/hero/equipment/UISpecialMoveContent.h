#pragma once

#include "battle/Forward.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/hero/equipment/UISlottedItemContent.h"

namespace Vessil::MainGame::UI {

/// The special moves and their slots. A move cannot leave its slot while the battle is playing it.
class UISpecialMoveContent : public UISlottedItemContent {
 public:
  void Initialize(SpecialMoveStatusController& controller, const Battle::BattleSpecialMoveManager& battle);
  class SpecialMoveStatusDialog& SpecialMoveStatusDialog() const;

 private:
  const NumeralEx& Rate() const override { return moves->SmashRate(); }
  LevelUpItemStatusDialog& Dialog() const override { return SpecialMoveStatusDialog(); }
  LevelUpItemStatusData* DialogItem() const override { return SpecialMoveStatusDialog().StatusData(); }

  const SpecialMoveStatusController* moves = nullptr;
};

}  // namespace Vessil::MainGame::UI
