/*
 * Shows one pass quest and passes its points on when it is claimed. `Initialize` sets the button
 * once per panel, while `SetData` runs for each quest the panel comes to show. A premium quest
 * without the pass is locked, which blocks the claim but not the progress.
 */
#include "screens/pass/PassQuestPanel.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"

namespace Vessil::MainGame::UI {

void PassQuestPanel::Initialize(Action<IntegerEx> onGetReward) {
  rewardButton->SetUpReward(AdVideo::PassQuest, [this, onGetReward] {
    // The quest is looked up at the press, so one handler serves whichever quest the row shows.
    // The lock is tested first, because `GetReward` would already make the claim.
    if (!IsLocked() && passQuestData->GetReward()) onGetReward(passQuestData->ItemCount());
  });
  rewardButton->SetAd(false);
}

void PassQuestPanel::SetData(std::shared_ptr<QuestPanelData> data, bool isPremiumActive) {
  passQuestData = &static_cast<PassQuestData&>(data->QuestData());
  isOpenPremium = isPremiumActive;
  rewardButton->SetSprite(passQuestData->IsPremiumPass() ? passQuestSprite : normalQuestSprite);
  passOnlyIcon->SetActive(passQuestData->IsPremiumPass());
  passOnlyLockObject->SetActive(IsLocked());
  pointText->SetText(Format(Localization::GetText("Pass/Points"), passQuestData->ItemCount().Value()));
  timeText->CountDownTo(Director::I().UserCommon().NextDayTime());
  // Comes last: `data` is moved away here, and `ContentReflesh` needs the quest and the premium
  // flag set above.
  Follow(std::move(data));
}

void PassQuestPanel::ContentReflesh(bool isReceive, bool isPossibleGetReward, int value, float questValue) {
  // A finished but locked quest is passed on as not claimable, yet its back light below still
  // comes on.
  BaseQuestPanel::ContentReflesh(isReceive, isPossibleGetReward && !IsLocked(), value, questValue);
  backLightObject->SetActive(isPossibleGetReward);
  timeText->GetNode().SetActive(!isReceive);
}

void PassQuestPanel::Fields(FieldList& field) {
  BaseQuestPanel::Fields(field);
  field("itemIconTransform", itemIconTransform);
  field("backLightObject", backLightObject);
  field("passOnlyIcon", passOnlyIcon);
  field("pointText", pointText);
  field("normalQuestSprite", normalQuestSprite);
  field("passQuestSprite", passQuestSprite);
  field("passOnlyLockObject", passOnlyLockObject);
  field("timeText", timeText);
}

}  // namespace Vessil::MainGame::UI
