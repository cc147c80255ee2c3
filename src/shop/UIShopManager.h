#pragma once

#include <optional>

#include "core/define/ShopItemType.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/Forward.h"
#include "shop/PurchaseFlow.h"

namespace Vessil::MainGame::UI {

enum class ShopDialogType { Gacha, Shop, Special, Limited };

/// The shop channel: the gem machines, the gem offers and two tabs of packs. Everything in the game that is bought
/// with money is bought through it.
class UIShopManager : public ChannelManagerBase<ShopDialogType>, public IScreen {
 public:
  using DialogType = ShopDialogType;

  void Join(const ScreenHost& host) override;
  UI::ChannelType ChannelType() const override { return ChannelType::Shop; }

  /// Deals the server's list out to the three tabs that sell.
  void UpdateShopData();
  void OnClickPurchase(ShopItemType shopItemType) { purchaseFlow->Request(shopItemType); }
  /// What the price button of the premium pass does.
  void SetPremiumPassOffer(Action<> open) { openPremiumPassOffer = std::move(open); }

  ChangeDialogButton& GachaButton() const { return *gachaButton; }
  UI::UIGachaContent& UIGachaContent() const { return *uIGachaContent; }

  void Fields(FieldList& field) override;

 private:
  std::string GetTitleText(DialogType type) const override;
  void InitializeTabs(const ScreenHost& host);
  Task<> OpenForBusiness();
  void SetContentReleaseCallback();
  void ShopUpdate();

  UI::UIGachaContent* uIGachaContent = nullptr;
  ChangeDialogButton* gachaButton = nullptr;
  UIShopContent* uIShopContent = nullptr;
  ChangeDialogButton* shopButton = nullptr;
  UISpecialContent* uISpecialContent = nullptr;
  ChangeDialogButton* specialButton = nullptr;
  UISpecialContent* uILimitedContent = nullptr;
  ChangeDialogButton* limitedButton = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  std::optional<PurchaseFlow> purchaseFlow;
  Action<> openPremiumPassOffer;
};

}  // namespace Vessil::MainGame::UI
