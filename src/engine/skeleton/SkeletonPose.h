#pragma once

#include "engine/skeleton/AnimationState.h"

namespace Engine {

/// How a skeleton stands at one moment. It holds no results: each answer is worked out from the clips when asked for,
/// so reading one bone costs only its ancestors, and no answer depends on what was read or drawn before.
class SkeletonPose {
 public:
  SkeletonPose(const SkeletonData& data, const AnimationState::Blend& blend) : data(data), blend(blend) {}

  Affine BoneToParent(int bone) const;
  Affine BoneToSkeleton(int bone) const;
  /// Null while the slot is empty or hidden.
  const Sprite* Picture(int slot) const;
  Color SlotColor(int slot) const;

 private:
  const SkeletonData& data;
  AnimationState::Blend blend;
};

}  // namespace Engine
