/*
 * Lets one button stand for any kind of entry by holding a view for each family and showing one at
 * a time. Each setter picks its view through ShowOnly, which also records what a tap opens, and
 * then fills that view. The click handler is set once, in Created, and reads the recorded item.
 */
#include "screens/details/SkillDetailButton.h"

#include "engine/scene/FieldList.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "rules/guardians/GuardianStatusData.h"

namespace Vessil::MainGame::UI {

void SkillDetailButton::SetData(LevelUpItemStatusData& item, bool isEquip) {
  ShowOnly(*reinforceLevelUpItemIcon, &item);
  reinforceLevelUpItemIcon->SetData(item, {.isEquipment = isEquip}, {}, {});
  // Icon mode comes after the data in each of the three families that use it.
  reinforceLevelUpItemIcon->SetIconMode();
}

void SkillDetailButton::SetData(GuardianStatusData& guardian, bool isMain, bool isEquip) {
  ShowOnly(*guardianStatusIcon, &guardian);
  guardianStatusIcon->SetData(guardian, isMain, isEquip, false);
  guardianStatusIcon->SetIconMode();
}

void SkillDetailButton::SetData(SacredTreasureStatusData& treasure) {
  ShowOnly(*sacredTreasureIcon, &treasure);
  // Never marks the treasure as having no recent level-up to replay.
  sacredTreasureIcon->SetData(treasure, SacredTreasureIcon::Never);
  sacredTreasureIcon->SetIconMode();
}

void SkillDetailButton::SetData(const ComradeStatusData& comrade) {
  ShowOnly(*comradeIcon, nullptr);
  comradeIcon->SetData(comrade);
}

void SkillDetailButton::SetIcon(IItemStatusData& item) {
  // Null is recorded although there is an item, so this entry is drawn but cannot be tapped.
  ShowOnly(*itemIcon, nullptr);
  itemIcon->SetData(&item);
}

void SkillDetailButton::ShowOnly(const Component& view, IItemStatusData* item) {
  // Switches every sibling under the common parent, so the views must share that parent and
  // nothing else in it will stay visible.
  for (const auto& child : view.GetNode().Parent()->Children()) child->SetActive(child.get() == &view.GetNode());
  itemStatusData = item;
  SetIsEnable(item != nullptr);
}

void SkillDetailButton::Created() {
  // Captures the button rather than an item, so refilling the button changes what a tap opens
  // without a new handler.
  SetClick([this] { IItemStatusDialogManager::Open(itemStatusData); });
}

void SkillDetailButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("reinforceLevelUpItemIcon", reinforceLevelUpItemIcon);
  field("guardianStatusIcon", guardianStatusIcon);
  field("sacredTreasureIcon", sacredTreasureIcon);
  field("comradeIcon", comradeIcon);
  field("itemIcon", itemIcon);
}

}  // namespace Vessil::MainGame::UI
