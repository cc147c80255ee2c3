#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "mainscreen/hud/speed/SpeedUpIcons.h"

namespace Vessil::MainGame::UI {

/// The banner that dashes across the field when a period of speed-up begins.
class GameSpeedUpAnimation : public Component {
 public:
  void Initialize(const SpecialStatusData& speedUpPowerUpData);
  void StartAnimation();

  void Fields(FieldList& field) override;

 private:
  Animator* animator = nullptr;
  SpeedUpIcons icons;
};

}  // namespace Vessil::MainGame::UI
