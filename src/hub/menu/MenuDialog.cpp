/*
 * Gives the menu's buttons their actions and connects the badges of three of them to the badge of
 * the menu button. Initialize stores the player data first, because the release check and the
 * badge methods read it, then sets the present state and subscribes to the events that change it.
 * One check, IsReleaseAppCooperation, governs the click, the lock cover and the badge of the app
 * cooperation button, so the three agree.
 */
#include "hub/menu/MenuDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/UrlDefine.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "hub/menu/EnergyConservationController.h"
#include "mainscreen/frame/ScreenButton.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "screens/invitation/FriendInvitationDialog.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void MenuDialog::Initialize(PlayerDataManager& playerData, NoticeIcon& menuBadge) {
  playerDataManager = &playerData;
  UserStatusManager& user = playerData.UserStatusManager();
  // The handler keeps a reference to the user manager, which must therefore outlive this button's
  // use.
  noticeButton->SetClick([this, &user] { Start(this, user.OpenNoticeDataAsync(false)); });
  helpButton->SetClick([] { Director::I().Dialog().OpenWebView(UrlDefine::HelpPage()); });
  energyConservationButton->SetClick([this] { energyConservationController->Open(); });
  // Open takes the stage name from the player data given here, so this has to be done before the
  // button above can be pressed.
  energyConservationController->Initialize(playerData);
  freeGemButton->SetClick([&playerData] { playerData.MessageDataManager().ShowOfferwall(); });

  optionButton->Badge().AddConnectIcon(menuBadge);
  // Connected before FriendInvitationNoticeIcon sets the first value, so the menu's badge is
  // already linked when it arrives. The app cooperation badge follows the same order.
  friendInvitationButton->Badge().AddConnectIcon(menuBadge);
  FriendInvitationNoticeIcon();
  user.OnUpdateFriendInvitation.Subscribe(this, &MenuDialog::FriendInvitationNoticeIcon);

  appCooperationButton->Badge().AddConnectIcon(menuBadge);
  appCooperationButton->SetClick([this] { OnClickAppCooperation(); });
  SetAppCooperationButton();
  // The release can come while the menu exists; the cover and the badge are then worked out again.
  playerData.ReleaseCallback(ReleaseContentDefine::AppCooperationContent(), this,
                             [this] { SetAppCooperationButton(); });
  const CooperationDataController& cooperation = playerData.CooperationDataController();
  cooperation.OnNoticeIcon.Subscribe(this, &MenuDialog::AppCooperationNoticeIcon);
  cooperation.OnUpdateAppList.Subscribe(this, &MenuDialog::AppCooperationNoticeIcon);
  cooperation.OnUpdateAchievementList.Subscribe(this, &MenuDialog::AppCooperationNoticeIcon);
}

void MenuDialog::SetStageType(StageType stageType) { energyConservationController->SetStageType(stageType); }

// Either way in is enough: a player who has reincarnated keeps access even where the release
// condition itself is not met.
bool MenuDialog::IsReleaseAppCooperation() const {
  return playerDataManager->IsRelease(ReleaseContentDefine::AppCooperationContent()) ||
         playerDataManager->ReincarnationController().IsReincarnation();
}

void MenuDialog::OnClickAppCooperation() {
  // While the content is locked, the click answers with the text that tells how it is released, in
  // place of the dialog.
  if (IsReleaseAppCooperation()) return appCooperationDialog->OpenDialog();
  NoticeDialog::For(GetNode()).OpenDialog(
      NoticeDialogType::LockContent, MainGameDefine::GetReleaseText(ReleaseContentDefine::AppCooperationContent()));
}

void MenuDialog::SetAppCooperationButton() {
  appCooperationButtonLockCover->SetActive(!IsReleaseAppCooperation());
  // The badge is held back while the content is locked, so a reward that was already waiting can
  // show only after this second step.
  AppCooperationNoticeIcon();
}

void MenuDialog::AppCooperationNoticeIcon() {
  const CooperationDataController& cooperation = playerDataManager->CooperationDataController();
  // One mission with a reward to collect, in any app, is enough. Apps without missions and an
  // empty list add nothing.
  const bool hasReward = std::ranges::any_of(cooperation.AchievementList(), [](const CooperationAppMissionData& app) {
    return std::ranges::any_of(app.MissionList, &CooperationMissionData::IsPossibleReceaveReward);
  });
  const bool isAwaiting = std::ranges::count(cooperation.CooperationAppDataList(), CooperationStatusType::Awaiting,
                                             &CooperationAppData::Status) > 0;
  // The release check outweighs every reason for a badge: with a reward waiting and an app in
  // Awaiting, a locked button still shows none.
  appCooperationButton->SetBadge(IsReleaseAppCooperation() && (hasReward || isAwaiting || cooperation.IsNoticeIcon()));
}

void MenuDialog::FriendInvitationNoticeIcon() {
  const UserStatusManager& user = playerDataManager->UserStatusManager();
  const int steps = static_cast<int>(FriendInvitationDialog::RewardList().size());
  // Compares the rewards taken with those earned, and the length of the reward list caps what can
  // be earned. With 5 steps and 7 invitations, 4 rewards taken show the badge and 5 do not;
  // without the cap, 5 < 7 would keep it on for good.
  friendInvitationButton->SetBadge(user.FriendInvitationRewardCount() < std::min(user.FriendInvitationCount(), steps));
}

void MenuDialog::Fields(FieldList& field) {
  // The base class lists its own fields here; without this call they would be left out.
  TaskDialog::Fields(field);
  field("noticeButton", noticeButton);
  field("optionButton", optionButton);
  field("energyConservationButton", energyConservationButton);
  field("helpButton", helpButton);
  field("freeGemButton", freeGemButton);
  field("friendInvitationButton", friendInvitationButton);
  field("appCooperationButton", appCooperationButton);
  field("appCooperationButtonLockCover", appCooperationButtonLockCover);
  field("appCooperationDialog", appCooperationDialog);
  field("energyConservationController", energyConservationController);
}

}  // namespace Vessil::MainGame::UI
