/*
 * Holds what the dungeon cards share: the player, the start callback, and a look that follows the
 * distance from the middle.
 */
#include "screens/dungeon/panels/DungeonPanel.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

void DungeonPanel::Initialize(PlayerDataManager& player, StartAction onStart) {
  playerDataManager = &player;
  onStartDungeon = std::move(onStart);
}

DungeonDataController& DungeonPanel::DungeonDataController() const {
  return playerDataManager->DungeonDataController();
}

void DungeonPanel::SetCentralDistanceRate(float rate) {
  rate = Clamp01(rate);
  panel->SetScale(1 - 0.1f * rate);
  // The cover shows only past half way: rate 0.75 gives alpha 0.25 at scale 0.925, and rate 1
  // gives 0.5 at 0.9.
  const float darkness = rate - 0.5f;
  overblackImage->GetNode().SetActive(darkness > 0);
  overblackImage->SetAlpha(Clamp01(darkness));
}

void DungeonPanel::Fields(FieldList& field) {
  field("panel", panel);
  field("startButton", startButton);
  field("overblackImage", overblackImage);
}

}  // namespace Vessil::MainGame::UI
