/*
 * Poses bones from the current clip, mixed with the previous one while `previousShare` is above
 * zero; pictures and colours come from the current clip alone. Curves give offsets that are added
 * to the rest position and rotation. Nothing is cached, so each call samples the curves again.
 */
#include "engine/skeleton/SkeletonPose.h"

namespace Engine {
namespace {

struct Motion {
  Vec2 shift;
  float turn = 0;
  Vec2 scale{1, 1};
};

Motion MotionOf(int bone, const AnimationState::Sample& sample) {
  // No shift, no turn and a scale of 1 leave the bone at rest.
  if (!sample.clip) return {};
  const SkeletonClip::BoneCurves& curves = sample.clip->bones[bone];
  const float time = sample.time;
  return {{curves.x.At(time), curves.y.At(time)},
          curves.rotation.At(time),
          {curves.scaleX.At(time, 1), curves.scaleY.At(time, 1)}};
}

}  // namespace

Affine SkeletonPose::BoneToParent(int bone) const {
  Motion motion = MotionOf(bone, blend.current);
  if (const float share = blend.previousShare; share > 0) {
    const Motion previous = MotionOf(bone, blend.previous);
    motion.shift = LerpUnclamped(motion.shift, previous.shift, share);
    // Turns the short way round: from 10 towards 350 degrees at share 0.5, the remainder is -20,
    // giving 0 rather than 180.
    motion.turn += std::remainder(previous.turn - motion.turn, 360.f) * share;
    motion.scale = LerpUnclamped(motion.scale, previous.scale, share);
  }
  const SkeletonData::Bone& rest = data.bones[bone];
  return Affine::From(rest.position + motion.shift, rest.rotation + motion.turn, motion.scale);
}

Affine SkeletonPose::BoneToSkeleton(int bone) const {
  const int parent = data.bones[bone].parent;
  // Walks up to the root, so parents must not form a cycle.
  return parent < 0 ? BoneToParent(bone) : BoneToSkeleton(parent) * BoneToParent(bone);
}

const Sprite* SkeletonPose::Picture(int slot) const {
  const SkeletonData::Slot& rest = data.slots[slot];
  int index = rest.restPicture;
  if (const SkeletonClip* clip = blend.current.clip) {
    index = SaturatingCast<int>(clip->slots[slot].picture.At(blend.current.time, static_cast<float>(index)));
  }
  // An index outside the list, such as a negative one, shows nothing.
  return index >= 0 && index < std::ssize(rest.pictures) ? rest.pictures[index] : nullptr;
}

Color SkeletonPose::SlotColor(int slot) const {
  if (!blend.current.clip) return {};
  const SkeletonClip::SlotCurves& curves = blend.current.clip->slots[slot];
  const auto channel = [this](const Curve& curve) { return Clamp01(curve.At(blend.current.time, 1)); };
  return {channel(curves.red), channel(curves.green), channel(curves.blue), channel(curves.alpha)};
}

}  // namespace Engine
