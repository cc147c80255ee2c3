#pragma once

#include "engine/animation/ClipListener.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// A celebration of a comrade. Only a player who has reincarnated, and so has seen it before, may skip its opening.
class ComradeDirection : public TapThroughScene, public ClipListener {
 public:
  void Initialize(bool isReincarnation) { canSkip = isReincarnation; }

 private:
  bool CanSkip() const override { return canSkip; }

  bool canSkip = false;
};

}  // namespace Vessil::MainGame::UI
