/*
 * Shows one group of treasures as a shelf of buttons and lets the player equip, level up or
 * limit-break the selected one. Initialize has to come first, since it stores the controller and
 * purse that the other methods read. OpenGroup then fills the list and passes a position to
 * SetData, which sets selectData and redraws through Refresh. Spending and equipping change the
 * model without redrawing here: Refresh is subscribed to the model's events through
 * WatchTreasures. The price shown, the price checked and the price paid all come from NextCost, so
 * they agree.
 */
#include "screens/hero/treasures/HiddenTreasureDialog.h"

#include <set>

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

// The button is reused for whichever treasure now holds its place, so each part is set both ways,
// on or off. The word `class` is needed because the getter of the same name hides the type inside
// this class.
void HiddenTreasureSelectEquipButton::SetData(class HiddenTreasureStatusData& treasure, bool isEquip,
                                              const ItemStatusData& fragments) {
  statusData = &treasure;
  marks->Show(treasure, fragments);
  equipText->SetActive(isEquip);
  lockImage->SetActive(!treasure.Has());
}

void HiddenTreasureSelectEquipButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("marks", marks);
  field("whiteCover", whiteCover);
  field("equipText", equipText);
  field("lockImage", lockImage);
}

void HiddenTreasureDialog::Initialize(HiddenTreasureStatusController& controller, ItemStatusData& fragments,
                                      const SpecialStatusData& discount) {
  hiddenTreasureStatusController = &controller;
  purse = {&fragments, &discount};
  // A click and a hold share one handler, so LevelUp checks its conditions anew on each call.
  levelUpButton->SetClick([this] { LevelUp(); });
  levelUpButton->SetPress([this] { LevelUp(); }, true);
  // selectData is read when the click comes, so this one handler serves whatever treasure is
  // selected by then.
  equipButton->SetClick([this] { hiddenTreasureStatusController->SetEquipId(selectData->Id()); });
  // The capture refers to the caller's object, which must therefore outlive this button.
  fragmentButton->SetClick([&fragments] { IItemStatusDialogManager::Open(&fragments); });
  rightArrowButton->SetClick([this] { StepGroup(1); });
  leftArrowButton->SetClick([this] { StepGroup(-1); });
  WatchTreasures(this, controller, fragments, [this] { Refresh(); });
}

void HiddenTreasureDialog::OpenGroup(int group) {
  treasures = TreasuresOf(*hiddenTreasureStatusController, group);
  // SetData needs at least one entry, so an empty group returns before anything opens.
  if (treasures.empty()) return;
  // This comes before SetData because Refresh does nothing while the node is inactive. The check
  // keeps the arrows from opening a dialog that is already up.
  if (!GetNode().IsActiveSelf()) OpenDialog();
  // The shelf only grows. After a group of 4, a group of 6 adds two buttons, and a later group of
  // 3 leaves the extra ones for SetButtonData to hide. Each click captures a position, not a
  // treasure, so old buttons work for a new group.
  while (selectButtons.size() < treasures.size()) {
    auto& button = Instantiate(*buttonTemplate, *buttonParent);
    button.SetClick([this, index = static_cast<int>(selectButtons.size())] { SetData(index); });
    selectButtons.push_back(&button);
  }
  // With nothing equipped the search is for null, which the list does not contain, so the
  // selection falls to position 0.
  const auto equipped = std::ranges::find(treasures, EquippedTreasureOf(*hiddenTreasureStatusController, group));
  SetData(equipped == treasures.end() ? 0 : static_cast<int>(equipped - treasures.begin()));
}

void HiddenTreasureDialog::StepGroup(int step) {
  // The set sorts the groups and drops repeats, so its two ends are the lowest and highest group
  // numbers.
  std::set<int> groups;
  for (const auto& treasure : hiddenTreasureStatusController->HiddenTreasureStatusDataList()) {
    groups.insert(treasure->Group());
  }
  const int next = selectData->Group() + step;
  // Stepping past an end wraps round: with groups 1 to 6, 6 + 1 = 7 is absent and leads to 1,
  // while 1 - 1 = 0 leads to 6. Reaching each group this way relies on consecutive numbers.
  OpenGroup(groups.contains(next) ? next : step > 0 ? *groups.begin() : *groups.rbegin());
}

void HiddenTreasureDialog::SetData(int index) {
  selectData = treasures.at(index);
  // Otherwise a glow begun for the previous treasure would play on over the new one.
  levelUpGlow->Stop();
  Refresh();
}

void HiddenTreasureDialog::Refresh() {
  // The watched events can arrive while the dialog is closed or before a first selection, and the
  // methods called below dereference selectData unchecked.
  if (!GetNode().IsActiveSelf() || !selectData) return;
  hiddenTreasureFragmentCountText->SetText(purse.fragments->QuantityText());
  equipButton->SetPossible(selectData->Has() && !IsEquipped(*selectData));
  UpdateData();
  SetButtonData();
  LevelUpButtonUpdate();
}

void HiddenTreasureDialog::UpdateData() {
  categoryText->SetText(TreasureCategoryText(selectData->Group()));
  nameText->SetText(selectData->Name());
  setNowText->SetActive(IsEquipped(*selectData));
  selectedMarks->Show(*selectData, *purse.fragments);

  // Show has just rewritten this label, so the suffix is added to fresh text and does not pile up
  // over repeated refreshes. With 5 lent levels, " (+5)" follows at 70 percent size. Moving this
  // above Show would lose it.
  TextEx& level = selectedMarks->LevelLabel();
  const int lent = selectData->AddLevel();
  level.SetColor(lent > 0 ? ColorDefine::Yellow2 : Color::White());
  if (lent > 0 && selectData->Has()) {
    constexpr float LentPercent = 70;
    level.SetRichText(level.RichText() + " " + Define::SizeHtmlTextPercent(Format("(+{0})", lent), LentPercent));
  }
  // The skill list must have at least one entry.
  skillRequest->SetData(*selectData->SkillContentList().front());
  skillDetailText->SetRichText(selectData->SkillText());
}

void HiddenTreasureDialog::SetButtonData() {
  for (std::size_t index = 0; auto* button : selectButtons) {
    // The index advances only while treasures remain. With 6 buttons and 4 treasures, the last two
    // get null and are hidden.
    HiddenTreasureStatusData* treasure = index < treasures.size() ? treasures[index++] : nullptr;
    button->GetNode().SetActive(treasure != nullptr);
    // Refresh has ruled out a null selectData, so a spare button is not marked as selected.
    button->SetSelect(treasure == selectData);
    if (treasure) button->SetData(*treasure, IsEquipped(*treasure), *purse.fragments);
  }
}

void HiddenTreasureDialog::LevelUpButtonUpdate() {
  const bool isOffered = selectData->Has() && !IsFinished(*selectData);
  // Including isOffered keeps the waiting cover off a treasure that is not owned.
  const bool isWaiting = isOffered && IsWaitingForGroup();
  notFoundText->SetActive(!selectData->Has());
  maxText->SetActive(IsFinished(*selectData));
  levelUpButton->GetNode().SetActive(isOffered);
  // The cover is switched before the early return, so one left by an earlier selection goes away.
  limitBreakTermCover->GetNode().Parent()->SetActive(isWaiting);
  if (!isOffered) return;
  if (!selectData->IsMaxLevel()) return purse.ShowCost(*levelUpButton, NextCost(*selectData), "Common/LevelUp");

  constexpr int CanBreak = 2, CannotBreak = 3;
  // Enough fragments do not suffice while the group lags behind. A wait and a shortage both give
  // CannotBreak, but the second argument of SetStatus tells them apart: false for a wait, true for
  // a shortage.
  const bool isPossible = purse.Covers(NextCost(*selectData)) && !isWaiting;
  purse.ShowCost(*levelUpButton, NextCost(*selectData), "Common/LimitBreak");
  levelUpButton->SetStatus(isPossible ? CanBreak : CannotBreak, !isWaiting, isPossible);
  if (!isWaiting) return;
  // The selected treasure is at its highest level here, so its own level is the one the others
  // have to reach.
  limitBreakTermCover->SetText(Format(Localization::GetText("Common/HiddenTreasureLimitBreakTerm"),
                                      TreasureCategoryText(selectData->Group()), selectData->Level()));
}

bool HiddenTreasureDialog::IsEquipped(const HiddenTreasureStatusData& treasure) const {
  // Compares addresses, so the equipped list must point to the same objects as the full list.
  return EquippedTreasureOf(*hiddenTreasureStatusController, treasure.Group()) == &treasure;
}

bool HiddenTreasureDialog::IsFinished(const HiddenTreasureStatusData& treasure) {
  return treasure.IsMaxLevel() && treasure.LimitBreak() >= HiddenTreasureStatusData::MaxLimitBreakCount;
}

bool HiddenTreasureDialog::IsWaitingForGroup() const {
  return selectData->IsMaxLevel() &&
         std::ranges::any_of(treasures, [this](const auto* other) { return other->Level() < selectData->MaxLevel(); });
}

NumeralEx HiddenTreasureDialog::NextCost(const HiddenTreasureStatusData& treasure) {
  return treasure.IsMaxLevel() ? treasure.LimitBreakFragment() : treasure.Fragment();
}

void HiddenTreasureDialog::LevelUp() {
  // These states end silently; only a shortage of fragments gets the beep and the notice.
  if (!selectData->Has() || IsFinished(*selectData) || IsWaitingForGroup()) return;
  if (!purse.Covers(NextCost(*selectData))) {
    Director::I().Sound().PlayUISe(SeDefine::CommonButtonBeep);
    return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::HiddenTreasureFragmentLacking);
  }
  // The step is granted only if the payment succeeds. The cost has to be read before LevelUp or
  // LimitBreakUp, since either can change what NextCost returns.
  if (!purse.fragments->Use(NextCost(*selectData))) return;
  // The same test as in NextCost, so the step taken is the one just paid for.
  if (selectData->IsMaxLevel()) {
    // Comes before the scene, which works out the old figures by subtracting from the new ones.
    selectData->LimitBreakUp();
    return hiddenTreasureAnimation->LimitBreakAnimation(*selectData);
  }
  Director::I().Sound().PlayUISe(SeDefine::ComradeLevelUp);
  selectData->LevelUp();
  levelUpGlow->Play();
  // Ends a hold, which would otherwise run on into the limit break.
  if (selectData->IsMaxLevel()) Director::I().Overlay().SetEnableCoverOneFrame(this);
}

void HiddenTreasureDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("categoryText", categoryText);
  field("nameText", nameText);
  field("setNowText", setNowText);
  field("notFoundText", notFoundText);
  field("maxText", maxText);
  field("hiddenTreasureFragmentCountText", hiddenTreasureFragmentCountText);
  field("selectedMarks", selectedMarks);
  field("skillRequest", skillRequest);
  field("skillDetailText", skillDetailText);
  field("levelUpButton", levelUpButton);
  field("levelUpGlow", levelUpGlow);
  field("limitBreakTermCover", limitBreakTermCover);
  field("equipButton", equipButton);
  field("buttonParent", buttonParent);
  // The key differs from the member's name because `template` is a reserved word in C++.
  field("template", buttonTemplate);
  field("hiddenTreasureAnimation", hiddenTreasureAnimation);
  field("fragmentButton", fragmentButton);
  field("rightArrowButton", rightArrowButton);
  field("leftArrowButton", leftArrowButton);
}

}  // namespace Vessil::MainGame::UI
