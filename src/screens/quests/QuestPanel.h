#pragma once

#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "screens/quests/BaseQuestPanel.h"

namespace Vessil::MainGame::UI {

/// The row of a daily, repeat or beginner quest, which pays an item.
class QuestPanel : public BaseQuestPanel {
 public:
  /// `grant` pays what has been claimed, and `onEnd` follows the last claim of a press.
  void Initialize(QuestPanelData::Grant grant, Action<> onEnd);
  void SetData(std::shared_ptr<QuestPanelData> data, IItemStatusData* itemStatusData, bool isRepeatQuest);
  /// Grants what is left of that quest's claim loop, from this row.
  void FinishClaiming(QuestPanelData& data);
  Vec2 RewardPositioin() const { return itemCountIcon->GetNode().WorldRect().Center(); }

  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  bool IsValueOver() const override { return isRepeat; }
  // These take the quest that was pressed, which after a video need not be the one that the row shows.
  void ClaimAll(QuestPanelData& data);
  void ClaimOnce(IQuestData& quest);
  QuestPanelData::Grant LoopGrant();

  ItemCountIcon* itemCountIcon = nullptr;
  const Sprite* normalQuestSprite = nullptr;
  const Sprite* adQuestSprite = nullptr;
  bool isRepeat = false;
  QuestPanelData::Grant onGetReward;
  Action<> animationEndCallbaclk;
};

}  // namespace Vessil::MainGame::UI
