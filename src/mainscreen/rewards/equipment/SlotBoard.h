#pragma once

#include <functional>
#include <vector>

#include "engine/Forward.h"
#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

/// The slots of the special moves, the tactics or the guardians, written `<SlotBoard>`, with every way of filling them.
/// Besides resting it is in one of three modes: a slot is selected and waits for a second tap, an item is dragged, or
/// an item that found no free slot waits under a dimmed screen for one to replace. Its screen draws the slots, and
/// owns the list of items and their dialog.
class SlotBoard : public Component {
 public:
  static constexpr float IconScale = 1.7f;  ///< Of the dragged icon.

  /// What the board asks of its screen.
  struct Screen {
    ScrollView* list = nullptr;  ///< Stands still during a drag.
    NoticeDialogType replaceNotice = NoticeDialogType::None;
    bool isDialogClosedByBoard = true;  ///< By a drag, and by a tap on the frame.
    /// Draws the slots and the list again.
    Action<> redraw;
    /// Marks an item in the list, or none.
    Action<IItemStatusData*> select;
    /// Is given the item, and what to run once the dialog has closed.
    Action<IItemStatusData&, Action<>> openDialog;
    Action<> closeDialog;
    /// A slot that is not open was tapped.
    Action<int> tapClosedSlot;
    /// Optional. Whether an equipped item refuses to leave the board just now; it tells the player why.
    std::function<bool(const IItemStatusData&)> refusesToLeave;
  };

  /// The slots are the `SelectEquipItemIcon`s inside the board, in the layout's order.
  template <class Controller>
  void Initialize(Controller& controller, Screen hooks) {
    equipment = {.indexOf = std::bind_front(&Controller::GetEquipIndex, &controller),
                 .add = std::bind_front(&Controller::AddEquipmentId, &controller),
                 .remove = std::bind_front(&Controller::RemoveEquipmentId, &controller),
                 .swap = std::bind_front(&Controller::SwapIndexId, &controller)};
    Connect(std::move(hooks));
  }

  /// A tap in the list.
  void TapItem(IItemStatusData& item);
  /// A long press in the list. False if no drag began.
  bool DragItem(IItemStatusData& item);
  /// Marks the item in the list and on the board, and has the screen show it.
  void OpenEquipDialog(IItemStatusData& item);
  /// The dialog's button: takes the item off, or puts it in a free slot, or asks which slot it shall replace.
  void SetEquipment(IItemStatusData& item);

  /// In the layout's order, which their nodes leave: a slot that opens moves to the front.
  const std::vector<SelectEquipItemIcon*>& Slots() const { return slots; }
  bool IsDragging() const { return mode == Mode::Dragging; }
  bool IsReplacing() const { return mode == Mode::Replacing; }

  void Fields(FieldList& field) override;
  /// Ends every mode.
  void Disabled() override;

 private:
  enum class Mode { Resting, Dragging, Replacing };
  static constexpr int NoSlot = -1;

  struct Equipment {
    std::function<int(int id)> indexOf;
    std::function<bool(int id, int index)> add;
    Action<int> remove;
    Action<int, int> swap;
  };

  void Connect(Screen hooks);
  IItemStatusData* ItemAt(int index) const { return slots[index]->ItemStatusData(); }
  void TapSlot(int index);
  void TapFrame();
  void SelectSlot(int index);
  void DialogClosed();

  void DragFromSlot(int index);
  void Hover(int index, bool isOver);
  void Drop(int index);
  Task<> DragRoutine(IItemStatusData* item);

  bool Place(const IItemStatusData& item, int index);
  void Swap(const IItemStatusData& item, int index);
  bool RemoveEquipment(const IItemStatusData& item);
  bool RefusesToLeave(const IItemStatusData* item) const;
  void OpenBlackPanel();
  void CloseBlackPanel();
  void Rest();

  Engine::Button *frameButton = nullptr, *blackPanel = nullptr;
  Node* equipPanel = nullptr;
  ItemIcon* handleItemIcon = nullptr;

  Screen screen;
  Equipment equipment;
  std::vector<SelectEquipItemIcon*> slots;
  Mode mode = Mode::Resting;
  IItemStatusData* handleData = nullptr;        ///< Dragged, or waiting for a slot.
  const IItemStatusData* dialogData = nullptr;  ///< Shown in the dialog.
  int selectedSlot = NoSlot, hoveredSlot = NoSlot;
  TaskHandle dragRoutine;
};

}  // namespace Vessil::MainGame::UI
