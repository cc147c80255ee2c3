#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// Swaps the video marks on its images for free marks while the player holds the ad-skip pass.
class AdVideoIcon : public Component {
 public:
  void Fields(FieldList& field) override;
  void Started() override;

 private:
  void IconUpdate();

  std::vector<Image*> adVideoIconList;
  const Sprite* adVideoIconSprite = nullptr;
  const Sprite* adVideoSkipIconSprite = nullptr;
};

}  // namespace Vessil::MainGame::UI
