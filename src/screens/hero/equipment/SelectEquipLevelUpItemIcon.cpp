/*
 * Fills the equipment slots of items that have levels, each class adding its own texts to what its
 * base draws. Every SetData calls its base first and then reads the item back through
 * ItemStatusData().
 */
#include "screens/hero/equipment/SelectEquipLevelUpItemIcon.h"

#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/levels/LevelStrip.h"
#include "rules/moves/SpecialMoveStatusData.h"

namespace Vessil::MainGame::UI {

void SelectEquipLevelUpItemIcon::SetData(IItemStatusData* item) {
  SelectEquipItemIcon::SetData(item);
  // The cast gives null for a missing item as well as for one of another type; either way the
  // level text and the mark stay as they were.
  const auto* shown = dynamic_cast<const LevelUpItemStatusData*>(ItemStatusData());
  if (!shown) return;
  levelText->SetRichText(LevelText(shown->Level(), 16, shown->IsMaxLevel()));
  // An item that can only be exchanged lights the mark too.
  possibleLevelUpIconObject->SetActive(shown->IsPossibleLevelUp() || shown->IsPossibleExchange());
}

void SelectEquipLevelUpItemIcon::Fields(FieldList& field) {
  SelectEquipItemIcon::Fields(field);
  field("levelText", levelText);
  field("possibleLevelUpIconObject", possibleLevelUpIconObject);
}

void SelectEquipSpecialMoveItemIcon::SetData(IItemStatusData* item) {
  SelectEquipLevelUpItemIcon::SetData(item);
  const auto* move = dynamic_cast<const SpecialMoveStatusData*>(ItemStatusData());
  if (move) coolTimeText->SetText(Format("{0}", move->CoolTime()) + Localization::GetText("Common/Second"));
}

void SelectEquipSpecialMoveItemIcon::Fields(FieldList& field) {
  SelectEquipLevelUpItemIcon::Fields(field);
  field("coolTimeText", coolTimeText);
}

}  // namespace Vessil::MainGame::UI
