/*
 * Declares the channel that holds two tabs, each a content paired with the button that selects it,
 * and gives access to all four.
 */
#pragma once

#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/adventure/UIAdventureContent.h"
#include "screens/dungeon/UIDungeonContent.h"

namespace Vessil::MainGame::UI {

// A new value also needs its pair in Join, and its title in GetTitleText, which otherwise falls
// back to the dungeon's.
enum class DungeonTab { Dungeon, Adventure };

/// The channel with the dungeon tab and the adventure tab.
class UIDungeonManager : public ChannelManagerBase<DungeonTab>, public IScreen {
 public:
  using DialogType = DungeonTab;

  void Join(const ScreenHost& host) override;
  UI::ChannelType ChannelType() const override { return UI::ChannelType::Dungeon; }

  // These four dereference, so they may be called only after Fields has set the pointers.
  UIDungeonContent& DungeonContent() const { return *dungeonContent; }
  UIAdventureContent& AdventureContent() const { return *adventureContent; }
  ChangeDialogButton& DungeonButton() const { return *dungeonButton; }
  ChangeDialogButton& AdventureButton() const { return *adventureButton; }

  void Fields(FieldList& field) override;

 private:
  std::string GetTitleText(DialogType type) const override;

  UIDungeonContent* dungeonContent = nullptr;
  ChangeDialogButton* dungeonButton = nullptr;
  UIAdventureContent* adventureContent = nullptr;
  ChangeDialogButton* adventureButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
