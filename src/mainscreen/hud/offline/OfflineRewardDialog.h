#pragma once

#include <vector>

#include "data/item/Lottery.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// Shows and pays what the hero has earned while the player was away, and leads to a second dialog that offers a fixed
/// length of the same for a video. While it is open the reward grows on. The items are drawn from saved seeds, so
/// reopening shows the same ones.
class OfflineRewardDialog : public TaskDialog {
 public:
  void Initialize(PlayerDataManager& playerData, ItemStatusIconControllerManager& iconManager);

  /// Does nothing while there is no reward to claim.
  void OpenDialog() override;
  void GetReward(bool isAd);
  /// Whether this dialog or the ad offer is showing.
  bool IsActive() const;
  TaskDialog& AdRewardDialog() const { return *adRewardDialog; }

  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  struct Offer {
    NumeralEx gold, matatabi;
    std::vector<AddItemData> items;
    int nextSeed = 0;

    std::vector<AddItemData> Listed() const;
  };

  OfflineRewardController& Controller() const;
  Offer MakeOffer(NumeralEx gold, NumeralEx matatabi, float itemCount, int seed) const;
  void ShowOffers();
  void Pay(const Offer& offer, Vec2 position);
  /// Shows whether the ad reward is available, and counts down to it if it is not.
  void SetAdRewardDialogButton();

  TextEx* stageNameText = nullptr;
  TextEx* offlineTimeText = nullptr;
  TextEx* goldPerMinuteText = nullptr;
  TextEx* matatabiPerMinuteText = nullptr;
  ItemCountIconScroll* freeScroll = nullptr;
  ItemCountIconScroll* adScroll = nullptr;
  CommonButton* getRewardButton = nullptr;
  SelectStatusButton* adRewardDialogButton = nullptr;
  Node* rewardUpObject = nullptr;
  TextEx* rewardUpText = nullptr;
  CountdownText* adRewardTimeText = nullptr;
  AdButton* adGetRewardButton = nullptr;
  TaskDialog* adRewardDialog = nullptr;
  TextEx* adDialogText = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  ItemStatusIconControllerManager* uIIconManager = nullptr;
  Lottery lottery;
  Offer freeOffer, adOffer;
  int shownMinutes = 0;
};

}  // namespace Vessil::MainGame::UI
