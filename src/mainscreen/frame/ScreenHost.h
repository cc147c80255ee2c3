#pragma once

#include "core/utility/Reference.h"
#include "engine/scene/Node.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/BattleLinks.h"
#include "mainscreen/frame/TaskDialogManager.h"

namespace Vessil::MainGame::UI {

/// What the main screen lends to the screens that join it. All of it is ready by then, and lasts as long as they do.
struct ScreenHost {
  /// A button of the main screen or its menu. When it appears, and its own badge, are the main screen's business.
  ScreenButton& Button(std::string_view name) const;
  /// Registers the dialog with the queue, and lets the button open it.
  void AddScreen(DialogType type, TaskDialog& dialog, ScreenButton& button) const;
  /// Opens the dungeon tab on that dungeon.
  void GoToDungeon(DungeonType type) const;
  /// Another screen, which may not have joined yet. This searches the whole tree: keep the answer.
  template <class T>
  T* Find() const {
    return root.GetComponentInChildren<T>();
  }

  Node& root;
  PlayerDataManager& player;
  const BattleSpecialMoveManager& specialMoves;
  ChannelButtonManager& channelBar;
  TaskDialogManager& dialogs;
  ItemStatusIconControllerManager& icons;
  ItemRewardDialog& rewardDialog;
  RewardPresenter& rewards;
  ItemLotteryManager& lottery;
  const BattleRequests& battleRequests;
  BattleScreens& battleScreens;
  Reference<bool> isIdle;  ///< The player is in the middle of nothing, so a surprise may begin.
};

/// A component that joins the main screen by lying anywhere in its layout.
class IScreen {
 public:
  /// Once, in the order of the layout, while the screen is still closed.
  virtual void Join(const ScreenHost& host) = 0;

 protected:
  ~IScreen() = default;
};

}  // namespace Vessil::MainGame::UI
