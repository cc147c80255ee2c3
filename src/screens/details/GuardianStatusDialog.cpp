/*
 * Shows one guardian and redraws it whenever its data changes. Both ways of opening meet in Open,
 * which presents the dialog, subscribes to the guardian, asks for its figure and ends in
 * StatusUpdate, the full redraw. The guardian's events, SetEquip, OnLevelUp and the opening of a
 * slot lead to the same redraw, while a change in the number of orbs refreshes just the level-up
 * part. Closing sets statusData to null, so whatever may arrive late checks it first. Initialize
 * has to come before the first opening, as the redraw reads the orb data.
 */
#include "screens/details/GuardianStatusDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "mainscreen/levels/LevelStrip.h"
#include "rules/guardians/GuardianStatusController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;
using NumberUnit::ToReadableString;

void GuardianStatusDialog::Initialize(const ItemStatusData& orbs) {
  guardianOrbItemData = &orbs;
  // This subscription is not tied to one guardian and also fires while the dialog is closed, when
  // there is no statusData to take a price from.
  orbs.OnChangeGameQuantityCallback.Subscribe(this, [this] {
    if (statusData && IsShown()) LevelUpButtonUpdate();
  });
  for (GuardianSlotButton* slot : guardianSlotButtonList) slot->Initialize([this](int index) { OpenSlot(index); });
}

void GuardianStatusDialog::SetCallback(Action<> onLevelUp, Action<> onEquip, Action<> onGotoLeft,
                                       Action<> onGotoRight) {
  // Copied rather than moved, because the next line wraps the same action again for the held
  // button.
  levelUpButton->SetClick(WhileShowing(onLevelUp));
  levelUpButton->SetPress(WhileShowing(onLevelUp), true);
  equipButton->SetClick(WhileShowing(std::move(onEquip)));
  arrows->SetCallback(WhileShowing(std::move(onGotoLeft)), WhileShowing(std::move(onGotoRight)));
}

void GuardianStatusDialog::OpenDialog(GuardianStatusData& data, Action<> onCloseAction) {
  arrows->Show(false, false);
  Open(data, false, std::move(onCloseAction));
}

void GuardianStatusDialog::OpenEquipDialog(GuardianStatusData& data, bool isLeftButton, bool isRightButton,
                                           Action<> onCloseAction) {
  arrows->Show(isLeftButton, isRightButton);
  Open(data, true, std::move(onCloseAction));
}

void GuardianStatusDialog::Open(GuardianStatusData& data, bool isEquipView, Action<> onClose) {
  // Must come before StatusUpdate at the end, which returns without drawing as long as the node is
  // inactive.
  Present(std::move(onClose));
  SetStatusData(&data);
  buttonParent->SetActive(isEquipView);
  isSlotOpenLock = !isEquipView;
  // One that is still opening belongs to the guardian shown before.
  for (GuardianSlotButton* slot : guardianSlotButtonList) slot->EndAnimation();
  ShowName(data);
  LoadSkeleton();
  levelUpEffect->Stay();
  StatusUpdate();
}

void GuardianStatusDialog::SetStatusData(GuardianStatusData* data) {
  for (auto event : {&GuardianStatusData::OnUpdateStatusRate, &GuardianStatusData::OnLimitBreak}) {
    // Leaving the old guardian before joining the new one keeps at most one subscribed, and
    // showing the same guardian again does not subscribe twice. Null just unsubscribes, which is
    // how DataReset uses it.
    if (statusData) (statusData->*event).Unsubscribe(this);
    if (data) (data->*event).Subscribe(this, &GuardianStatusDialog::StatusUpdate);
  }
  statusData = data;
}

void GuardianStatusDialog::SetEquip(std::map<int, GuardianStatusData*> equipped) {
  // Kept even when the dialog is closed and StatusUpdate does nothing, so the next opening draws
  // from the latest slots.
  guardianEquipDataList = std::move(equipped);
  StatusUpdate();
}

void GuardianStatusDialog::LoadSkeleton() {
  const std::string& name = statusData->MasterData().SkeletonName;
  // Compares with the figure that is on the stage, not with the last one asked for.
  if (name == skeletonName) return;
  // The guardian before stays on the stage, as it is, until this one is there.
  const auto show = [this, name](const SkeletonData* data) {
    // Loads can finish late or out of order. If B is asked for and then C is opened before B
    // arrives, B's name no longer matches and its result is dropped. The same goes for a dialog
    // that has been closed meanwhile. The name is captured by value for this comparison.
    if (!statusData || name != statusData->MasterData().SkeletonName) return;
    // Set on arrival and not on request, because StatusUpdate uses it to tell whether the figure
    // on the stage is this guardian's.
    skeletonName = name;
    ShowSkeleton(data);
  };
  Director::I().SkeletonDataAsset().LoadGuardianSkeleton(name, Guard(this, show));
}

void GuardianStatusDialog::ShowSkeleton(const SkeletonData* data) {
  // With null data the loading icon takes the place of the figure and its shadow.
  loadingIconAnimation->SetActive(!data);
  skeletonGraphic->GetNode().SetActive(data);
  shadow->GetNode().SetActive(data);
  SkeletonDataAssetInstance::Replace(*skeletonGraphic, data);
  if (!data) return;
  skeletonGraphic->Play("Wait", true);
  skeletonGraphic->SetColor(Tint(statusData->Has()));
  SetShadow(*skeletonGraphic, *shadow);
}

void GuardianStatusDialog::OnLevelUp() {
  StatusUpdate();
  // Comes after the redraw, which has given the effect the icon's current frame.
  if (IsShown()) levelUpEffect->StartEffect(0);
}

void GuardianStatusDialog::StatusUpdate() {
  if (!statusData || !IsShown()) return;
  const bool isOwned = statusData->Has();
  // While another figure is loading, the one on the stage belongs to the guardian before and keeps
  // its tint. ShowSkeleton tints the new one when it arrives.
  if (statusData->MasterData().SkeletonName == skeletonName) skeletonGraphic->SetColor(Tint(isOwned));
  itemIcon->SetData(statusData);
  itemIcon->SetIconColor(Tint(isOwned));
  blackCoverImage->GetNode().SetActive(!isOwned);
  levelUpEffect->SetSprite(itemIcon->BackFrame());
  levelText->SetRichText(LevelText(statusData->Level(), 16, statusData->IsMaxLevel()));
  levelText->GetNode().SetActive(isOwned);
  limitBreakText->SetText(statusData->IsMaxLimitBreak() ? GetText("Common/MAX")
                                                        : std::to_string(statusData->LimitBreak()));
  ShowEquipment();
  ShowValues();
  ShowSkills();
  ShowSlots();
  LevelUpButtonUpdate();
}

void GuardianStatusDialog::ShowEquipment() {
  constexpr int Main = GuardianStatusController::MainGuardianIndex;
  const auto slot =
      std::ranges::find_if(guardianEquipDataList, [this](const auto& pair) { return pair.second == statusData; });
  const bool isEquipped = slot != guardianEquipDataList.end();
  // The term matters for a guardian that is not equipped: with the main slot empty the button
  // offers "Common/Sortie", and once that slot has an entry, "Common/Equipment".
  ShowEquipButton(*equipButton, isEquipped, statusData->Has(),
                  guardianEquipDataList.contains(Main) ? "Common/Equipment" : "Common/Sortie");
  equipText->GetNode().SetActive(isEquipped);
  if (isEquipped) equipText->SetText(GetText(slot->first == Main ? "Common/SortieNow" : "Common/EquipmentNow"));
}

void GuardianStatusDialog::ShowValues() {
  const auto percent = [](float value, bool isSign) {
    return Define::ColorHtmlText(ToReadableString(value, isSign, true), ColorDefine::Red);
  };
  // The attack speed is inverted for display: 0.5 is passed on as 2.
  guardianAttackText->SetRichText(Format(GetText("Common/GuardianAttackFormat"),
                                         NumberUnit::ToRateString(1 / statusData->AttackSpeed(), "0.###"),
                                         percent(statusData->GuardianAttack(), false)));
  statusAttackValueText->SetRichText(GetText("Common/Attack") + " " + percent(statusData->StatusAttack(), true));
  statusHpValueText->SetRichText(GetText("Common/HP") + " " + percent(statusData->StatusHp(), true));
}

void GuardianStatusDialog::ShowSkills() {
  const SkillContents& skills = statusData->SkillContentList();
  // The number of text rows sets the limit. With four rows and two skills, rows 0 and 1 are filled
  // and the parents of rows 2 and 3 are hidden; skills beyond the last row are not shown.
  for (std::size_t i = 0; i < skillTextList.size(); ++i) {
    skillTextList[i]->GetNode().Parent()->SetActive(i < skills.size());
    if (i >= skills.size()) continue;
    skillRequestList[i]->SetData(*skills[i]);
    skillTextList[i]->SetRichText(skills[i]->SkillData().GetNoneRequestSkillText(false, false));
  }
}

void GuardianStatusDialog::ShowSlots() {
  const std::vector<int>& needed = statusData->MasterData().OpenSlotLevelList;
  const auto equipped = [this](int slot) {
    // Uses find because operator[] would add a null entry for an empty slot, and ShowEquipment's
    // contains would then count that slot as taken.
    const auto found = guardianEquipDataList.find(slot);
    return found != guardianEquipDataList.end() ? found->second : nullptr;
  };
  // Sub slots show guests just when this guardian holds the main slot; for any other guardian they
  // are drawn without one.
  const bool isMain = equipped(GuardianStatusController::MainGuardianIndex) == statusData;
  for (int i = 0; i < std::ssize(guardianSlotButtonList); ++i) {
    GuardianSlotButton& slot = *guardianSlotButtonList[i];
    slot.GetNode().SetActive(i < std::ssize(needed));
    if (i >= std::ssize(needed)) continue;
    // In the plain view a limit break of 0 is passed whatever the real one is. A guardian at 3
    // passes 3 in the equip view and 0 here, so a slot that needs 2 does not look ready to open.
    slot.SetData(!statusData->IsOpenSlot(i), i, needed[i], isSlotOpenLock ? 0 : statusData->LimitBreak());
    // Buttons count from 0 and the sub slots in the map from 1, so button 0 shows the guardian
    // under key 1.
    const GuardianStatusData* guest = isMain ? equipped(i + 1) : nullptr;
    slot.SetGuardian(guest ? guest->IconSprite() : nullptr);
  }
}

void GuardianStatusDialog::OpenSlot(int index) {
  if (!statusData) return;
  // The data changes first, so that the redraw below finds the slot open.
  statusData->OpenSlot(index);
  guardianSlotButtonList[index]->StartOpenAnimation();
  StatusUpdate();
}

void GuardianStatusDialog::LevelUpButtonUpdate() {
  // The maximum counts just for an owned guardian. One that is not owned shows the orbs without
  // the button, an owned one below the maximum shows both, and one at the maximum shows neither.
  const bool isOwned = statusData->Has(), isMax = isOwned && statusData->IsMaxLevel();
  guardianOrbText->SetText(guardianOrbItemData->QuantityText());
  guardianOrbText->GetNode().Parent()->SetActive(!isMax);
  levelUpButton->GetNode().SetActive(isOwned && !isMax);
  if (!isOwned || isMax) return;
  const NumeralEx price = statusData->Orb();
  // Having exactly the price is enough: 100 orbs cover a price of 100, and 99 do not.
  levelUpButton->ShowCost(ToReadableString(price), NumeralEx(guardianOrbItemData->Quantity()) >= price);
}

void GuardianStatusDialog::Fields(FieldList& field) {
  DetailDialog::Fields(field);
  field("shadow", shadow);
  field("skeletonGraphic", skeletonGraphic);
  field("loadingIconAnimation", loadingIconAnimation);
  field("itemIcon", itemIcon);
  field("levelUpEffect", levelUpEffect);
  field("equipText", equipText);
  field("blackCoverImage", blackCoverImage);
  field("levelText", levelText);
  field("limitBreakText", limitBreakText);
  field("guardianAttackText", guardianAttackText);
  field("arrows", arrows);
  field("guardianSlotButtonList", guardianSlotButtonList);
  field("statusAttackValueText", statusAttackValueText);
  field("statusHpValueText", statusHpValueText);
  // ShowSkills uses one index for this list and the next but takes its limit from skillTextList,
  // so this one needs an entry for every row that can be filled.
  field("skillRequestList", skillRequestList);
  field("skillTextList", skillTextList);
  field("buttonParent", buttonParent);
  field("guardianOrbText", guardianOrbText);
  field("levelUpButton", levelUpButton);
  field("equipButton", equipButton);
}

}  // namespace Vessil::MainGame::UI
