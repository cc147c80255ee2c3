#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// The hero's portrait and level, with the way to the next one.
class HeroLevelPanel : public Component {
 public:
  void Initialize(const HeroStatusController& heroStatusController);
  void LevelUpdate(const HeroStatusController& heroStatusController);

  void Fields(FieldList& field) override;

 private:
  TextEx* levelText = nullptr;
  Image* levelGauge = nullptr;
  GaugeAnimation* gaugeAnimation = nullptr;
  Animator* iconAnimator = nullptr;
  int heroLevel = 0;  ///< As last shown.
};

}  // namespace Vessil::MainGame::UI
