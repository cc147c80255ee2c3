#pragma once

#include "mainscreen/kit/TabRow.h"
#include "mainscreen/rewards/gauges/PointControllerLevelGauge.h"
#include "screens/pass/PassQuestInfinityScroll.h"
#include "screens/pass/PassRewardInfinityScroll.h"
#include "screens/pass/PremiumPassPurchaseDialog.h"

namespace Vessil::MainGame::UI {

/// The season pass: the rank and its gauge, over the tabs of its rewards and of today's quests. Without a running
/// season it is never set up, and does not open.
class PassDialog : public TaskDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  void OpenDialog() override;
  void SetContent(bool isRewrd) { tabRow->Select(isRewrd ? Rewards : Quests); }
  UI::PremiumPassPurchaseDialog& PremiumPassPurchaseDialog() const { return *premiumPassPurchaseDialog; }

  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  enum Tab { Rewards, Quests };

  void JoinShop(const ScreenHost& host);
  void Initialize(const ScreenHost& host);
  void FollowSeason();
  void LoadBackground();
  PassController& Pass() const { return playerDataManager->PassController(); }
  NoticeIcon& Badge(Tab tab) const { return *tabRow->Tab(tab).Badge(); }
  void SetGauge(bool isAnimation);
  void SetPremiumStatus();
  void SetRewardNoticeIcon() { Badge(Rewards).SetActive(passRewardInfinityScroll->Track().HasTakeable()); }
  void SetQuestNoticeIcon() { Badge(Quests).SetActive(passQuestInfinityScroll->HasClaimable()); }
  void OnClickRankUp() { Pass().RankUp(); }

  Node* passRewardParent = nullptr;
  PassRewardInfinityScroll* passRewardInfinityScroll = nullptr;
  Node* questParent = nullptr;
  PassQuestInfinityScroll* passQuestInfinityScroll = nullptr;
  MoveUIIconController* iconController = nullptr;
  const Sprite* pointSprite = nullptr;
  TabRow* tabRow = nullptr;
  PointControllerLevelGauge* pointLevelGauge = nullptr;
  SelectStatusButton* rankUpButton = nullptr;
  TextEx* titleText = nullptr;
  std::vector<Image*> backgroundImageList;  ///< From front to back.
  CountdownText* limitTimeText = nullptr;
  PassGuardianView* guardianView = nullptr;
  SelectStatusButton* premiumPassPurchaseButton = nullptr;
  UI::PremiumPassPurchaseDialog* premiumPassPurchaseDialog = nullptr;
  Handle<PlayerDataManager> playerDataManager;  ///< Null unless a season was running at the start.
};

}  // namespace Vessil::MainGame::UI
