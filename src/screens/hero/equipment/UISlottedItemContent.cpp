/*
 * Links a family of slotted items to its page: the slots, the grid and the board that handles taps
 * and drags. Initialize gives the board its callbacks and subscribes to the family's events, and
 * those events, rather than the taps themselves, bring the slots up to date. UpdateEquipmentIcon
 * is the one place that redraws slots and grid marks together.
 */
#include "screens/hero/equipment/UISlottedItemContent.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void UISlottedItemContent::Initialize(SlottedItemController& controller, Locks locks, SlotBoard::Screen screen) {
  // Must precede the base's Initialize, which asks for the family through
  // LevelUpItemStatusController() and would otherwise dereference null.
  family = &controller;
  for (NoticeIcon* badge : {AllLevelUpButton().Badge(), ItemPointLevelUpButton().Badge()}) {
    badge->AddConnectIcon(*noticeIcon);
  }
  UILevelUpItemContent::Initialize();

  screen.list = &reinforceIconScroll->Scroll();
  screen.redraw = [this] { UpdateEquipmentIcon(); };
  screen.select = [this](IItemStatusData* item) {
    reinforceIconScroll->SetSelectData(static_cast<LevelUpItemStatusData*>(item));
  };
  screen.closeDialog = [this] { Dialog().CloseDialog(); };
  // The copied locks still hold only a view of openLevels, so the list behind it must outlive the
  // page.
  screen.tapClosedSlot = [this, locks](int index) { TellLock(locks, index); };
  slotBoard->Initialize(controller, std::move(screen));
  const auto tap = [this](ReinforceLevelUpItemIcon& cell) { slotBoard->TapItem(*cell.StatusData()); };
  const auto drag = [this](ReinforceLevelUpItemIcon& cell) {
    if (slotBoard->DragItem(*cell.StatusData())) cell.ButtonPointerExit();
  };
  reinforceIconScroll->SetClickItem(tap, drag);

  // With a PossibleEquipCount of 2, slots 0 and 1 start open and those from 2 on start locked.
  for (int index = 0; auto* slot : slots) {
    slot->Badge().AddConnectIcon(*noticeIcon);
    slot->SetLock(index++ >= controller.PossibleEquipCount(), false);
  }
  UpdateEquipmentIcon();

  controller.OnItemPointLevelUp.Subscribe(this, [this] { SetGauge(false); });
  controller.OnHas.Subscribe(this, [this] { SetGauge(false); });
  controller.OnPossibleEquipCount.Subscribe(this, &UISlottedItemContent::OpenNewSlots);
  controller.OnChangeEquipment.Subscribe(this, &UISlottedItemContent::UpdateEquipmentIcon);
  controller.OnChangeQuantity.Subscribe(this, [this] {
    SetAllLevelUpButton();
    // Redrawing is held back during a drag, and on a hidden page it can wait, since Open redraws
    // the slots.
    if (IsShown() && !slotBoard->IsDragging()) UpdateEquipmentIcon();
  });
}

void UISlottedItemContent::Open() {
  ShowFamily();
  UpdateEquipmentIcon();
}

// Ids are collected in slot order without gaps: if slots 0 and 2 hold items 5 and 9, the grid gets
// {5, 9}. An empty slot is told whether it has never been set.
void UISlottedItemContent::UpdateEquipmentIcon() {
  std::vector<int> equippedIds;
  for (int index = 0; index < std::ssize(slots); ++index) {
    if (LevelUpItemStatusData* item = family->EquipmentAt(index)) {
      slots[index]->SetData(item);
      equippedIds.push_back(item->Id());
    } else {
      slots[index]->NoneData(family->NeverSetIndexList().contains(index));
    }
  }
  reinforceIconScroll->SetEquipmentIdList(std::move(equippedIds));
}

void UISlottedItemContent::OpenNewSlots() {
  // The smaller of the two counts keeps the index inside the slots, even if the family allows more
  // than the page has.
  for (int index = 0; index < std::min<int>(family->PossibleEquipCount(), std::ssize(slots)); ++index) {
    // Slots opened earlier are skipped, so only the new ones change: with an animation if the page
    // is on show, otherwise directly.
    if (!slots[index]->IsLock()) continue;
    if (IsShown()) {
      slots[index]->StartOpenAnimation();
    } else {
      slots[index]->SetLock(false, true);
    }
  }
}

// The index is used unchecked, so openLevels needs an entry for each slot that can be locked.
void UISlottedItemContent::TellLock(const Locks& locks, int index) const {
  NoticeDialog::For(GetNode()).OpenDialog(
      locks.notice, MainGameDefine::GetReleaseText(locks.level, static_cast<float>(locks.openLevels[index]), true,
                                                   false, ColorDefine::Yellow2));
  Director::I().Sound().PlayUISe(SeDefine::CommonButtonBeep);
}

void UISlottedItemContent::Fields(FieldList& field) {
  UILevelUpItemContent::Fields(field);
  field("slotBoard", slotBoard);
  field("slot", slots);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
