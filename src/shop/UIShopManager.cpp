/*
 * Sets up the shop's four tabs, opens the connection to the store and keeps the offers current.
 * Joining wires the tabs and creates the purchase flow at once, while the offers follow only when
 * the store has answered, so the selling tabs show their loading state until then. Afterwards two
 * kinds of change arrive: a content release deals the lists out anew, while a change of status or
 * the end of the pass only refreshes the panels.
 */
#include "shop/UIShopManager.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "rules/PlayerDataManager.h"
#include "rules/messages/MessageDataManager.h"
#include "rules/pass/PassController.h"
#include "rules/shop/ShopDataController.h"
#include "rules/shop/ShopListing.h"
#include "services/purchase/PurchaseManager.h"
#include "shop/gacha/UIGachaContent.h"
#include "shop/gems/UIShopContent.h"
#include "shop/packs/UISpecialContent.h"

namespace Vessil::MainGame::UI {

void UIShopManager::Join(const ScreenHost& host) {
  playerDataManager = &host.player;
  InitializeTabs(host);
  // A new version wipes an offer's count, so it must be known before a purchase left from last time is counted.
  ApplyOfferVersions(host.player);
  // Registers the purchase callback, so it has to stand before `OpenForBusiness`, which makes the
  // store deliver what is pending.
  purchaseFlow.emplace(host);
  Start(this, OpenForBusiness());
}

void UIShopManager::InitializeTabs(const ScreenHost& host) {
  const auto buy = [this](ShopItemType type) { OnClickPurchase(type); };
  const auto choosePack = [this](ShopItemType type) {
    // The pass goes to its own offer screen instead of straight to the store, so
    // `SetPremiumPassOffer` must have been called before its button can be pressed.
    type == ShopItemType::PremiumPass ? openPremiumPassOffer() : OnClickPurchase(type);
  };
  uIGachaContent->Initialize(host.player, host.lottery);
  uIShopContent->Initialize(host, buy);
  // Both pack tabs are the same class; the flag and the lists given in `UpdateShopData` tell them
  // apart.
  uISpecialContent->Initialize(host, true, choosePack);
  uILimitedContent->Initialize(host, false, choosePack);

  gachaButton->Initialize(host.player, ReleaseContentDefine::WeaponContent(), true);
  for (ChangeDialogButton* tab : {shopButton, specialButton, limitedButton}) tab->Initialize();
  // Follows the set-up of both the tabs and the buttons, since it joins a badge from each side.
  uIShopContent->ConnectBadge(*shopButton->Badge());
  uISpecialContent->ConnectBadge(*specialButton->Badge());
  uILimitedContent->ConnectBadge(*limitedButton->Badge());
  Initialize({{DialogType::Gacha, {uIGachaContent, gachaButton}},
              {DialogType::Shop, {uIShopContent, shopButton}},
              {DialogType::Special, {uISpecialContent, specialButton}},
              {DialogType::Limited, {uILimitedContent, limitedButton}}},
             DialogType::Gacha);
}

Task<> UIShopManager::OpenForBusiness() {
  // The panels write the store's prices, so nothing is listed before this returns.
  co_await Director::I().Purchase().Initialize();
  MessageDataManager& box = playerDataManager->MessageDataManager();
  // Belongs to the message box and is not awaited, so the shop opens without waiting for it.
  Start(&box, box.ReceaveOfferwallReward());
  SetContentReleaseCallback();
  UpdateShopData();
  // Subscribed after the first `UpdateShopData`, so that a change finds panels to refresh.
  playerDataManager->ShopDataController().OnChangeStatus.Subscribe(this, &UIShopManager::ShopUpdate);
  const PassController& pass = playerDataManager->PassController();
  // A pass that is already over has no end left to wait for.
  if (!pass.IsEnd()) pass.OnPassEnd.Subscribe(this, &UIShopManager::ShopUpdate);
}

void UIShopManager::SetContentReleaseCallback() {
  // Waits on the rules of offers that are not yet released; when one is met, the lists are made
  // again, since a refresh alone would not add an offer.
  playerDataManager->ReleaseCallback(AwaitedOfferRules(*playerDataManager), this, [this] { UpdateShopData(); });
}

void UIShopManager::UpdateShopData() {
  // Comes first, so that the lists below are drawn up with the offers' counts already reset for a
  // new version.
  ApplyOfferVersions(*playerDataManager);
  using enum ShopItemCategory;
  uIShopContent->SetData(ListedOffers(*playerDataManager, {Gem}));
  uISpecialContent->SetData(ListedOffers(*playerDataManager, {SpecialPack}));
  // This tab gathers four categories, the two others one each. An offer of a category named in
  // none of the three calls appears nowhere in the shop.
  uILimitedContent->SetData(ListedOffers(*playerDataManager, {DailyGreatValue, LimitTimePack, DungeonPack, LabPack}));
}

void UIShopManager::ShopUpdate() {
  uIShopContent->ShopUpdate();
  uISpecialContent->ShopUpdate();
  uILimitedContent->ShopUpdate();
}

std::string UIShopManager::GetTitleText(DialogType type) const {
  switch (type) {
    case DialogType::Shop: return Localization::GetText("Common/Shop");
    case DialogType::Special: return Localization::GetText("Common/Special");
    case DialogType::Limited: return Localization::GetText("Common/LimitedTime");
    // Covers `Gacha`, and would also give its title to a tab added without a case here.
    default: return Localization::GetText("Common/Gacha");
  }
}

void UIShopManager::Fields(FieldList& field) {
  // The base class lists its own fields first; leaving this out would drop them.
  ChannelManagerBase::Fields(field);
  field("uIGachaContent", uIGachaContent);
  field("gachaButton", gachaButton);
  field("uIShopContent", uIShopContent);
  field("shopButton", shopButton);
  field("uISpecialContent", uISpecialContent);
  field("specialButton", specialButton);
  field("uILimitedContent", uILimitedContent);
  field("limitedButton", limitedButton);
}

}  // namespace Vessil::MainGame::UI
