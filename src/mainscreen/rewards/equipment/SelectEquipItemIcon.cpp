/*
 * Shows an equipment slot as locked, empty or filled, and plays its opening. While the opening
 * runs, SetData, NoneData and SetLock are ignored, so new data cannot disturb the picture.
 * EndOpenAnimation lifts that, unlocks the slot and raises OnOpened, after which the owner can
 * fill it.
 */
#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"

#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void SelectEquipItemIcon::SetData(IItemStatusData* item) {
  // A locked slot refuses an item but accepts null, which lets SetLock empty it.
  if (!isAnimation && !(item && isLock)) SetItem(item);
}

void SelectEquipItemIcon::SetItem(IItemStatusData* item) {
  isEquip = item != nullptr;
  ShowItem(isEquip);
  if (!item) return;
  noticeIcon->SetActive(false);
  ItemIcon::SetData(item);
}

void SelectEquipItemIcon::NoneData(bool isNeverEquip) {
  if (isAnimation) return;
  SetData(nullptr);
  noticeIcon->SetActive(isNeverEquip && !isLock);
}

void SelectEquipItemIcon::SetLock(bool isLocked, bool isNeverEquip) {
  if (isAnimation) return;
  // Only a change of lock empties the slot; repeating the same state keeps its item. The new state
  // is stored first, because NoneData reads it for the notice.
  if (std::exchange(isLock, isLocked) != isLocked) NoneData(isNeverEquip);
  lockObject->SetActive(isLock);
  pointerPanel->SetActive(!isLock);
  freeObject->SetActive(!isLock);
}

void SelectEquipItemIcon::ShowItem(bool isShown) {
  itemIconObject->SetActive(isShown);
  statusObject->SetActive(isShown);
}

void SelectEquipItemIcon::StartOpenAnimation() {
  isAnimation = true;
  GetNode().SetAsLastSibling();  // Its burst reaches over its neighbours.
  animator->SetEnabled(true);
  PlayCallback(*animator, "Animation", [this] { EndOpenAnimation(); });
}

void SelectEquipItemIcon::EndOpenAnimation() {
  // Disabled, it is back at its start, but has yet to take that pose: in its last one the lock has burst.
  animator->SetEnabled(false);
  animator->Update(0);
  // Also reached whenever the component is enabled, so without a running opening it stops here.
  // The flag has to be cleared before SetLock, which would otherwise return at once.
  if (!std::exchange(isAnimation, false)) return;
  SetLock(false, true);
  OnOpened.Raise();
}

// An opening cut short when the slot was switched off is finished here, OnOpened included.
void SelectEquipItemIcon::Enabled() { EndOpenAnimation(); }

void SelectEquipItemIcon::Report(const Event<>& event) const {
  // A locked slot swallows the event.
  if (!isLock) event.Raise();
}

void SelectEquipItemIcon::SetWhiteCover(bool isCovered) { whiteCoverImage->GetNode().SetActive(isCovered); }

void SelectEquipItemIcon::SetClick(Action<> action) { button->SetClick(std::move(action)); }

void SelectEquipItemIcon::ButtonPointerExit() { button->CancelTouch(); }

void SelectEquipItemIcon::OpenSlotSe() const { Director::I().Sound().PlayUISe(SeDefine::OpenSlot); }

void SelectEquipItemIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("pointerPanel", pointerPanel);
  field("button", button);
  field("itemIconObject", itemIconObject);
  field("freeObject", freeObject);
  field("lockObject", lockObject);
  field("whiteCoverImage", whiteCoverImage);
  field("statusObject", statusObject);
  field("noticeIcon", noticeIcon);
  field("animator", animator);
}

void SelectEquipItemIcon::ClipMethods(ClipMethodList& method) {
  // The string is separate from the method's name, so renaming the method does not change it.
  method("OpenSlotSe", [this] { OpenSlotSe(); });
}

}  // namespace Vessil::MainGame::UI
