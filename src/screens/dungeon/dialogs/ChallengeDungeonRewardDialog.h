#pragma once

#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "screens/dungeon/dialogs/DungeonRevealDialog.h"
#include "ui/text/NumeralText.h"

namespace Vessil::MainGame::UI {

/// The result of the challenge: the damage counts up beside the prizes, while its boss paces to and fro.
class ChallengeDungeonRewardDialog : public DungeonRevealDialog {
 public:
  /// Seconds: the reveal's, raised to a whole number of the score's bounces.
  static float CountUpTime(int itemCount);

  using BaseDialog::OpenDialog;
  void OpenDialog(const NumeralEx& damage, const std::vector<AddedItemData>& items);

  void Fields(FieldList& field) override;

 private:
  void SkipAnimation() override;
  void LoadEnemy();
  void SetSkeletonData(const SkeletonData* data);
  void ShowTotal();
  Task<> EnemyMoveRoutine();
  Task<> ChallengeDungeonResultAnimationRoutine(int itemCount);

  Node* unitTransform = nullptr;
  Image* shadowImage = nullptr;
  SkeletonGraphic* enemyAnimation = nullptr;
  NumeralText* scoreText = nullptr;
  Animator* scoreAnimator = nullptr;
  NumeralEx totalDamage;
};

}  // namespace Vessil::MainGame::UI
