#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::Battle {

/// Anything that stands or moves on the field. Its position is in field units (x along the road, y up, z away from the
/// viewer), and its node follows, gliding between steps.
class ObjectBase : public Component {
 public:
  virtual Vec3 Position() const { return position; }
  /// Every move goes through here.
  virtual void SetPosition(Vec3 value);
  /// 1 or -1, by the way it faces.
  virtual float MoveDirection() const { return 1; }
  virtual float Gravity() const { return -9.81f; }

  // An added x counts forwards, whichever way that is.
  void AddPositionX(float x) { AddPositionXY(x, 0); }
  void AddPositionXY(float x, float y) { SetPosition(position + Vec3{x * MoveDirection(), y, 0}); }
  void AddPositionXZ(float x, float z) { SetPosition(position + Vec3{x * MoveDirection(), 0, z}); }
  void SetPositionX(float x) { SetPosition({x, position.y, position.z}); }
  void SetPositionY(float y) { SetPosition({position.x, y, position.z}); }
  void SetPositionXZ(float x, float z) { SetPosition({x, position.y, z}); }

  /// Field units a second; x counts forwards.
  Vec3 Velocity() const { return velocity; }
  void SetVelocity(Vec3 value) { velocity = value; }
  void SetVelocityX(float x) { velocity.x = x; }
  void SetVelocityY(float y) { velocity.y = y; }
  void SetVelocityXZ(float x, float z) { velocity.x = x, velocity.z = z; }

  bool IsGravity() const { return isGravity; }
  void SetGravity(bool value) { isGravity = value; }

  void Movement(float deltaTime);

 private:
  Vec3 position, velocity;
  bool isGravity = false;
  SmoothMotion* motion = nullptr;
};

}  // namespace Vessil::MainGame::Battle
