#pragma once

#include <deque>

#include "mainscreen/Forward.h"
#include "mainscreen/hud/status/BaseBattleStatus.h"
#include "mainscreen/hud/status/UnitGaugeStatusData.h"

namespace Vessil::MainGame::UI {

/// Base of the bars of timed stages: a countdown, a leave button, and a gauge of the hit points left among all the
/// enemies that the stage will send.
class SpecialBattleStatus : public BaseBattleStatus {
 public:
  static constexpr float TimeGaugeParentDefaultPositionY = -2, TimeGaugeParentTotalDamagePositionY = -49;

  void Initialize(const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isEnabled);
  void SetLeaveButtonCallback(Action<> callback);

  void TimerUpdate() override;
  /// Once a frame.
  virtual void UIUpdate();

  void Fields(FieldList& field) override;

 protected:
  /// A stage scored by damage has no roster, and shows its total above the countdown.
  enum class Goal { DefeatAll, TotalDamage };

  /// Shows the bar, with `battleTime` seconds on the clock.
  void Open(const BattleStageData& stage, float battleTime, Goal goal);

 private:
  void SetTimeActive(float battleTime);
  void SetEnemyActive(const BattleStageData& stage);
  void AddEnemyUnit(SoldierUnitBase& unit);
  void ShowRoster();

  Node* timeGaugeParent = nullptr;
  TextEx* timeText = nullptr;
  Image* timeGauge = nullptr;
  Node* enemyGaugeParent = nullptr;
  TextEx* enemyText = nullptr;
  Image* enemyGauge = nullptr;
  SelectStatusButton* leaveButton = nullptr;
  int textBattleTime = 0;
  float battleTimer = 0, maxBattleTime = 0;
  bool isUnitDataListDirty = false;
  std::deque<UnitGaugeStatusData> unitGaugeStatusDataList;
};

}  // namespace Vessil::MainGame::UI
