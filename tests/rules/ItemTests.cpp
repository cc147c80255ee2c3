#include "core/localization/TermStore.h"
#include "rules/offline/OfflineRewardController.h"
#include "rules/stages/StageDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

using Items = Testing::RulesFixture;
using enum ItemType;
using enum PaymentType;
constexpr int Cap = 99'999'999;

TEST_F(Items, PaidGemsAreSpentFirstAndOutliveFreeOnesAtTheCap) {
  Boot();
  const auto paidAndFree = [this] {
    const GemItemStatusData& gems = player->ItemStatusController().GemStatusData();
    EXPECT_TRUE(gems.Quantity() == gems.RealQuantity());
    return std::pair<int, int>(gems.PaidQuantity().Value(), gems.SaveData().FinQuantity.Value());
  };
  Item(Gem).Add(40, Paid);
  Item(Gem).Add(50, Free);
  EXPECT_FALSE(Item(Gem).Use(91));
  EXPECT_TRUE(Item(Gem).Use(20));
  Reload();
  EXPECT_EQ(paidAndFree(), std::pair(20, 50));
  EXPECT_TRUE(Item(Gem).Use(30));
  EXPECT_EQ(paidAndFree(), std::pair(0, 40));
  Item(Gem).Add(Cap - 10, Paid);
  EXPECT_EQ(paidAndFree(), std::pair(Cap - 10, 10));
  Item(Gem).Set(5);
  EXPECT_EQ(paidAndFree(), std::pair(5, 0));
}

TEST_F(Items, OnlyBoundedItemsStopAtTheCap) {
  Boot();
  Give(LotItem1, Cap - 5);
  EXPECT_FALSE(Item(LotItem1).OverCheck(IntegerEx(5)));
  EXPECT_TRUE(Item(LotItem1).OverCheck(IntegerEx(6)));
  Item(LotItem1).Add(1e40, Free);
  Give(Gold, 1e40);
  EXPECT_FALSE(Item(Gold).OverCheck(NumeralEx(1e40)));
  Reload();
  EXPECT_EQ(Count(LotItem1), Cap);
  EXPECT_NEAR(Count(Gold), 1e40, 1e33);
}

TEST_F(Items, TheCounterFollowsLaterAndStaysBetweenZeroAndTheRealQuantity) {
  Boot();
  const std::vector<AddItemData> rewards{{300002, 100}, {100002, 1}};
  player->AddItemReal(rewards, Free);
  EXPECT_EQ(Item(Gold).QuantityText(), "0");
  EXPECT_TRUE(player->GetItemStatusData(100002)->Has());

  EXPECT_TRUE(Item(Gold).Use(30));
  EXPECT_EQ(Item(Gold).QuantityText(), "0");
  player->AddItemGame(rewards);
  EXPECT_EQ(Item(Gold).QuantityText(), "70");
  EXPECT_EQ(Count(Gold), 70);
}

TEST_F(Items, TheCounterKeepsUpWithGrantsThatArriveInShares) {
  Boot();
  Give(Gold, 2.8e9);
  for (int drop = 0; drop < 100; ++drop) {
    Item(Gold).AddReal(50'010, Free);
    Item(Gold).AddGame(25'005);
    ASSERT_TRUE(Item(Gold).Quantity() < Item(Gold).RealQuantity());
    Item(Gold).AddGame(25'005);
  }
  EXPECT_EQ(NumeralEx(Item(Gold).Quantity()).GetValueD(), Count(Gold));
}

TEST_F(Items, GrantsReachEveryKindAndReportWhatWasHeldBefore) {
  Boot();
  for (const int id : {100002, 200002, 300001, 300002, 400001, 500001, 600001, 700001, 900004, -1, -2}) {
    SCOPED_TRACE(id);
    Give(id, 2);
    const auto added = player->AddItem(id, 3, Free);
    ASSERT_TRUE(added);
    EXPECT_EQ(added->IItemStatusData, player->GetItemStatusData(id));
    EXPECT_EQ(added->IntCount(), 3);
    EXPECT_EQ(added->LastCount.ToString(), id == 900004 ? "0" : "2");
  }
  const auto results =
      player->AddItem(std::vector<AddItemData>{{50, 1}, {100099, 1}, {300099, 1}, {900099, 1}, {300002, 1}}, Free);
  ASSERT_EQ(results.size(), 1u);
  EXPECT_EQ(results[0].Id, 300002);
  EXPECT_EQ(player->GetItemStatusData(0), nullptr);
  EXPECT_EQ(player->GetLevelUpItemData(600001), nullptr);
}

TEST_F(Items, APackOpensIntoItsContents) {
  TermStore terms([](const std::string&) { return std::nullopt; }, "en");
  terms.Add("Item/DungeonTicket", "Tickets");
  terms.Add("Item/ItemCount", "{0} x {1} = {2}");
  Boot();
  Give(DungeonTicket5, 2);
  for (int id = 300005; id <= 300010; ++id) EXPECT_EQ(Count(ItemType{id}), id <= 300009 ? 2 : 0);
  EXPECT_EQ(Count(DungeonTicket5), 0);
  EXPECT_EQ(Item(DungeonTicket5).CountAndNameText(IntegerEx(2)).NameText, "Tickets\n5 x 2 = 10");
  EXPECT_TRUE(Item(DungeonTicket5).OverCheck(IntegerEx(Cap)));
}

TEST_F(Items, AGoldPackReachesTheCounterAtWhatItWasWorthWhenGranted) {
  Boot();
  StageDataController& stages = player->StageDataController();
  const NumeralEx firstIncome = stages.GetOfflineRewardData().Gold;
  for (int i = 0; i < 20; ++i) stages.NextStage();
  ASSERT_GT(stages.GetOfflineRewardData().Gold, firstIncome);
  Item(LargeGold).AddReal(IntegerEx(2), PaymentType::Free);
  while (stages.StageId() > 1) stages.StageLoop(true);
  ASSERT_EQ(stages.GetOfflineRewardData().Gold, firstIncome);
  Item(LargeGold).AddGame(IntegerEx(2));
  EXPECT_EQ(Item(Gold).Quantity(), Item(Gold).RealQuantity());
}

TEST_F(Items, PacksThatLandTogetherShowWhatTheyHeld) {
  Boot();
  for (const float rate : {1.001f, 1.003f, 1.005f, 1.007f}) {
    player->OfflineRewardController().SetRewardRate(rate, 1, 0);
    const NumeralEx before(Item(Gold).Quantity());
    for (const int count : {5, 1, 1}) Item(LargeGold).AddReal(count, Free);
    const NumeralEx granted = NumeralEx(Item(Gold).RealQuantity()) - before;
    Item(Gold).AddReal(1000, Free);  // Without this the counter would stop at what is right.
    for (const int share : {2, 1, 3, 1}) Item(LargeGold).AddGame(share);
    EXPECT_EQ(NumeralEx(Item(Gold).Quantity()) - before, granted) << rate;
    Item(Gold).AddGame(1000);
  }
}

TEST_F(Items, AStoredPackIsWorthItsIncomeOnce) {
  DataStore::Item::SaveItemStatusData({{Define::ItemId(LargeGold), 2},
                                       {Define::ItemId(GoldSeconds), 30 * 60},
                                       {Define::ItemId(LargeMatatabi), 3},
                                       {Define::ItemId(MatatabiSeconds), 20 * 60}});
  Boot();
  const OfflineRewardData perMinute = player->StageDataController().GetOfflineRewardData();
  ASSERT_GT(perMinute.Gold, 0);
  ASSERT_NE(perMinute.Matatabi, perMinute.Gold);
  Reload();
  EXPECT_DOUBLE_EQ(Count(Gold), perMinute.Gold.GetValueD() * (2 * 60 + 30));
  EXPECT_DOUBLE_EQ(Count(Matatabi), perMinute.Matatabi.GetValueD() * (3 * 60 + 20));
  EXPECT_EQ(Count(LargeGold), 0);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
