/*
 * Draws the state shared by quest cards from two separate flags: the taken flag shows the cover
 * and the completion mark, and the claimable flag picks the frame. Derived rows call ShowState
 * whenever their goal changes.
 */
#include "screens/quests/QuestRow.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void QuestRow::ShowState(bool isReceive, bool isPossibleGetReward) {
  completeOverlap->SetActive(isReceive);
  rewardCompleteObject->SetActive(isReceive);
  frameImage->SetSprite(isPossibleGetReward ? possibleFrameSprite : impossibleFrameSprite);
}

void QuestRow::Fields(FieldList& field) {
  field("questText", questText);
  field("rewardCompleteObject", rewardCompleteObject);
  field("completeOverlap", completeOverlap);
  field("frameImage", frameImage);
  field("impossibleFrameSprite", impossibleFrameSprite);
  field("possibleFrameSprite", possibleFrameSprite);
}

}  // namespace Vessil::MainGame::UI
