/*
 * Runs the defeat dialog as a small state machine: OpenDialog enters Start, Rest moves on to Stay,
 * a tap there leads to End, and Finish returns to None. Start is left either when the star
 * animation, begun by a clip event, completes or when a tap skips it. The task queue hears of the
 * dialog through onTaskOpen and onTaskClose, and animationType ensures that one opening is not
 * reported closed twice. Initialize has to come first, as OpenDialog reads the player data.
 */
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Button.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "mainscreen/frame/FullScreen.h"
#include "rules/DefeatTip.h"
#include "rules/PlayerDataManager.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/stages/BattleStageData.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto AnimationNameStart = "Start", AnimationNameEnd = "End", WeaponSlotName = "Weapon";

}  // namespace

void HeroDeadAnimation::Initialize(const PlayerDataManager& playerData) {
  playerDataManager = &playerData;
  starAnimation->GetNode().SetActive(false);

  heroAnimation->SetIsAutoSkeletonUpdate(false);
  heroAnimation->SetForceHeroSkeleton();
  heroAnimation->SetAnimation(CharacterSkeletonGraphic::AnimationType::Death, false);
  // Steps the Death clip to its end in one go, so that the hero is shown in the final pose and not
  // falling. Without a current track there is nothing to advance.
  if (const TrackEntry* fall = heroAnimation->AnimationState().Current()) {
    heroAnimation->SkeletonGraphic().Advance(fall->AnimationEnd());
  }

  // Without Clear, a second Initialize could leave two handlers, and a single tap would then skip
  // the opening and close the dialog at once.
  button->OnClick.Clear();
  button->OnClick.Subscribe(this, &HeroDeadAnimation::OnClick);
}

void HeroDeadAnimation::OpenDialog(const BattleStageData* battleStageData, bool isTimeUp, Action<> onClose) {
  GetNode().SetActive(true);
  onTaskOpen();
  // The back key takes the same path as a tap: it first skips the opening, then closes. Disabled
  // removes the callback by the same node.
  Director::I().Backkey().AddBackKeyCallback(&GetNode(), Guard(this, [this] { OnClick(); }));
  // A special battle ends by reopening the channel that it was started from, but lets the player finish a dialog.
  SetOverChannels(battleStageData && battleStageData->Type() != StageType::Normal);
  animationType = AnimationType::Start;
  animator->StopAllRoutines();  // A closing that is under way must not finish.
  heroAnimation->SkeletonGraphic().SetAttachment(WeaponSlotName,
                                                 playerDataManager->WeaponStatusController().BattleWeaponSprite());
  title->SetText(Localization::GetText(isTimeUp ? "Hud/TimeUp" : "Hud/Defeat"));
  tipsText->SetRichText(GetText(battleStageData));
  onCloseAction = std::move(onClose);
  Director::I().Sound().PlayUISe(SeDefine::Defeat);
  // The last argument is the point in the clip: 0 replays the opening from its beginning, while
  // OnClick passes 1 to jump to its end.
  animator->Play(AnimationNameStart, 0, 0);
  starAnimation->GetNode().SetActive(false);
}

void HeroDeadAnimation::SetOverChannels(bool isOver) {
  // One below the Dialogs layer puts this above the channels but still under any dialog. The dims
  // set next also record the mode, since IsBelowChannels reads fieldDim.
  GetNode().SetSortingOrder(isOver ? std::optional(SortingOrderOf(ScreenLayer::Dialogs) - 1) : std::nullopt);
  fieldDim->SetActive(!isOver);
  screenDim->SetActive(isOver);
}

std::string HeroDeadAnimation::GetText(const BattleStageData* battleStageData) const {
  return Localization::GetText(ChooseDefeatTip(*playerDataManager, battleStageData));
}

void HeroDeadAnimation::UpdateTip() {
  // The lost stage is not kept after opening, so a refreshed tip is chosen without it.
  if (animationType != AnimationType::None && IsBelowChannels()) tipsText->SetRichText(GetText(nullptr));
}

void HeroDeadAnimation::StartStarAnimation() {
  // A tap may have moved the state to Stay before the clip calls this, and the star must not
  // appear then.
  if (animationType != AnimationType::Start) return;
  starAnimation->GetNode().SetActive(true);
  starAnimation->Play("animation", false)->OnComplete.Subscribe(this, &HeroDeadAnimation::Rest);
}

void HeroDeadAnimation::OnClick() {
  // The first tap goes from Start to Stay and the second from Stay to End. Further taps during End
  // match neither branch, so Finish is not scheduled twice.
  if (animationType == AnimationType::Start) {
    animator->Play(AnimationNameStart, 0, 1);
    Rest();
  } else if (animationType == AnimationType::Stay) {
    animationType = AnimationType::End;
    PlayCallback(*animator, AnimationNameEnd, [this] { Finish(); });
  }
}

void HeroDeadAnimation::Rest() {
  animationType = AnimationType::Stay;
  starAnimation->GetNode().SetActive(false);
}

void HeroDeadAnimation::Finish() {
  // The state must be None before the node is hidden: hiding it leads to Disabled, which would
  // otherwise call onTaskClose as well as the call below.
  animationType = AnimationType::None;
  GetNode().SetActive(false);
  onCloseAction();
  onTaskClose();
}

void HeroDeadAnimation::Disabled() {
  if (!Director::IsNull()) Director::I().Backkey().RemoveBackKeyCallback(&GetNode());
  // After Finish the state is already None and nothing is reported. From any other state the queue
  // is released here, but onCloseAction is not run.
  if (std::exchange(animationType, AnimationType::None) != AnimationType::None) onTaskClose();
}

void HeroDeadAnimation::ClipMethods(ClipMethodList& method) {
  method("StartStarAnimation", [this] { StartStarAnimation(); });
}

void HeroDeadAnimation::Fields(FieldList& field) {
  field("button", button);
  field("animator", animator);
  field("title", title);
  field("tipsText", tipsText);
  field("heroAnimation", heroAnimation);
  field("starAnimation", starAnimation);
  field("fieldDim", fieldDim);
  field("screenDim", screenDim);
}

}  // namespace Vessil::MainGame::UI
