/*
 * Turns taps, drags and hovering into changes of the equipment, which belongs to the controller
 * behind the four bound functions. `Connect` gives each slot its place in `slots`, and that index
 * is what the other methods and the controller are given. Choosing a slot for an item, by a second
 * tap, a drop or a replacement, leads to `Swap`, which has `Place` change the equipment, then
 * clears the board's state with `Rest` and has the screen redraw. `mode` and `handleData` change
 * together: an item is held just while the mode is not resting.
 */
#include "mainscreen/rewards/equipment/SlotBoard.h"

#include "core/Director.h"
#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "mainscreen/frame/FullScreen.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr float ReductionSeconds = 0.15f;

void Play(SeDefine se) { Director::I().Sound().PlayUISe(se); }

}  // namespace

void SlotBoard::Connect(Screen hooks) {
  screen = std::move(hooks);
  slots = equipPanel->GetComponentsInChildren<SelectEquipItemIcon>();
  for (int index = 0; auto* slot : slots) {
    slot->SetClick([this, index] { TapSlot(index); });
    slot->OnPointerEnter.Subscribe(this, [this, index] { Hover(index, true); });
    slot->OnPointerExit.Subscribe(this, [this, index] { Hover(index, false); });
    slot->OnBeginDrag.Subscribe(this, [this, index] { DragFromSlot(index); });
    slot->OnDrop.Subscribe(this, [this, index] { Drop(index); });
    // The opening leaves the slot empty, so whatever is equipped there has to be drawn again.
    slot->OnOpened.Subscribe(this, screen.redraw);
    ++index;
  }
  frameButton->OnClick.Subscribe(this, &SlotBoard::TapFrame);
  blackPanel->OnClick.Subscribe(this, &SlotBoard::Rest);
  handleItemIcon->GetNode().SetSortingOrder(SortingOrderOf(ScreenLayer::Front));
}

// With a slot selected, the tapped item goes into it. Otherwise the tap opens the item's dialog,
// or closes it if that very item is shown.
void SlotBoard::TapItem(IItemStatusData& item) {
  if (selectedSlot != NoSlot) return Swap(item, selectedSlot);
  if (dialogData == &item) return screen.closeDialog();
  OpenEquipDialog(item);
}

// The order of the checks decides what a tap means: a closed slot goes to the screen first, then a
// waiting replacement takes the slot, then an earlier selection is paired with it. If the selected
// and the tapped slot are both empty, there is nothing to move and the selection goes on to the
// tapped one. With empty slot 2 selected, a tap on empty slot 3 selects 3, and a second tap on 2
// selects none.
void SlotBoard::TapSlot(int index) {
  if (!slots[index]->IsOpen()) return screen.tapClosedSlot(index);
  if (IsReplacing()) return Swap(*handleData, index);
  if (selectedSlot != NoSlot) {
    if (const IItemStatusData* selected = ItemAt(selectedSlot)) return Swap(*selected, index);
    if (const IItemStatusData* tapped = ItemAt(index)) return Swap(*tapped, selectedSlot);
  }
  Play(SeDefine::CommonButtonOk);
  if (IItemStatusData* tapped = ItemAt(index)) return OpenEquipDialog(*tapped);
  SelectSlot(index == selectedSlot ? NoSlot : index);
}

void SlotBoard::TapFrame() {
  if (selectedSlot != NoSlot) return SelectSlot(NoSlot);
  if (screen.isDialogClosedByBoard && dialogData) screen.closeDialog();
}

void SlotBoard::SelectSlot(int index) {
  if (selectedSlot != NoSlot) slots[selectedSlot]->SetWhiteCover(false);
  selectedSlot = index;
  if (selectedSlot != NoSlot) slots[selectedSlot]->SetWhiteCover(true);
}

void SlotBoard::OpenEquipDialog(IItemStatusData& item) {
  // The selection ends first, so that the next tap in the list is not taken as an item for that
  // slot.
  SelectSlot(NoSlot);
  for (SelectEquipItemIcon* slot : slots) slot->SetWhiteCover(slot->ItemStatusData() == &item);
  dialogData = &item;
  screen.select(&item);
  screen.openDialog(item, Guard(this, [this] { DialogClosed(); }));
}

void SlotBoard::DialogClosed() {
  dialogData = nullptr;
  // A cover that a selection or a drag has put up stays.
  for (int index = 0; auto* slot : slots) {
    // `NoSlot` is -1 and matches no index, so without a selection or a hovered slot this takes
    // down every cover.
    slot->SetWhiteCover(index == (IsDragging() ? hoveredSlot : selectedSlot));
    ++index;
  }
  // Returning here keeps the item marked in the list while it waits for a slot.
  if (IsReplacing()) return OpenBlackPanel();
  screen.select(nullptr);
}

void SlotBoard::SetEquipment(IItemStatusData& item) {
  if (!item.Has()) return;
  if (equipment.indexOf(item.Id()) >= 0) {
    return Play(RemoveEquipment(item) ? SeDefine::Equip : SeDefine::CommonButtonBeep);
  }
  // `NoSlot` leaves the choice of the slot to the controller. A false result starts the
  // replacement.
  if (equipment.add(item.Id(), NoSlot)) {
    screen.redraw();
    return Play(SeDefine::Equip);
  }
  // The mode has to be set before the dialog closes, because `DialogClosed` reads it to decide
  // whether to dim the screen. Without a dialog nothing would call that, so the panel is opened
  // directly.
  mode = Mode::Replacing;
  handleData = &item;
  Play(SeDefine::CommonButtonOk);
  if (!dialogData) return OpenBlackPanel();
  screen.closeDialog();
}

bool SlotBoard::DragItem(IItemStatusData& item) {
  if (mode != Mode::Resting || !item.Has()) return false;
  mode = Mode::Dragging;
  handleData = &item;
  SelectSlot(NoSlot);
  screen.list->SetEnabled(false);
  if (screen.isDialogClosedByBoard && dialogData) screen.closeDialog();
  // An earlier drag may still be shrinking its icon, since the mode is already resting by then.
  // Both use the same icon, so the old routine has to stop first.
  dragRoutine.Stop();
  dragRoutine = StartRoutine(DragRoutine(&item));
  return true;
}

void SlotBoard::DragFromSlot(int index) {
  if (!ItemAt(index) || !DragItem(*ItemAt(index))) return;
  Play(SeDefine::CommonButtonOk);
  slots[index]->ButtonPointerExit();
  slots[index]->DisableIcon();
  // The pointer entered this slot before the drag began, when `Hover` puts up no cover, so it is
  // put up here.
  slots[index]->SetWhiteCover(index == hoveredSlot);
}

void SlotBoard::Hover(int index, bool isOver) {
  // The exit from one slot may arrive after the entry into the next. If slot 3 is entered and then
  // slot 2 is left, 3 stays the hovered slot.
  if (isOver || index == hoveredSlot) hoveredSlot = isOver ? index : NoSlot;
  if (IsDragging()) slots[index]->SetWhiteCover(isOver && slots[index]->IsOpen());
}

void SlotBoard::Drop(int index) {
  if (!IsDragging()) return;
  slots[index]->SetWhiteCover(false);
  Swap(*handleData, index);
}

// Input is delivered before routines run, so a drop on a slot has ended this one before it can see the release.
Task<> SlotBoard::DragRoutine(IItemStatusData* item) {
  Node& handle = handleItemIcon->GetNode();
  handleItemIcon->SetData(item);
  handle.SetScale(IconScale);
  handle.SetActive(true);
  while (Input::IsPointerHeld()) {
    handle.SetWorldPosition(Input::PointerPosition());
    co_await NextFrame();
  }

  // The pointer was released away from the slots, which takes the item off. `Rest` would stop this
  // routine and hide the icon, so the state is reset by hand, and before the shrinking, so that a
  // new drag can begin meanwhile.
  mode = Mode::Resting;
  handleData = nullptr;
  screen.list->SetEnabled(true);
  Play(SeDefine::CommonButtonBeep);
  if (RemoveEquipment(*item)) {
    for (float elapsed = 0; elapsed < ReductionSeconds; elapsed += Time::Delta()) {
      // Halfway, at 0.075 s, the scale is 0.85, half of `IconScale`.
      handle.SetScale((1 - elapsed / ReductionSeconds) * IconScale);
      co_await NextFrame();
    }
  } else {
    // The item stays, and its slot may have hidden it for the drag. The other branch needs no
    // redraw, as `RemoveEquipment` has done one.
    screen.redraw();
  }
  handle.SetActive(false);
}

// Puts the item into the slot and tells whether the equipment was changed. An item from slot 0 put
// on slot 2 trades places with what is there. Nothing leaves the board then, so no refusal is
// asked for, unlike when an item from outside pushes another out.
bool SlotBoard::Place(const IItemStatusData& item, int index) {
  if (!slots[index]->IsOpen()) return false;
  // Trading places with a slot that is not open would put the other item out of use unnoticed.
  if (const int from = equipment.indexOf(item.Id()); from >= 0 && slots.at(from)->IsOpen()) {
    equipment.swap(index, from);
    return true;
  }
  return !RefusesToLeave(ItemAt(index)) && equipment.add(item.Id(), index);
}

void SlotBoard::Swap(const IItemStatusData& item, int index) {
  const bool isPlaced = Place(item, index);
  Play(isPlaced ? SeDefine::Equip : SeDefine::CommonButtonBeep);
  // After a refused tap the player may try another.
  if (!isPlaced && !IsDragging()) return;
  Rest();
  screen.redraw();
}

bool SlotBoard::RemoveEquipment(const IItemStatusData& item) {
  if (RefusesToLeave(&item)) return false;
  equipment.remove(item.Id());
  screen.redraw();
  return true;
}

// An empty slot, or a screen that has set no such hook, counts as no refusal.
bool SlotBoard::RefusesToLeave(const IItemStatusData* item) const {
  return item && screen.refusesToLeave && screen.refusesToLeave(*item);
}

void SlotBoard::OpenBlackPanel() {
  blackPanel->GetNode().SetActive(true);
  // The slots are lifted above the dimmed screen, so that they can still be tapped. The back key
  // gives up the replacement as `Rest` does.
  equipPanel->SetSortingOrder(SortingOrderOf(ScreenLayer::Lifted));
  Director::I().Backkey().AddBackKeyCallback(&blackPanel->GetNode(), Guard(this, [this] { Rest(); }));
  StartRoutine(NoticeDialog::For(GetNode()).HoldAbove(&slots.front()->GetNode(), screen.replaceNotice,
                                                      [this] { return !IsReplacing(); }));
}

void SlotBoard::CloseBlackPanel() {
  // `Rest` calls this in every mode, but there is something to undo only after `OpenBlackPanel`.
  if (!blackPanel->GetNode().IsActiveSelf()) return;
  blackPanel->GetNode().SetActive(false);
  equipPanel->SetSortingOrder(std::nullopt);
  Director::I().Backkey().RemoveBackKeyCallback(&blackPanel->GetNode());
  NoticeDialog::For(GetNode()).CloseDialog(screen.replaceNotice);
}

void SlotBoard::Rest() {
  // This has to be asked before the mode is reset, or the list would stay disabled after a drop.
  if (IsDragging()) screen.list->SetEnabled(true);
  mode = Mode::Resting;
  handleData = nullptr;
  dragRoutine.Stop();
  handleItemIcon->GetNode().SetActive(false);
  CloseBlackPanel();
  SelectSlot(NoSlot);
  screen.select(nullptr);
}

void SlotBoard::Disabled() {
  // Before `Connect` there are no slots and no hooks to call, and `CloseBlackPanel` may need the
  // director.
  if (slots.empty() || Director::IsNull()) return;
  Rest();
  // `Rest` leaves the dialog's item, the hovered slot and the covers they put up, so they are
  // cleared here.
  dialogData = nullptr;
  hoveredSlot = NoSlot;
  for (SelectEquipItemIcon* slot : slots) slot->SetWhiteCover(false);
}

void SlotBoard::Fields(FieldList& field) {
  field("frameButton", frameButton);
  field("blackPanel", blackPanel);
  field("equipPanel", equipPanel);
  field("handleItemIcon", handleItemIcon);
}

}  // namespace Vessil::MainGame::UI
