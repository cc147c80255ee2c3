#pragma once

#include "engine/Forward.h"
#include "mainscreen/hud/status/BaseBattleStatus.h"

namespace Vessil::MainGame::UI {

/// The time limit of a normal stage's boss. The other waves show no bar.
class NormalBattleStatus : public BaseBattleStatus {
 public:
  void SetStatus(std::shared_ptr<const BattleStageData> battleStageData) override;
  void TimerUpdate() override;

  void Fields(FieldList& field) override;

 private:
  Image* timeGauge = nullptr;
  float battleTime = 0, battleTimer = 0;  ///< Seconds.
};

}  // namespace Vessil::MainGame::UI
