/*
 * Fills the part that class cards have in common: emblem, name and one of two frames. Derived
 * cards call Show from their own SetData, and pass their field list through Fields here as well.
 */
#include "ranking/classes/RankingBattleClassCard.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "ranking/RankingEmblem.h"

namespace Vessil::MainGame::UI {

void RankingBattleClassCard::Show(RankingClass rankingClass, bool isLit) {
  classIconImage->SetSprite(RankingEmblem(rankingClass));
  // The list name contains markup, so it needs SetRichText.
  classNameText->SetRichText(RankingClassListName(rankingClass));
  frameImage->SetSprite(isLit ? userClassFrameSprite : noneUserClassFrameSprite);
}

void RankingBattleClassCard::Fields(FieldList& field) {
  field("classIconImage", classIconImage);
  field("frameImage", frameImage);
  field("classNameText", classNameText);
  field("userClassFrameSprite", userClassFrameSprite);
  field("noneUserClassFrameSprite", noneUserClassFrameSprite);
}

}  // namespace Vessil::MainGame::UI
