#pragma once

#include "core/define/ReleaseRule.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "screens/dungeon/panels/DungeonPanel.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The dungeon that gives back what the previous life left behind. Its price in gold is taken when it is won.
class PreviousLifeDungeonPanel : public DungeonPanel {
 public:
  void Initialize(PlayerDataManager& player, ItemRewardDialog& itemRewardDialog, StartAction onStart);
  void PreviousLifeDungeonStatusUpdate();
  static bool HasGold(const PlayerDataManager& player);

  void Fields(FieldList& field) override;
  void Enabled() override { PreviousLifeDungeonStatusUpdate(); }

 private:
  void OnClickStartButton() const;

  SkeletonGraphic* lockAnimation = nullptr;
  TextEx* consumItemText = nullptr;
  Node* lockObject = nullptr;
  TextEx* releaseTermText = nullptr;
  CommonButton* infoButton = nullptr;
  CommonButton* clearRewardButton = nullptr;
  ReleaseRule releaseRequest;
};

}  // namespace Vessil::MainGame::UI
