#pragma once

#include <vector>

#include "core/define/SeDefine.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipListener.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "rules/sacredtreasures/SacredTreasureStatusData.h"

namespace Vessil::MainGame::UI {

/// One sacred box, which shakes open and lets its treasure out.
class SacredBoxOpenAnimation : public Component, public ClipListener {
 public:
  /// Closed.
  void SetData(const SacredTreasureStatusData& treasure);
  void StartAnimation();
  /// Open at once, and in silence.
  void ForceAnimationComplete();
  bool IsAnimation() const { return animator->IsIn(OpenState) && !animator->IsAtRest(); }
  /// Whether the lid is up.
  bool IsOpenAnimation() const { return isLidOpen; }

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  static constexpr auto OpenState = "OpenAnimation";

  void StartOpen();

  Animator* animator = nullptr;
  Image *itemIcon = nullptr, *rarityGlow = nullptr, *boxImage = nullptr, *openBoxImage = nullptr;
  std::vector<const Sprite*> boxSprites, openBoxSprites;  ///< By grade.
  SkeletonGraphic* effect = nullptr;
  SeDefine seDefine = SeDefine::NormalTreasureOpen;
  bool isLidOpen = false;
};

}  // namespace Vessil::MainGame::UI
