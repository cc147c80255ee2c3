#pragma once

#include "engine/widgets/Image.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The card of any goal that pays a reward, written `<QuestRow>`: lit while the reward waits, and covered and ticked
/// once it is taken. What derives from it brings the reward, the button and any gauge.
class QuestRow : public Component {
 public:
  void Fields(FieldList& field) override;

 protected:
  void ShowState(bool isReceive, bool isPossibleGetReward);

  TextEx* questText = nullptr;

 private:
  Node* rewardCompleteObject = nullptr;
  Node* completeOverlap = nullptr;
  Image* frameImage = nullptr;
  const Sprite* impossibleFrameSprite = nullptr;
  const Sprite* possibleFrameSprite = nullptr;
};

}  // namespace Vessil::MainGame::UI
