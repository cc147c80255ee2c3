/*
 * Checks what an adventure has gathered after time spent playing or away, how boosts repeat,
 * enlarge and multiply it, and how the running total opens areas. Time moves by Skip within a
 * session or by Reload across a restart, and the haul is read with GetItemCount or taken with
 * EndAdventure.
 */
#include "rules/PlayerControllers.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr int Hour = UserCommonManager::Hour;

/// The first area gathers 10 an hour and holds 100.
class AdventureTest : public Testing::RulesFixture {
 protected:
  void SetUp() override {
    Boot();
    Area().StartAdventure();
  }
  AdventureDataController& Adventures() { return player->AdventureDataController(); }
  AdventureData& Area(int index = 0) { return *Adventures().AdventureDataList()[index]; }
  void EndBoost(SpecialStatusType type) { player->UserStatusManager().GetData(type)->Delete(); }
};

TEST_F(AdventureTest, GathersWhileAwayAndStopsWhenFull) {
  Skip(100);
  EXPECT_FALSE(Area().IsPossibleGetReward());
  // A reward can be fetched from 300 seconds on, so 200 remain after 100.
  EXPECT_EQ(Area().PossibleGetRewardRemainingTime(), 200);
  Reload(2 * Hour);
  EXPECT_TRUE(Area().IsPossibleGetReward());
  EXPECT_EQ(Area().GetItemCount(), 20);
  // Doubles the rate from here on without touching what is gathered: 20 from two hours, then 20 in
  // the third.
  Area().EfficientAdventure();
  Skip(Hour);
  EXPECT_EQ(Area().GetItemCount(), 40);
  Skip(50 * Hour);
  EXPECT_TRUE(Area().IsComplete());
  EXPECT_EQ(Area().EndAdventure(), 100);
  EXPECT_EQ(Area().EndAdventure(), 0);

  Area().StartAdventure();
  Skip(Hour);
  EXPECT_EQ(Area().GetItemCount(), 10) << "a video hurries one adventure";
}

TEST_F(AdventureTest, RepeatsFromTheMomentItFilledThreeTimesAtMost) {
  Give(SpecialStatusType::AutoAdventure);
  Skip(4 * Hour);
  Area().EfficientAdventure();
  Skip(4 * Hour);
  // Four hours give 40, and three at the doubled rate fill the 100 at hour 7. The eighth hour puts
  // 20 into the repeat.
  EXPECT_EQ(Area().CalculationStartTime(), Area().StartTime() + 7 * Hour);
  EXPECT_EQ(Area().GetItemCount(), 20);

  Skip(100 * Hour);
  EndBoost(SpecialStatusType::AutoAdventure);
  Give(SpecialStatusType::AutoAdventure);
  // Three repeats and the last run, each full at 100. Renewing the boost does not allow further
  // repeats.
  EXPECT_EQ(Area().EndAdventure(), 400);
}

TEST_F(AdventureTest, AFullRunRepeatsFromNowWhenTheBoostArrives) {
  Skip(50 * Hour);
  Give(SpecialStatusType::AutoAdventure);
  Skip(Hour);
  // The full 100 is repeated only from the boost's arrival, so one hour adds 10 and the time it
  // stood full adds nothing.
  EXPECT_EQ(Area().EndAdventure(), 110);
}

TEST_F(AdventureTest, RepeatsMadeWhileAwayAreCountedAtTheBoostedCapacity) {
  using enum SpecialStatusType;
  for (const auto boost : {AutoAdventure, AdventureCapacity1, AdventureCapacity2}) Give(boost);
  Reload(45 * Hour);
  EXPECT_EQ(Area().AutoAdventureCount(), 1);
  // The boosts raise the capacity to 300, filled in 30 hours; the other 15 add 150. At a capacity
  // of 100 it would end at 400.
  EXPECT_EQ(Area().EndAdventure(), 450);
}

TEST_F(AdventureTest, CountedRepeatsOutlastTheBoostAndARestart) {
  Give(SpecialStatusType::AutoAdventure);
  Reload();
  Skip(25 * Hour);
  EndBoost(SpecialStatusType::AutoAdventure);
  Reload();
  // Two full runs and five hours of a third.
  EXPECT_EQ(Area().EndAdventure(), 250);
}

TEST_F(AdventureTest, MembersAndBoostsDecideWhatAHaulIsWorth) {
  const std::vector<const ComradeStatusData*> pair{player->ComradeStatusController().GetComrade(1),
                                                   player->ComradeStatusController().GetComrade(2)};
  const auto worth = [&](int area, std::size_t members) {
    return Adventures().GetCalculationCount(Area(area), std::span(pair).first(members), 101);
  };
  Give(SpecialStatusType::AdventureReward2);
  EXPECT_EQ(worth(0, 0), 80);
  EXPECT_EQ(worth(0, 1), 141);
  EXPECT_EQ(worth(1, 2), 90);
  Give(SpecialStatusType::AdventureReward1);
  // The second boost raises 141 by about half, and the skill rate of 1.5 then takes 212 to 318.
  EXPECT_EQ(worth(0, 1), 212);
  Adventures().SetGetItemSkillRate(1.5f);
  EXPECT_EQ(worth(0, 1), 318);
}

TEST_F(AdventureTest, TheTotalOpensAreasAndStopsAtTheLast) {
  Adventures().AddItemCount(49);
  Reload();
  EXPECT_FALSE(Area(1).IsOpen());
  // Added to 49 this would overflow an int, so the total must be held at 50, where the last area
  // opens.
  Adventures().AddItemCount(std::numeric_limits<int>::max());
  Adventures().AddItemCount(5);
  EXPECT_TRUE(Area(1).IsOpen());
  EXPECT_EQ(Adventures().TotalItemCount(), 50);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
