/*
 * Lets the player pick the hero or a comrade from a set of buttons, and reports the choice on
 * confirmation. Initialize binds the buttons to their data by id. OpenDialog marks the current
 * choice and refreshes the buttons; presses then move the mark, and the decision button passes the
 * chosen id to the caller.
 */
#include "screens/options/ChangeNyaDialog.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::Option {

void NyaSelectButton::UpdateData() {
  // A button without a comrade stands for the hero, whose picture and level come from the hero's
  // controller.
  if (comradeStatusData) {
    portrait->SetData(*comradeStatusData);
  } else {
    iconImage->SetSprite(heroStatusController->HeroSprite());
  }
  const int level = comradeStatusData ? comradeStatusData->Level() : heroStatusController->HeroLevel();
  levelText->GetNode().SetActive(HasJoined());
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(level));

  // Counts as zero for the hero and for a comrade who has not joined, which hides the whole badge
  // through its parent node.
  const int evolutions = comradeStatusData && HasJoined() ? comradeStatusData->EvolutionCount() : 0;
  evolutionText->GetNode().Parent()->SetActive(evolutions > 0);
  evolutionText->SetText(std::to_string(evolutions));
  lockImage->SetActive(!HasJoined());
}

void NyaSelectButton::SetSelect(bool isSelect) {
  // Neither the current choice nor a locked entry can be pressed.
  SetIsEnable(!isSelect && HasJoined());
  shadow->SetActive(!isSelect);
  setFrameImage->SetActive(isSelect);
  setText->SetActive(isSelect);
}

void NyaSelectButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("portrait", portrait);
  field("iconImage", iconImage);
  field("levelText", levelText);
  field("evolutionText", evolutionText);
  field("lockImage", lockImage);
  field("shadow", shadow);
  field("setFrameImage", setFrameImage);
  field("setText", setText);
}

void ChangeNyaDialog::Initialize(const HeroStatusController& hero, const ComradeStatusController& comrades) {
  nyaSelectButton.front()->Initialize(hero);
  // Comrades are placed by id and the hero holds index 0, so ids must start above 0; at() throws
  // for one beyond the list.
  for (const auto& comrade : comrades.ComradeStatusDataList()) nyaSelectButton.at(comrade->Id())->Initialize(*comrade);
  for (NyaSelectButton* button : nyaSelectButton) button->SetClick([this, button] { SetSelect(button->Id()); });
}

void ChangeNyaDialog::OpenDialog(int id, Action<int> onDecision) {
  SetSelect(id);
  // Set again on each opening, so the decision goes to the present caller. Until it is pressed, a
  // selection changes nothing outside the dialog.
  decisionButton->SetClick([this, onDecision] {
    onDecision(selectId);
    CloseDialog();
  });
  for (NyaSelectButton* button : nyaSelectButton) button->UpdateData();
  OpenDialog();
}

void ChangeNyaDialog::SetSelect(int id) {
  selectId = id;
  for (NyaSelectButton* button : nyaSelectButton) button->SetSelect(button->Id() == id);
}

void ChangeNyaDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("nyaSelectButton", nyaSelectButton);
  field("decisionButton", decisionButton);
}

}  // namespace Vessil::MainGame::Option
