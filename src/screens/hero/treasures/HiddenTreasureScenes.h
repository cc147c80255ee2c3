#pragma once

#include "engine/animation/ClipListener.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/hiddentreasures/HiddenTreasureStatusData.h"
#include "ui/screen/TapThroughScene.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The hero runs up to a chest, and finds a new treasure in it.
class HiddenTreasureReleaseAnimation : public TapThroughScene, public ClipListener {
 public:
  void ReleaseAnimation(const HiddenTreasureStatusData& treasure, Action<> onClose);
  void PlayWaitAnimation();

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Created() override;

 private:
  CharacterSkeletonGraphic* heroAnimation = nullptr;
  TextEx *categoryText = nullptr, *nameText = nullptr, *skillText = nullptr;
  Image* iconImage = nullptr;
};

/// A treasure bursts its chains, and its highest level rises.
class HiddenTreasureLimitBreakAnimation : public TapThroughScene {
 public:
  /// Call once the limit is broken.
  void LimitBreakAnimation(const HiddenTreasureStatusData& treasure, Action<> callback = {});

  void Fields(FieldList& field) override;

 private:
  Image* limitBreakImage = nullptr;
  TextEx* limitBreakNameText = nullptr;
  TextEx *lastLimitBreakCountText = nullptr, *nowLimitBreakCountText = nullptr;
  TextEx *lastMaxLevelCountText = nullptr, *nowMaxLevelCountText = nullptr;
};

}  // namespace Vessil::MainGame::UI
