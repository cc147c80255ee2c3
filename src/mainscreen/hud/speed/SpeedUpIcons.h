#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The speed-up's emblem on a button or banner, which is grander while the speed-up boost is active.
class SpeedUpIcons {
 public:
  void Show(const SpecialStatusData& boost) const;
  void Fields(FieldList& field);

 private:
  std::vector<Image*> speedUpIconList;
  const Sprite* defaultSpeedUpIcon = nullptr;
  const Sprite* specialStatusSpeedUpIcon = nullptr;
};

}  // namespace Vessil::MainGame::UI
