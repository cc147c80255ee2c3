#pragma once

#include "engine/widgets/Image.h"
#include "rules/dungeons/DungeonDataController.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/list/CentralInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// A card of the dungeon carousel. It shrinks and darkens as it leaves the middle.
class DungeonPanel : public Component, public ICentralInfinityScrollChild {
 public:
  using StartAction = Action<DungeonData&>;

  /// Null until the panel has been given a dungeon.
  DungeonData* DungeonStatusData() const { return dungeonStatusData; }
  SelectStatusButton& StartButton() const { return *startButton; }

  void SetCentralDistanceRate(float rate) override;
  void Fields(FieldList& field) override;

 protected:
  void Initialize(PlayerDataManager& player, StartAction onStart);
  Data::DungeonDataController& DungeonDataController() const;
  void OnStartDungeon() const { onStartDungeon(*dungeonStatusData); }

  SelectStatusButton* startButton = nullptr;
  DungeonData* dungeonStatusData = nullptr;
  PlayerDataManager* playerDataManager = nullptr;

 private:
  Node* panel = nullptr;
  Image* overblackImage = nullptr;
  StartAction onStartDungeon;
};

}  // namespace Vessil::MainGame::UI
