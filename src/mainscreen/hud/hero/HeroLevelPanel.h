#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Engine {
class Animator;
class Image;
}  // namespace Engine

namespace Vessil {
class TextEx;
}  // namespace Vessil

namespace Vessil::MainGame::Data {
class HeroStatusController;
}  // namespace Vessil::MainGame::Data

namespace Vessil::MainGame::UI {

class GaugeAnimation;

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
