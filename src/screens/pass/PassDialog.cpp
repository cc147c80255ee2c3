/*
 * Sets up the season pass dialog and keeps its gauge, buttons and badges in step with the pass.
 * `Join` hooks up the screen and the shop, and goes on to `Initialize` only while a season runs.
 * From then on the subscriptions of `FollowSeason` drive the updates. Points exist twice, as the
 * real total and as the total shown, and `Disabled` brings the two together.
 */
#include "screens/pass/PassDialog.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/assets/ResourceManager.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "mainscreen/frame/ScreenButton.h"
#include "shop/UIShopManager.h"

namespace Vessil::MainGame::UI {

void PassDialog::Join(const ScreenHost& host) {
  host.AddScreen(DialogType::Pass, *this, host.Button("passButton"));
  host.dialogs.AddDialog(DialogType::PremiumPassPurchase, *premiumPassPurchaseDialog);
  JoinShop(host);
  // Without a season `playerDataManager` stays null, which is what `OpenDialog` and `Disabled`
  // test for. The screen and the purchase dialog are joined before this, so they are there either
  // way.
  if (host.player.PassController().IsEnd()) return;

  // Ties the badges of both tabs and of the rank-up button to the one on the pass button, before
  // `Initialize` sets the tab badges for the first time.
  for (NoticeIcon* badge : {&Badge(Rewards), &Badge(Quests), rankUpButton->Badge()}) {
    badge->AddConnectIcon(host.Button("passButton").Badge());
  }
  Initialize(host);
}

void PassDialog::JoinShop(const ScreenHost& host) {
  UIShopManager& shop = *host.Find<UIShopManager>();
  premiumPassPurchaseDialog->Initialize(PremiumPassOf(host.player), host.player.GuardianStatusController(),
                                        host.player.PassController(),
                                        [&shop](ShopItemType type) { shop.OnClickPurchase(type); });
  const auto openOffer = [this] { premiumPassPurchaseDialog->OpenDialog(); };
  shop.SetPremiumPassOffer(openOffer);
  premiumPassPurchaseButton->SetClick(openOffer);
}

void PassDialog::Initialize(const ScreenHost& host) {
  // Comes first, because `Pass()` reads through this handle.
  playerDataManager = &host.player;
  iconController->AddSprite("", pointSprite);
  iconController->SetSe(SeDefine::GetItem);
  passRewardInfinityScroll->Initialize(host);
  passQuestInfinityScroll->Initialize(host.player, *iconController);
  // Has to be in place before `SetContent` selects the first tab, so that this selection also
  // shows one parent and hides the other.
  tabRow->SetSelectAction([this](int tab) {
    passRewardParent->SetActive(tab == Rewards);
    questParent->SetActive(tab == Quests);
  });
  SetContent(true);

  pointLevelGauge->Initialize(Pass());
  SetGauge(false);
  rankUpButton->SetClick([this] { OnClickRankUp(); });
  rankUpButton->SetPress([this] { OnClickRankUp(); }, true);
  // Also sets both tab badges, which ask the two lists, so the lists must be initialized by now.
  SetPremiumStatus();
  titleText->SetText(SeasonName(Pass()));
  limitTimeText->CountDownTo(Pass().EndTime());
  FollowSeason();
}

void PassDialog::FollowSeason() {
  const PassController& pass = Pass();
  PremiumPassOf(*playerDataManager).OnChangeActive.Subscribe(this, &PassDialog::SetPremiumStatus);
  // A new rank redraws the gauge without animation, while added points below animate it. It may
  // also open new rewards, hence the badge.
  pass.OnRankUp.Subscribe(this, [this] {
    SetGauge(false);
    SetRewardNoticeIcon();
  });
  pass.OnReceaveReward.Subscribe(this, &PassDialog::SetRewardNoticeIcon);
  pass.OnAddGameTotalPoint.Subscribe(this, [this] { SetGauge(true); });
  pass.OnPassEnd.Subscribe(this, &PassDialog::CloseDialog);
  for (const auto& quest : pass.PassQuestDataList()) {
    // Inactive quests are left out of the quest list as well, so they cannot change its badge.
    if (quest->IsActive()) quest->OnChangePossibleGetReward.Subscribe(this, &PassDialog::SetQuestNoticeIcon);
  }
}

void PassDialog::OpenDialog() {
  if (!playerDataManager || Pass().IsEnd()) return;
  TaskDialog::OpenDialog();
  guardianView->Show(playerDataManager->GuardianStatusController().GetData(Pass().PassGuardianId()));
  LoadBackground();
}

void PassDialog::LoadBackground() {
  // The images are numbered from 1 in list order, so the front one loads number 1 and the one
  // behind it number 2.
  for (int number = 1; auto* image : backgroundImageList) {
    const auto show = [image](const Sprite* sprite) {
      image->SetSprite(sprite);
      // An image whose sprite did not load is switched off instead of being drawn without one.
      image->SetEnabled(sprite != nullptr);
    };
    Director::I().Resource().LoadBattleBG(Pass().BackgroundFileName(), number++, Guard(image, show));
  }
}

void PassDialog::SetGauge(bool isAnimation) {
  constexpr int MaxLook = 2;
  pointLevelGauge->GaugeUpdate(isAnimation);
  const bool isMax = Pass().IsMaxRank();
  // At the top rank the button takes its third look, with the MAX text in yellow. Below it, the
  // button follows whether the shown points allow a rank-up.
  isMax ? rankUpButton->SetStatus(MaxLook, false) : rankUpButton->SetPossible(Pass().IsPossibleRankUpGame());
  rankUpButton->SetText(Localization::GetText(isMax ? "Common/MAX" : "Common/RankUp"));
  rankUpButton->SetTextColor(isMax ? ColorDefine::Yellow2 : Color::White());
}

void PassDialog::SetPremiumStatus() {
  const bool isActive = PremiumPassOf(*playerDataManager).IsActive();
  premiumPassPurchaseButton->SetStatus(isActive ? 1 : 0, true);
  premiumPassPurchaseButton->SetText(Localization::GetText(isActive ? "Pass/PremiumActive" : "Pass/GetPremium"));
  SetRewardNoticeIcon();
  SetQuestNoticeIcon();
}

void PassDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("passRewardParent", passRewardParent);
  field("passRewardInfinityScroll", passRewardInfinityScroll);
  field("questParent", questParent);
  field("passQuestInfinityScroll", passQuestInfinityScroll);
  field("iconController", iconController);
  field("pointSprite", pointSprite);
  field("tabRow", tabRow);
  field("pointLevelGauge", pointLevelGauge);
  field("rankUpButton", rankUpButton);
  field("titleText", titleText);
  field("backgroundImageList", backgroundImageList);
  field("limitTimeText", limitTimeText);
  field("guardianView", guardianView);
  field("premiumPassPurchaseButton", premiumPassPurchaseButton);
  field("premiumPassPurchaseDialog", premiumPassPurchaseDialog);
}

void PassDialog::Disabled() {
  TaskDialog::Disabled();
  if (!playerDataManager || Director::IsNull()) return;
  // Points of a claimed quest reach the shown total only when their icons land. Closing ends the
  // flights and then sets the shown total to the real one, so nothing is missing at the next
  // opening. Setting it last makes the result independent of what the ended flights still added.
  iconController->EnforceEnd();
  Pass().SetPointGame(Pass().RealTotalPoint());
}

}  // namespace Vessil::MainGame::UI
