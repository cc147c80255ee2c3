/*
 * Shows a weapon or a piece of armour beside the one of the same kind that is equipped. The item's
 * id decides the kind, and with it the icons, the label and which of the two equipped pointers is
 * compared. Both SetEquipParameter overloads keep a pointer and no copy, so the equipped items
 * must outlive their use here, and the one for the shown kind must be set before the status is
 * drawn.
 */
#include "screens/details/WeaponArmorStatusDialog.h"

#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

namespace {

std::string Bonus(float percent) { return NumberUnit::ToReadableString(percent, true, true); }

}  // namespace

void WeaponArmorStatusDialog::SetEquipParameter(const WeaponStatusData& weapon) {
  equipWeaponStatus = &weapon;
  StatusUpdate();
}

void WeaponArmorStatusDialog::SetEquipParameter(const ArmorStatusData& armor) {
  equipArmorStatus = &armor;
  StatusUpdate();
}

bool WeaponArmorStatusDialog::IsWeapon() const { return Define::GetItemKind(Item()->Id()) == ItemKind::Weapon; }

void WeaponArmorStatusDialog::SetData() {
  statusIconImage->SetSprite(IsWeapon() ? attackSprite : hitPointSprite);
  statusNameText->SetText(Localization::GetText(IsWeapon() ? "Common/Attack" : "Common/HP"));
  typeIconImage->SetSprite(IsWeapon() ? weaponTypeSprite : armorTypeSprite);
  LevelUpItemStatusDialog::SetData();
}

void WeaponArmorStatusDialog::SetStatus() {
  LevelUpItemStatusDialog::SetStatus();
  ShowValue();
  ShowChange();
  // The equip button needs an item that is owned and not already on; the badge also needs its id
  // to match maxPowerItemId.
  const bool canEquip = Item()->Has() && !IsEquipped();
  equipButton->SetPossible(canEquip);
  maxPowerNoticeIcon->SetActive(canEquip && Item()->Id() == maxPowerItemId);
}

void WeaponArmorStatusDialog::ShowValue() {
  // Splits the total into the item's own value and the rest. With a default of 10 and a total of
  // 12.5, the text is the bonus for 10, then the one for 2.5 in smaller brackets, all in yellow.
  const float own = StatusData()->DefaultValue(), fromSkills = StatusData()->Value() - own;
  std::string text = Bonus(own);
  if (fromSkills != 0) text += " " + Define::SizeHtmlTextPercent("(" + Bonus(fromSkills) + ")", 70);
  statusText->SetRichText(std::move(text));
  statusText->SetColor(fromSkills != 0 ? ColorDefine::Yellow2 : Color::White());
}

void WeaponArmorStatusDialog::ShowChange() {
  // Positive when the shown item is the better one. A total of 12 against an equipped 15 gives -3,
  // so the down sprite and light blue; equal totals, as for the equipped item itself, hide
  // parameterContent.
  const float change = StatusData()->Value() - EequipStatus().Value();
  parameterContent->SetActive(change != 0);
  changeParameter->SetText(Bonus(change));
  changeParameter->SetColor(change > 0 ? ColorDefine::Yellow2 : ColorDefine::LightBlue1);
  statusChangeIcon->SetSprite(change > 0 ? statusUpSprite : statusDownSprite);
}

void WeaponArmorStatusDialog::Fields(FieldList& field) {
  LevelUpItemStatusDialog::Fields(field);
  field("changeParameter", changeParameter);
  field("parameterContent", parameterContent);
  field("statusChangeIcon", statusChangeIcon);
  field("statusUpSprite", statusUpSprite);
  field("statusDownSprite", statusDownSprite);
  field("statusIconImage", statusIconImage);
  field("attackSprite", attackSprite);
  field("hitPointSprite", hitPointSprite);
  field("statusNameText", statusNameText);
  field("statusText", statusText);
  field("typeIconImage", typeIconImage);
  field("weaponTypeSprite", weaponTypeSprite);
  field("armorTypeSprite", armorTypeSprite);
  field("maxPowerNoticeIcon", maxPowerNoticeIcon);
}

}  // namespace Vessil::MainGame::UI
