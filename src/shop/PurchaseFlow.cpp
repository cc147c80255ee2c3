/*
 * Takes a purchase from the button press through the warnings about full items to the store, and
 * takes the paid transaction back to grant the goods. Granting is immediate and decides the answer
 * to the store; the reward dialog and the tracking run afterwards as separate tasks. When the save
 * fails at first, the next successful save finishes the noted purchase.
 */
#include "shop/PurchaseFlow.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/pass/PassController.h"
#include "rules/shop/ShopDataController.h"
#include "services/purchase/PurchaseManager.h"
#include "services/tracking/TrackingManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/FadeManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

namespace {

/// A task of its own, so that no failure of it can keep a granted purchase pending.
Task<> Track(ShopItemType type, int saleIndex, PurchaseProduct product) {
  Director::I().Tracking().TrackEventShopItemType(type, saleIndex, product);
  co_return;
}

}  // namespace

PurchaseFlow::PurchaseFlow(const ScreenHost& host)
    : player(host.player), rewards(host.rewards), rewardDialog(host.rewardDialog) {
  // From here on the store can deliver, so the flow must exist before
  // `PurchaseManager::Initialize` hands over what is left.
  Director::I().Purchase().SetPurchaseCallback(this, std::bind_front(&PurchaseFlow::OnPurchase, this));
  player.OnSaved.Subscribe(this, [] { Director::I().Purchase().FinishGranted(); });
}

Task<> PurchaseFlow::ConfirmAndBuy(ShopItemType type) {
  const ShopData* offer = player.ShopDataController().GetShopData(type);
  if (!offer) co_return;
  for (const ShopItemData& entry : offer->MasterData().ShopItemDataList) {
    const IItemStatusData* item = player.GetItemStatusData(entry.Id);
    // Asks whether the whole amount would pass the cap. Entries without item data are skipped
    // without a question.
    if (!item || !item->OverCheck(Define::GetValue(entry.Id, entry.Count))) continue;
    const bool isWanted = co_await Director::I().Dialog().OpenDialog2Anync(
        GetText("Common/Note"), Format(GetText("Shop/CheckOverItem"), item->Name()), GetText("Common/No"),
        GetText("Common/Yes"));
    // One refusal ends the whole request before any money is involved.
    if (!isWanted) co_return;
  }
  Director::I().Purchase().Buy(type);
}

bool PurchaseFlow::OnPurchase(ShopItemType type, const PurchaseProduct& product) {
  ShopDataController& shop = player.ShopDataController();
  const ShopData* offer = shop.GetShopData(type);
  // What would be worth nothing now stays with the store until it is on sale again.
  if (!offer || (type == ShopItemType::PremiumPass && player.PassController().IsEnd())) return false;

  // Read before the purchase is booked, because booking can change which sale row is current, and
  // tracking needs the one that was bought.
  const int saleIndex = offer->GetSaleDataIndex();
  // Has to precede `shop.Purchase`, whose save then holds both the note and the goods.
  Director::I().Purchase().NoteGrant();
  ShopDataController::Receipt receipt = shop.Purchase(player, type, true);
  Start(this, Present(std::move(receipt.Items)));
  Start(this, Track(type, saleIndex, product));
  // If false, the goods are granted but the purchase stays pending; its note prevents a second
  // grant, and `OnSaved` finishes it later.
  return receipt.IsSaved;
}

Task<> PurchaseFlow::Present(std::vector<AddItemData> items) {
  // Purchases left from last time arrive all at once, while the scene is still covered.
  co_await WaitWhile([this] { return rewardDialog.GetNode().IsActiveSelf() || Director::I().Fade().IsCovering(); });
  co_await rewards.Show(GetText("Common/PurchaseComplete"), std::move(items));
  // Waits for the reward dialog above, so the two presentations do not overlap.
  co_await player.UserStatusManager().CheckGemProvidedDaily(&player.ItemStatusController().GemStatusData(), &rewards);
}

}  // namespace Vessil::MainGame::UI
