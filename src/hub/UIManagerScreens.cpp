/*
 * Joins the child screens to the host and sets up the dialogs that the hub owns. Each dialog gets
 * its player data before it is registered with the host or with taskDialogManager. The channel
 * panels are paired with their channel buttons, which carry their badges.
 */
#include "hub/UIManager.h"
#include "hub/menu/MenuDialog.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ChannelPanel.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/hud/cans/CanningDialog.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "mainscreen/summon/guardian/GuardianGachaDialog.h"
#include "mainscreen/summon/guardian/TopGuardianGachaButton.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

void UIManager::JoinScreens() {
  for (IScreen* screen : GetNode().GetComponentsInChildren<IScreen>()) screen->Join(*host);

  for (ChannelPanel* channel : channelParent->GetComponentsInChildren<ChannelPanel>()) {
    // A panel that closes leaves no channel of its own to show, so the close action forces
    // LevelUpStatus.
    channel->SetCloseAction([this] { channelButtonManager->ForceChangeChannel(ChannelType::LevelUpStatus); });
    // The button is looked up by the panel's own channel type. It must have a NoticeIcon among its
    // children, because the result is dereferenced at once.
    const Node& button = channelButtonManager->GetButton(channel->ChannelType());
    channel->ConnectBadges(*button.GetComponentInChildren<NoticeIcon>());
  }
}

void UIManager::InitializeOwnDialogs() {
  PlayerDataManager& player = *playerDataManager;

  offlineRewardDialog->Initialize(player, uiIconManager);
  host->AddScreen(DialogType::Offline, *offlineRewardDialog, *offlineRewardButton);

  canningDialog->Initialize(player.CanningController(), player.BastetBenefitsController(), player.UserStatusManager());
  host->AddScreen(DialogType::Canning, *canningDialog, *canningButton);

  // The menu connects the badges of its entries to this one.
  menuDialog->Initialize(player, menuButton->Badge());
  host->AddScreen(DialogType::Menu, *menuDialog, *menuButton);

  guardianGachaDialog->Initialize(player, uiIconManager);
  guardianGachaButton->Initialize(player.ReincarnationController(), player.StageDataController(),
                                  player.GachaDataController().GuardianGachaData());
  // This dialog is not added to the host as the three above are: its button opens it directly.
  guardianGachaButton->SetClick([this] { guardianGachaDialog->OpenDialog(); });
  taskDialogManager.AddDialog(DialogType::GuardianGacha, *guardianGachaDialog);

  itemLotteryManager->Initialize(player, uiIconManager, taskDialogManager);
}

}  // namespace Vessil::MainGame::UI
