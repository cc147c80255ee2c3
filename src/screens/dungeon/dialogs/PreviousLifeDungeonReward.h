/*
 * Drives a reveal dialog from an animation clip: opening holds the clip and the lock skeleton at
 * their start, and an event in the clip begins the reveal.
 */
#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/ClipListener.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "screens/dungeon/dialogs/DungeonRevealDialog.h"
#include "ui/sound/SoundCues.h"

namespace Vessil::MainGame::UI {

/// The seal on the previous life breaks, and what lay behind it comes back.
class PreviousLifeDungeonReward : public DungeonRevealDialog, public ClipListener {
 public:
  static constexpr auto AnimationName = "PreviousLifeDungeonReward";

  using BaseDialog::OpenDialog;
  void OpenDialog(const std::vector<AddedItemData>& items);

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Disabled() override;

 private:
  void OnOpenAction() override;
  void SkipAnimation() override;
  void SetSpeed(float speed);

  Animator* animator = nullptr;
  SkeletonGraphic* lockSkeletonAnimation = nullptr;
  // Kept as a member so that a skip or a disable can stop the cues begun in OnOpenAction.
  SoundCues sounds;
};

}  // namespace Vessil::MainGame::UI
