/*
 * Tests a box on the field against bodies and other attack shapes, first on the ground and then,
 * if the check is on, by height. Initialize fixes the sizes and offsets. SetPosition moves both
 * the ground rectangle and the inherited screen one, so results hold for the last position set.
 */
#include "battle/hits/AttackFieldCollision.h"

#include "battle/field/FieldManager.h"
#include "battle/units/UnitCollision.h"

namespace Vessil::MainGame::Battle {

void AttackFieldCollision::Initialize(float sizeX, float sizeZ, float offsetX, float offsetZ, float height,
                                      float offsetY) {
  centerOffset = {offsetX, offsetY, offsetZ};
  bodyHeight = height;
  collisionRect = {0, 0, sizeX, sizeZ};
  constexpr Vec2 rate = FieldManager::FieldToScreenPositionRate.XY();
  defaultScreenRect =
      Rect::FromCorners(Vec2{offsetX - sizeX / 2, offsetY} * rate, Vec2{offsetX + sizeX / 2, height} * rate);
}

void AttackFieldCollision::SetPosition(Vec3 value) {
  AttackCollision::SetPosition(value);
  // The y offset is left out because Bottom adds it.
  collisionPosition = value + Vec3{IsFlip() ? -centerOffset.x : centerOffset.x, 0, centerOffset.z};
  collisionRect.x = collisionPosition.x - HalfBodySizeX();
  collisionRect.y = collisionPosition.z - HalfBodySizeZ();
}

bool AttackFieldCollision::IsCollision(const UnitCollision& body) const {
  return Meets(body.CollisionRect(), body.CollisionPosition().y + body.FlyHeight(), body.BodyHeight());
}

// Two boxes compare on the ground, another kind of shape by screen rectangles. Only this box's
// height check is consulted, not the other's.
bool AttackFieldCollision::IsCollision(const AttackCollision& other) const {
  const auto* box = dynamic_cast<const AttackFieldCollision*>(&other);
  return box ? Meets(box->collisionRect, box->Bottom(), box->bodyHeight) : AttackCollision::IsCollision(other);
}

bool AttackFieldCollision::IsZCollision(const UnitCollision& body) const {
  const Rect ground = body.CollisionRect();
  return collisionRect.Max().y >= ground.y && ground.Max().y >= collisionRect.y;
}

bool AttackFieldCollision::Meets(const Rect& ground, float bottom, float height) const {
  if (!collisionRect.Overlaps(ground)) return false;
  // Edges count here: a body whose feet are at 5 meets a box from 0 to 5.
  return !isHeightCheck || (bottom + height >= Bottom() && bottom <= Bottom() + bodyHeight);
}

}  // namespace Vessil::MainGame::Battle
