/*
 * Binds one can's data to its widgets and starts the can when its ad button pays out. Initialize
 * stores the can and the auto-update status, and later redraws read from those two pointers, so
 * PanelUpdate may only follow Initialize. ShowRunningState hands the end time to the countdown,
 * which calls it again when it ends, and so the panel finds its own way back to rest.
 */
#include "mainscreen/hud/cans/CanningPanel.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/cans/CanningController.h"
#include "services/ads/AdButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

namespace {

struct CanKind {
  AdVideo adVideo = AdVideo::None;
  std::string_view statusTerm;
};

// The reward video and the status text are both looked up here, so a new type needs one case that
// serves both. Without it the type falls to the default and its button is set up with
// AdVideo::None.
CanKind KindOf(CanningType type) {
  switch (type) {
    case CanningType::AttackUp: return {AdVideo::AttackCanning, "Common/CanningStatusAttackUp"};
    case CanningType::AllSpecialMoveCoolTimeDown: return {AdVideo::SpecialMoveCanning, "Common/CanningStatusCoolTime"};
    case CanningType::GoldMatatabiUp: return {AdVideo::GoldMatatabiCanning, "Common/CanningStatusGoldMatatabi"};
    default: return {};
  }
}

}  // namespace

void CanningPanel::Initialize(CanningData& can, const SpecialStatusData& autoUpdate) {
  canningData = &can;
  canningAutoUpdateData = &autoUpdate;
  adButton->SetClickReward(KindOf(can.CanningType()).adVideo, [this] { StartBuff(); });
  AdButtonUpdate();
  DataUpdate();

  // The gauge takes the Count of each buff level as its marks, and DataUpdate as a callback
  // through which the effect text can follow the level.
  std::vector<std::int64_t> thresholds;
  for (const CanningBuffData& level : CanningController::BuffList) thresholds.push_back(level.Count);
  pointLevelGauge->Initialize(can.Count(), thresholds, 0, false, [this] { DataUpdate(); });

  // The boost starts the can again with no tap.
  can.OnChangeActive.Subscribe(this, [this] {
    // A hidden panel can skip this because Enabled calls ShowRunningState when it is shown again.
    // A can that is no longer valid is left to the end of the countdown.
    if (!IsActiveAndEnabled() || !canningData->IsValidity()) return;
    pointLevelGauge->GaugeUpdate(true, canningData->Count());
    ShowRunningState();
  });
}

void CanningPanel::PanelUpdate() {
  pointLevelGauge->GaugeUpdate(false, canningData->Count());
  AdButtonUpdate();
  DataUpdate();
}

void CanningPanel::Enabled() {
  // The start effect may have been cut off when the panel was last hidden, before its completion
  // could hide it. Enabled can also run before Initialize, hence the null check below.
  startAnimation->GetNode().SetActive(false);
  if (canningData) ShowRunningState();
}

void CanningPanel::StartBuff() {
  Director::I().Sound().PlayUISe(SeDefine::StartCanning);
  // The running state is not redrawn in this method; the OnChangeActive handler from Initialize
  // does that.
  canningData->StartBuff();
  startAnimation->GetNode().SetActive(true);
  startAnimation->Play("animation", false)->OnComplete.Subscribe(this, [this] {
    startAnimation->GetNode().SetActive(false);
  });
}

void CanningPanel::ShowRunningState() {
  AdButtonUpdate();
  const bool isRunning = canningData->IsValidity();
  canningAnimator->Play(isRunning ? "Loop" : "Stay");
  if (!isRunning) return;
  // At the end of the countdown validity is asked afresh: a can that is still valid gets a new
  // countdown to its current EndTime, and otherwise the animator goes to Stay.
  nowBuffTimeText->CountDownTo(
      canningData->EndTime(),
      [](std::int64_t left) {
        return Format(Localization::GetText("Common/More"), UserCommonManager::GetTimeFormatMinute(left));
      },
      [this] { ShowRunningState(); });
}

void CanningPanel::AdButtonUpdate() {
  const bool isRunning = canningData->IsValidity();
  const bool isAuto = canningAutoUpdateData->IsActive();
  const bool isFree = canningData->FreeCount() > 0;
  // Auto-update locks the button even while the can is at rest. With FreeCount 2, no auto-update
  // and a resting can, the button is enabled and ignoreObject shows; once the can runs, the button
  // turns grey and ignoreObject hides, though FreeCount is still above 0.
  adButton->SetIsEnable(!isRunning && !isAuto);
  adButton->SetGrey(isRunning || isAuto);
  adButton->SetAd(!isRunning);
  adButton->SetAdIgnore(isFree);
  frameImage->SetSprite(isRunning ? onFrameSprite : offFrameSprite);
  ignoreObject->SetActive(!isAuto && isFree && !isRunning);
  autoUpdateObject->SetActive(isAuto);
}

void CanningPanel::DataUpdate() {
  // The percent sign joins the number before colouring, so both turn red. The colour is markup
  // within the text, which is why it goes through SetRichText.
  const std::string value = NumberUnit::ToRateString(canningData->Value()) + Localization::GetText("Common/UPercent");
  statusText->SetRichText(Format(Localization::GetText(KindOf(canningData->CanningType()).statusTerm),
                                 Define::ColorHtmlText(value, ColorDefine::Red)));
}

void CanningPanel::Fields(FieldList& field) {
  field("frameImage", frameImage);
  field("offFrameSprite", offFrameSprite);
  field("onFrameSprite", onFrameSprite);
  field("statusText", statusText);
  field("pointLevelGauge", pointLevelGauge);
  field("adButton", adButton);
  field("autoUpdateObject", autoUpdateObject);
  field("ignoreObject", ignoreObject);
  field("nowBuffTimeText", nowBuffTimeText);
  field("startAnimation", startAnimation);
  field("canningAnimator", canningAnimator);
}

}  // namespace Vessil::MainGame::UI
