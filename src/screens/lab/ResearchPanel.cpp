/*
 * Paints one research level by comparing its zero-based index with the move's current level: a
 * lower index is done, an equal one is next and a higher one is locked.
 */
#include "screens/lab/ResearchPanel.h"

#include "engine/scene/FieldList.h"
#include "rules/research/LabRules.h"
#include "rules/skills/SkillLinks.h"

namespace Vessil::MainGame::UI {

void ResearchPanel::SetData(const ResearchData& research, int index, bool isAnimation) {
  using Move = SpecialMoveStatusMasterData;
  constexpr std::array Descriptions{&Move::ResearchReinforceDescription1, &Move::ResearchReinforceDescription2,
                                    &Move::ResearchReinforceDescription3};
  const Move& move = research.SpecialMoveStatusData().MasterData();
  const int level = research.Level();
  researchLevelText->SetText(std::to_string(index + 1));
  // The index picks the description as well as the state, so it must be 0 to 2; at() throws for
  // anything else.
  statusText->SetRichText(SkillLinks::GetLinkText((move.*Descriptions.at(index))()));
  // At level 1, index 0 is complete, index 1 shows its success rate and may bound, and index 2 is
  // locked and covered.
  isBound = isAnimation && index == level;
  // Has to follow the assignment of isBound, which PlayStar reads.
  PlayStar();

  completeObject->SetActive(index < level);
  successRateObject->SetActive(index == level);
  if (index == level) successRateText->SetText(LabRules::RateText(research.GetSuccessRate()));
  lockObject->SetActive(index > level);
  blackCoverObject->SetActive(index > level);
}

void ResearchPanel::SetSimple() {
  for (Node* mark : {completeObject, successRateObject, lockObject, blackCoverObject}) mark->SetActive(false);
}

void ResearchPanel::Fields(FieldList& field) {
  field("researchLevelText", researchLevelText);
  field("statusText", statusText);
  field("starAnimation", starAnimation);
  field("completeObject", completeObject);
  field("successRateObject", successRateObject);
  field("successRateText", successRateText);
  field("lockObject", lockObject);
  field("blackCoverObject", blackCoverObject);
}

}  // namespace Vessil::MainGame::UI
