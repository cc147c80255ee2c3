/*
 * Matches the equipped special moves to the row's buttons. The whole row is rebuilt from the two
 * managers at the start, on a change of equipment and on OnItemPointLevelUp, so no slot assignment
 * is kept here between rebuilds. Both managers are held by plain pointer and must outlive their
 * use here.
 */
#include "mainscreen/hud/moves/SpecialMoveButtonController.h"

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "core/define/ColorDefine.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/hud/moves/SpecialMoveButton.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void SpecialMoveButtonController::Initialize(const SpecialMoveStatusController& moves,
                                             const BattleSpecialMoveManager& battleMoves) {
  specialMoveStatusController = &moves;
  battleSpecialMoveManager = &battleMoves;
  SetSpecialMoveButton();
  battleMoves.OnChangeEquipSpecialMoveOperator.Subscribe(this, &SpecialMoveButtonController::SetSpecialMoveButton);
  moves.OnItemPointLevelUp.Subscribe(this, &SpecialMoveButtonController::SetSpecialMoveButton);
}

// Sorts the controllers by slot first, leaving null where nothing is equipped; an index that is
// negative or past the row is skipped. With three buttons, a PossibleEquipCount of 2 and one move
// in slot 0, slot 0 shows the move, slot 1 is empty and slot 2 is locked.
void SpecialMoveButtonController::SetSpecialMoveButton() {
  std::vector<EquipSpecialMoveActionController*> bySlot(specialMoveButtonList.size());
  for (const auto& controller : battleSpecialMoveManager->EquipSpecialMoveActionControllerList()) {
    const int slot = specialMoveStatusController->GetEquipIndex(static_cast<int>(controller->SpecialMoveType()));
    if (slot >= 0 && slot < std::ssize(bySlot)) bySlot[slot] = &*controller;
  }
  for (int slot = 0; slot < std::ssize(bySlot); ++slot) {
    SpecialMoveButton& button = *specialMoveButtonList[slot];
    if (bySlot[slot]) {
      button.SetData(*bySlot[slot]);
    } else {
      button.NoneData(slot >= specialMoveStatusController->PossibleEquipCount(), [this, slot] { ExplainLock(slot); });
    }
  }
}

// The slot indexes SlotOpenLevelList, which needs an entry for every slot that can be locked.
void SpecialMoveButtonController::ExplainLock(int slot) const {
  const auto level = static_cast<float>(SpecialMoveStatusController::SlotOpenLevelList.at(slot));
  NoticeDialog::For(GetNode()).OpenDialog(
      NoticeDialogType::SpecialMoveButton,
      MainGameDefine::GetReleaseText(ReleaseRequestType::SmashLevel, level, true, false, ColorDefine::Yellow2));
}

void SpecialMoveButtonController::Fields(FieldList& field) { field("specialMoveButtonList", specialMoveButtonList); }

}  // namespace Vessil::MainGame::UI
