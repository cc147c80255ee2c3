/*
 * Fills one line with an old and a new value and uncovers the second step by step. The setters
 * decide isChange and isUp, then SetTexts hides everything but the first value; SetActive later
 * reads the two flags, so a setter must run before the phases.
 */
#include "mainscreen/summon/rates/StatusChange.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void StatusChange::SetRate(float value1, float value2) {
  isChange = value1 != value2;
  isUp = value1 < value2;
  const std::string percent = Localization::GetText("Common/UPercent");
  SetTexts(NumberUnit::ToRateString(value1, "0.0000") + percent, NumberUnit::ToRateString(value2, "0.0000") + percent);
}

// The overload for two levels marks a rise without comparing them, so the flags are cleared after
// it.
void StatusChange::SetLevel(int value) {
  SetLevel(value, value);
  isChange = isUp = false;
}

void StatusChange::SetLevel(int value1, int value2) {
  isChange = isUp = true;
  const std::string word = Localization::GetText("Common/Lv");
  SetTexts(word + std::to_string(value1), word + std::to_string(value2));
}

void StatusChange::SetTexts(std::string first, std::string second) {
  valueText1->SetText(std::move(first));
  valueText2->SetText(std::move(second));
  valueText1->GetNode().SetActive(true);
  arrowText->GetNode().SetActive(false);
  valueText2->GetNode().SetActive(false);
  upImageObject->SetActive(false);
}

// A fall from 3 to 2 percent uncovers the arrow and the new value in white, without the mark.
// Equal rates uncover nothing.
void StatusChange::SetActive(int phase) {
  if (phase == 2) upImageObject->SetActive(isUp);
  if (phase != 0 && phase != 1) return;
  TextEx* text = phase == 0 ? arrowText : valueText2;
  text->GetNode().SetActive(isChange);
  text->SetColor(isUp ? ColorDefine::Yellow2 : Color::White());
}

void StatusChange::Fields(FieldList& field) {
  field("valueText1", valueText1);
  field("arrowText", arrowText);
  field("valueText2", valueText2);
  field("upImageObject", upImageObject);
}

}  // namespace Vessil::MainGame::UI
