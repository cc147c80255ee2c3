#include "screens/home/LevelUpRow.h"

#include <algorithm>
#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"
#include "ui/button/CommonButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto AnimationStay = "Stay", AnimationValueBound = "ValueBound";
/// A repeat makes at most 2 to this power attempts.
constexpr int MaxDoublings = 5;
/// Levels that follow each other within this many seconds are one series.
constexpr double SeriesGap = 0.1;

}  // namespace

void LevelUpRow::Connect(CommonButton& button, Reference<bool> isHighSpeed, float holdRate, const Event<>& onLacking) {
  button.SetUp([this, &onLacking] { Buy(1, onLacking); });
  const auto repeat = [this, isHighSpeed, holdRate, &onLacking] {
    levelUpButtonPressTime += holdRate * Time::Delta();
    Buy(isHighSpeed ? 1 << std::min(MaxDoublings, static_cast<int>(levelUpButtonPressTime)) : 1, onLacking);
  };
  button.SetPress(repeat, true, [this] { levelUpButtonPressTime = 0; });
}

void LevelUpRow::Buy(int attempts, const Event<>& onLacking) {
  const bool isBought = LevelUp(attempts);
  Director::I().Sound().PlayUISe(isBought ? SeDefine::Reinforce1 : SeDefine::CommonButtonBeep);
  if (isBought) return;
  levelUpButtonPressTime = 0;
  onLacking.Raise();
}

void LevelUpRow::ShowLevel(int level) {
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(level));
}

void LevelUpRow::ShowAffordable(TextEx& costText, bool isAffordable) {
  costText.SetColor(isAffordable ? Color::White() : ColorDefine::Red);
}

void LevelUpRow::PlayLevelUp() {
  valueAnimator->Play(AnimationValueBound, Animator::AnyLayer, 0);
  const bool isNewSeries = !IsInSeries();
  levelUpTime = Time::Now();
  if (!isNewSeries) return;
  effectRoutine.Stop();
  effectRoutine = StartRoutine(LevelUpEffectRoutine());
}

bool LevelUpRow::IsInSeries() const { return Time::Now() - levelUpTime <= SeriesGap; }

Task<> LevelUpRow::LevelUpEffectRoutine() {
  const auto isPlayed = [this] { return levelUpEffect->State().Current()->IsComplete(); };
  levelUpEffect->GetNode().SetActive(true);
  levelUpEffect->Play("Start", false);
  co_await WaitUntil(isPlayed);
  levelUpEffect->Play("Roop", true);
  co_await WaitWhile([this] { return IsInSeries(); });
  levelUpEffect->Play("End", false);
  co_await WaitUntil(isPlayed);
  levelUpEffect->GetNode().SetActive(false);
}

void LevelUpRow::ResetMotion() {
  valueAnimator->Play(AnimationStay);
  levelUpTime = 0;
  levelUpButtonPressTime = 0;
  effectRoutine.Stop();
  levelUpEffect->GetNode().SetActive(false);
}

void LevelUpRow::Fields(FieldList& field) {
  field("levelText", levelText);
  field("valueText", valueText);
  field("valueAnimator", valueAnimator);
  field("levelUpEffect", levelUpEffect);
}

}  // namespace Vessil::MainGame::UI
