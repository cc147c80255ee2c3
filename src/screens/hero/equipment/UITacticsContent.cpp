/*
 * Adapts the slotted-item page to tactics, whose dialog can also step to the tactic before or
 * after. A step finds the neighbour by id and asks the board to open it.
 */
#include "screens/hero/equipment/UITacticsContent.h"

#include "screens/details/ItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

void UITacticsContent::Initialize(TacticsStatusController& controller) {
  // Rate() reads this pointer while the base's Initialize draws the gauge, so it is set first.
  tactics = &controller;
  const auto openDialog = [this](IItemStatusData& tactic, Action<> onClose) {
    OpenEquipDialog(static_cast<TacticsStatusData&>(tactic), std::move(onClose));
  };
  UISlottedItemContent::Initialize(
      controller,
      {NoticeDialogType::TacticsSlot, ReleaseRequestType::StrategyLevel, TacticsStatusController::SlotOpenLevelList},
      {.replaceNotice = NoticeDialogType::SelectExchangeTactics,
       .isDialogClosedByBoard = false,
       .openDialog = openDialog});
  TacticsStatusDialog().SetCallback([this] { LevelUp(); }, [this] { SetEquipment(); }, [this] { Step(-1); },
                                    [this] { Step(1); });
}

TacticsStatusDialog& UITacticsContent::TacticsStatusDialog() const {
  return ItemStatusDialogManager::I().TacticsStatusDialog();
}

void UITacticsContent::OpenEquipDialog(TacticsStatusData& tactic, Action<> onClose) {
  // The lowest and highest ids mark the ends: with ids 1 to 8, tactic 1 gets false for the first
  // flag and true for the second. The family must not be empty.
  const auto [first, last] = std::ranges::minmax(tactics->LevelUpItemStatusDataList(), {}, &LevelUpItemStatusData::Id);
  TacticsStatusDialog().OpenEquipDialog(tactic, first != &tactic, last != &tactic, std::move(onClose));
}

void UITacticsContent::Step(int step) {
  // From id 4, a step of -1 asks for id 3. Where no tactic has that id, the dialog stays as it is.
  if (auto* next = tactics->GetTacticsStatusData(DialogItem()->Id() + step)) slotBoard->OpenEquipDialog(*next);
}

}  // namespace Vessil::MainGame::UI
