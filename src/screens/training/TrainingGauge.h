/*
 * Declares a gauge that is bound to a timer with SetData, redrawn with GaugeUpdate and emptied
 * with NoneData. One pair of gradient colours serves a running timer and the other a finished one.
 */
#pragma once

#include "engine/widgets/Image.h"
#include "rules/training/TrainingTimeData.h"
#include "ui/button/NoticeIcon.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The countdown of one running training.
class TrainingGauge : public Component {
 public:
  static constexpr Color TrainingTopColor = Color::FromRgb(0x8CE2FF), TrainingBottomColor = Color::FromRgb(0x0088CC);
  static constexpr Color TrainingEndTopColor = Color::FromRgb(0xFFEC1A);
  static constexpr Color TrainingEndBottomColor = Color::FromRgb(0xFF7F00);

  void SetData(const TrainingTimeData& timer);
  void NoneData();
  void GaugeUpdate();

  void Fields(FieldList& field) override;

 private:
  Node* gaugeParent = nullptr;
  Image* gaugeImage = nullptr;
  GradationController* gaugeGradiation = nullptr;
  TextEx* timeText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  // Empty until SetData and again after NoneData. GaugeUpdate tests it before it draws.
  Handle<const TrainingTimeData> trainingTimeData;
};

}  // namespace Vessil::MainGame::UI
