#pragma once

#include <vector>

#include "core/define/DungeonType.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/ScreenHost.h"
#include "rules/dungeons/DungeonData.h"
#include "rules/items/AddedItemData.h"
#include "rules/items/ItemStatusData.h"
#include "screens/Forward.h"

namespace Vessil::MainGame::UI {

/// Shows one of the dungeons' six dialogs at a time, and is active only while it does. To the dialog queue they are
/// one. The player has every reward before its dialog opens.
class DungeonDialog : public Component, public ITaskDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;

  /// Raises the item's shown quantity, as its icons land. `worth` is what that many were to the player when paid.
  void OpenNormalDialog(const DungeonData& dungeon, int selectLevel, ItemStatusData& item, const NumeralEx& itemCount,
                        const INumeralEx& worth, Action<> endCallback = {});
  void OpenChallengeDialog(const NumeralEx& totalDamage, const std::vector<AddedItemData>& items,
                           Action<> endCallback = {});
  void OpenPreviousLifeDialog(const std::vector<AddedItemData>& items, Action<> endCallback = {});
  /// Answers how many runs to skip; 0 if the player declined.
  void OpenDungeonSkip(DungeonType type, int ticketCount, const Sprite* ticketSprite, Action<int> onCallback);
  void OpenDungeonSkipAnimation(DungeonType type, Action<> endCallback);
  void OpenDungeonJump(int startLevel, DungeonLevelSelectPanel& panel, Action<> onCallback = {});

  void SetTaskDialogOpenAction(Action<> action) override { onTaskOpen = std::move(action); }
  void SetTaskDialogCloseAction(Action<> action) override { onTaskClose = std::move(action); }
  void Fields(FieldList& field) override;

 private:
  /// Makes way for `dialog`, and leaves again when that closes.
  void Prepare(BaseDialog& dialog, Action<> endCallback);

  NormalDungeonRewardDialog* normalDungeonRewardDialog = nullptr;
  ChallengeDungeonRewardDialog* challengeDungeonRewardDialog = nullptr;
  PreviousLifeDungeonReward* previousLifeDungeonReward = nullptr;
  DungeonSkipCountDialog* dungeonSkipCountDialog = nullptr;
  DungeonSkipAnimation* dungeonSkipAnimation = nullptr;
  DungeonJumpDialog* dungeonJumpDialog = nullptr;
  BaseDialog* shown = nullptr;
  Action<> onTaskOpen, onTaskClose;
};

}  // namespace Vessil::MainGame::UI
