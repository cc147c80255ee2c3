#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

/// A unit's body as a box, measured once from its skeleton and moved with it. Lengths are field units.
class UnitCollision {
 public:
  /// `box` is in world units from the unit's feet, for a unit that faces right.
  void Initialize(Rect box, bool isFlipped, bool isFly);

  Vec3 Position() const { return position; }
  void SetPosition(Vec3 value) { position = value; }

  /// The middle of the body's base.
  Vec3 CollisionPosition() const {
    return {position.x + (isFlip ? -centerOffsetX : centerOffsetX), position.y, position.z + centerOffsetZ};
  }
  /// On the ground: its y is depth.
  Rect CollisionRect() const {
    const Vec3 center = CollisionPosition();
    return {center.x - HalfBodySizeX(), center.z - HalfBodySizeZ(), bodySizeX, bodySizeZ};
  }
  /// As drawn, in world units.
  Rect ScreenRect() const;

  float BodySizeX() const { return bodySizeX; }
  float BodySizeZ() const { return bodySizeZ; }
  float HalfBodySizeX() const { return bodySizeX * 0.5f; }
  float HalfBodySizeZ() const { return bodySizeZ * 0.5f; }
  float CenterOffsetX() const { return centerOffsetX; }
  float CenterOffsetZ() const { return centerOffsetZ; }
  float BodyHeight() const { return bodyHeight; }
  /// From the ground to the body's underside.
  float FlyHeight() const { return flyHeight; }
  bool IsFlip() const { return isFlip; }

  void SetBodySizeX(float value) { bodySizeX = value; }
  void SetBodySizeZ(float value) { bodySizeZ = value; }
  void SetCenterOffsetX(float value) { centerOffsetX = value; }
  void SetCenterOffsetZ(float value) { centerOffsetZ = value; }
  void SetBodyHeight(float value) { bodyHeight = value; }
  void SetFlyHeight(float value) { flyHeight = value; }
  void SetFlip(bool value) { isFlip = value; }

  // The gap along x, whatever the depth and height; 0 on touching.
  float GetDistance(Vec3 point) const { return Gap(point.x, HalfBodySizeX()); }
  float GetDistance(const UnitCollision& other) const {
    return Gap(other.CollisionPosition().x, HalfBodySizeX() + other.HalfBodySizeX());
  }
  bool IsCollision(const UnitCollision& other, bool isHeight) const;

 private:
  float Gap(float x, float reach) const { return std::max(std::abs(CollisionPosition().x - x) - reach, 0.f); }

  Vec3 position;
  Rect defaultScreenRect;
  float bodySizeX = 0, bodySizeZ = 0, centerOffsetX = 0, centerOffsetZ = 0, bodyHeight = 0, flyHeight = 0;
  bool isFlip = false;
};

}  // namespace Vessil::MainGame::Battle
