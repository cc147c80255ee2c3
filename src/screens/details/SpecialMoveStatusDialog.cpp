/*
 * Fills the details of a special move: cool time, description, equip button and a row of category
 * icons. SetEquip stores the moves that are on and then asks for an update, and SetStatus compares
 * the shown move with them through IsEquipped. The parts common to items that level up stay with
 * LevelUpItemStatusDialog, whose methods are called from the overrides.
 */
#include "screens/details/SpecialMoveStatusDialog.h"

#include <algorithm>

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillLinks.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {

void SpecialMoveCategoryIcon::SetCategory(SpecialMoveCategory specialMoveCategory) {
  backImage->SetColor(ColorDefine::CategoryColor(specialMoveCategory));
  text->SetText(SkillLinks::GetName(specialMoveCategory));
}

void SpecialMoveCategoryIcon::Fields(FieldList& field) {
  field("backImage", backImage);
  field("text", text);
}

void SpecialMoveStatusDialog::SetEquip(std::vector<SpecialMoveStatusData*> equipped) {
  specialMoveStatusDatas = std::move(equipped);
  StatusUpdate();
}

bool SpecialMoveStatusDialog::IsEquipped() const {
  // Compares pointers, so the equipped list must hold the same objects that the dialog is opened
  // with.
  return std::ranges::count(specialMoveStatusDatas, StatusData()) > 0;
}

void SpecialMoveStatusDialog::SetData() {
  statusText->SetText(Format("{0}", StatusData()->CoolTime()) + Localization::GetText("Common/Second"));
  LevelUpItemStatusDialog::SetData();
}

void SpecialMoveStatusDialog::SetStatus() {
  const SpecialMoveStatusData* move = StatusData();
  // The move is null while the dialog is closed, and the lines below dereference it.
  if (!move) return;
  LevelUpItemStatusDialog::SetStatus();
  discriptionText->SetRichText(move->Description());
  ShowEquipButton(*equipButton, IsEquipped(), move->Has(), "Common/Set");

  const std::vector<SpecialMoveCategory>& categories = move->CategoryList();
  // Must precede the loop, which indexes an icon for each category.
  ShowRows(specialMoveCategoryIconList, categories.size());
  for (std::size_t i = 0; i < categories.size(); ++i) specialMoveCategoryIconList[i]->SetCategory(categories[i]);
}

void SpecialMoveStatusDialog::Fields(FieldList& field) {
  LevelUpItemStatusDialog::Fields(field);
  field("discriptionText", discriptionText);
  field("statusText", statusText);
  field("specialMoveCategoryIconList", specialMoveCategoryIconList);
}

}  // namespace Vessil::MainGame::UI
