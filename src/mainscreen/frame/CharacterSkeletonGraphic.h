#pragma once

#include <memory>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// Shows the hero or a comrade on a screen, written `<Character>` in layouts. It follows a comrade whose skeleton
/// arrives late or changes with an evolution.
class CharacterSkeletonGraphic : public Component {
 public:
  /// Named as the clips are.
  enum class AnimationType { Wait, Attack, Run, Death };

  /// What a screen adds to the position of the skeleton's node for that comrade, at full size.
  static Vec2 GetPositionOffset(int id);

  /// Null binds the hero. Binding the comrade that is bound already loads and plays nothing. The callback runs after
  /// every change of skeleton.
  void SetComradeStatusData(const Data::ComradeStatusData* statusData, AnimationType type = AnimationType::Wait,
                            Action<> callback = {});
  /// Unbinds the comrade, and leaves its skeleton showing.
  void Clear();
  const Data::ComradeStatusData* ComradeStatusData() const;
  bool IsHero() const { return !ComradeStatusData(); }

  // While the view is inactive these two do nothing; it catches up when it is enabled.
  void SetHeroSkeleton();
  void SetComradeSkeleton();
  void SetForceHeroSkeleton();
  void SetSkeleton(const SkeletonData* data);
  /// Does nothing if that is the present animation. The callback runs whenever the clip completes.
  void SetAnimation(AnimationType type, bool isLoop = true, Action<TrackEntry&> callback = {});

  /// Turn it off before binding to show a private copy of the look that the comrade has now.
  void SetIsAutoSkeletonUpdate(bool value) { isAutoSkeletonUpdate = value; }
  bool IsAutoSkeletonUpdate() const { return isAutoSkeletonUpdate; }
  Engine::SkeletonGraphic& SkeletonGraphic() const { return *comradeAnimation; }
  Engine::AnimationState& AnimationState() const;
  Image* ShadowImage() const { return shadowImage; }
  /// A sibling of the skeleton, used from the next change of skeleton on.
  void SetShadow(Image* image) { shadowImage = image; }

  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  Engine::SkeletonGraphic* comradeAnimation = nullptr;
  Image* shadowImage = nullptr;
  std::vector<BoneFollower*> boneFollowerGraphics;
  AnimationType animationType = AnimationType::Wait;
  Action<> setSkeletonCallback;
  bool isAutoSkeletonUpdate = true;
  Handle<const Data::ComradeStatusData> comrade;
  std::shared_ptr<const SkeletonData> instantiateSkeletonDataAsset;
};

}  // namespace Vessil::MainGame::UI
