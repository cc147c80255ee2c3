#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// Plays the swelling of a cell's level star from that long after its level-up, or lets the star rest.
void PlayLevelStar(Animator& star, float elapsedTime);

/// The burst over an icon that levels up, written `<LevelUpEffect>`. It can start part of the way through, so that a
/// recycled cell takes it up where it would be by now.
class LevelUpEffect : public Component {
 public:
  static constexpr auto AnimationNameLevelUp = "LevelUp", AnimationNameStay = "Stay";

  virtual void Initialize();
  virtual void Stay();
  void StartEffect(float elapsedTime);
  /// The frame that flashes.
  void SetSprite(const Sprite* sprite);

  void Fields(FieldList& field) override;
  void Started() override { Initialize(); }

 protected:
  bool IsPlayingAt(float elapsedTime) const { return elapsedTime < levelUpLength; }
  /// False, and at rest, if the effect is over by then or cannot be seen.
  bool StartFrame(float elapsedTime);
  /// Shows the burst from that moment to its end, unless the effect is over by then.
  void StartBurst(SkeletonGraphic& skeleton, float elapsedTime, Action<> onHide = {});

  SkeletonGraphic* levelUpEffectSkeleton = nullptr;
  bool isInitialize = false;

 private:
  Animator* levelUpEffectAnimation = nullptr;
  Image* levelUpEffectFrame = nullptr;
  float levelUpLength = 0;  ///< Seconds.
};

}  // namespace Vessil::MainGame::UI
