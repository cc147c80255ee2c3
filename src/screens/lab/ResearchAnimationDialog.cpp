/*
 * Plays out a research attempt whose outcome is already settled, and changes nothing in the
 * research itself. OpenDialog fills in the whole scene, verdict included, before Begin starts it;
 * a flag then tells the animator which ending to play. The verdict's sound is scheduled apart from
 * the animation, so both skipping and disabling have to stop it. Initialize must have run before,
 * because the result reads the boost's data.
 */
#include "screens/lab/ResearchAnimationDialog.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "rules/research/LabRules.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void ResearchAnimationDialog::Initialize(const ComradeStatusData& comrade,
                                         const SpecialStatusData& failureRisingSuccessRateUp) {
  // Keeps the address, so the data must outlive this dialog; whether the boost is active is asked
  // anew for each result.
  failureRisingSuccessRateUpData = &failureRisingSuccessRateUp;
  failureRisingSuccessRateUpIcon->SetSprite(failureRisingSuccessRateUp.IconSprite());
  comradeAnimation->SetComradeStatusData(&comrade);
}

void ResearchAnimationDialog::OpenDialog(const ResearchData& research, bool isSuccessful, Action<> onCloseAction) {
  constexpr float VerdictDelay = 2.3f;
  isSuccess = isSuccessful;
  // A success has already raised the level, so the level tried from is one lower: a research now
  // at 4 shows 3 and 4. After a failure at 3 both texts show 3.
  const int attemptedFrom = research.Level() - (isSuccess ? 1 : 0);
  specialMoveName->SetText(research.SpecialMoveStatusData().Name());
  for (ItemIcon* icon : specialMoveIconList) icon->SetData(&research.SpecialMoveStatusData());
  lastLevelText->SetText(std::to_string(attemptedFrom));
  nowLevelText->SetText(std::to_string(research.Level()));
  researchPanel->SetData(research, attemptedFrom, false);
  researchPanel->SetSimple();
  ShowResult(research);

  Begin(std::move(onCloseAction), SeDefine::StartResearch);
  animator->SetBool(AnimationSuccessFlag, isSuccess);
  const SeDefine verdict = isSuccess ? SeDefine::GetRewardSuperRare : SeDefine::FailureResearch;
  // The sound is ordered now and starts after the delay. The handle is kept so that it can be
  // stopped, even while it is still waiting.
  effectSoundData = Director::I().Sound().PlayUISe(verdict, VerdictDelay);
}

void ResearchAnimationDialog::ShowResult(const ResearchData& research) {
  // The boost's icon explains a raised rate, so it appears after a failure and while the boost is
  // active.
  failureRisingSuccessRateUpIcon->GetNode().SetActive(!isSuccess && failureRisingSuccessRateUpData->IsActive());
  resultText->SetText(GetText(isSuccess ? "Common/ResearchSuccess" : "Common/ResearchFailure"));
  resultBackImage->SetColor(isSuccess ? ColorDefine::Yellow2 : ColorDefine::LightBlue1);
  if (isSuccess) return resultDetailText->SetText(GetText("Common/GettingNewEffect"));

  // A failure still brings something: the text sets the rate of the last attempt beside the
  // current one, which is coloured.
  const std::string rise =
      Format(" {0} {1} {2} ", LabRules::RateText(research.GetSuccessLastRate()), GetText("Common/UArrowRight"),
             Define::ColorHtmlText(LabRules::RateText(research.GetSuccessRate()), ColorDefine::Yellow2));
  resultDetailText->SetRichText(Format(GetText("Common/SuccessRateUpdate"), rise));
}

bool ResearchAnimationDialog::CanSkip() const {
  constexpr float SuccessToSee = 0.6f;
  // Outside the success state a tap may skip at once. Within it the tap has to wait until the
  // normalized time is past 0.6; at exactly 0.6 it is still refused.
  return !animator->IsIn(AnimationNameSuccess) || animator->CurrentState().normalizedTime > SuccessToSee;
}

void ResearchAnimationDialog::Skip() {
  // Without this the delayed verdict could still sound after the picture has jumped to its end.
  StopVerdictSound();
  animator->SkipToEnd();
}

void ResearchAnimationDialog::StopVerdictSound() {
  // Empties the handle as it takes the sound, so a second call, as when the dialog is disabled
  // after a skip, does nothing.
  if (const auto sound = std::exchange(effectSoundData, nullptr)) sound->Stop();
}

void ResearchAnimationDialog::Disabled() {
  // At shutdown the Director may be gone before this dialog; the sound is then left alone, while
  // the base class still gets its call.
  if (!Director::IsNull()) StopVerdictSound();
  TapThroughScene::Disabled();
}

void ResearchAnimationDialog::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("specialMoveName", specialMoveName);
  field("specialMoveIconList", specialMoveIconList);
  field("lastLevelText", lastLevelText);
  field("nowLevelText", nowLevelText);
  field("comradeAnimation", comradeAnimation);
  field("resultText", resultText);
  field("resultDetailText", resultDetailText);
  field("failureRisingSuccessRateUpIcon", failureRisingSuccessRateUpIcon);
  field("resultBackImage", resultBackImage);
  field("researchPanel", researchPanel);
}

}  // namespace Vessil::MainGame::UI
