/*
 * Draws one comrade either as a bare portrait with its suitability arrows, or as a picker entry
 * with level, evolution count and assignment. The picker form builds on the portrait form and then
 * overrides parts of it, so the order of calls matters.
 */
#include "screens/adventure/AdventureComradeSelectButton.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

void AdventureComradeSelectButton::SetIcon(const ComradeStatusData& comrade, int areaId) {
  comradeIcon->SetData(comrade);
  shadow->SetActive(true);
  upIcon->SetActive(comrade.ForteAdventureId() == areaId);
  downIcon->SetActive(comrade.WeakAdventureId() == areaId);
  // Hidden for the bare portrait; SetAdventure turns it on again after calling this.
  marks->SetActive(false);
}

void AdventureComradeSelectButton::SetAdventure(const ComradeStatusData& comrade, const AdventureData& setting,
                                                const AdventureData* beyond) {
  SetIcon(comrade, setting.Id());
  StatusUpdate(comrade);
  // Areas are compared by address, so both must come from the same list. A null `beyond` makes the
  // comrade neither here nor elsewhere.
  const bool isHere = beyond == &setting, isElsewhere = beyond && !isHere, isUnderWay = setting.IsAdventure();
  // A comrade already here stays tappable, which is how it gets removed. Once the area is under
  // way, nobody can be changed.
  SetIsEnable(comrade.IsOpen() && !isElsewhere && !isUnderWay && setting.IsOpen());
  marks->SetActive(true);
  // While the area is under way, everyone is covered except those who went.
  blackOverCover->SetActive(isElsewhere || (isUnderWay && !isHere) || !setting.IsOpen());
  adventureText->SetText(isElsewhere ? beyond->Name() : "");
  setNowText->SetText(Localization::GetText(isUnderWay ? "Common/AdventureNow" : "Common/SetNow"));
  setFrame->SetActive(isHere);
  shadow->SetActive(!isHere);
}

void AdventureComradeSelectButton::StatusUpdate(const ComradeStatusData& comrade) {
  constexpr int LevelWordSize = 18;
  lockImage->SetActive(!comrade.IsOpen());
  levelText->GetNode().SetActive(comrade.IsOpen());
  levelText->SetRichText(LevelText(comrade.Level(), LevelWordSize));
  // The parent is switched, so whatever surrounds the number disappears with it at zero
  // evolutions.
  evoText->GetNode().Parent()->SetActive(comrade.IsOpen() && comrade.EvolutionCount() > 0);
  evoText->SetText(std::to_string(comrade.EvolutionCount()));
}

void AdventureComradeSelectButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("comradeIcon", comradeIcon);
  field("shadow", shadow);
  field("upIcon", upIcon);
  field("downIcon", downIcon);
  field("marks", marks);
  field("blackOverCover", blackOverCover);
  field("adventureText", adventureText);
  field("lockImage", lockImage);
  field("levelText", levelText);
  field("evoText", evoText);
  field("setNowText", setNowText);
  field("setFrame", setFrame);
}

}  // namespace Vessil::MainGame::UI
