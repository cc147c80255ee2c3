/*
 * Links a button to the hold logic and to the derived row's `LevelUp`, and runs the motion that
 * follows a purchase. A derived row calls `Connect` during its setup and `PlayLevelUp` when it
 * hears of a new level.
 */
#include "screens/home/LevelUpRow.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto AnimationStay = "Stay", AnimationValueBound = "ValueBound";

}  // namespace

void LevelUpRow::Connect(CommonButton& button, Reference<bool> isHighSpeed, float holdRate, const Event<>& onLacking) {
  // Both the row and the event are captured by address, so they must outlive `hold`.
  hold.Connect(button, {.levelUp = [this](int attempts) { return LevelUp(attempts); },
                        .onLacking = [&onLacking] { onLacking.Raise(); },
                        .isHighSpeed = std::move(isHighSpeed),
                        .holdRate = holdRate});
  button.SetUp([this] { hold.Tap(); });
}

void LevelUpRow::ShowLevel(int level) {
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(level));
}

void LevelUpRow::ShowAffordable(TextEx& costText, bool isAffordable) {
  costText.SetColor(isAffordable ? Color::White() : ColorDefine::Red);
}

void LevelUpRow::PlayLevelUp() {
  // The explicit start time of 0 begins the bounce afresh, even if the one from the level before
  // is still running.
  valueAnimator->Play(AnimationValueBound, Animator::AnyLayer, 0);
  levelUpGlow->Play();
}

void LevelUpRow::ResetMotion() {
  valueAnimator->Play(AnimationStay);
  // `Disabled` comes here as well, so a hold does not go on buying for a hidden row.
  hold.Reset();
  levelUpGlow->Stop();
}

void LevelUpRow::Fields(FieldList& field) {
  field("levelText", levelText);
  field("valueText", valueText);
  field("valueAnimator", valueAnimator);
  field("levelUpGlow", levelUpGlow);
}

}  // namespace Vessil::MainGame::UI
