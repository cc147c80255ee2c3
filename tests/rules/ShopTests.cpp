/*
 * Tests shop offers from purchase to renewal. Rows of the shop table are changed before Boot,
 * bought through the controller or the offer itself, and judged again after a crash, a reload or a
 * move of the clock.
 */
#include "rules/pass/PassController.h"
#include "rules/shop/ShopDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class Shop : public Testing::RulesFixture {
 protected:
  ShopDataController& Offers() const { return player->ShopDataController(); }
  ShopData& Offer(ShopItemType type) const { return *Offers().GetShopData(static_cast<int>(type)); }
  // The id must be in the table, because the found position is dereferenced straight away.
  ShopMasterData& Row(int id) { return *std::ranges::find(tables.ShopData, id, &ShopMasterData::Id); }
};

TEST_F(Shop, APurchaseIsSavedAndUploadedBeforeItsResultIsShown) {
  Boot();
  const int uploads = RequestCount("/savedata/upload");
  const auto result = Offers().Purchase(*player, ShopItemType::ShopGem600, true).Items;
  ASSERT_EQ(result.size(), 1u);
  EXPECT_EQ(result[0].IntCount(), 700);
  // The shown quantity is still 0 although the gems are already saved, as the count after Crash
  // proves.
  EXPECT_EQ(Item(ItemType::Gem).QuantityText(), "0");
  EXPECT_EQ(RequestCount("/savedata/upload"), uploads + 1);
  Crash();
  EXPECT_EQ(Count(ItemType::Gem), 700);
  EXPECT_EQ(player->ItemStatusController().GemStatusData().PaidQuantity().Value(), 600);
  Offers().Grant(*player, 1, false, 2);
  // Of the 700 gems 600 are paid and 100 are extra, so a count of 2 gives 600 + 2 * 100 = 800.
  EXPECT_EQ(Count(ItemType::Gem), 700 + 800) << "a letter may hold the items twice, but the 600 gems come once";
}

TEST_F(Shop, AMailedPassWhoseSaleHasEndedStillRunsToTheSeasonsEnd) {
  Row(2).SaleEndTime = StartTime;
  Boot();
  ASSERT_EQ(Offers().GetShopData(ShopItemType::PremiumPass), nullptr);
  // The ended sale hides the offer from GetShopData, yet buying by id still grants it; an unknown
  // id such as 999 grants nothing.
  const auto result = Offers().Purchase(*player, 2, false).Items;
  ASSERT_EQ(result.size(), 2u);
  EXPECT_EQ(std::pair(result[1].Id, result[1].LongCount()), std::pair(900027, SeasonEndTime - Now()));
  EXPECT_EQ(player->PassController().GameTotalPoint(), 750);
  EXPECT_EQ(Count(ItemType::Gold), 10);
  EXPECT_TRUE(Offers().Purchase(*player, 999, false).Items.empty());
}

TEST_F(Shop, LimitsOpenAgainWithTheirOwnPeriodOrANewCatalogue) {
  using enum ShopItemType;
  // Row returns a reference into the list being extended, so the row is copied first. KobanPack
  // then has three rows to rotate through by day.
  for (const int id : {31, 32}) tables.ShopData.emplace_back(ShopMasterData(Row(3))).Id = id;
  Row(1).Status = ShopItemStatus::Weekly2;
  Row(1).SaleCount = 1;
  Boot();
  const int firstRow = Offer(KobanPack).GetSaleDataIndex();
  EXPECT_EQ(firstRow, Director::I().UserCommon().DayCount() % 3);
  const auto open = [this] {
    const auto canBuy = [this](ShopItemType type) { return Offer(type).IsPossibleBuy(true, false); };
    return std::tuple(canBuy(KobanPack), canBuy(DungeonPack), canBuy(ShopGem600), canBuy(PremiumPass));
  };
  for (const ShopItemType type : {KobanPack, DungeonPack, ShopGem600, PremiumPass}) Offer(type).Buy();
  Reload();
  EXPECT_EQ(open(), std::tuple(false, false, false, false));
  NextDay();
  EXPECT_EQ(open(), std::tuple(true, false, false, false));
  EXPECT_EQ(Offer(KobanPack).GetSaleDataIndex(), (firstRow + 1) % 3);
  Skip(5 * UserCommonManager::Day);
  NextDay(true);
  EXPECT_EQ(open(), std::tuple(true, true, true, false));
  // The pass stayed closed however far the clock moved above; a new version is what opens it.
  Offer(PremiumPass).SetVersion(2);
  EXPECT_EQ(open(), std::tuple(true, true, true, true));
}

TEST_F(Shop, TheRowThatFollowsAnEndedOneStartsUnbought) {
  ShopMasterData next = Row(2);
  next.Id = 20;
  // The old row ends at the moment the new one starts. The copy was taken earlier, so next keeps
  // the original end.
  next.SaleStartTime = Row(2).SaleEndTime = StartTime + 10;
  tables.ShopData.push_back(next);
  Boot();
  Offer(ShopItemType::PremiumPass).Buy();
  Reload(10);
  EXPECT_EQ(Offer(ShopItemType::PremiumPass).MasterData().Id, 20);
  EXPECT_EQ(Offer(ShopItemType::PremiumPass).BuyCount(), 0);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
