#pragma once

#include <array>
#include <memory>
#include <vector>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The small bar that shows how far the hero has come through the waves of a normal stage. It fades away when the boss
/// arrives.
class StageGauge : public Component {
 public:
  /// How full the bar is at each wave.
  static constexpr std::array GaugeAmountList{0.094f, 0.318f, 0.545f, 0.767f, 1.0f};

  void SetBattleStatusData(std::shared_ptr<const BattleStageData> battleStageData);
  static bool IsActiveCheck(const NormalBattleStageData* data);

  void Fields(FieldList& field) override;

 private:
  struct Stop {
    float positionX = 0;
    float amount = 0;
  };

  Stop GetPositionAndAmount(int index) const;
  void Show(Stop stop);
  Task<> StageGaugeRoutine(std::shared_ptr<const NormalBattleStageData> normalBattleStageData, int index);
  Task<> FadeOut();

  Image* gaugeImage = nullptr;
  std::vector<Node*> playerIconPositionList;
  Node* playerIcon = nullptr;
  CanvasGroup* canvasGroup = nullptr;
  TaskHandle fadeRoutine, gaugeRoutine;
};

}  // namespace Vessil::MainGame::UI
