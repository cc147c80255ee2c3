/*
 * Draws a guardian slot in one of three states: open, locked or inactive. The two SetData methods
 * store the state in flags, and Paint derives every part of the picture from them. A slot that is
 * neither open nor locked counts as inactive and is covered in black.
 */
#include "screens/comrades/guardians/SelectEquipGuardianItemIcon.h"

#include "engine/scene/FieldList.h"
#include "rules/guardians/GuardianStatusData.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void SelectEquipGuardianItemIcon::SetData(GuardianStatusData* statusData, bool isLocked, int openLimitBreak,
                                          bool canOpen, int subIndex) {
  isLock = isLocked;
  isOpen = !isLocked;
  isPossibleOpen = canOpen;
  slotIndex = subIndex;
  openLimitBreakText->SetText(std::to_string(openLimitBreak));
  Paint(statusData);
}

void SelectEquipGuardianItemIcon::SetDataInactive(GuardianStatusData* statusData) {
  isLock = isOpen = isPossibleOpen = false;
  slotIndex = 0;
  Paint(statusData);
}

// While an animation runs, the new flags are stored but not drawn, so a later Paint is needed to
// show them.
void SelectEquipGuardianItemIcon::Paint(GuardianStatusData* guardian) {
  if (isAnimation) return;
  SetItem(guardian);
  SetGrey(!isOpen);
  // An inactive slot passes no orbs. With no guardian the marks keep their old data.
  if (guardian) marks->SetData(*guardian, isOpen || isLock ? orbs : nullptr);
  marks->SetTint(isOpen ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1});
  lockObject->SetActive(isLock);
  openLimitBreakText->GetNode().Parent()->SetActive(isLock);
  freeObject->SetActive(isOpen && !guardian);
  blackCover->SetActive(!isOpen && !isLock);
  possibleOpenObject->SetActive(isPossibleOpen);
  noticeIcon->SetActive(isPossibleOpen);
  // A locked empty slot can be tapped only if it may be opened. A slot with a guardian can be
  // tapped in any state.
  button->SetIsEnable(isOpen || isPossibleOpen || guardian);
}

// The lock is put back first, because Paint hides it for a slot that is already open.
void SelectEquipGuardianItemIcon::StartOpenAnimation() {
  lockObject->SetActive(true);
  SelectEquipItemIcon::StartOpenAnimation();
  openEffect->GetNode().SetActive(true);
  openEffect->Play("animation2", false);
}

// Hides the effect whenever the icon is enabled, until StartOpenAnimation shows it.
void SelectEquipGuardianItemIcon::Enabled() {
  SelectEquipItemIcon::Enabled();
  openEffect->GetNode().SetActive(false);
}

void SelectEquipGuardianItemIcon::Fields(FieldList& field) {
  SelectEquipItemIcon::Fields(field);
  field("marks", marks);
  field("openLimitBreakText", openLimitBreakText);
  field("possibleOpenObject", possibleOpenObject);
  field("blackCover", blackCover);
  field("openEffect", openEffect);
}

}  // namespace Vessil::MainGame::UI
