/*
 * Binds a row to a quest and turns a press into grants. Repeat quests are claimed in a timed loop
 * owned by QuestPanelData, the others once. Initialize supplies the callbacks that pay the item
 * and refresh the list.
 */
#include "screens/quests/QuestPanel.h"

#include "core/Director.h"
#include "core/define/Define.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void QuestPanel::Initialize(QuestPanelData::Grant grant, Action<> onEnd) {
  onGetReward = std::move(grant);
  animationEndCallbaclk = std::move(onEnd);
}

void QuestPanel::SetData(std::shared_ptr<QuestPanelData> data, IItemStatusData* itemStatusData, bool isRepeatQuest) {
  // Follow redraws the count, which asks IsValueOver, so this is set before it.
  isRepeat = isRepeatQuest;
  const IQuestData& quest = data->QuestData();
  itemCountIcon->SetData(itemStatusData, Define::GetValue(quest.ItemId(), quest.ItemCount().Value()));
  // The callback holds its own pointer to the entry, which keeps the pressed quest alive even if
  // the row is bound to another one.
  rewardButton->SetUpReward(AdVideo::DailyQuest, [this, data, isRepeatQuest] {
    isRepeatQuest ? ClaimAll(*data) : ClaimOnce(data->QuestData());
  });
  rewardButton->SetAd(quest.IsAd());
  rewardButton->SetSprite(quest.IsAd() ? adQuestSprite : normalQuestSprite);
  Follow(std::move(data));
  QuestData()->SetAnimationCallback(*this, LoopGrant(), [this] {
    ContentReflesh();
    animationEndCallbaclk();
  });
}

void QuestPanel::ClaimAll(QuestPanelData& data) {
  // Without a host row the loop cannot start, so everything is claimed at once. Three claims of 10
  // become one grant of 30.
  if (data.IsPossibleAnimation()) return data.StartAnimation();
  FinishClaiming(data);
  animationEndCallbaclk();
}

void QuestPanel::ClaimOnce(IQuestData& quest) {
  if (!quest.GetReward()) return;
  onGetReward(quest.ItemId(), quest.ItemCount());
  animationEndCallbaclk();
}

QuestPanelData::Grant QuestPanel::LoopGrant() {
  return [this](int id, const INumeralEx& count) {
    onGetReward(id, count);
    if (IsActiveAndEnabled()) gaugeAnimation->PlayAnimation();
    Director::I().Sound().PlayUISe(SeDefine::GetRewardRare);
  };
}

void QuestPanel::FinishClaiming(QuestPanelData& data) { data.GetAllReward(LoopGrant()); }

void QuestPanel::Fields(FieldList& field) {
  BaseQuestPanel::Fields(field);
  field("itemCountIcon", itemCountIcon);
  field("normalQuestSprite", normalQuestSprite);
  field("adQuestSprite", adQuestSprite);
}

void QuestPanel::Disabled() {
  // Hiding the row would cut the loop short, so the rest is granted now, unless Director, which
  // plays the sound, is gone.
  if (QuestData() && QuestData()->IsAnimation() && !Director::IsNull()) FinishClaiming(*QuestData());
}

}  // namespace Vessil::MainGame::UI
