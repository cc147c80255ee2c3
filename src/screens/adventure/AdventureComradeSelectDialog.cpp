/*
 * Lets the player choose who goes to one area. A tap puts a comrade in or takes it out, writes the
 * new list to the area at once, and redraws every button from the data. There is thus no draft to
 * discard: the OK action is the caller's, and closing without it keeps the choice.
 */
#include "screens/adventure/AdventureComradeSelectDialog.h"

#include <algorithm>

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/adventures/AdventureDataController.h"
#include "rules/comrades/ComradeStatusController.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void AdventureComradeSelectDialog::Initialize(PlayerDataManager& player) {
  playerDataManager = &player;
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    // Buttons are found by comrade id, counting from 1, so id 1 has button 0. A missing button
    // throws here, before Reflesh indexes without a check.
    adventureComradeSelectButtonList.at(comrade->Id() - 1)->SetClick([this, id = comrade->Id()] { SetMember(id); });
  }
}

void AdventureComradeSelectDialog::OpenDialog(AdventureData& area, std::string_view okTerm, Action<> okAction) {
  adventureData = &area;
  titleText->SetText(Format(Localization::GetText("Adventure/WhoGoes"), area.Name()));
  okButton->SetText(Localization::GetText(okTerm));
  okButton->SetClick(std::move(okAction));
  Reflesh();
  // An open dialog is only refilled, so the caller can switch areas in place.
  if (!GetNode().IsActiveSelf()) OpenDialog();
}

void AdventureComradeSelectDialog::SetMember(int comradeId) {
  // Edits a copy. With comrade 3 and one free slot, tapping 5 fills the free slot, and tapping 3
  // then empties its own without shifting 5. If both slots are taken, tapping 7 only brings up the
  // notice.
  std::vector<int> ids = adventureData->AdventureComradeList();
  auto slot = std::ranges::find(ids, comradeId);
  if (slot == ids.end()) slot = std::ranges::find(ids, AdventureData::NoneComrade);
  if (slot == ids.end()) return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::AdventureComradeLimit);
  *slot = *slot == comradeId ? AdventureData::NoneComrade : comradeId;
  adventureData->SetMember(std::move(ids));
  Reflesh();
}

void AdventureComradeSelectDialog::Reflesh() {
  for (const auto& comrade : playerDataManager->ComradeStatusController().ComradeStatusDataList()) {
    const AdventureData* beyond = playerDataManager->AdventureDataController().GetBeyondAdventure(comrade->Id());
    adventureComradeSelectButtonList[comrade->Id() - 1]->SetAdventure(*comrade, *adventureData, beyond);
  }
  okButton->SetPossible(adventureData->IsOpen() && !adventureData->IsAdventure() && adventureData->IsSetComrade());
}

void AdventureComradeSelectDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("blackPanel", blackPanel);
  field("titleText", titleText);
  field("okButton", okButton);
  field("adventureComradeSelectButtonList", adventureComradeSelectButtonList);
}

}  // namespace Vessil::MainGame::UI
