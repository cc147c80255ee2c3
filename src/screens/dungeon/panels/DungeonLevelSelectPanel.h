#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "screens/dungeon/panels/DungeonNormalPanel.h"

namespace Vessil::MainGame::UI {

/// A dungeon with floors to choose from; the carousel's recycled cell. The choice is kept in the dungeon's record
/// only, so a cell that is parked with an old dungeon cannot put an old choice back.
class DungeonLevelSelectPanel : public DungeonNormalPanel {
 public:
  void Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart) override;
  void SetData(DungeonData& dungeon) override;
  void StatusUpdate() override;

  /// Shows a floor without choosing it.
  void SetPanelLevel(int level);
  void SetSelectPossibleChallengeMaxLevel();
  /// Counts up from `startLevel` to the newest floor, and chooses that.
  void StartJumpLevelupEffect(int startLevel, Action<> onComplete);
  /// Ends the count, which then never calls back.
  void StopLevelup();

  void Fields(FieldList& field) override;

 private:
  int SelectLevel() const { return dungeonStatusData->SelectLevel(); }
  bool IsSkipPossible() const override { return dungeonStatusData->ClearMaxLevel() >= SelectLevel(); }
  void SkipDungeon(int count) override;
  void SetLevel(int level);
  void SetClearReward(int level);
  void DungeonClear();
  Task<> JumpLevelupRoutine(int level, Action<> onComplete);

  std::vector<const Sprite*> dungeonSpriteList;
  Image* clearRewardImage = nullptr;
  CommonButton* clearRewardButton = nullptr;
  TextEx* clearRewardText = nullptr;
  Node* rewardUpIcon = nullptr;
  TextEx* levelText = nullptr;
  CommonButton* levelDownButton = nullptr;
  CommonButton* levelUpButton = nullptr;
  Animator* levelupAnimation = nullptr;
  SkeletonGraphic* levelupEffect = nullptr;
  int clearMaxLevel = 0;  ///< As last seen, to tell a first clear from a repeat.
  TaskHandle levelupEffectRoutine;
};

}  // namespace Vessil::MainGame::UI
