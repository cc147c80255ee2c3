#pragma once

#include <vector>

#include "data/item/AddItemData.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/invitation/FriendInvitationInputDialog.h"
#include "screens/invitation/FriendRewardPanel.h"

namespace Vessil::MainGame::UI {

/// The ladder of rewards for inviting friends, the ways to pass on the player's id, and the one reward for naming a
/// host. Opening it pays the steps that the server's count has reached.
class FriendInvitationDialog : public BaseDialog, public IScreen {
 public:
  static constexpr int InvitationInputGemReward = 600;
  /// A step for each guest.
  static const std::vector<AddItemData>& RewardList();

  void Join(const ScreenHost& host) override;
  /// Fetches the count first, and stays closed if that fails.
  void OpenDialog() override;
  void OnOpenAction() override;

  void Fields(FieldList& field) override;

 private:
  void Show(int count);
  /// The headline and the hero's place.
  void UpdateFriendInvitationRewardCount();
  void GetReward();
  void OnSendFriendId();
  /// Saves before showing, so that the items and the record of their payment cannot part.
  void Pay(const std::vector<AddItemData>& items, Action<> onShown);
  int ReachedSteps() const;
  int PaidSteps() const;

  TextEx* friendInvitationText = nullptr;
  std::vector<FriendRewardPanel*> friendRewardPanelList;
  FriendInvitationInputDialog* friendInvitationInputDialog = nullptr;
  CommonButton *friendInvitationInputDialogButton = nullptr, *shareButton = nullptr;
  AnimatorCallback* heroAnimator = nullptr;
  Node* invitationMaxHeroParent = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  RewardPresenter* rewards = nullptr;
};

}  // namespace Vessil::MainGame::UI
