/*
 * Lets the player step through a dungeon's floors, shows what the chosen floor pays, and counts up
 * to a newly opened one. SetLevel is the path for a choice: it clamps the floor, writes it to the
 * dungeon's record and redraws, while SetPanelLevel only draws. SetData rebinds the panel, moving
 * the clear subscription to the new dungeon and noting its highest cleared floor. A later clear
 * moves the choice only if that floor has changed.
 */
#include "screens/dungeon/panels/DungeonLevelSelectPanel.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "screens/dungeon/DungeonSprites.h"
#include "screens/dungeon/dialogs/DungeonDialog.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

constexpr int LevelFontSize = 64, ButtonLevelFontSize = 31;
constexpr float JumpStepTime = 0.1f, JumpEndTime = 0.13333334f;

}  // namespace

void DungeonLevelSelectPanel::Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart) {
  DungeonNormalPanel::Initialize(player, dialog, std::move(onStart));
  DungeonDataController().OnChangeReward.Subscribe(this, [this] {
    // The event can come before SetData has bound a dungeon, and a locked card has no floor's
    // reward to refresh.
    if (dungeonStatusData && IsRelease()) SetClearReward(SelectLevel());
  });
  clearRewardButton->SetClick([this] {
    IItemStatusDialogManager::Open(playerDataManager->GetItemStatusData(dungeonStatusData->GettingItemId()));
  });
  for (const auto& [button, step] : {std::pair{levelDownButton, -1}, std::pair{levelUpButton, 1}}) {
    const Action<> move = [this, step] { SetLevel(SelectLevel() + step); };
    button->SetClick(move);
    button->SetPress(move, true);
  }
}

void DungeonLevelSelectPanel::SetData(DungeonData& dungeon) {
  // Cells are reused, so the old dungeon must stop calling this one. This has to run before the
  // base replaces dungeonStatusData.
  if (dungeonStatusData) dungeonStatusData->OnDungeonClear.Unsubscribe(this);
  DungeonNormalPanel::SetData(dungeon);
  dungeonImage->SetSprite(SpriteOf(dungeonSpriteList, dungeon.DungeonType()));
  clearRewardImage->SetSprite(playerDataManager->GetItemStatusData(dungeon.GettingItemId())->IconSprite());
  levelupEffect->GetNode().SetActive(false);
  clearMaxLevel = dungeon.ClearMaxLevel();
  dungeon.OnDungeonClear.Subscribe(this, [this] { DungeonClear(); });
}

void DungeonLevelSelectPanel::StatusUpdate() {
  DungeonNormalPanel::StatusUpdate();
  if (IsRelease()) SetLevel(SelectLevel());
}

void DungeonLevelSelectPanel::SetLevel(int level) {
  const int max = dungeonStatusData->PossibleChallengeMaxLevel();
  // The maximum must be at least 1, as std::clamp is undefined when its bounds are reversed. With
  // a maximum of 12, a step to 13 stays at 12 and a step to 0 gives 1.
  level = std::clamp(level, 1, max);
  dungeonStatusData->SetSelection(level);
  SetPanelLevel(level);
  levelText->SetColor(level == max ? ColorDefine::Yellow2 : Color::White());
  levelDownButton->GetNode().SetActive(level > 1);
  levelUpButton->GetNode().SetActive(level < max);
  // Whether a skip is possible depends on the chosen floor, so its button is redrawn with the
  // choice.
  SetDungeonSkipButton();
}

void DungeonLevelSelectPanel::SetPanelLevel(int level) {
  const std::string floor = GetText("Common/FloorNumber");
  levelText->SetRichText(Format(floor, Define::SizeHtmlText(std::to_string(level), LevelFontSize)));
  startButton->SetRichText(
      Format(GetText("Common/ChallengeTo"), Define::SizeHtmlText(Format(floor, level), ButtonLevelFontSize)));
  SetClearReward(level);
}

void DungeonLevelSelectPanel::SetClearReward(int level) {
  rewardUpIcon->SetActive(
      playerDataManager->UserStatusManager().GetData(SpecialStatusType::DungeonRewardUp)->IsActive());
  const ItemStatusData& item =
      *playerDataManager->ItemStatusController().GetItemStatusData(dungeonStatusData->GettingItemId());
  clearRewardText->SetText(
      item.GetCount(DungeonDataController().GetDungeonReward(dungeonStatusData->DungeonType(), level, 1).ItemCount)
          .ToString());
}

void DungeonLevelSelectPanel::DungeonClear() {
  const int newest = dungeonStatusData->ClearMaxLevel();
  // The exchange stores the new highest floor and returns the old one. Going from 7 to 8 moves the
  // choice, while winning floor 3 again leaves 8 at 8 and the choice alone.
  if (std::exchange(clearMaxLevel, newest) != newest) SetSelectPossibleChallengeMaxLevel();
}

void DungeonLevelSelectPanel::SetSelectPossibleChallengeMaxLevel() {
  StatusUpdate();
  SetLevel(dungeonStatusData->PossibleChallengeMaxLevel());
}

void DungeonLevelSelectPanel::SkipDungeon(int count) {
  const int level = SelectLevel();
  const auto payment = PaySkip(level, count, true);
  if (!payment) return;
  // The battle goes on behind the animation, and a further stage would raise the worth of a minute.
  const INumeralEx worth = payment->RewardItemData->GetCount(payment->AddItemCount);
  // The dungeon and floor are captured by themselves, because this cell may have been given
  // another dungeon by the time the callback runs.
  dungeonDialog->OpenDungeonSkipAnimation(
      dungeonStatusData->DungeonType(), [dialog = dungeonDialog, dungeon = dungeonStatusData, level, payment, worth] {
        dialog->OpenNormalDialog(*dungeon, level, *payment->RewardItemData, payment->AddItemCount, worth);
      });
}

void DungeonLevelSelectPanel::StartJumpLevelupEffect(int startLevel, Action<> onComplete) {
  levelupEffectRoutine.Stop();
  levelupEffectRoutine = StartRoutine(JumpLevelupRoutine(startLevel, std::move(onComplete)));
}

Task<> DungeonLevelSelectPanel::JumpLevelupRoutine(int level, Action<> onComplete) {
  Utility::PlayOnceAndHide(*levelupEffect, "animation2");
  // Only the display moves during the count; the choice is written after it. From 3 with a maximum
  // of 5 it shows 4, then 5, for a tenth of a second each. At the maximum already, the loop is
  // passed over.
  while (level < dungeonStatusData->PossibleChallengeMaxLevel()) {
    levelupAnimation->Play("Levelup", 0, 0);
    SetPanelLevel(++level);
    Director::I().Sound().PlayUISe(SeDefine::ComradeLevelUp);
    co_await WaitSeconds(JumpStepTime);
  }
  co_await WaitSeconds(JumpEndTime);
  SetSelectPossibleChallengeMaxLevel();
  onComplete();
}

void DungeonLevelSelectPanel::StopLevelup() {
  // With no count running there is nothing to settle, and going on would move the player's own
  // choice to the newest floor.
  if (!levelupEffectRoutine.IsRunning()) return;
  levelupEffectRoutine.Stop();
  levelupEffect->GetNode().SetActive(false);
  levelupAnimation->Play("Stay", 0, 0);
  // The count may have been cut off at a middle floor, so the end it was heading for is set here.
  SetSelectPossibleChallengeMaxLevel();
}

void DungeonLevelSelectPanel::Fields(FieldList& field) {
  DungeonNormalPanel::Fields(field);
  field("dungeonSpriteList", dungeonSpriteList);
  field("clearRewardImage", clearRewardImage);
  field("clearRewardButton", clearRewardButton);
  field("clearRewardText", clearRewardText);
  field("rewardUpIcon", rewardUpIcon);
  field("levelText", levelText);
  field("levelDownButton", levelDownButton);
  field("levelUpButton", levelUpButton);
  field("levelupAnimation", levelupAnimation);
  field("levelupEffect", levelupEffect);
}

}  // namespace Vessil::MainGame::UI
