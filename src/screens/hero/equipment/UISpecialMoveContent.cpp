/*
 * Adapts the slotted-item page to special moves by giving it the move dialog, the lock texts and a
 * rule that keeps a move in its slot while the battle is playing it. The dialog's buttons lead
 * back to the base's LevelUp and SetEquipment.
 */
#include "screens/hero/equipment/UISpecialMoveContent.h"

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "screens/details/ItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

void UISpecialMoveContent::Initialize(SpecialMoveStatusController& controller,
                                      const Battle::BattleSpecialMoveManager& battle) {
  // Set before the base's Initialize, which draws the gauge and reads moves through Rate().
  moves = &controller;
  const auto openDialog = [this](IItemStatusData& move, Action<> onClose) {
    SpecialMoveStatusDialog().OpenEquipDialog(static_cast<SpecialMoveStatusData&>(move), std::move(onClose));
  };
  // Returning true keeps the move in place, and the player is told why; false lets it leave
  // without a notice. The battle manager is held by reference.
  const auto refusesToLeave = [this, &battle](const IItemStatusData& move) {
    if (!battle.IsEquipAction(static_cast<const SpecialMoveStatusData&>(move))) return false;
    NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::SpecialMoveCantRemove);
    return true;
  };
  UISlottedItemContent::Initialize(controller,
                                   {NoticeDialogType::SpecialMoveSlot, ReleaseRequestType::SmashLevel,
                                    SpecialMoveStatusController::SlotOpenLevelList},
                                   {.replaceNotice = NoticeDialogType::SelectExchangeSpecialMove,
                                    .openDialog = openDialog,
                                    .refusesToLeave = refusesToLeave});
  Dialog().SetCallback([this] { LevelUp(); }, [this] { SetEquipment(); });
}

SpecialMoveStatusDialog& UISpecialMoveContent::SpecialMoveStatusDialog() const {
  return ItemStatusDialogManager::I().SpecialMoveStatusDialog();
}

}  // namespace Vessil::MainGame::UI
