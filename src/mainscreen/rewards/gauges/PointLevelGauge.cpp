/*
 * Finds the level for a total of points in a list of level starts, and draws the gauge within that
 * level. A direct update jumps to the new level, while an animated one raises it step by step
 * through `CrossLevel`, with a flash, a sound and the callback for each. `lastTotalPoint` holds
 * the points within the level, and together with `level` it tells where the next run starts. The
 * list needs at least one entry, as `Show` reads the start of the level even at the last one.
 */
#include "mainscreen/rewards/gauges/PointLevelGauge.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "mainscreen/rewards/gauges/GaugeRun.h"
#include "ui/decoration/GradationController.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void PointLevelGauge::Initialize(std::int64_t totalPoint, std::vector<std::int64_t> requestPoints, int levelOffset,
                                 bool addsAtMax, Action<> levelUpAction) {
  requestPointList = std::move(requestPoints);
  addLevel = levelOffset;
  isMaxAdd = addsAtMax;
  onLevelUp = std::move(levelUpAction);
  // Set before the draw, so that the update finds no change and does not report a level-up.
  level = LevelOf(totalPoint);
  GaugeUpdate(false, totalPoint);
}

// Counts the starts that are not above the total, less one. With starts 0, 100 and 250, a total of
// 99 gives level 0, 100 gives 1 and 400 gives 2. A negative total gives 0.
int PointLevelGauge::LevelOf(std::int64_t totalPoint) const {
  return std::max(
      0, static_cast<int>(std::ranges::upper_bound(requestPointList, totalPoint) - requestPointList.begin()) - 1);
}

void PointLevelGauge::GaugeUpdate(bool isAnimation, std::int64_t totalPoint, Action<> onComplete) {
  // A run that is stopped here does not get to its `onComplete`.
  pointLevelGaugeAnimation.Stop();
  if (isAnimation && GetNode().IsActiveInHierarchy()) {
    pointLevelGaugeAnimation = StartRoutine(LevelGaugeAnimation(totalPoint, std::move(onComplete)));
    return;
  }
  const int oldLevel = std::exchange(level, LevelOf(totalPoint));
  Show(totalPoint, totalPoint, 0);
  // Runs once, however many levels were gained.
  if (level != oldLevel) onLevelUp();
  onComplete();
}

Task<> PointLevelGauge::LevelGaugeAnimation(std::int64_t totalPoint, Action<> onComplete) {
  // At 30 points into a level that starts at 100, the run begins at 130.
  const std::int64_t start = requestPointList[level] + lastTotalPoint;
  for (float time = 0; time < GaugeRun::Seconds;) {
    time += Time::Delta();
    // At most one level is crossed in a frame, so that each gets a frame of its own. The loop
    // below makes up for what is left.
    if (level < LevelOf(GaugeRun::PointAt(start, totalPoint, time))) CrossLevel();
    Show(start, totalPoint, time);
    co_await NextFrame();
  }
  // There may have been more levels than frames.
  while (level < LevelOf(totalPoint)) CrossLevel();
  Show(totalPoint, totalPoint, 0);
  onComplete();
}

void PointLevelGauge::CrossLevel() {
  ++level;
  gaugeAnimation->PlayAnimation();
  Director::I().Sound().PlayUISe(SeDefine::Reinforce2);
  onLevelUp();
}

void PointLevelGauge::Show(std::int64_t from, std::int64_t to, float time) {
  const std::int64_t last = requestPointList[level], mol = GaugeRun::PointAt(from, to, time) - last;
  // The last level has no next start to measure against, so it is drawn full.
  if (IsLastLevel()) return SetMaxLevel(mol);
  const std::int64_t den = requestPointList[level + 1] - last;
  SetLevel(GaugeRun::FillAt(from - last, to - last, den, time), mol, den);
}

void PointLevelGauge::SetLevel(float fillAmount, std::int64_t mol, std::int64_t den) {
  // `Level()` reads this flag, so it has to be set before the number is written.
  isMax = false;
  lastTotalPoint = mol;
  pointLevelText->SetText(std::to_string(Level()));
  pointGauge->SetFillAmount(fillAmount);
  pointText->SetText(GaugeRun::PointText(mol, den));
}

void PointLevelGauge::SetMaxLevel(std::int64_t mol) {
  isMax = true;
  lastTotalPoint = mol;
  pointLevelText->SetText(std::to_string(Level()));
  pointGauge->SetFillAmount(1);
  pointText->SetText(Localization::GetText("Common/MAX"));
}

void PointLevelGauge::SetPointTextColor(Color color) { pointText->SetColor(color); }

void PointLevelGauge::SetGaugeGradation(Color top, std::optional<Color> bottom) {
  gaugeGradation->SetColor(top, bottom.value_or(top));
}

void PointLevelGauge::Fields(FieldList& field) {
  field("pointLevelText", pointLevelText);
  field("pointGauge", pointGauge);
  field("pointText", pointText);
  field("gaugeAnimation", gaugeAnimation);
  field("gaugeGradation", gaugeGradation);
}

}  // namespace Vessil::MainGame::UI
