#pragma once

#include "screens/dungeon/panels/DungeonNormalPanel.h"

namespace Vessil::MainGame::UI {

/// The dungeon that is played for damage. A skip pays as the best run did.
class DungeonChallengePanel : public DungeonNormalPanel {
 public:
  void Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart) override;
  void StatusUpdate() override;

  void Fields(FieldList& field) override;

 private:
  void OnClickStartButton() override;
  bool IsSkipPossible() const override { return DungeonDataController().ChallengeDungeonHighestDamage() > 0; }
  void SkipDungeon(int count) override;

  TextEx* highScorePanel = nullptr;
};

}  // namespace Vessil::MainGame::UI
