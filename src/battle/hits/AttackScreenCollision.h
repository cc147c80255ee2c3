#pragma once

#include "battle/hits/AttackCollision.h"

namespace Vessil::MainGame::Battle {

/// A rectangle on the screen: it hits whatever is drawn under it, at any depth.
class AttackScreenCollision final : public AttackCollision {
 public:
  AttackScreenCollision() = default;
  explicit AttackScreenCollision(const Rect& rect) { Initialize(rect); }
  /// World units about the owner's screen point.
  void Initialize(const Rect& rect) { defaultScreenRect = rect; }

  using AttackCollision::IsCollision;
  bool IsCollision(const UnitCollision& body) const override;
};

}  // namespace Vessil::MainGame::Battle
