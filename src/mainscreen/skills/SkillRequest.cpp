/*
 * Shows a skill's requirements as rows with tick boxes. `SkillRequest` chooses the rows and works
 * out which of them hold, and `SkillRequestContent` only draws the state that it is handed.
 */
#include "mainscreen/skills/SkillRequest.h"

#include <algorithm>

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {

void SkillRequestContent::SetData(bool isActive, std::string requestText) {
  achieveCheckImage->GetNode().SetActive(isActive);
  skillText->SetRichText(std::move(requestText));
  checkBoxImage->SetSprite(isActive ? achieveCheckBoxSprite : notAchieveCheckBoxSprite);
  checkBoxImage->SetColor(isActive ? Color::FromRgb(0xFFEA00) : Color::White());
}

void SkillRequestContent::Fields(FieldList& field) {
  field("checkBoxImage", checkBoxImage);
  field("achieveCheckImage", achieveCheckImage);
  field("skillText", skillText);
  field("achieveCheckBoxSprite", achieveCheckBoxSprite);
  field("notAchieveCheckBoxSprite", notAchieveCheckBoxSprite);
}

void SkillRequest::SetData(const SkillContent& skillContent) {
  const auto& requests = skillContent.SkillData().RequestTextList();
  GetNode().SetActive(!requests.empty());
  if (requests.empty()) return;

  const SkillContents& parts = skillContent.SubContentList();
  // Without sub-contents there is one validity for the whole skill, so a single row shows it with
  // the skill's own `RequestText`, however many entries `requests` has.
  if (parts.empty()) {
    ShowRows(skillRequestContentList, 1);
    return skillRequestContentList[0]->SetData(skillContent.IsContentValidity(),
                                               skillContent.SkillData().RequestText());
  }
  ShowRows(skillRequestContentList, requests.size());
  for (std::size_t row = 0; const auto& [id, text] : requests) {
    // Parts are matched by id and not by position, so the two lists may differ in order. A request
    // with no matching part shows as not met.
    const auto part = std::ranges::find(parts, id, &SkillContent::Id);
    skillRequestContentList[row++]->SetData(part != parts.end() && (*part)->IsContentValidity(), text);
  }
}

void SkillRequest::Fields(FieldList& field) { field("skillRequestContentList", skillRequestContentList); }

}  // namespace Vessil::MainGame::UI
