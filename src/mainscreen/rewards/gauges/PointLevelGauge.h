#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// A level gauge that its screen feeds with a total of points, written `<PointLevelGauge>`. An animated gain passes
/// through the levels one by one.
class PointLevelGauge : public Component {
 public:
  /// `requestPoints` holds the total at which each level starts, from 0 up. `levelOffset` is the first level's number,
  /// and with `addsAtMax` the last level shows one higher.
  void Initialize(std::int64_t totalPoint, std::vector<std::int64_t> requestPoints, int levelOffset, bool addsAtMax,
                  Action<> levelUpAction = {});
  void GaugeUpdate(bool isAnimation, std::int64_t totalPoint, Action<> onComplete = {});

  int Level() const { return addLevel + level + (isMax && isMaxAdd ? 1 : 0); }
  bool IsMax() const { return isMax; }
  void SetPointTextColor(Color color);
  void SetGaugeGradation(Color top, std::optional<Color> bottom = {});
  void SetLevel(float fillAmount, std::int64_t mol, std::int64_t den);
  void SetMaxLevel(std::int64_t mol);

  void Fields(FieldList& field) override;

 private:
  bool IsLastLevel() const { return level + 1 >= std::ssize(requestPointList); }
  int LevelOf(std::int64_t totalPoint) const;
  void CrossLevel();
  /// Draws the present level as it is `time` into a run between the two totals.
  void Show(std::int64_t from, std::int64_t to, float time);
  Task<> LevelGaugeAnimation(std::int64_t totalPoint, Action<> onComplete);

  TextEx* pointLevelText = nullptr;
  Image* pointGauge = nullptr;
  TextEx* pointText = nullptr;
  GaugeAnimation* gaugeAnimation = nullptr;
  GradationController* gaugeGradation = nullptr;
  int addLevel = 0, level = 0;
  bool isMax = false, isMaxAdd = false;
  std::vector<std::int64_t> requestPointList{0};
  std::int64_t lastTotalPoint = 0;  ///< As last drawn, within the level.
  TaskHandle pointLevelGaugeAnimation;
  Action<> onLevelUp;
};

}  // namespace Vessil::MainGame::UI
