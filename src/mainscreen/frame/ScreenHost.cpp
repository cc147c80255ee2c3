#include "mainscreen/frame/ScreenHost.h"

#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ScreenButton.h"

namespace Vessil::MainGame::UI {

void ScreenHost::AddScreen(DialogType type, TaskDialog& dialog, ScreenButton& button) const {
  dialogs.AddDialog(type, dialog);
  button.SetClick([&dialog] { dialog.OpenDialog(); });
}

void ScreenHost::GoToDungeon(DungeonType type) const {
  constexpr int DungeonTab = 0;
  battleScreens.centerDungeon(type);
  channelBar.ForceChangeChannel(ChannelType::Dungeon, DungeonTab);
}

}  // namespace Vessil::MainGame::UI
