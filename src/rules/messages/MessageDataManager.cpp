/*
 * Keeps the message box in memory, fills it with saved messages, daily gifts and offerwall
 * rewards, and picks out what can be received together. Additions and removals end in Changed,
 * which marks the box for saving and tells listeners. Writing waits for SaveMessageData, except
 * for an offerwall reward, which is also stored at once. Receiving a message only removes it here;
 * granting its items is up to the caller.
 */
#include "rules/messages/MessageDataManager.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ItemType.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "engine/text/Format.h"
#include "rules/PlayerDataManager.h"
#include "services/ads/AdManager.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr int GiftId = -1, AdGiftId = -2, OfferwallId = -3;
constexpr int GiftGems = 300, AdGiftGems = 1000;

MessageData GemMessage(int id, MessageType type, int gems, bool isAd) {
  return {id, type, {{Define::ItemId(ItemType::Gem), gems}}, isAd};
}

bool NeedsNoAd(const MessageData& message) { return !message.IsAd() || Director::I().UserCommon().IsAdSkip(); }

}  // namespace

void MessageDataManager::Initialize(const PlayerDataManager& playerData) {
  player = &playerData;
  for (MessageSaveData& row : DataStore::Message::LoadMessageList()) {
    // Added without Changed, since the box still matches what is stored.
    messageDataList.push_back(std::make_shared<MessageData>(std::move(row)));
  }
}

bool MessageDataManager::IsOpen() const {
  static constexpr ReleaseRule Rules[] = {{ReleaseRequestType::StageProgress, ReleaseContentDefine::Message},
                                          {ReleaseRequestType::ReincarnationCount, 1}};
  return player->IsReleaseOr(Rules);
}

void MessageDataManager::AddMessageData(MessageData messageData) {
  messageDataList.push_back(std::make_shared<MessageData>(std::move(messageData)));
  Changed();
}

void MessageDataManager::ReceaveMessageData(const MessageData& messageData) {
  // Matched by address, since offerwall rewards all share one id. The reference may point into the
  // entry erased here, so the caller must not use it afterwards unless it holds its own share.
  std::erase_if(messageDataList, [received = &messageData](const auto& message) { return message.get() == received; });
  Changed();
}

void MessageDataManager::ReceaveMessageData(std::vector<std::shared_ptr<const MessageData>> receaveDataList) {
  // Shared pointers compare by address too, and the caller's list keeps the messages alive until
  // this returns.
  for (const auto& message : receaveDataList) std::erase(messageDataList, message);
  Changed();
}

std::vector<std::shared_ptr<const MessageData>> MessageDataManager::AllReceaveList() const {
  std::vector<std::shared_ptr<const MessageData>> list;
  std::ranges::copy_if(messageDataList, std::back_inserter(list), [](const auto& message) {
    // A message that needs an ad is left out unless the player skips ads, and so is one with
    // nothing attached.
    return message->IsCollectivelyRecieve() && message->IsExistItem() && NeedsNoAd(*message);
  });
  return list;
}

bool MessageDataManager::IsActiveNoticeIcon() const {
  return std::ranges::any_of(messageDataList, [](const auto& message) { return NeedsNoAd(*message); });
}

void MessageDataManager::ResetDailyMessage() {
  // Unclaimed gifts are replaced, not piled up; offerwall rewards have another type and stay.
  std::erase_if(messageDataList, [](const auto& message) { return message->MessageType() == MessageType::Local; });
  // Added directly, so that listeners hear of the reset once, through AddMessageData below.
  messageDataList.push_back(std::make_shared<MessageData>(GemMessage(GiftId, MessageType::Local, GiftGems, false)));
  AddMessageData(GemMessage(AdGiftId, MessageType::Local, AdGiftGems, true));
}

void MessageDataManager::ShowOfferwall() { Start(this, VisitOfferwall()); }

Task<int> MessageDataManager::ReceaveOfferwallReward() {
  co_return co_await Director::I().Ad().PayOfferwallReward([this](int reward) { AddOfferwallReward(reward); });
}

Task<> MessageDataManager::VisitOfferwall() {
  co_await Director::I().Ad().RequestOfferwall();
  const int reward = co_await ReceaveOfferwallReward();
  if (reward <= 0) co_return;

  std::string text = Format(Localization::GetText("Message/OfferwallMessageBody"), reward);
  // A reward is added even while the box is still closed to the player, so the text names the
  // stage that opens it.
  if (!IsOpen()) {
    const std::string stage = MainGameDefine::GetStageNameAndNumber(ReleaseContentDefine::Message, false);
    text += "\n" + Format(Localization::GetText("Message/OpensLater"), stage);
  }
  Director::I().Dialog().OpenDialog0(Localization::GetText("Message/OfferwallMessageTitle2"), text);
}

void MessageDataManager::AddOfferwallReward(int reward) {
  MessageData message = GemMessage(OfferwallId, MessageType::Offerwall, reward, false);

  // It alone is stored: the rest of the box must reach the disk together with the items that were taken from it.
  auto stored = DataStore::Message::LoadMessageList();
  stored.push_back(message.SaveData());
  DataStore::Message::SaveMessageList(stored);
  // Added in memory as well, or the next full save would drop it from the stored list. The row has
  // to be copied out above before this move empties the message.
  AddMessageData(std::move(message));
}

void MessageDataManager::SaveMessageData() {
  if (!isDirty) return;
  std::vector<MessageSaveData> rows;
  for (const auto& message : messageDataList) rows.push_back(message->SaveData());
  DataStore::Message::SaveMessageList(rows);
  isDirty = false;
}

void MessageDataManager::Changed() {
  Dirty();
  OnChangeStatus.Raise();
}

}  // namespace Vessil::MainGame::Data
