/*
 * Passes a request for details, whether by item id, comrade, element or category, to a
 * SkillDetailDialog taken from GetDialog. Join registers the manager and stores the player's data,
 * and has to come before the first request: the item lookup and the set-up of a copy both
 * dereference that pointer.
 */
#include "screens/details/SkillDetailDialogManager.h"

#include "engine/scene/FieldList.h"
#include "screens/details/SkillDetailDialog.h"

namespace Vessil::MainGame::UI {

void SkillDetailDialogManager::Join(const ScreenHost& host) {
  host.dialogs.AddDialog(DialogType::SkillDetail, *this);
  Initialize(host.player);
}

void SkillDetailDialogManager::OpenDialog(int itemId) {
  // The lookup comes before GetSkillDetailDialog, so an id without item data takes no dialog.
  if (IItemStatusData* item = playerDataManager->GetItemStatusData(itemId)) GetSkillDetailDialog().OpenDialog(*item);
}

void SkillDetailDialogManager::OpenDialog(ComradeType comradeType) { GetSkillDetailDialog().OpenDialog(comradeType); }

void SkillDetailDialogManager::OpenDialog(KnowledgeType knowledgeType) {
  GetSkillDetailDialog().OpenDialog(knowledgeType);
}

void SkillDetailDialogManager::OpenDialog(SpecialMoveCategory specialMoveCategory) {
  GetSkillDetailDialog().OpenDialog(specialMoveCategory);
}

void SkillDetailDialogManager::OpenDialogSkillSpecialMove() { GetSkillDetailDialog().OpenDialogSkillSpecialMove(); }

SkillDetailDialog& SkillDetailDialogManager::GetSkillDetailDialog() {
  return GetDialog(*skillDetailDialog, [this](SkillDetailDialog& copy) {
    copy.Initialize(*playerDataManager);
    Add(copy);
  });
}

void SkillDetailDialogManager::Fields(FieldList& field) { field("skillDetailDialog", skillDetailDialog); }

}  // namespace Vessil::MainGame::UI
