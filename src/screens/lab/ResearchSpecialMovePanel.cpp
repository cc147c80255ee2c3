/*
 * Shows one special move as a list row with its research steps, and keeps those steps current
 * through events. Initialize has to come first, since SetData uses the stored item controller to
 * find the materials to follow. SetData moves the row's subscriptions to the given research,
 * paints the move and ends in CheckResearchPossible, which the same events call again later.
 */
#include "screens/lab/ResearchSpecialMovePanel.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

void ResearchButton::Research(bool isPossible) {
  Show(false, true);
  button->SetPossible(isPossible);
  button->SetIsEnable(true);
}

void ResearchButton::Show(bool isComplete, bool hasButton) {
  isComplete ? gradationController->SetColor(CompleteRightColor, CompleteLeftColor)
             : gradationController->SetColor(NotCompleteColor);
  completeText->SetActive(isComplete);
  lineImage->SetActive(isComplete);
  button->GetNode().SetActive(hasButton);
}

void ResearchButton::Fields(FieldList& field) {
  field("gradationController", gradationController);
  field("completeText", completeText);
  field("lineImage", lineImage);
  field("button", button);
}

void ResearchSpecialMovePanel::Initialize(const Action<>& onClickCallback, const ItemStatusController& items) {
  itemStatusController = &items;
  button->SetClick(onClickCallback);
  for (ResearchButton* step : researchButtonList) step->Button().SetClick(onClickCallback);
}

// SetData uses this one list both to subscribe and to unsubscribe, so an event added here is
// covered on both sides.
std::vector<const Event<>*> ResearchSpecialMovePanel::EventsOf(const Data::ResearchData& research) const {
  std::vector events{&research.OnResearchLevelUp};
  for (const ItemStatusData* material : LabRules::Materials(research, *itemStatusController)) {
    events.push_back(&material->OnChangeGameQuantityCallback);
  }
  return events;
}

void ResearchSpecialMovePanel::SetData(Data::ResearchData& research, bool isEquip) {
  // A row can be handed another research. Without this step the former one would go on calling the
  // row, and setting the same research again would subscribe it twice. The first call finds null
  // and has nothing to drop.
  if (researchData) {
    for (const Event<>* event : EventsOf(*researchData)) event->Unsubscribe(this);
  }
  researchData = &research;
  for (const Event<>* event : EventsOf(research))
    event->Subscribe(this, &ResearchSpecialMovePanel::CheckResearchPossible);

  SpecialMoveStatusData& move = research.SpecialMoveStatusData();
  itemIcon->SetData(&move);
  itemIcon->SetIconColor(move.Has() ? Color::White() : Color::Black());
  levelText->SetRichText(LevelText(move.Level(), 17));
  levelText->GetNode().SetActive(move.Has());
  lockIcon->SetActive(!move.Has());
  blackCoverImage->SetActive(!move.Has());
  setNowText->SetActive(isEquip);
  nameText->SetText(move.Name());
  rarityText->SetText(Localization::GetText(LocalizeSheet::Define, "Rarity", static_cast<int>(move.Rarity())));
  rarityText->SetColor(ColorDefine::RarityColor(move.Rarity()));
  CheckResearchPossible();
}

void ResearchSpecialMovePanel::CheckResearchPossible() {
  const int level = researchData->Level();
  for (int i = 0; i < std::ssize(researchButtonList); ++i) {
    ResearchButton& step = *researchButtonList[i];
    // At level 1, step 0 is complete, step 1 offers the attempt and step 2 is closed.
    if (i < level) step.Complete();
    if (i == level) step.Research(LabRules::IsPossible(*researchData, *itemStatusController));
    if (i > level) step.Close();
  }
  // Until the last level the open step's button takes the click. Once no step has a button, the
  // row's own takes over, with the same callback from Initialize.
  button->SetIsEnable(researchData->IsMaxLevel());
}

SelectStatusButton* ResearchSpecialMovePanel::GetFrontResearchButton() const {
  // The maximum is tested first because the level serves as the index of the next step, and there
  // is none after the last.
  return researchData->IsMaxLevel() ? nullptr : &researchButtonList.at(researchData->Level())->Button();
}

void ResearchSpecialMovePanel::Fields(FieldList& field) {
  field("button", button);
  field("itemIcon", itemIcon);
  field("setNowText", setNowText);
  field("levelText", levelText);
  field("lockIcon", lockIcon);
  field("blackCoverImage", blackCoverImage);
  field("nameText", nameText);
  field("rarityText", rarityText);
  field("researchButtonList", researchButtonList);
}

}  // namespace Vessil::MainGame::UI
