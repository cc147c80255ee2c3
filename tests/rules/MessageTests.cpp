#include "rules/messages/MessageDataManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int Gem = Define::ItemId(ItemType::Gem), Gold = Define::ItemId(ItemType::Gold);
using Rewards = std::vector<std::pair<int, std::int64_t>>;

Rewards Plain(const std::vector<AddItemData>& items) {
  Rewards rewards;
  for (const AddItemData& item : items) rewards.emplace_back(item.Id, item.LongCount());
  return rewards;
}

class MessageTest : public Testing::RulesFixture {
 protected:
  MessageDataManager& Box() { return player->MessageDataManager(); }

  std::vector<std::int64_t> Gems() {
    std::vector<std::int64_t> gems;
    for (const auto& message : Box().MessageDataList()) gems.push_back(message->GetItemList().at(0).LongCount());
    return gems;
  }
};

TEST_F(MessageTest, PacksOpenIntoMergedRewards) {
  tables.ShopData.push_back({.Id = 5, .ShopItemDataList = {{Gold, 3}}, .PaidGemCount = 500});
  constexpr int Pack = MessageItemSaveData::PackId;
  const MessageData message(1, MessageType::None, {{Gem, 100}, {Pack + 5, 2}, {Pack + 999, 1}}, false);
  EXPECT_EQ(Plain(message.GetItemList()), (Rewards{{Gem, 600}, {Gold, 6}}));
  EXPECT_EQ(Plain(message.GetItemOnlyList()), (Rewards{{Gem, 100}}));
  ASSERT_EQ(message.GetPackIdList().size(), 1);
  EXPECT_EQ(message.GetPackIdList()[0].Id, 5);
}

TEST_F(MessageTest, DailyGiftsReplaceYesterdaysAndTheAdGiftLightsNoBadge) {
  Boot();
  NextDay();
  Box().AddOfferwallReward(7);
  NextDay();
  ASSERT_EQ(Gems(), (std::vector<std::int64_t>{7, 300, 1000}));
  EXPECT_TRUE(Box().IsPossibleAllReceave());

  Box().ReceaveMessageData({Box().MessageDataList()[0], Box().MessageDataList()[1]});
  Reload();
  EXPECT_FALSE(Box().IsActiveNoticeIcon());
  EXPECT_FALSE(Box().IsPossibleAllReceave());
  Director::I().UserCommon().SetAdSkip(true);
  EXPECT_TRUE(Box().IsActiveNoticeIcon());
  EXPECT_TRUE(Box().IsPossibleAllReceave());
}

TEST_F(MessageTest, OfferwallGemsSurviveACrashAndSoDoesAGiftWhoseItemsWereNotSaved) {
  Boot();
  NextDay();
  Box().ReceaveMessageData(*Box().MessageDataList()[0]);
  Box().AddOfferwallReward(7);
  DataStore::Message::Sync();
  Crash();
  EXPECT_EQ(Gems(), (std::vector<std::int64_t>{300, 1000, 7}));
}

}  // namespace
}  // namespace Vessil::MainGame::Data
