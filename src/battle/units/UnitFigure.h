#pragma once

#include "battle/units/BattleSkeletonAnimation.h"

namespace Vessil::MainGame::Battle {

/// How a fighter is drawn, so that a full party leaves every face in sight. The fight knows nothing of it.
struct Stance {
  float scale = 1;
  Vec2 shift;  ///< World units; x counts forwards.
  bool isOnCloud = false;
};

/// A fighter's skeleton. Its bones and boxes are the fight's; only its picture follows its stance.
class UnitFigure : public BattleSkeletonAnimation {
 public:
  const Stance& GetStance() const { return stance; }
  void SetStance(const Stance& value) { stance = value; }
  /// Where a point of the unit is drawn. Both are in world units from its feet.
  Vec2 Drawn(Vec2 point) const;

  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;

 private:
  void DrawBeneath(DrawContext& context, int slot, const Sprite& sprite, const Affine& transform) override;

  const Sprite* cloud = nullptr;
  Color outlineColor;
  Stance stance;
};

}  // namespace Vessil::MainGame::Battle
