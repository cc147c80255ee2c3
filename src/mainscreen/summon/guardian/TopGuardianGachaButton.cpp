/*
 * Keeps the main screen's guardian button in step with the machine and the player's highest stage.
 * With a pull waiting it is lit and can be tapped; otherwise it is grey and counts the stages
 * towards the next pull, or is hidden. A burst plays when a pull arrives after there was none.
 * While it plays, draws and stage changes leave the button alone, and the burst's end catches up.
 */
#include "mainscreen/summon/guardian/TopGuardianGachaButton.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "rules/gacha/GachaDataController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/stages/StageDataController.h"
#include "ui/button/NoticeIcon.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int Span = GachaDataController::AddGuardianGachaSpan;

}  // namespace

void TopGuardianGachaButton::Initialize(const ReincarnationController& reincarnationController,
                                        const StageDataController& stages, const GuardianGachaData& machine) {
  stageDataController = &stages;
  guardianGachaData = &machine;
  const int limit = reincarnationController.SacredTreasureAndGuardianGachaMaxStageId();
  // Rounds the limit down to a whole span and takes the stage before it. Were the span 10 and the
  // limit 95, this gives 95 - 5 - 1 = 89: from stage 90 on no further pull is ahead. Before a
  // reincarnation, -1 lies below every stage, so the button shows only while a pull waits.
  maxStageId = reincarnationController.IsReincarnation() ? limit - limit % Span - 1 : -1;
  SetActive(machine.IsRemaining());
  StatusUpdate();

  // StatusUpdate goes first because it may bring the button into view, and SetActive plays no
  // burst on a hidden one.
  const auto follow = [this] {
    StatusUpdate();
    SetActive(guardianGachaData->IsRemaining());
  };
  machine.OnAddGachaCount.Subscribe(this, follow);
  machine.OnStatusUpdate.Subscribe(this, follow);
  machine.OnLottery.Subscribe(this, &TopGuardianGachaButton::ButtonStatusUpdate);
  stages.OnChangeMaxStage.Subscribe(this, &TopGuardianGachaButton::ButtonStatusUpdate);
}

void TopGuardianGachaButton::SetActive(bool value) {
  // The new value is stored even when nothing plays. Only a change from false to true on a visible
  // button gets further.
  if (std::exchange(isActive, value) == value || !value || !GetNode().IsActiveInHierarchy()) return;
  isAnimation = true;
  PlayCallback(*animator, "GuardianGachaGetEffect", [this] {
    isAnimation = false;
    // Catches up on the changes that ButtonStatusUpdate passed over during the burst.
    StatusUpdate();
  });
  effect->Play("animation", false);
}

void TopGuardianGachaButton::StatusUpdate() {
  const bool isWaiting = guardianGachaData->IsRemaining();
  const int stageId = stageDataController->MaxStageId();
  for (Image* image : buttonImageList) image->SetGrey(!isWaiting);
  SetIsEnable(isWaiting);
  noticeIcon->SetActive(isWaiting);
  progressText->GetNode().SetActive(!isWaiting);
  // With a span of 10, stage 23 shows 3 out of 10.
  progressText->SetText(Format("{0}{1}{2}", stageId % Span, Localization::GetText("Common/USlash"), Span));
  GetNode().SetActive(isWaiting || stageId <= maxStageId);
  // Forgets the spent pull, so that the next one counts as new and bursts again.
  if (!isWaiting) SetActive(false);
}

void TopGuardianGachaButton::ButtonStatusUpdate() {
  if (!isAnimation) StatusUpdate();
}

// Called by the clip at its chosen moment, so the lit look and the sound arrive together.
void TopGuardianGachaButton::AnimatorStatusUpdate() {
  StatusUpdate();
  Director::I().Sound().PlayUISe(SeDefine::GetGuardianGacha);
}

void TopGuardianGachaButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("animator", animator);
  field("effect", effect);
  field("buttonImageList", buttonImageList);
  field("progressText", progressText);
  field("noticeIcon", noticeIcon);
}

void TopGuardianGachaButton::ClipMethods(ClipMethodList& method) {
  method("AnimatorStatusUpdate", [this] { AnimatorStatusUpdate(); });
}

// With the flag cleared, ButtonStatusUpdate works again once the button returns.
void TopGuardianGachaButton::Disabled() {
  CommonButton::Disabled();
  isAnimation = false;  // A burst that is hidden never ends.
}

}  // namespace Vessil::MainGame::UI
