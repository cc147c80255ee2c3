#pragma once

#include "engine/animation/ClipListener.h"
#include "engine/base/Event.h"
#include "engine/input/PointerEvents.h"
#include "mainscreen/Forward.h"
#include "mainscreen/rewards/icons/ItemIcon.h"

namespace Vessil::MainGame::UI {

/// One slot for a special move, tactic or guardian, written `<EquipSlot>`: locked, empty or filled. It reports dragging
/// and dropping to its screen unless it is locked, and takes no changes while it plays its opening.
class SelectEquipItemIcon : public ItemIcon,
                            public HoverHandler,
                            public DragHandler,
                            public DropHandler,
                            public ClipListener {
 public:
  /// Null empties the slot.
  void SetData(IItemStatusData* item) override;
  /// Empties the slot; one that has never been used gets a badge.
  void NoneData(bool isNeverEquip);
  virtual void SetLock(bool isLocked, bool isNeverEquip);
  virtual void StartOpenAnimation();

  bool IsLock() const { return isLock; }
  /// Whether an item may be put in it.
  virtual bool IsOpen() const { return !isLock; }
  bool IsEquip() const { return isEquip; }
  IItemStatusData* ItemStatusData() const { return isEquip ? StatusData() : nullptr; }

  void EnableIcon() { SetData(ItemStatusData()); }
  /// Hides the item while it is dragged away.
  void DisableIcon() { ShowItem(false); }
  void SetWhiteCover(bool isCovered);
  void SetClick(Action<> action);
  void ButtonPointerExit();
  void OpenSlotSe() const;
  NoticeIcon& Badge() const { return *noticeIcon; }

  void DragBegan(const PointerEvent&) override { Report(OnBeginDrag); }
  void PointerEnter(const PointerEvent&) override { Report(OnPointerEnter); }
  void PointerExit(const PointerEvent&) override { Report(OnPointerExit); }
  void Dropped(const PointerEvent&) override { Report(OnDrop); }

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Enabled() override;

  Event<> OnBeginDrag, OnPointerEnter, OnPointerExit, OnDrop;
  Event<> OnOpened;  ///< The opening has ended, and has left the slot empty.

 protected:
  /// Whatever the lock says.
  void SetItem(IItemStatusData* item);

  CommonButton* button = nullptr;
  Node *freeObject = nullptr, *lockObject = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  bool isLock = false, isAnimation = false;

 private:
  void Report(const Event<>& event) const;
  void ShowItem(bool isShown);
  void EndOpenAnimation();

  Node *pointerPanel = nullptr, *itemIconObject = nullptr;
  Image* whiteCoverImage = nullptr;
  Node* statusObject = nullptr;
  Animator* animator = nullptr;
  bool isEquip = false;
};

}  // namespace Vessil::MainGame::UI
