#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/animation/ClipListener.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"

namespace Vessil::MainGame::UI {

/// The flash and rising dust of a gauge that gains a level, written `<GaugeAnimation>` over the gauge.
class GaugeAnimation : public Component, public ClipListener {
 public:
  void Clear();
  void PlayAnimation();
  void PlayDust();

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Created() override { poolList.push_back(dust); }
  void Enabled() override { Clear(); }

 private:
  Task<> DustRoutine(Image* image);

  Animator* gaugeAnimator = nullptr;
  Image* dust = nullptr;
  std::vector<Image*> animationList, poolList;
};

}  // namespace Vessil::MainGame::UI
