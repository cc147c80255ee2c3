/*
 * Fills the skip scene anew at each opening with the dungeon's icon, its prize and the hero's
 * battle weapon, while the opening animation runs. That animation starts the burst through a named
 * clip method, and its end closes the dialog. A tap closes nothing itself: it moves the animation
 * to its end, so both ways lead through OnOpenAction.
 */
#include "screens/dungeon/dialogs/DungeonSkipAnimation.h"

#include "core/utility/SkeletonGraphicExtension.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/gear/WeaponStatusController.h"
#include "screens/dungeon/DungeonSprites.h"

namespace Vessil::MainGame::UI {

void DungeonSkipAnimation::OpenDialog(DungeonType type) {
  OpenDialog();
  const int rewardId = playerDataManager->DungeonDataController().GetStatusData(type)->GettingItemId();
  rewardItemIcon->SetSprite(playerDataManager->GetItemStatusData(rewardId)->IconSprite());
  dungeonIconImage->SetSprite(SpriteOf(dungeonIconSpriteList, type));
  effectAnimation->GetNode().SetActive(false);
  characterSkeletonGraphic->SkeletonGraphic().SetAttachment(
      WeaponSlotName, playerDataManager->WeaponStatusController().BattleWeaponSprite());
  sounds.Play({{SeDefine::DungeonSkip1, 0.6f},
               {SeDefine::DungeonSkip1, 0.68333334f},
               {SeDefine::DungeonSkip1, 0.76666665f},
               {SeDefine::DungeonSkip2, 1}});
}

void DungeonSkipAnimation::OnClickCloseButton() {
  const AnimatorStateInfo state = dialogAnimator->CurrentState();
  if (!state.IsName("Open") || state.normalizedTime >= 1) return;
  // Cues that are still due would otherwise sound after the scene has been skipped.
  sounds.Stop();
  dialogAnimator->SkipToEnd();
}

void DungeonSkipAnimation::ClipMethods(ClipMethodList& method) {
  // The clip calls the method by this name, so the two have to change together.
  method("StartEffectAnimation", [this] { Utility::PlayOnceAndHide(*effectAnimation, "animation"); });
}

void DungeonSkipAnimation::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("dungeonIconImage", dungeonIconImage);
  field("dungeonIconSpriteList", dungeonIconSpriteList);
  field("characterSkeletonGraphic", characterSkeletonGraphic);
  field("rewardItemIcon", rewardItemIcon);
  field("effectAnimation", effectAnimation);
}

}  // namespace Vessil::MainGame::UI
