#pragma once

#include <array>
#include <memory>

#include "core/utility/Reference.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// Holds the four status bars above the battle, shows the one for the stage's kind and passes the battle's clock on to
/// it. It also recolours the panel under the field for the fight against a previous life.
class BattleStatusPanel : public Component {
 public:
  void Initialize(const DungeonDataController& dungeonDataController, const ItemStatusController& items,
                  const RankingBattleDataController& rankingBattleDataController,
                  const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isButtonEnabled);
  void SetTimeUpCallback(const Action<>& timeUpCallback);
  /// `onClickButton` is the leave button's action.
  void SetStatus(std::shared_ptr<const BattleStageData> battleStageData, Action<> onClickButton);
  void ClosePanel();
  /// Once per battle step.
  void TimerUpdate();

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  std::array<BaseBattleStatus*, 4> BattleStatuseList() const;

  NormalBattleStatus* normalBattleStatus = nullptr;
  ComradeEvolutionBattleStatus* comradeBattleStatus = nullptr;
  DungeonBattleStatus* dungeonBattleStatus = nullptr;
  RankingBattleStatus* rankingBattleStatus = nullptr;
  GradationController* bottomPanelGradation = nullptr;
  GradationController* bottomPanelBackground = nullptr;
};

}  // namespace Vessil::MainGame::UI
