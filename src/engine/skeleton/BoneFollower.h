#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Keeps its node on a bone of a skeleton, in the field or on a screen. It finds the bone by name, so it goes on
/// working when the skeleton changes its data, and stays put while there is no such bone.
class BoneFollower : public Component {
 public:
  /// Moves the node at once. The skeleton may go before the follower does.
  void Follow(SkeletonView* target, std::string boneName);
  /// Moves the node now instead of at the end of the frame.
  void Snap();

  void Fields(FieldList& field) override;
  void Enabled() override { Snap(); }
  void LateUpdate() override { Snap(); }

 private:
  SkeletonView* skeleton = nullptr;
  Shared<Liveness> skeletonLife;  ///< Only for one given to `Follow`.
  std::string bone;
  bool followsRotation = false, followsScale = false;
};

}  // namespace Engine
