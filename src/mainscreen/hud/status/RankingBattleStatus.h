#pragma once

#include "mainscreen/hud/status/SpecialBattleStatus.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The bar of a ranking battle: the countdown and the damage dealt, marked once it beats the player's record.
class RankingBattleStatus : public SpecialBattleStatus {
 public:
  void Initialize(const RankingBattleDataController& controller, const EnemyUnitManager& enemyUnitManager,
                  const Reference<bool>& isEnabled);
  void SetStatus(std::shared_ptr<const BattleStageData> battleStageData) override;
  void UIUpdate() override;

  void Fields(FieldList& field) override;

 private:
  TextEx* rankingBattleTotalDamageText = nullptr;
  Node* dopingObject = nullptr;
  Node* rankingBattleScoreNewRecordText = nullptr;
  const RankingBattleDataController* rankingBattleDataController = nullptr;
  std::shared_ptr<const RankingBattleStageData> rankingBattleStageData;
};

}  // namespace Vessil::MainGame::UI
