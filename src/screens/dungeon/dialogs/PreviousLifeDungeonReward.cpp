/*
 * Plays a reveal in two halves. Opening poses the animator and the lock skeleton at their start
 * with speed 0, and OnOpenAction then sets both running and queues the sounds. The clip calls
 * StartReveal through its own event, so the items wait for the animation, while a skip goes
 * straight to its end.
 */
#include "screens/dungeon/dialogs/PreviousLifeDungeonReward.h"

#include "core/utility/SkeletonGraphicExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void PreviousLifeDungeonReward::OpenDialog(const std::vector<AddedItemData>& items) {
  OpenWith(items);
  rewardScroll->GetNode().SetActive(false);
  animator->Play(AnimationName, 0, 0);
  animator->Update(0);
  Utility::PlayOnceAndHide(*lockSkeletonAnimation, "animation");
  // Both stand still until OnOpenAction sets the speed back to 1.
  SetSpeed(0);
}

void PreviousLifeDungeonReward::OnOpenAction() {
  SetSpeed(1);
  sounds.Play({{SeDefine::PreviousLifeDungeon1, 1.2666667f}, {SeDefine::PreviousLifeDungeon2, 4.1666665f}});
}

void PreviousLifeDungeonReward::SetSpeed(float speed) {
  animator->SetSpeed(speed);
  lockSkeletonAnimation->SetTimeScale(speed);
}

void PreviousLifeDungeonReward::SkipAnimation() {
  sounds.Stop();
  animator->Play(AnimationName, 0, 1);
  animator->Update(0);
  lockSkeletonAnimation->GetNode().SetActive(false);
  DungeonRevealDialog::SkipAnimation();
}

void PreviousLifeDungeonReward::Disabled() {
  DungeonRevealDialog::Disabled();
  // A cue may still be waiting if the dialog is disabled before its time.
  sounds.Stop();
}

void PreviousLifeDungeonReward::ClipMethods(ClipMethodList& method) {
  method("StartGetItemDirection", [this] { StartReveal(); });
}

void PreviousLifeDungeonReward::Fields(FieldList& field) {
  DungeonRevealDialog::Fields(field);
  field("animator", animator);
  field("lockSkeletonAnimation", lockSkeletonAnimation);
}

}  // namespace Vessil::MainGame::UI
