#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// One can in the cans' dialog: its effect and level, the button that opens it, and its countdown while it runs.
class CanningPanel : public Component {
 public:
  void Initialize(CanningData& can, const SpecialStatusData& autoUpdate);
  /// Catches up with the can, without animation.
  void PanelUpdate();

  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  void StartBuff();
  void ShowRunningState();
  void AdButtonUpdate();
  void DataUpdate();

  Image* frameImage = nullptr;
  const Sprite* offFrameSprite = nullptr;
  const Sprite* onFrameSprite = nullptr;
  TextEx* statusText = nullptr;
  PointLevelGauge* pointLevelGauge = nullptr;
  AdButton* adButton = nullptr;
  Node* autoUpdateObject = nullptr;
  Node* ignoreObject = nullptr;
  CountdownText* nowBuffTimeText = nullptr;
  SkeletonGraphic* startAnimation = nullptr;
  Animator* canningAnimator = nullptr;
  CanningData* canningData = nullptr;
  const SpecialStatusData* canningAutoUpdateData = nullptr;
};

}  // namespace Vessil::MainGame::UI
