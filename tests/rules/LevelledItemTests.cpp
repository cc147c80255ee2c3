#include "rules/PlayerControllers.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

using LevelledItems = Testing::RulesFixture;

TEST_F(LevelledItems, LevelsAreThresholdsOnTheCopiesReceived) {
  tables.ArmorStatus[1].MaxLevel = 100;
  Boot();
  LevelUpItemStatusData& item = *player->GetLevelUpItemData(200002);
  struct Case {
    int copies, level, spare, nextStep;
  };
  for (const Case c : {Case{1, 1, 1, 2},
                       {2, 2, 0, 3},
                       {20, 6, 0, 7},
                       {118, 14, 14, 15},
                       {119, 15, 0, 15},
                       {1094, 80, 0, 20},
                       {1113, 80, 19, 20},
                       {1114, 81, 0, 20}}) {
    item.AddQuantity(c.copies - item.TotalQuantity());
    item.LevelUp();
    EXPECT_EQ(std::tuple(item.Level(), item.Quantity(), item.LevelUpRequestCount()),
              std::tuple(c.level, c.spare, c.nextStep));
  }
  Give(200002, 1e12);
  Give(200002, 1e12);
  EXPECT_EQ(item.TotalQuantity(), LevelUpItemStatusData::MaxQuantity);
}

TEST_F(LevelledItems, SpareCopiesFeedTheNextItemInTheSamePass) {
  tables.WeaponStatus[4].ExchangeQuantity = 0;
  Boot();
  LevelUpItemStatusController& weapons = player->WeaponStatusController();
  std::vector<int> raised;
  weapons.OnLevelUp.Subscribe(&listener, [&](int levels) { raised.push_back(levels); });
  weapons.OnExchange.Subscribe(&listener, [&](int copies) { raised.push_back(copies); });

  constexpr int CopiesForLevel10 = 54;
  for (const int id : {100002, 100005, 100007, 200002}) Give(id, CopiesForLevel10 + 12);
  EXPECT_FALSE(weapons.LevelUp(*player->GetLevelUpItemData(200002)));
  const auto result = weapons.AllLevelUp();

  EXPECT_EQ(result.LevelUpDataList,
            (std::vector<LevelUpData>{{100002, 1, 10}, {100003, 1, 2}, {100005, 1, 10}, {100007, 1, 10}}));
  EXPECT_EQ(result.ExchangeDataList, (std::vector<ExchangeData>{{100002, 100003, 2}}));
  EXPECT_EQ(raised, (std::vector{28, 2}));
  EXPECT_EQ(weapons.GetDataLevelUpData(100002)->Quantity(), 2);
  EXPECT_EQ(weapons.GetDataLevelUpData(100007)->Quantity(), 12);
  EXPECT_FALSE(weapons.IsPossibleLevelUp()) << "the last weapon has nothing to be exchanged into";
}

TEST_F(LevelledItems, AFirstCopyCountsAtOnceAndAStoredLevelIsHeldToTheHighest) {
  DataStore::Tactics::SaveTacticsStatusData({{{500001, 1, 99}}});
  Boot();
  const LevelUpItemStatusController& tactics = player->TacticsStatusController();
  Give(500002);
  EXPECT_EQ(tactics.TotalLevel(), 11);
  EXPECT_EQ(tactics.ItemTotalPoint(), (100 + 9 * 20 + 50) + 100);
}

struct PointSource : IItemPointData {
  bool Has() const override { return true; }
  int Level() const override { return 1; }
  int MaxLevel() const override { return 2; }
  int GetItemPoint() const override { return points; }
  int LevelUpItemPoint() const override { return 0; }
  int LevelMaxBonusItemPoint() const override { return 0; }
  int points = 0;
};

TEST(ItemPoints, ThresholdsAreTheRunningSumOfStepsThatGrowEveryFiftyLevels) {
  std::int64_t total = 0;
  for (int level = 0; level < 260; ++level) {
    ItemPointController points;
    points.Initialize({}, level, 200, 50);
    const std::int64_t next = total + 200 + 50 * ((level + 1) / 50);
    ASSERT_EQ(points.RequestLevelUpTotalPoint(), (RequestPoints{total, next})) << level;
    total = next;
  }
}

TEST(ItemPoints, TheLastLevelIsReachedAtTheMostPointsThereAre) {
  struct Capped : ItemPointController {
    std::int64_t MaxPoint() const override { return 450; }
  } points;
  PointSource source;
  source.points = 199;
  points.Initialize({&source}, 0, 200, 50);
  EXPECT_FALSE(points.LevelUp());

  source.points = 1000;
  points.UpdateLevelUpItemPoint();
  while (points.LevelUp()) ASSERT_LE(points.Level(), 3);
  EXPECT_EQ(std::tuple(points.Level(), points.TotalPoint(), points.IsMaxLevel()), std::tuple(3, 450, true));
}

}  // namespace

}  // namespace Vessil::MainGame::Data
