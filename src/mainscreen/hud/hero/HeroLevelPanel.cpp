/*
 * Draws the hero's level and the gauge towards the next one, then follows two events of the status
 * controller: one redraws the figures, the other plays the level-up effects. The handlers keep a
 * reference to the controller, which must therefore outlive the subscription.
 */
#include "mainscreen/hud/hero/HeroLevelPanel.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "rules/hero/HeroStatusController.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void HeroLevelPanel::Initialize(const HeroStatusController& heroStatusController) {
  LevelUpdate(heroStatusController);
  heroStatusController.OnHeroLevelGaugeUpCallback.Subscribe(this, [this, &heroStatusController] {
    // heroLevel still holds the level last drawn, so this test must come before LevelUpdate: going
    // from 4 to 5 plays the sound, filling the gauge within 5 does not.
    if (heroLevel != heroStatusController.HeroLevel()) Director::I().Sound().PlayUISe(SeDefine::Reinforce2);
    LevelUpdate(heroStatusController);
  });
  heroStatusController.OnHeroLevelUpCallback.Subscribe(this, [this] {
    gaugeAnimation->PlayAnimation();
    iconAnimator->Play("Animation");
  });
}

void HeroLevelPanel::LevelUpdate(const HeroStatusController& heroStatusController) {
  heroLevel = heroStatusController.HeroLevel();
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(heroLevel));
  levelGauge->SetFillAmount(heroStatusController.HeroLevelNextRate());
}

void HeroLevelPanel::Fields(FieldList& field) {
  field("levelText", levelText);
  field("levelGauge", levelGauge);
  field("gaugeAnimation", gaugeAnimation);
  field("iconAnimator", iconAnimator);
}

}  // namespace Vessil::MainGame::UI
