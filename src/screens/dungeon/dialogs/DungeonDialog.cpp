/*
 * Routes each request for a dungeon dialog through Prepare, which hides the one before, switches
 * the shared node on and tells the dialog queue; only then does the wanted dialog open with its
 * own data. Its close action switches the node off, tells the queue and calls the requester back.
 * Join must come before any of this: it initialises the dialogs, enters the queue and lets battles
 * open two of the rewards.
 */
#include "screens/dungeon/dialogs/DungeonDialog.h"

#include "engine/scene/FieldList.h"
#include "screens/dungeon/dialogs/ChallengeDungeonRewardDialog.h"
#include "screens/dungeon/dialogs/DungeonJumpDialog.h"
#include "screens/dungeon/dialogs/DungeonSkipAnimation.h"
#include "screens/dungeon/dialogs/DungeonSkipCountDialog.h"
#include "screens/dungeon/dialogs/NormalDungeonRewardDialog.h"
#include "screens/dungeon/dialogs/PreviousLifeDungeonReward.h"

namespace Vessil::MainGame::UI {

void DungeonDialog::Join(const ScreenHost& host) {
  normalDungeonRewardDialog->Initialize(host.player, host.icons);
  challengeDungeonRewardDialog->Initialize(host.icons);
  previousLifeDungeonReward->Initialize(host.icons);
  dungeonSkipAnimation->Initialize(host.player);
  host.dialogs.AddDialog(DialogType::Dungeon, *this);
  host.battleScreens.openChallengeReward = [this](const NumeralEx& damage, const std::vector<AddedItemData>& items) {
    OpenChallengeDialog(damage, items);
  };
  host.battleScreens.openPreviousLifeReward = [this](const std::vector<AddedItemData>& items) {
    OpenPreviousLifeDialog(items);
  };
}

void DungeonDialog::Prepare(BaseDialog& dialog, Action<> endCallback) {
  // This may also meet a dialog that has closed already, since closing does not clear the pointer.
  if (shown) shown->HideAtOnce();
  shown = &dialog;
  GetNode().SetActive(true);
  onTaskOpen();
  // The callback comes last because it may open another of these dialogs. Run any earlier, it
  // would have the node switched off under the new dialog.
  dialog.SetCloseAction([this, endCallback] {
    GetNode().SetActive(false);
    onTaskClose();
    endCallback();
  });
}

void DungeonDialog::OpenNormalDialog(const DungeonData& dungeon, int selectLevel, ItemStatusData& item,
                                     const NumeralEx& itemCount, const INumeralEx& worth, Action<> endCallback) {
  Prepare(*normalDungeonRewardDialog, std::move(endCallback));
  normalDungeonRewardDialog->OpenDialog(dungeon, selectLevel, item, itemCount, worth);
}

void DungeonDialog::OpenChallengeDialog(const NumeralEx& totalDamage, const std::vector<AddedItemData>& items,
                                        Action<> endCallback) {
  Prepare(*challengeDungeonRewardDialog, std::move(endCallback));
  challengeDungeonRewardDialog->OpenDialog(totalDamage, items);
}

void DungeonDialog::OpenPreviousLifeDialog(const std::vector<AddedItemData>& items, Action<> endCallback) {
  Prepare(*previousLifeDungeonReward, std::move(endCallback));
  previousLifeDungeonReward->OpenDialog(items);
}

// The count is read as the dialog closes, so one callback serves both outcomes: 7 if 7 runs were
// confirmed, 0 if the player backed out.
void DungeonDialog::OpenDungeonSkip(DungeonType type, int ticketCount, const Sprite* ticketSprite,
                                    Action<int> onCallback) {
  Prepare(*dungeonSkipCountDialog, [this, onCallback] { onCallback(dungeonSkipCountDialog->ConfirmedCount()); });
  dungeonSkipCountDialog->OpenDialog(type, ticketCount, ticketSprite);
}

void DungeonDialog::OpenDungeonSkipAnimation(DungeonType type, Action<> endCallback) {
  Prepare(*dungeonSkipAnimation, std::move(endCallback));
  dungeonSkipAnimation->OpenDialog(type);
}

// The panel stays the caller's: the jump dialog only raises it above itself while it is open.
void DungeonDialog::OpenDungeonJump(int startLevel, DungeonLevelSelectPanel& panel, Action<> onCallback) {
  Prepare(*dungeonJumpDialog, std::move(onCallback));
  dungeonJumpDialog->OpenDialog(startLevel, panel);
}

void DungeonDialog::Fields(FieldList& field) {
  field("normalDungeonRewardDialog", normalDungeonRewardDialog);
  field("challengeDungeonRewardDialog", challengeDungeonRewardDialog);
  field("previousLifeDungeonReward", previousLifeDungeonReward);
  field("dungeonSkipCountDialog", dungeonSkipCountDialog);
  field("dungeonSkipAnimation", dungeonSkipAnimation);
  field("dungeonJumpDialog", dungeonJumpDialog);
}

}  // namespace Vessil::MainGame::UI
