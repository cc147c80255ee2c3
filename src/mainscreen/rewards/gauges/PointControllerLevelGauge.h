#pragma once

#include <cstdint>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/Forward.h"
#include "rules/families/IPointController.h"

namespace Vessil::MainGame::UI {

/// A level gauge that reads a point controller, written `<PointControllerLevelGauge>`. The level changes at once; only
/// the fill and the points run.
class PointControllerLevelGauge : public Component {
 public:
  void Initialize(IPointController& controller);
  void GaugeUpdate(bool isAnimation);
  void SetLevel(float fillAmount, std::int64_t totalPoint, std::int64_t mol, std::int64_t den);

  void Fields(FieldList& field) override;

 private:
  void Show(RequestPoints ends, std::int64_t from, std::int64_t to, float time);
  Task<> LevelGaugeAnimation(RequestPoints ends, std::int64_t totalPoint);

  TextEx* itemPointLevelText = nullptr;
  Image* itemPointGauge = nullptr;
  TextEx* itemPointText = nullptr;
  GradationController* gaugeGradation = nullptr;
  GaugeAnimation* gaugeAnimation = nullptr;
  int level = 0;
  IPointController* pointController = nullptr;
  TaskHandle itemPointLevelGaugeAnimation;
  std::int64_t lastTotalPoint = 0;  ///< As last drawn.
};

}  // namespace Vessil::MainGame::UI
