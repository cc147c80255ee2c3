#include "rules/boosts/SpecialStatusData.h"
#include "rules/pass/PassController.h"
#include "rules/pass/PassTrack.h"
#include "rules/shop/ShopDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

class PassTest : public Testing::RulesFixture {
 protected:
  PassController& Pass() { return player->PassController(); }
  bool IsPremium() { return player->UserStatusManager().GetData(SpecialStatusType::PremiumPass)->IsActive(); }

  std::ptrdiff_t ActiveQuests(bool isPremium) {
    return std::ranges::count_if(Pass().PassQuestDataList(),
                                 [&](auto& quest) { return quest->IsActive() && quest->IsPremiumPass() == isPremium; });
  }

  void PlaySeason() {
    Boot();
    NextDay();
    player->UserStatusManager().GetData(SpecialStatusType::PremiumPass)->SetCount(Pass().EndTime());
    Pass().AddPoint(100);
    Pass().RankUp();
    Pass().ReceaveReward(2, true);
  }
};

TEST_F(PassTest, ARankNeedsBothTotalsAndStopsAtTheTop) {
  Boot();
  EXPECT_EQ(Pass().PassGuardianId(), 600001);
  Pass().AddPoint(74);
  Pass().AddPointReal(76);
  Pass().RankUp();
  EXPECT_EQ(Pass().Rank(), 1);
  Pass().AddPointGame(76);
  Pass().RankUp();
  EXPECT_EQ(Pass().Rank(), 2);

  Pass().AddPoint(100'000);
  Reload();
  for (int i = 0; i < 100; ++i) Pass().RankUp();
  Reload();
  EXPECT_EQ(Pass().Rank(), 53);
  EXPECT_EQ(Pass().RequestLevelUpTotalPoint(), (RequestPoints{52 * 75, 53 * 75}));

  const PassTrack track(*player);
  track.Take(2, false);
  EXPECT_EQ(Count(ItemType::Gem), 10);
  track.Take(2, true);
  EXPECT_EQ(Count(ItemType::Gem), 11) << "the premium side has a reward of its own";
}

TEST_F(PassTest, EachDayDrawsFourNormalAndTwoPremiumQuestsAfresh) {
  for (int id = 7; id <= 14; ++id) tables.PassQuestData.push_back({id, MissionType::EnemyClash, 1, 25, id > 11});
  Boot();
  for (int day = 0; day < 3; ++day) {
    enemies.OnEnemyRemoved.Raise();
    EXPECT_TRUE(Pass().PassQuestDataList().back()->GetReward());
    NextDay();
    Reload();
    EXPECT_EQ(ActiveQuests(false), 4);
    EXPECT_EQ(ActiveQuests(true), 2);
  }
}

TEST_F(PassTest, ANewSeasonStartsOver) {
  PlaySeason();
  storage.Add(TempKey::PassData, PassHeldData{1, "second season", SeasonEndTime});
  Reload();
  EXPECT_EQ(Pass().RealTotalPoint(), 0);
  EXPECT_EQ(Pass().Rank(), 1);
  EXPECT_FALSE(Pass().IsReceaveReward(2, true));
  EXPECT_FALSE(IsPremium());

  int ends = 0;
  Pass().OnPassEnd.Subscribe(&listener, [&] { ++ends; });
  Skip(SeasonEndTime - Now());
  Wait(2);
  EXPECT_EQ(ends, 1);
}

TEST_F(PassTest, ASeasonThatAWrongClockLeftGoesOn) {
  PlaySeason();
  const auto season = storage.Get<PassHeldData>(TempKey::PassData);
  for (const char* other : {"second season", "third season"}) {
    storage.Add(TempKey::PassData, PassHeldData{1, other, SeasonEndTime});
    Reload();
  }
  storage.Add(TempKey::PassData, season);
  Reload();
  EXPECT_EQ(Pass().GameTotalPoint(), 100);
  EXPECT_EQ(Pass().Rank(), 2);
  EXPECT_TRUE(Pass().IsReceaveReward(2, true));
  EXPECT_TRUE(IsPremium());
}

TEST_F(PassTest, APremiumPassThatIsBoughtWhileTheClockIsBehindHoldsOnceItIsRight) {
  Boot();
  constexpr int PremiumPass = 2;
  const auto enter = [&](const char* season, std::int64_t lead) {
    storage.Add(TempKey::PassData, PassHeldData{1, season, SeasonEndTime + lead});
    Reload(StartTime + lead - Now());
  };
  enter("an earlier season", -400 * UserCommonManager::Day);
  player->ShopDataController().Purchase(*player, PremiumPass, false);
  enter("the season before it", -430 * UserCommonManager::Day);
  EXPECT_FALSE(IsPremium());
  enter("first season", 0);
  EXPECT_TRUE(IsPremium());
  EXPECT_EQ(Pass().RealTotalPoint(), 0);
  enter("second season", 28 * UserCommonManager::Day);
  EXPECT_FALSE(IsPremium());
}

TEST_F(PassTest, AMissingOrUnknownSeasonReadsAsEndedAndLosesNothing) {
  PlaySeason();
  const auto season = storage.Get<PassHeldData>(TempKey::PassData);
  storage.Remove(TempKey::PassData);
  Reload();
  EXPECT_TRUE(Pass().IsEnd());
  Pass().AddPoint(5);
  storage.Add(TempKey::PassData, PassHeldData{99, "not in the tables", SeasonEndTime});
  Reload();
  EXPECT_TRUE(Pass().IsEnd());

  storage.Add(TempKey::PassData, season);
  Reload();
  EXPECT_EQ(Pass().GameTotalPoint(), 105);
  EXPECT_EQ(Pass().Rank(), 2);
  EXPECT_TRUE(Pass().IsReceaveReward(2, true));
  EXPECT_FALSE(Pass().IsReceaveReward(2, false));
  EXPECT_TRUE(IsPremium());
  EXPECT_EQ(ActiveQuests(false), 4);
}

}  // namespace
}  // namespace Vessil::MainGame::Data
