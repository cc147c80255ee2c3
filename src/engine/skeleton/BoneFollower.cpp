/*
 * Snap looks the bone up by name each time, carries its transform into the space of the node's
 * parent and writes the result to the node. Without a bone or a parent it changes nothing.
 */
#include "engine/skeleton/BoneFollower.h"

#include "engine/skeleton/SkeletonView.h"

namespace Engine {

void BoneFollower::Fields(FieldList& field) {
  field("target", skeleton, Optional{});
  field("bone", bone);
  field("followRotation", followsRotation);
  field("followScale", followsScale);
}

void BoneFollower::Follow(SkeletonView* target, std::string boneName) {
  skeleton = target;
  skeletonLife = target ? target->Life() : Shared<Liveness>{};
  bone = std::move(boneName);
  Snap();
}

void BoneFollower::Snap() {
  if (skeletonLife && !skeletonLife->isAlive) skeleton = nullptr;
  const int index = skeleton ? skeleton->FindBone(bone) : -1;
  Node& self = GetNode();
  if (index < 0 || !self.Parent()) return;

  Affine joint = skeleton->BoneTransform(index);
  joint.origin *= skeleton->UnitSize();
  // Read from the right: bone to skeleton node, to world, to this node's parent.
  const Affine placed = self.Parent()->LocalToWorld().Inverse() * skeleton->GetNode().LocalToWorld() * joint;
  self.SetLocalPosition(placed.origin);
  if (followsRotation) self.SetRotation(placed.Rotation());
  // Takes the joint's own scale, without that of the nodes above.
  if (followsScale) self.SetScale(joint.Scale());
}

}  // namespace Engine
