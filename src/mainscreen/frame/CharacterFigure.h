#pragma once

#include "engine/Forward.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"

namespace Vessil::MainGame::UI {

/// A cat on show, written `<Figure>` in layouts: it waits, and attacks once when it is tapped. A comrade that has not
/// joined is a silhouette, which ignores taps.
class CharacterFigure : public CharacterSkeletonGraphic {
 public:
  /// Null shows the hero. Showing the same cat again brings its look up to date without interrupting it.
  void Show(const Data::ComradeStatusData* statusData);
  /// Puts a `BattleWeapon` picture in the paw of the hero, who must be showing.
  void SetWeapon(const Sprite* sprite);

  void Fields(FieldList& field) override;
  void Created() override;
  void Disabled() override { SetAnimation(AnimationType::Wait); }

 private:
  void Attack();

  Engine::Button* animationButton = nullptr;
  bool isSilhouette = false;
};

}  // namespace Vessil::MainGame::UI
