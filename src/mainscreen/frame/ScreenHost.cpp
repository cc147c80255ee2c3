/*
 * Carries out the requests of joining screens on the main screen's own objects: finding a button,
 * registering a dialog and moving to a dungeon.
 */
#include "mainscreen/frame/ScreenHost.h"

#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ScreenButton.h"

namespace Vessil::MainGame::UI {

ScreenButton& ScreenHost::Button(std::string_view name) const {
  const Node* node = root.FindDescendant(name);
  ScreenButton* button = node ? node->GetComponent<ScreenButton>() : nullptr;
  // A missing node and a node without the component end alike, so a wrong name fails at once
  // instead of returning null.
  if (!button) throw std::out_of_range(fmt::format("The main screen has no ScreenButton {}", name));
  return *button;
}

void ScreenHost::AddScreen(DialogType type, TaskDialog& dialog, ScreenButton& button) const {
  dialogs.AddDialog(type, dialog);
  // The click holds a reference to the dialog, which must therefore live as long as the button can
  // be pressed.
  button.SetClick([&dialog] { dialog.OpenDialog(); });
}

void ScreenHost::GoToDungeon(DungeonType type) const {
  constexpr int DungeonTab = 0;
  // The dungeon is chosen before the channel changes, so the choice is already made when the tab
  // opens.
  battleScreens.centerDungeon(type);
  channelBar.ForceChangeChannel(ChannelType::Dungeon, DungeonTab);
}

}  // namespace Vessil::MainGame::UI
