#pragma once

#include "rules/pass/PassQuestData.h"
#include "screens/quests/BaseQuestPanel.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// The row of a quest that pays season points. A premium one counts for everybody, but only pays with the pass.
class PassQuestPanel : public BaseQuestPanel {
 public:
  void Initialize(Action<IntegerEx> onGetReward);
  /// The quest is a `PassQuestData`.
  void SetData(std::shared_ptr<QuestPanelData> data, bool isPremiumActive);
  Vec2 RewardPositioin() const { return itemIconTransform->WorldRect().Center(); }

  void Fields(FieldList& field) override;

 private:
  bool IsLocked() const { return passQuestData->IsPremiumPass() && !isOpenPremium; }
  void ContentReflesh(bool isReceive, bool isPossibleGetReward, int value, float questValue) override;

  Node* itemIconTransform = nullptr;
  Node* backLightObject = nullptr;
  Node* passOnlyIcon = nullptr;
  TextEx* pointText = nullptr;
  const Sprite* normalQuestSprite = nullptr;
  const Sprite* passQuestSprite = nullptr;
  Node* passOnlyLockObject = nullptr;
  CountdownText* timeText = nullptr;
  PassQuestData* passQuestData = nullptr;
  bool isOpenPremium = false;
};

}  // namespace Vessil::MainGame::UI
