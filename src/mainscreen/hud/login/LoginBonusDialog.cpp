/*
 * Lays out the login bonus days in rows and plays the stamp for the current one. OpenDialog
 * arranges the panels and, if a stamp is due, starts the Stamp routine, which ends in ShowGains.
 * Closing during the routine takes a shortcut to the same ShowGains.
 */
#include "mainscreen/hud/login/LoginBonusDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "mainscreen/hud/login/LoginBonusPanel.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr std::size_t IconsPerLine = 4;
constexpr float StampPause = 0.5f;

}  // namespace

void LoginBonusDialog::Initialize(const PlayerDataManager& playerData, ItemRewardDialog& rewardDialog) {
  playerDataManager = &playerData;
  itemRewardDialog = &rewardDialog;

  std::size_t line = 0, iconCount = 0;
  for (const LoginBonusMasterData& day : Director::I().MasterData().LoginBonusMasterDataList()) {
    iconCount += day.LoginBonusItemDataList.size();
    // A day is not split between rows. Days with 1, 2 and 2 items count 1, 3 and 5, so the third
    // opens a new row and the count restarts at 2. Too few rows in lineList make at() throw.
    if (iconCount > IconsPerLine) {
      ++line;
      iconCount = day.LoginBonusItemDataList.size();
    }
    Node& row = *lineList.at(line);
    row.SetActive(true);
    LoginBonusPanel& panel = Instantiate(*panelTemplate, row);
    panel.Initialize(playerData, day);
    loginBonusPanelList.push_back(&panel);
  }
}

void LoginBonusDialog::OpenDialog(bool isAnimation, Action<> onCloseAction) {
  const int loginBonusCount = playerDataManager->UserStatusManager().LoginBonusCount();
  const auto panel = std::ranges::find(loginBonusPanelList, loginBonusCount, &LoginBonusPanel::Day);
  const bool isStamping = isAnimation && panel != loginBonusPanelList.end();

  SetCloseAction(std::move(onCloseAction));
  // Clears the stamping action that an earlier opening may have left.
  SetOpenAction({});
  if (isStamping) {
    today = *panel;
    SetOpenAction([this] { stamping = StartRoutine(Stamp()); });
  }
  TaskDialog::OpenDialog();
  SetActiveCloseButton(!isStamping);

  // With a count of 3, day 3 still waits for its stamp if animated; otherwise it is shown stamped
  // and waiting starts at day 4.
  const int firstUnstamped = isAnimation ? loginBonusCount : loginBonusCount + 1;
  for (LoginBonusPanel* panel : loginBonusPanelList) panel->SetAnimationWait(panel->Day() >= firstUnstamped);
}

void LoginBonusDialog::CloseDialog() {
  if (!stamping.IsRunning()) return TaskDialog::CloseDialog();
  // Stopping the routine keeps it from calling ShowGains a second time. The dialog itself stays
  // open.
  stamping.Stop();
  today->SetAnimationWait(false);
  ShowGains();
}

Task<> LoginBonusDialog::Stamp() {
  co_await WaitSeconds(StampPause);
  co_await today->StartStamp();
  co_await WaitSeconds(StampPause);
  ShowGains();
}

void LoginBonusDialog::ShowGains() {
  itemRewardDialog->OpenDialog(Localization::GetText("Common/GettingReward2"), today->Items(),
                               Guard(this, [this] { SetActiveCloseButton(true); }), true);
}

void LoginBonusDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("template", panelTemplate);
  field("lineList", lineList);
}

}  // namespace Vessil::MainGame::UI
