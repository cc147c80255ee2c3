/*
 * Fills a guardian's cell in a list, with its picture, level, limit break, covers and state of
 * use. The icon lets `ItemIcon` choose picture and frame, then passes the guardian and the orbs
 * kept by `Initialize` to the marks that lie on top. `Initialize` therefore has to come before
 * `SetData` if the mark of a possible level is to show. `SetIconMode` works on what `SetData` has
 * left, so a later `SetData` may bring the notice and that mark back.
 */
#include "mainscreen/rewards/icons/GuardianStatusIcon.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "rules/guardians/GuardianStatusData.h"
#include "rules/items/ItemStatusData.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void GuardianMarks::SetData(const GuardianStatusData& guardian, const ItemStatusData* orbs) {
  const bool isMaxLevel = guardian.Level() >= guardian.MaxLevel();
  levelText->GetNode().SetActive(guardian.Has());
  // Below the maximum, level 12 gives the "Lv" text at 80 percent size followed by a full-sized
  // 12.
  levelText->SetRichText(isMaxLevel ? GetText("Common/MAX")
                                    : Define::SizeHtmlTextPercent(GetText("Common/Lv"), 80) +
                                          std::to_string(guardian.Level()));
  limitBreakStar->GetNode().SetActive(guardian.LimitBreak() > 0);
  limitBreakText->SetText(guardian.IsMaxLimitBreak() ? GetText("Common/MAX") : std::to_string(guardian.LimitBreak()));
  // The order of the tests matters, as `orbs` may be null. Holding exactly the price is enough:
  // with a price of 30, 30 orbs show the mark and 29 do not.
  possibleLevelUpObject->SetActive(orbs && guardian.Has() && !isMaxLevel && orbs->Quantity() >= guardian.Orb());
}

void GuardianMarks::SetTint(Color color) {
  levelText->SetColor(color);
  limitBreakText->SetColor(color);
  limitBreakStar->SetColor(color);
}

void GuardianMarks::Fields(FieldList& field) {
  field("levelText", levelText);
  field("limitBreakText", limitBreakText);
  field("limitBreakStar", limitBreakStar);
  field("possibleLevelUpObject", possibleLevelUpObject);
}

void GuardianStatusIcon::Initialize(const ItemStatusData& guardianOrbData, Action<> clickCallback) {
  // Keeps the address and no copy, so the orb data must outlive the icon.
  orbs = &guardianOrbData;
  button->SetClick(std::move(clickCallback));
}

void GuardianStatusIcon::SetPress(Action<> pressCallback) { button->SetPress(0.15f, std::move(pressCallback)); }

void GuardianStatusIcon::SetData(Data::GuardianStatusData& guardian, bool isMain, bool isEquipment,
                                 bool isSelectCover) {
  ItemIcon::SetData(&guardian);
  // Must follow `ItemIcon::SetData`, which picks the frame by kind and rarity; taken earlier, the
  // covers would have the shape of the previous item.
  for (Node* cover : {blackCover, whiteCover}) cover->GetComponent<Image>()->SetSprite(BackFrame());
  blackCover->SetActive(!guardian.Has());
  SetIconColor(guardian.Has() ? Color::White() : Color::Black());
  marks->SetData(guardian, orbs);
  SetSelectCover(isSelectCover);
  equipmentFrame->SetActive(isMain);
  iconShadow->SetActive(!isMain);
  equipmentText->GetNode().SetActive(isMain || isEquipment);
  // A main guardian gets the sortie wording even when `isEquipment` is set too.
  equipmentText->SetText(GetText(isMain ? "Common/SortieNow" : "Common/EquipmentNow"));
  noticeIcon->SetActive(guardian.IsPossibleOpenSlot());
}

void GuardianStatusIcon::SetIconMode() {
  button->SetEnabled(false);
  SetSelectCover(false);
  noticeIcon->SetActive(false);
  // Fills the marks again without orbs, which turns off the mark of a possible level and leaves
  // the rest as it was.
  if (const auto* guardian = GuardianStatusData()) marks->SetData(*guardian, nullptr);
}

void GuardianStatusIcon::ButtonPointerExit() { button->CancelTouch(); }

GuardianStatusData* GuardianStatusIcon::GuardianStatusData() const {
  return dynamic_cast<Data::GuardianStatusData*>(StatusData());
}

bool GuardianStatusIcon::IsPressEnabled() const { return button->IsPressEnabled(); }

void GuardianStatusIcon::SetIsPressEnabled(bool value) { button->SetIsPressEnabled(value); }

void GuardianStatusIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("button", button);
  field("marks", marks);
  field("blackCover", blackCover);
  field("whiteCover", whiteCover);
  field("equipmentFrame", equipmentFrame);
  field("iconShadow", iconShadow);
  field("equipmentText", equipmentText);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
