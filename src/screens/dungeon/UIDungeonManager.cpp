/*
 * Wires the dungeon tab and the adventure tab to the rest of the main screen. Join hands each
 * content and button the player data, gives the base class one pair for each tab, and leaves two
 * callbacks through which a battle can move the carousel or show its result. Fields has to fill
 * the pointers before that, as Join uses them straight away.
 */
#include "screens/dungeon/UIDungeonManager.h"

#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"

namespace Vessil::MainGame::UI {

void UIDungeonManager::Join(const ScreenHost& host) {
  // A battle that starts closes the channel along with its bar; one that is refused leaves the player here.
  dungeonContent->Initialize(host.player, host.rewardDialog, host.battleRequests.startDungeon);
  // The bar itself is captured, not the host, so this callback needs only the bar to outlive it.
  adventureContent->Initialize(host.player, *adventureButton->Badge(), [&bar = host.channelBar] {
    constexpr int LabTab = 1;
    bar.ForceChangeChannel(UI::ChannelType::Other, LabTab);
  });
  adventureButton->Initialize(host.player, ReleaseContentDefine::AdventureContent(), true);
  dungeonButton->Initialize(host.player, ReleaseContentDefine::DungeonContent(), true);
  Initialize({{DialogType::Dungeon, {dungeonContent, dungeonButton}},
              {DialogType::Adventure, {adventureContent, adventureButton}}},
             DialogType::Dungeon);

  host.battleScreens.centerDungeon = [this](DungeonType type) { dungeonContent->SetCenter(type); };
  host.battleScreens.openDungeonReward = [this](const DungeonClearResult& result) {
    dungeonContent->OpenClearResult(result);
  };
}

// Any tab but Adventure takes the dungeon title, a newly added one included.
std::string UIDungeonManager::GetTitleText(DialogType type) const {
  return Localization::GetText(type == DialogType::Adventure ? "Common/Adventure" : "Common/Dungeon");
}

void UIDungeonManager::Fields(FieldList& field) {
  ChannelManagerBase::Fields(field);
  field("dungeonContent", dungeonContent);
  field("dungeonButton", dungeonButton);
  field("adventureContent", adventureContent);
  field("adventureButton", adventureButton);
}

}  // namespace Vessil::MainGame::UI
