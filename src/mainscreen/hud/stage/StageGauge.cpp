/*
 * Moves an icon and a fill bar along the waves of a normal stage. SetBattleStatusData places both
 * at the current wave and starts a routine that polls the stage's index and slides them to each
 * new stop. Once the stage no longer passes IsActiveCheck, a second routine fades the bar out
 * while the slide goes on.
 */
#include "mainscreen/hud/stage/StageGauge.h"

#include <algorithm>
#include <cmath>

#include "core/utility/TransformExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/Image.h"
#include "rules/stages/NormalBattleStageData.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr float MoveTime = 0.5f, FadeTime = 2;

}  // namespace

void StageGauge::SetBattleStatusData(std::shared_ptr<const BattleStageData> battleStageData) {
  // The cast gives null for another kind of stage, which IsActiveCheck turns into a hidden bar.
  const auto data = std::dynamic_pointer_cast<const NormalBattleStageData>(battleStageData);
  GetNode().SetActive(IsActiveCheck(data.get()));
  if (!GetNode().IsActiveSelf()) return;

  // Undoes an earlier fade; both old routines are then stopped so that they cannot move or fade
  // the bar for the new stage.
  canvasGroup->SetAlpha(1);
  Show(GetPositionAndAmount(data->Index()));
  gaugeRoutine.Stop();
  fadeRoutine.Stop();
  gaugeRoutine = StartRoutine(StageGaugeRoutine(data, data->Index()));
}

bool StageGauge::IsActiveCheck(const NormalBattleStageData* data) {
  return data && !data->IsBoss() && data->DataType() == StageDataType::Normal;
}

StageGauge::Stop StageGauge::GetPositionAndAmount(int index) const {
  // A quick victory moves the cursor past the boss while the bar is still fading.
  index = std::min(index, static_cast<int>(GaugeAmountList.size()) - 1);
  return {playerIconPositionList[index]->WorldPosition().x, GaugeAmountList[index]};
}

void StageGauge::Show(Stop stop) {
  SetPositionX(*playerIcon, stop.positionX);
  gaugeImage->SetFillAmount(stop.amount);
}

Task<> StageGauge::StageGaugeRoutine(std::shared_ptr<const NormalBattleStageData> normalBattleStageData, int index) {
  while (true) {
    co_await WaitWhile([&] { return normalBattleStageData->Index() == index; });
    if (!IsActiveCheck(normalBattleStageData.get())) fadeRoutine = StartRoutine(FadeOut());

    // index still holds the wave last shown, so the slide starts there. From wave 1 to 2, after
    // 0.25 of the 0.5 seconds, the bar stands half way between 0.318 and 0.545, at about 0.43.
    const Stop start = GetPositionAndAmount(index);
    index = normalBattleStageData->Index();
    const Stop target = GetPositionAndAmount(index);
    for (float progress = 0; progress < 1; progress += Time::Delta() / MoveTime) {
      Show({std::lerp(start.positionX, target.positionX, progress), std::lerp(start.amount, target.amount, progress)});
      co_await NextFrame();
    }
    // The loop ends without drawing progress 1, so the exact stop is set here.
    Show(target);
  }
}

Task<> StageGauge::FadeOut() {
  for (float timer = 0; timer < 1; timer += Time::Delta() / FadeTime) {
    canvasGroup->SetAlpha(1 - timer);
    co_await NextFrame();
  }
  canvasGroup->SetAlpha(0);
  GetNode().SetActive(false);
}

void StageGauge::Fields(FieldList& field) {
  field("gaugeImage", gaugeImage);
  field("playerIconPositionList", playerIconPositionList);
  field("playerIcon", playerIcon);
  field("canvasGroup", canvasGroup);
}

}  // namespace Vessil::MainGame::UI
