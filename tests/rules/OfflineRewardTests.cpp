#include "rules/offline/OfflineRewardController.h"

#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

class OfflineRewardTest : public Testing::RulesFixture {
 protected:
  OfflineRewardController& Offline() { return player->OfflineRewardController(); }
};

TEST_F(OfflineRewardTest, EachRewardAnnouncesItselfOnceWhenItsFirstWaitEnds) {
  Boot();
  std::vector<std::int64_t> plain, ad;
  Offline().OnPossibleOfflineReward.Subscribe(&listener, [&] { plain.push_back(Now() - StartTime); });
  Offline().OnPossibleAdOfflineReward.Subscribe(&listener, [&] { ad.push_back(Now() - StartTime); });
  for (const int time : {299, 300, 301, 3299, 3300, 3600}) Skip(StartTime + time - Now());
  EXPECT_EQ(plain, std::vector<std::int64_t>{300});
  EXPECT_EQ(ad, std::vector<std::int64_t>{3300});
}

TEST_F(OfflineRewardTest, PaysWholeMinutesSinceTheClaimUpToTenHours) {
  Boot();
  Skip(1000);
  Offline().GetOfflineReward(77);
  Reload(359);
  EXPECT_EQ(Offline().OfflineRewardSeed(), 77);
  Offline().SetRewardRate(2, 3, 4);
  const auto value = Offline().GetRewardValue();
  EXPECT_EQ(value.RewardMinute, 5);
  EXPECT_EQ(value.GoldRate, 10);
  EXPECT_EQ(value.MatatabiRate, 15);
  EXPECT_EQ(value.AdMatatabiRate, 900);

  Offline().GetAdOfflineReward(88);
  Reload();
  EXPECT_EQ(Offline().AdOfflineRewardSeed(), 88);
  EXPECT_EQ(Offline().LastAdOfflineRewardTime(), Now());

  Reload(3 * UserCommonManager::Day);
  EXPECT_EQ(Offline().GetRewardValue().RewardMinute, 600);
  Offline().GetOfflineReward(1);
  Reload(-4 * UserCommonManager::Day);
  EXPECT_FALSE(Offline().IsPossibleOfflineReward());
}

}  // namespace
}  // namespace Vessil::MainGame::Data
