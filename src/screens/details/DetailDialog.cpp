/*
 * Gives the item dialogs a common way to open, close and show their header. Present sets the close
 * action, brings the dialog to the front and starts the opening unless it is already open.
 * CloseDialog forgets the item before the base class closes, and WhileShowing drops button actions
 * from that moment on.
 */
#include "screens/details/DetailDialog.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

bool DetailDialog::IsShown() const { return GetNode().IsActiveInHierarchy(); }

void DetailDialog::Present(Action<> onClose) {
  SetCloseAction([this, onClose] {
    // Cleared before onClose is called, so that if onClose presents another item, the close action
    // set for that one is kept.
    SetCloseAction({});
    onClose();
  });
  GetNode().SetAsLastSibling();
  if (!IsStayingOpen()) TaskDialog::OpenDialog();
}

// Both tests are needed: while the closing animation plays the node is still active, and just the
// animator's flag tells that the dialog is on its way out.
bool DetailDialog::IsStayingOpen() const { return IsShown() && dialogAnimator->GetBool(IsOpenAnimationName); }

Action<> DetailDialog::WhileShowing(Action<> action) const {
  // The test runs at the time of the press, not when the action is wrapped, so buttons can be
  // wired once, before any opening.
  return [this, action] {
    if (IsStayingOpen()) action();
  };
}

void DetailDialog::CloseDialog() {
  // First, as the close action may run at once, and show another item.
  DataReset();
  TaskDialog::CloseDialog();
}

void DetailDialog::ShowName(const IItemStatusData& item) {
  const Color color = ColorDefine::RarityColor(item.Rarity());
  nameText->SetText(item.Name());
  const int rarity = static_cast<int>(item.Rarity());
  // Rarity 0 has no label and gives an empty text, while 3 looks up entry 3 of "Rarity".
  rarityText->SetText(rarity > 0 ? Localization::GetText(LocalizeSheet::Define, "Rarity", rarity) : "");
  rarityText->SetColor(color);
  if (rarityGlow) rarityGlow->SetColor(color);
}

void DetailDialog::ShowEquipButton(SelectStatusButton& button, bool isEquipped, bool isOwned, const char* equipTerm) {
  enum Look { Equip, Remove, NotOwned };
  button.SetText(Localization::GetText(isEquipped ? "Common/Remove" : equipTerm));
  // Being equipped is tested first: an equipped item gives Remove, one that is owned but not
  // equipped gives Equip, and the rest give NotOwned.
  button.SetStatus(isEquipped ? Remove : isOwned ? Equip : NotOwned, isOwned);
}

void DetailDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("nameText", nameText);
  field("rarityText", rarityText);
  field("rarityGlow", rarityGlow, Optional{});
}

void DetailArrows::SetCallback(Action<> onGotoLeft, Action<> onGotoRight) {
  leftButton->SetClick(std::move(onGotoLeft));
  rightButton->SetClick(std::move(onGotoRight));
}

void DetailArrows::Show(bool isLeft, bool isRight) {
  leftButton->GetNode().SetActive(isLeft);
  rightButton->GetNode().SetActive(isRight);
}

void DetailArrows::Fields(FieldList& field) {
  field("leftButton", leftButton);
  field("rightButton", rightButton);
}

}  // namespace Vessil::MainGame::UI
