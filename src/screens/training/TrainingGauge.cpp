/*
 * Draws one timer as a bar, a gradient and a text. SetData binds the timer and shows the gauge,
 * and NoneData unbinds and hides it. GaugeUpdate redraws from the bound timer and does nothing
 * without one, so the gym can call it on all its gauges at each change of time.
 */
#include "screens/training/TrainingGauge.h"

#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void TrainingGauge::SetData(const TrainingTimeData& timer) {
  trainingTimeData = &timer;
  gaugeParent->SetActive(true);
  GaugeUpdate();
}

void TrainingGauge::NoneData() {
  trainingTimeData = nullptr;
  gaugeParent->SetActive(false);
  noticeIcon->SetActive(false);
}

void TrainingGauge::GaugeUpdate() {
  if (!trainingTimeData) return;
  const TrainingTimeData& timer = *trainingTimeData;
  noticeIcon->SetActive(timer.IsEndTraining());
  if (timer.IsEndTraining()) {
    gaugeImage->SetFillAmount(1);
    gaugeGradiation->SetColor(TrainingEndTopColor, TrainingEndBottomColor);
    timeText->SetText(Localization::GetText("Common/Complete"));
    return;
  }
  const auto sinceStart = [&](std::int64_t time) { return static_cast<float>(time - timer.StartTime()); };
  // Elapsed time over total time: a start of 100, an end of 200 and a present of 130 fill 30 / 100
  // = 0.3. The floor of 1 keeps a timer with equal start and end from dividing by zero.
  gaugeImage->SetFillAmount(sinceStart(timer.TrainingNowTime()) / std::max(sinceStart(timer.EndTime()), 1.f));
  gaugeGradiation->SetColor(TrainingTopColor, TrainingBottomColor);
  timeText->SetText(UserCommonManager::GetTimeFormatHour(timer.TrainingRemainingTime()));
}

void TrainingGauge::Fields(FieldList& field) {
  field("gaugeParent", gaugeParent);
  field("gaugeImage", gaugeImage);
  field("gaugeGradiation", gaugeGradiation);
  field("timeText", timeText);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
