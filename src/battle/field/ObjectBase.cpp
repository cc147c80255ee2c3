/*
 * Moves an object on the field and passes the matching screen point to its node's SmoothMotion,
 * which is found or added on the first move and then kept.
 */
#include "battle/field/ObjectBase.h"

#include "battle/field/FieldManager.h"
#include "engine/field/SmoothMotion.h"

namespace Vessil::MainGame::Battle {

void ObjectBase::SetPosition(Vec3 value) {
  position = value;
  if (!motion) motion = GetNode().GetComponent<SmoothMotion>();
  if (!motion) motion = &GetNode().AddComponent<SmoothMotion>();
  motion->MoveTo(FieldManager::FieldToScreenPosition(position));
}

void ObjectBase::Movement(float deltaTime) {
  // The new speed already counts in this step.
  if (isGravity) velocity.y += Gravity() * deltaTime;
  SetPosition(position + Vec3{velocity.x * MoveDirection(), velocity.y, velocity.z} * deltaTime);
}

}  // namespace Vessil::MainGame::Battle
