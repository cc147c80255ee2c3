/*
 * Draws a controller's level and runs the points from the total last drawn to the present one.
 * `GaugeUpdate` reads the controller and either draws once or starts a routine that draws each
 * frame. Both go through `Show` to `SetLevel`, which records the total it drew, so a run that is
 * cut short is continued from the number on the screen. `Initialize` has to come first, as it sets
 * the controller that the others read.
 */
#include "mainscreen/rewards/gauges/PointControllerLevelGauge.h"

#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "mainscreen/rewards/gauges/GaugeRun.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void PointControllerLevelGauge::Initialize(IPointController& controller) {
  pointController = &controller;
  // Taken over before the first draw, so that `SetLevel` sees no change and plays no flash.
  level = controller.Level();
  GaugeUpdate(false);
}

void PointControllerLevelGauge::GaugeUpdate(bool isAnimation) {
  const RequestPoints ends = pointController->RequestLevelUpTotalPoint();
  const std::int64_t totalPoint = pointController->TotalPoint();
  itemPointLevelGaugeAnimation.Stop();
  if (isAnimation && GetNode().IsActiveInHierarchy()) {
    itemPointLevelGaugeAnimation = StartRoutine(LevelGaugeAnimation(ends, totalPoint));
  } else {
    Show(ends, totalPoint, totalPoint, 0);
  }
}

Task<> PointControllerLevelGauge::LevelGaugeAnimation(RequestPoints ends, std::int64_t totalPoint) {
  // Copied, because each draw overwrites `lastTotalPoint`.
  const std::int64_t start = lastTotalPoint;
  for (float time = 0; time < GaugeRun::Seconds;) {
    time += Time::Delta();
    Show(ends, start, totalPoint, time);
    co_await NextFrame();
  }
  Show(ends, totalPoint, totalPoint, 0);
}

// With a level that reaches from 100 to 250, `den` is 150. In a run from 80 to 130 the fill goes
// from -20/150 to 30/150, while the points are written as 0 until the total passes 100.
void PointControllerLevelGauge::Show(RequestPoints ends, std::int64_t from, std::int64_t to, float time) {
  const std::int64_t last = ends.LastRequestPoint, den = ends.RequestPoint - last;
  const std::int64_t shown = GaugeRun::PointAt(from, to, time);
  // After a level-up the run starts below the new level.
  SetLevel(GaugeRun::FillAt(from - last, to - last, den, time), shown, std::max<std::int64_t>(shown - last, 0), den);
}

void PointControllerLevelGauge::SetLevel(float fillAmount, std::int64_t totalPoint, std::int64_t mol,
                                         std::int64_t den) {
  // The new level is stored at once, so a run flashes on its first frame and not again, even if
  // several levels were gained.
  const int oldLevel = std::exchange(level, pointController->Level());
  if (level != oldLevel && gaugeAnimation->GetNode().IsActiveInHierarchy()) gaugeAnimation->PlayAnimation();
  lastTotalPoint = totalPoint;

  const bool isMax = pointController->IsMaxLevel();
  gaugeGradation->SetColor(isMax ? ColorDefine::Yellow1 : ColorDefine::LightBlue1,
                           isMax ? ColorDefine::Orange2 : ColorDefine::Blue2);
  itemPointLevelText->SetText(isMax ? Localization::GetText("Common/MAX") : std::to_string(level));
  itemPointGauge->SetFillAmount(isMax ? 1 : fillAmount);
  itemPointText->GetNode().SetActive(!isMax);
  itemPointText->SetText(GaugeRun::PointText(mol, den));
}

void PointControllerLevelGauge::Fields(FieldList& field) {
  field("itemPointLevelText", itemPointLevelText);
  field("itemPointGauge", itemPointGauge);
  field("itemPointText", itemPointText);
  field("gaugeGradation", gaugeGradation);
  field("gaugeAnimation", gaugeAnimation);
}

}  // namespace Vessil::MainGame::UI
