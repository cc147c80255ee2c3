#pragma once

#include "battle/hits/AttackCollision.h"

namespace Vessil::MainGame::Battle {

/// A box on the field, in field units. Its height counts only once the height check is on.
class AttackFieldCollision final : public AttackCollision {
 public:
  AttackFieldCollision(float bodySize, float centerOffsetX, float centerOffsetZ, float bodyHeight, float centerOffsetY)
      : AttackFieldCollision(bodySize, bodySize, centerOffsetX, centerOffsetZ, bodyHeight, centerOffsetY) {}
  AttackFieldCollision(float bodySizeX, float bodySizeZ, float centerOffsetX, float centerOffsetZ, float bodyHeight,
                       float centerOffsetY) {
    Initialize(bodySizeX, bodySizeZ, centerOffsetX, centerOffsetZ, bodyHeight, centerOffsetY);
  }
  /// `offsetY` is how far above the owner the box begins.
  void Initialize(float sizeX, float sizeZ, float offsetX, float offsetZ, float height, float offsetY);
  void SetHeightCheck(bool value) { isHeightCheck = value; }

  float BodySizeX() const { return collisionRect.width; }
  float BodySizeZ() const { return collisionRect.height; }
  float HalfBodySizeX() const { return BodySizeX() / 2; }
  float HalfBodySizeZ() const { return BodySizeZ() / 2; }
  float CenterOffsetX() const { return centerOffset.x; }
  float CenterOffsetY() const { return centerOffset.y; }
  float CenterOffsetZ() const { return centerOffset.z; }
  float BodyHeight() const { return bodyHeight; }
  /// On the ground: its y is the field's depth.
  const Rect& CollisionRect() const { return collisionRect; }
  Vec3 CollisionPosition() const { return collisionPosition; }

  void SetPosition(Vec3 value) override;
  bool IsCollision(const UnitCollision& body) const override;
  bool IsCollision(const AttackCollision& other) const override;
  /// Whether the body is in the box's lane, wherever along it.
  bool IsZCollision(const UnitCollision& body) const;

 private:
  float Bottom() const { return collisionPosition.y + centerOffset.y; }
  bool Meets(const Rect& ground, float bottom, float height) const;

  Rect collisionRect;
  Vec3 collisionPosition, centerOffset;
  float bodyHeight = 0;
  bool isHeightCheck = false;
};

}  // namespace Vessil::MainGame::Battle
