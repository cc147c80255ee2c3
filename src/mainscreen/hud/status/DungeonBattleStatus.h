#pragma once

#include "mainscreen/hud/status/SpecialBattleStatus.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The bar of a dungeon: its name and floor, the countdown, the enemies left and the reward so far. The challenge
/// dungeon shows the damage dealt instead.
class DungeonBattleStatus : public SpecialBattleStatus {
 public:
  void Initialize(const DungeonDataController& controller, const ItemStatusController& items,
                  const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isEnabled);
  void SetStatus(std::shared_ptr<const BattleStageData> battleStageData) override;
  void UIUpdate() override;
  void ClosePanel() override;

  void Fields(FieldList& field) override;

 private:
  void ShowReward();

  // By `DungeonType`, from the first; only the dungeons that show one have a picture.
  std::vector<const Sprite*> dungeonSpriteList, dungeonRewardSpriteList;
  Node* dungeonObject = nullptr;
  Image* dungeonImage = nullptr;
  TextEx* dungeonNameText = nullptr;
  TextEx* dungeonLevelText = nullptr;
  Node* dungeonRewardParent = nullptr;
  Image* dungeonRewardImage = nullptr;
  TextEx* dungeonRewardValueText = nullptr;
  Node* challengeDungeonObject = nullptr;
  TextEx* challengeDungeonTotalDamageText = nullptr;
  Node* challengeDungeonScoreNewRecordText = nullptr;
  Node* previousLifeDungeonObject = nullptr;
  const DungeonDataController* dungeonDataController = nullptr;
  const ItemStatusController* itemStatusController = nullptr;
  std::shared_ptr<const DungeonBattleStageData> dungeonStageData;
  bool isChallengeDungeon = false;
};

}  // namespace Vessil::MainGame::UI
