/*
 * Measures a skeleton's box into field lengths for the fight's distance and overlap tests, and
 * keeps the same box in world units to follow the unit on screen.
 */
#include "battle/units/UnitCollision.h"

#include "battle/field/FieldManager.h"

namespace Vessil::MainGame::Battle {

void UnitCollision::Initialize(Rect box, bool isFlipped, bool isFly) {
  // A walker's box is stretched down to its feet, so its flyHeight comes out as 0.
  if (!isFly) box = Rect::FromCorners({box.x, 0}, box.Max());
  constexpr Vec3 rate = FieldManager::FieldToScreenPositionRate;
  bodyHeight = box.height / rate.y;
  bodySizeX = bodySizeZ = box.width / rate.x;
  centerOffsetX = box.Center().x / rate.x;
  centerOffsetZ = 0;
  flyHeight = box.y / rate.y;
  isFlip = isFlipped;
  // A box from 1 to 3 becomes -3 to -1. centerOffsetX stays unmirrored, as CollisionPosition
  // negates it.
  if (isFlip) box.x = -box.Max().x;
  defaultScreenRect = box;
}

Rect UnitCollision::ScreenRect() const {
  const Vec2 corner = defaultScreenRect.Min() + FieldManager::FieldToScreenPosition(position);
  return {corner.x, corner.y, defaultScreenRect.width, defaultScreenRect.height};
}

bool UnitCollision::IsCollision(const UnitCollision& other, bool isHeight) const {
  if (!CollisionRect().Overlaps(other.CollisionRect())) return false;
  const float bottom = position.y + flyHeight, otherBottom = other.position.y + other.flyHeight;
  return !isHeight || (bottom + bodyHeight >= otherBottom && bottom <= otherBottom + other.bodyHeight);
}

}  // namespace Vessil::MainGame::Battle
