/*
 * Plays the speed-up banner once and hides it again. The node is inactive until StartAnimation
 * switches it on, just before playing, and the clip's callback switches it off. The emblems follow
 * the boost through a subscription that refers to the status data, which must therefore outlive
 * it.
 */
#include "mainscreen/hud/speed/GameSpeedUpAnimation.h"

#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/boosts/SpecialStatusData.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void GameSpeedUpAnimation::Initialize(const SpecialStatusData& speedUpPowerUpData) {
  speedUpPowerUpData.OnChangeActive.Subscribe(this, [this, &speedUpPowerUpData] { icons.Show(speedUpPowerUpData); });
  icons.Show(speedUpPowerUpData);
  GetNode().SetActive(false);
}

void GameSpeedUpAnimation::StartAnimation() {
  GetNode().SetActive(true);
  PlayCallback(*animator, "SpeedUpAnimation", [this] { GetNode().SetActive(false); });
  Director::I().Sound().PlayUISe(SeDefine::GameSpeedUp);
}

void GameSpeedUpAnimation::Fields(FieldList& field) {
  field("animator", animator);
  icons.Fields(field);
}

}  // namespace Vessil::MainGame::UI
