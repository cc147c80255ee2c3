/*
 * Draws one skill of a tactic from values that its caller works out: the tactic's level and how
 * far the chain gets. The lock depends on the level alone, while the arrows, star cover and frame
 * follow the two validity flags, so a skill can be unlocked and still look inactive.
 */
#include "screens/details/TacticsSkillPanel.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Node.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

void TacticsSkillPanel::SetData(int level, const TacticsStatusData& tacticsStatusData, int number, bool isFrontValidity,
                                bool isValidity) {
  const SkillContent* content = tacticsStatusData.GetSkillContent(number);
  // A number without a skill hides the panel and leaves its other contents as they were.
  GetNode().SetActive(content);
  if (!content) return;
  skillRequest->SetData(*content);
  skillText->SetRichText(tacticsStatusData.GetSkillText(number));

  const int openLevel = tacticsStatusData.GetTacticsRequestOpenLevel(number);
  // The opening level itself counts as open: with openLevel 10, level 9 shows the lock and level
  // 10 does not.
  lockOverlap->SetActive(level < openLevel);
  levelOpenTextPosition->SetActive(level < openLevel);
  levelOpenText->SetRichText(LevelText(openLevel, 14));

  starCover->SetActive(!isValidity);
  requestActiveObject->SetActive(isValidity);
  // Where the chain stops, the front arrow is active and the panel's own arrow is not.
  frontArrow->SetColor(isFrontValidity ? ActiveColor : InactiveColor);
  selfArrow->SetColor(isValidity ? ActiveColor : InactiveColor);
  skillFrameImage->SetSprite(isValidity ? activeSkillFrameSprite : inactiveSkillFrameSprite);
  skillFrameImage->SetColor(isValidity ? Color::FromRgb(0xFFFABF) : Color::White());
}

void TacticsSkillPanel::Fields(FieldList& field) {
  field("skillRequest", skillRequest);
  field("skillText", skillText);
  field("lockOverlap", lockOverlap);
  field("levelOpenTextPosition", levelOpenTextPosition);
  field("levelOpenText", levelOpenText);
  field("frontArrow", frontArrow);
  field("selfArrow", selfArrow);
  field("starCover", starCover);
  field("requestActiveObject", requestActiveObject);
  field("skillFrameImage", skillFrameImage);
  field("activeSkillFrameSprite", activeSkillFrameSprite);
  field("inactiveSkillFrameSprite", inactiveSkillFrameSprite);
}

}  // namespace Vessil::MainGame::UI
