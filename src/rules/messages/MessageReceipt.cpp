/*
 * Moves the attachments of messages from the box to the player. A request first loses the messages
 * that have to wait for a season; `Take` then empties the rest out of the box, grants their packs
 * and items and saves, and only after that does the presenter show the result. `Take` is a plain
 * function without a suspension point, so nothing waits between the removal, the grants and the
 * save.
 */
#include "rules/messages/MessageReceipt.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "core/localization/Localization.h"
#include "data/item/EnumerableExtension.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/RewardPresenters.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/messages/MessageDataManager.h"
#include "rules/pass/PassController.h"
#include "rules/shop/ShopDataController.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::Data {
namespace {

/// A premium pass and season points end with their season, so between two of them they would be worth nothing.
bool WaitsForSeason(const PlayerDataManager& player, const MessageData& message) {
  constexpr int Pass = static_cast<int>(SpecialStatusType::PremiumPass),
                Points = static_cast<int>(ItemKind::SeasonPoint);
  const auto isSeasonal = [](const AddItemData& item) { return item.Id == Pass || item.Id == Points; };
  // One seasonal item holds back its whole message, the other attachments included.
  return player.PassController().IsEnd() && std::ranges::any_of(message.GetItemList(), isSeasonal);
}

std::vector<AddItemData> Take(PlayerDataManager& player, std::vector<SharedMessage> messages) {
  MessageDataManager& box = player.MessageDataManager();
  // Messages are compared by pointer, so a list that a screen still holds after its messages were
  // received grants nothing a second time.
  std::erase_if(messages, [&box](const auto& message) { return !std::ranges::count(box.MessageDataList(), message); });
  box.ReceaveMessageData(messages);

  std::vector<AddItemData> granted;
  SaveDataUpload upload = SaveDataUpload::Not;
  for (const SharedMessage& message : messages) {
    for (const auto& [packId, quantity] : message->GetPackIdList()) {
      std::ranges::copy(player.ShopDataController().Grant(player, packId, false, quantity),
                        std::back_inserter(granted));
      // A single pack among the messages is enough to force the upload; messages with plain items
      // alone leave it at `Not`.
      upload = SaveDataUpload::Force;
    }
    const std::vector<AddItemData> items = message->GetItemOnlyList();
    player.AddItemReal(items, PaymentType::Free);
    std::ranges::copy(items, std::back_inserter(granted));
  }
  player.SaveData(upload);
  return EnumerableExtension::Organize(granted);
}

}  // namespace

Task<> ReceiveMessages(PlayerDataManager* player, IRewardPresenter* rewards, std::vector<SharedMessage> messages) {
  const auto waits = [player](const SharedMessage& message) { return WaitsForSeason(*player, *message); };
  // The dialog appears only if waiting messages were the entire request. Of three messages with
  // one seasonal, two are granted and the third stays in the box without a word. An empty request
  // removes nothing here and goes on.
  if (std::erase_if(messages, waits) > 0 && messages.empty()) {
    co_await Director::I().Dialog().OpenDialog0Anync(Localization::GetText("Common/Message"),
                                                     Localization::GetText("Message/WaitsForSeason"));
    co_return;
  }
  // `Take` runs as an argument, before `Show` is entered, so the items are already granted and the
  // save requested when the presentation begins.
  co_await rewards->Show(Localization::GetText("Common/GetMessageReward"), Take(*player, std::move(messages)));
  co_await player->UserStatusManager().CheckGemProvidedDaily(&player->ItemStatusController().GemStatusData(), rewards);
}

}  // namespace Vessil::MainGame::Data
