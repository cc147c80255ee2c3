#pragma once

#include "battle/Forward.h"
#include "core/Namespaces.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

/// The area in which an attack object hits. Its owner moves it along. Shapes that only touch are not in contact.
class AttackCollision {
 public:
  virtual ~AttackCollision() = default;

  /// The owner's, in field units.
  Vec3 Position() const { return position; }
  virtual void SetPosition(Vec3 value);
  bool IsFlip() const { return isFlip; }
  /// Mirrors the shape about its owner from the next `SetPosition` on.
  void SetFlip(bool value) { isFlip = value; }
  /// World units.
  const Rect& ScreenRect() const { return screenRect; }

  virtual bool IsCollision(const UnitCollision& body) const = 0;
  virtual bool IsCollision(const AttackCollision& other) const { return screenRect.Overlaps(other.screenRect); }

 protected:
  Rect defaultScreenRect;  ///< About the owner's screen point.

 private:
  Rect screenRect;
  Vec3 position;
  bool isFlip = false;
};

}  // namespace Vessil::MainGame::Battle
