/*
 * Pays a ladder of rewards by comparing two counts in the player's status: the invitations
 * reported by the server and the steps already paid. OpenDialog fetches the first, Show stores it
 * and draws the ladder, and OnOpenAction pays the difference and has the new steps stamped. The
 * reward for entering a host's id goes through the same Pay, but is guarded by a flag of its own.
 * Join must run before the rest, since it sets the player data and the reward presenter that they
 * use.
 */
#include "screens/invitation/FriendInvitationDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/define/ItemType.h"
#include "core/define/SpecialMoveType.h"
#include "core/localization/Localization.h"
#include "core/utility/SnsShare.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "network/FriendInvitationRestClient.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {
namespace {

using Localization::GetText;

// On the ladder of ten this marks steps 5 and 10.
constexpr int SpecialStepInterval = 5;

// Turns a raw count into a number of steps from 0 to the ladder's length: 13 invitations give 10,
// and a negative count gives 0. Below 10 the result is also the index of the next step.
int OnLadder(int steps) { return std::clamp<int>(steps, 0, FriendInvitationDialog::RewardList().size()); }

void Share() {
  const std::string id = UserCommonManager::GetFormattedId(Director::I().UserCommon().UserId());
  SnsShare().Share(Format(GetText("Common/SnsShareText"), id));
}

}  // namespace

const std::vector<AddItemData>& FriendInvitationDialog::RewardList() {
  using enum ItemType;
  using Define::ItemId;
  constexpr int Armor = 200019, Meteor = static_cast<int>(SpecialMoveType::Meteor);
  // The position is the step: index 0 is paid for the first guest, index 9 for the tenth. Players
  // store how many steps they have been paid, not which rewards, so inserting or reordering
  // entries shifts what someone halfway up still receives.
  static const std::vector<AddItemData> ladder = {{ItemId(LotItem2), 1},
                                                  {ItemId(LargeGold), 4},
                                                  {Armor, 3},
                                                  {Meteor, 3},
                                                  {ItemId(BoiledMackerel), 10},
                                                  {ItemId(Gem), 450},
                                                  {ItemId(LargeMatatabi), 4},
                                                  {ItemId(ChallengeDungeonTicket), 3},
                                                  {ItemId(LotItem3), 1},
                                                  {ItemId(Gem), 10000}};
  return ladder;
}

void FriendInvitationDialog::Join(const ScreenHost& host) {
  playerDataManager = &host.player;
  rewards = &host.rewards;
  host.Button("friendInvitationButton").SetClick([this] { OpenDialog(); });
  for (int step = 1; const AddItemData& reward : RewardList()) {
    // Steps count from 1 and panels from 0. The checked at() fails here if the scene binds fewer
    // panels than there are rewards, so the plain indexing elsewhere can rely on a panel for each
    // step.
    friendRewardPanelList.at(step - 1)->Initialize(step, step % SpecialStepInterval == 0,
                                                   host.player.GetItemStatusData(reward.Id), reward.Count);
    ++step;
  }

  const std::string gems = Define::ColorHtmlText(std::to_string(InvitationInputGemReward), ColorDefine::Yellow2);
  friendInvitationInputDialogButton->SetRichText(Format(GetText("Common/GetItem"), gems));
  // The button is offered while no host's id has been recorded, as that reward is paid once.
  friendInvitationInputDialogButton->GetNode().SetActive(!host.player.UserStatusManager().IsFriendInvitationIdInput());
  friendInvitationInputDialogButton->SetClick([this] { friendInvitationInputDialog->OpenDialog(); });
  friendInvitationInputDialog->Initialize([this] { OnSendFriendId(); });
  // The hero's animation decides when the headline and the hero's place are refreshed. The
  // argument is ignored, so each callback does the same.
  heroAnimator->SetFunctionCallback([this](int) { UpdateFriendInvitationRewardCount(); });
  shareButton->SetClick(Share);
}

void FriendInvitationDialog::OpenDialog() {
  FriendInvitationRestClient::GetInvitationCount(Guard(this, [this](int count) { Show(count); }),
                                                 [](int code) { Director::I().Dialog().OpenErrorDialog(code); });
}

void FriendInvitationDialog::Show(int count) {
  // Stored before anything is drawn, because the headline and the hero's place read the count back
  // from the player's status.
  playerDataManager->UserStatusManager().SetFriendInvitationCount(count);
  // The qualified call bypasses this class's own OpenDialog, which would fetch the count again and
  // come back here.
  BaseDialog::OpenDialog();
  UpdateFriendInvitationRewardCount();
  // With 3 steps paid, panels 0 to 2 show as paid and 3 to 9 as open. Steps reached but not yet
  // paid count as open here, and GetReward stamps them.
  for (int i = 0; i < std::ssize(RewardList()); ++i) friendRewardPanelList[i]->SetStatus(i < PaidSteps());
}

void FriendInvitationDialog::OnOpenAction() {
  BaseDialog::OnOpenAction();
  GetReward();
}

int FriendInvitationDialog::ReachedSteps() const {
  return OnLadder(playerDataManager->UserStatusManager().FriendInvitationCount());
}

int FriendInvitationDialog::PaidSteps() const {
  return OnLadder(playerDataManager->UserStatusManager().FriendInvitationRewardCount());
}

void FriendInvitationDialog::UpdateFriendInvitationRewardCount() {
  const bool isAtTop = ReachedSteps() == std::ssize(RewardList());
  friendInvitationText->SetText(GetText(isAtTop ? "Common/ThanksInvitation" : "Common/FriendInvitationGetItem"));
  friendInvitationText->SetColor(isAtTop ? ColorDefine::Yellow2 : Color{1, 1, 1, 1});

  // The hero stands on the next step to reach: after 4 invitations that is index 4, the fifth
  // panel. At the top this index would lie past the last panel, hence a place of its own.
  Node& place = isAtTop ? *invitationMaxHeroParent : friendRewardPanelList[ReachedSteps()]->HeroParent();
  if (Node& hero = heroAnimator->GetNode(); hero.Parent() != &place) hero.SetParent(place, false);
}

void FriendInvitationDialog::GetReward() {
  // A count that has fallen leaves the paid steps paid.
  const int from = PaidSteps(), to = ReachedSteps();
  if (to <= from) return;
  // The record moves on before Pay, so that the save in there covers both it and the items. With 2
  // steps paid and 5 reached, indices 2 to 4 are paid and the same panels stamped; the next
  // opening finds both counts at 5 and pays nothing.
  playerDataManager->UserStatusManager().SetFriendInvitationRewardCount(to);
  Pay({RewardList().begin() + from, RewardList().begin() + to}, [this, from, to] {
    for (int i = from; i < to; ++i) friendRewardPanelList[i]->GetReward();
  });
}

void FriendInvitationDialog::OnSendFriendId() {
  // Comes before the check, so that a repeat, which pays nothing, still takes the button away.
  friendInvitationInputDialogButton->GetNode().SetActive(false);
  UserStatusManager& user = playerDataManager->UserStatusManager();
  if (user.IsFriendInvitationIdInput()) return;  // The server says yes to a repeat too.
  // Set before Pay for the same reason as the paid steps: one save holds both the flag and the
  // gems.
  user.FriendInvitationIdInput();
  Pay({{Define::ItemId(ItemType::Gem), InvitationInputGemReward}},
      [this] { heroAnimator->Play("FriendInvitationHero", 0, 0); });
}

void FriendInvitationDialog::Pay(const std::vector<AddItemData>& items, Action<> onShown) {
  playerDataManager->AddItemReal(items, PaymentType::Free);
  playerDataManager->SaveData(SaveDataUpload::Normal);
  // The items have been added and the save requested by now, so the callback is for show. If it
  // does not run, a stamp or an animation is lost, not the reward.
  rewards->ShowRewardList(GetText("Common/GettingItem"), items, Guard(this, [onShown] { onShown(); }));
}

void FriendInvitationDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("friendInvitationText", friendInvitationText);
  field("friendRewardPanelList", friendRewardPanelList);
  field("friendInvitationInputDialog", friendInvitationInputDialog);
  field("friendInvitationInputDialogButton", friendInvitationInputDialogButton);
  field("heroAnimator", heroAnimator);
  field("invitationMaxHeroParent", invitationMaxHeroParent);
  field("shareButton", shareButton);
}

}  // namespace Vessil::MainGame::UI
