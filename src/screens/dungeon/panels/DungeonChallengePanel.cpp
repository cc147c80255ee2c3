/*
 * Runs the card of a dungeon without a floor to pick, which is bound once in Initialize, redraws
 * on a clear and shows the highest damage. A start selects floor 1, while a skip is paid by the
 * highest level reached.
 */
#include "screens/dungeon/panels/DungeonChallengePanel.h"

#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "screens/dungeon/dialogs/DungeonDialog.h"

namespace Vessil::MainGame::UI {

void DungeonChallengePanel::Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart) {
  DungeonNormalPanel::Initialize(player, dialog, std::move(onStart));
  // The base Initialize has to come first, since SetData reads the player and the skip boost it
  // stores.
  SetData(*DungeonDataController().GetStatusData(DungeonType::ChallengeDungeon));
  dungeonStatusData->OnDungeonClear.Subscribe(this, [this] { StatusUpdate(); });
}

void DungeonChallengePanel::StatusUpdate() {
  DungeonNormalPanel::StatusUpdate();
  highScorePanel->SetText(NumberUnit::ToReadableString(DungeonDataController().ChallengeDungeonHighestDamage()));
}

void DungeonChallengePanel::OnClickStartButton() {
  dungeonStatusData->SetSelection(1);
  DungeonNormalPanel::OnClickStartButton();
}

void DungeonChallengePanel::SkipDungeon(int count) {
  const auto payment = PaySkip(DungeonDataController().ChallengeDungeonHighestLevel(), count, false);
  if (!payment) return;
  // The list is taken out of the local payment, which may be gone when the callback runs.
  dungeonDialog->OpenDungeonSkipAnimation(DungeonType::ChallengeDungeon, [this, items = payment->AddedItemDataList] {
    dungeonDialog->OpenChallengeDialog(DungeonDataController().ChallengeDungeonHighestDamage(), items);
  });
}

void DungeonChallengePanel::Fields(FieldList& field) {
  DungeonNormalPanel::Fields(field);
  field("highScorePanel", highScorePanel);
}

}  // namespace Vessil::MainGame::UI
