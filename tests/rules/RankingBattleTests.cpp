/*
 * Plays the ranking battle league against a scripted server: class changes, rewards, class skills,
 * stage characteristics, doping and the shop. The fixture's fields are the server's state, so a
 * test changes a field and fetches again to make the controller see it. Judging a league takes a
 * fetch followed by ClassUpdate, with waits for the replies. Table rows are edited before booting.
 */
#include <fmt/format.h>

#include "rules/hero/HeroStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/stages/StageCharacteristicsController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

using enum RankingClass;

class RankingBattle : public Testing::RulesFixture {
 protected:
  RankingBattle() {
    // One reply serves every ranking call, as their keys do not overlap.
    server = [this](const HttpRequest& request) -> HttpResponse {
      // A refusal leaves before anything is recorded. An accepted update is counted and moves the
      // own token up to the league's, say from 4 to 5, so later replies show the player in the
      // current league.
      if (request.Path().ends_with("/rb/user/update")) {
        if (refusesUpdates) return {.status = 400, .body = R"({"errCode":7})"};
        ++updates;
        ownToken = leagueToken;
      }
      return {.status = 200,
              .body = fmt::format(
                  R"({{"data":{{"ut":{},"isHeld":true,"rt":100,"nht":200,"sid":{},"rc":{},"cr":{},"pv":{}}}}})",
                  leagueToken, skillId, static_cast<int>(ownClass), order, ownToken)};
    };
  }

  RankingBattleDataController& Ranking() { return player->RankingBattleDataController(); }

  void Fetch() {
    Ranking().GetRankingBattleOwnData();
    Ranking().GetRankingLeagueData(false);
    Wait(0.2);
  }

  /// Whether a league change went through; nothing if the server refused it.
  std::optional<bool> OpenLobby() {
    // The fetch comes first so that ClassUpdate judges the fields as they stand now.
    Fetch();
    std::optional<bool> result;
    // The callback writes to a local variable, so the wait has to happen before returning. If the
    // error callback runs instead, the result stays empty.
    Ranking().ClassUpdate([&](bool isChanged) { result = isChanged; }, [](int) {});
    Wait(0.5);
    return result;
  }

  // The own token starts one behind the league token, which leaves one finished league to be
  // judged.
  int leagueToken = 5, ownToken = 4, order = 1, skillId = 1, updates = 0;
  RankingClass ownClass = Beginner;
  bool refusesUpdates = false;
};

TEST_F(RankingBattle, ThePlaceDecidesTheNextClass) {
  tables.RankingBattleData[1].ClassDownOrder = -1;
  tables.RankingBattleData[3].ClassDownOrder = 0;
  Boot();
  // The columns are class, place, own token and expected class. Silver rises at 10, stays from 11
  // to 39 and drops at 40 or at -1. With token 3, two leagues behind, even first place drops,
  // though Bronze falls no further.
  const std::tuple<RankingClass, int, int, RankingClass> cases[] = {
      {Silver, 10, 4, Gold3},  {Silver, 11, 4, Silver},     {Silver, 39, 4, Silver},      {Silver, 40, 4, Bronze},
      {Silver, -1, 4, Bronze}, {Silver, 1, 3, Bronze},      {Bronze, 1, 3, Bronze},       {Bronze, 50, 4, Bronze},
      {Silver, 0, 4, Silver},  {Beginner, 50, 4, Beginner}, {CompetGod, 1, 4, CompetGod}, {Gold3, 50, 4, Gold3},
  };
  for (const auto& [from, place, token, to] : cases) {
    std::tie(ownClass, order, ownToken) = std::tie(from, place, token);
    Fetch();
    EXPECT_EQ(Ranking().NextClass(), to) << static_cast<int>(from) << " " << place << " " << token;
  }
}

TEST_F(RankingBattle, ALeaguesResultIsJudgedOnceAndOutlastsARefusalACrashAndAMissedLeague) {
  Boot();
  Ranking().SetEntry(true);
  Ranking().SetScore(50);
  // A lower score must not replace a better one, so 50 stays.
  Ranking().SetScore(20);
  EXPECT_EQ(Ranking().Score(), 50);
  order = 10;  // The last place that earns a reward.
  refusesUpdates = true;
  // The refusal gives no result, and the crash follows at once. The finished league must still be
  // there to be judged afterwards.
  EXPECT_EQ(OpenLobby(), std::nullopt);
  Crash();

  refusesUpdates = false;
  EXPECT_EQ(OpenLobby(), true);
  // A second league passes without an entry. It is processed, but must not wipe the rise and
  // rewards still waiting from the first, and a third visit finds nothing new.
  ++leagueToken;
  EXPECT_EQ(OpenLobby(), true);
  EXPECT_EQ(OpenLobby(), false);
  Crash();
  const RankingBattleSaveData& save = Ranking().SaveData();
  EXPECT_EQ(save.NowRankingClass, Bronze);
  EXPECT_EQ(save.ClassChangeDirection, RankingClassChangeDirectionType::RankUp);
  EXPECT_TRUE(save.IsClassUpReward && save.IsTopOrderReward && save.IsLastEntry && !save.IsEntry);
  EXPECT_EQ(save.Score, 0);

  // Reloading after each acknowledgement shows that each one is saved by itself.
  Reload();
  Ranking().GettingClassUpReward();
  Reload();
  Ranking().GettingTopOrderReward();
  Reload();
  Ranking().ResetClassChangeDirectionType();
  Reload();
  const RankingBattleSaveData& seen = Ranking().SaveData();
  EXPECT_FALSE(seen.IsClassUpReward || seen.IsTopOrderReward);
  EXPECT_EQ(seen.ClassChangeDirection, RankingClassChangeDirectionType::None);

  // The server reports Beginner again, so the player climbs to Bronze a second time, which earns
  // no further class reward.
  ownClass = Beginner;
  Ranking().SetEntry(true);
  ++leagueToken;
  OpenLobby();
  EXPECT_EQ(seen.NowRankingClass, Bronze);
  EXPECT_FALSE(seen.IsClassUpReward) << "it has been reached before";
}

TEST_F(RankingBattle, WhoeverStayedOutKeepsTheClassAndAnUnknownClassSendsNothing) {
  Boot();
  // Without a known class, the lobby reports no change and no update reaches the server.
  ownClass = None;
  EXPECT_EQ(OpenLobby(), false);
  EXPECT_EQ(updates, 0);

  ownClass = Beginner;
  EXPECT_EQ(OpenLobby(), true);
  EXPECT_EQ(Ranking().NowRankingClass(), Beginner);
  // The server's place is 1 here, but without an entry it counts neither as a result nor for a
  // reward.
  EXPECT_EQ(Ranking().SaveData().LastClassOrder, -1);
  EXPECT_FALSE(Ranking().SaveData().IsTopOrderReward);
}

TEST_F(RankingBattle, ClassSkillsStartAtTheOpeningLevelAndAreNeverLost) {
  // With a value of 1 in each row, the skill total tells how many classes have counted.
  for (auto& row : tables.RankingBattleData) row.Value = 1;
  tables.ReincarnationData[0].OpenRankingBattleHeroLevel = 2;
  Boot();
  Ranking().SetRankingClass(Silver);
  // Falling back to Bronze must not cost the Silver skill: once the hero reaches level 2, the
  // total is 3 rather than 2.
  Ranking().SetRankingClass(Bronze);
  EXPECT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 0);
  HeroStatusController& hero = player->HeroStatusController();
  while (hero.HeroLevel() < 2) hero.GetLevelUpData(HeroStatusType::Attack).LevelUp();
  EXPECT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 3);
}

TEST_F(RankingBattle, CharacteristicsActOnlyInRankingBattlesOfTheUpperClasses) {
  tables.RankingSkillData[0].Positive.SkillValueList = {10, 20};
  Boot();
  Fetch();
  StageCharacteristicsController& stage = player->StageCharacteristicsController();
  const auto attack = [&] { return player->MainSkillManager().GetValue(SkillType::AttackUp); };

  stage.SetNowStageType(StageType::Ranking);
  // The first value of 10 belongs to CompetG and the second of 20 to CompetGod, while God is still
  // too low for either.
  for (const auto& [rankingClass, value] : {std::pair{God, 0}, {CompetG, 10}, {CompetGod, 20}}) {
    Ranking().SetRankingClass(rankingClass);
    EXPECT_EQ(attack(), value);
  }
  stage.SetNowStageType(StageType::Dungeon);
  EXPECT_EQ(attack(), 0);

  stage.SetNowStageType(StageType::Ranking);
  skillId = 99;
  // The fetch alone takes the effect away, without entering the stage again.
  Fetch();
  EXPECT_EQ(attack(), 0);
}

TEST_F(RankingBattle, DopingStacksInTimeAndCountsFromTheNextBattle) {
  Boot();
  StageCharacteristicsController& stage = player->StageCharacteristicsController();
  for (int play = 0; play < 7; ++play) Ranking().AddConsecutive();
  stage.SetNowStageType(StageType::Ranking);
  Ranking().StartDopingEffect(1800);
  Ranking().StartDopingEffect(1800);
  // Setting the same stage type again does not start a new battle, so the doping is not yet felt
  // and the rate stays at 1.05.
  stage.SetNowStageType(StageType::Ranking);
  EXPECT_NEAR(double(stage.GetDamageRate()), 1.05, 1e-6);
  stage.SetNowStageType(StageType::Normal);
  EXPECT_EQ(stage.GetDamageRate(), 1.0);
  stage.SetNowStageType(StageType::Ranking);
  // Leaving and coming back does start one: 1.05 * 1.1 = 1.155, so the two bonuses multiply.
  EXPECT_NEAR(double(stage.GetDamageRate()), 1.155, 1e-6);

  const auto battle = Ranking().GetBattleStageData(1);
  EXPECT_TRUE(battle->IsDoping());
  EXPECT_EQ(battle->GroupList().back().EnemyType(), EnemyType::Immortal);
  EXPECT_EQ(battle->Gold(), 0.0);

  // Two doses of 1,800 seconds add up to 3,600, so the effect still runs at 3,599 and is over one
  // second later.
  Reload(3599);
  EXPECT_TRUE(Ranking().IsDopingEffect());
  Skip(1);
  EXPECT_FALSE(Ranking().IsDopingEffect());
}

TEST_F(RankingBattle, TheShopDrawsOneOfAFamilyAndRefreshesOnlyUnderItsBoost) {
  // The four rows hold three different pairs of Group1 and Group2, as rows 1 and 2 share theirs,
  // and three offers are expected.
  tables.RankingShopData = {{.Id = 1, .Group1 = 1, .GroupCount = 3, .Group2 = 1},
                            {.Id = 2, .Group1 = 1, .Group2 = 1},
                            {.Id = 3, .Group1 = 2, .GroupCount = 1, .Group2 = 1},
                            {.Id = 4, .Group1 = 2, .GroupCount = 1, .Group2 = 2}};
  Boot();
  const auto isSold = [&] { return Ranking().RankingBattleShopSaveDataList().front().IsSale; };
  ASSERT_EQ(Ranking().RankingBattleShopSaveDataList().size(), 3u);
  Reload();
  Ranking().SetSale(Ranking().RankingBattleShopSaveDataList().front().Id);
  Reload();
  EXPECT_TRUE(isSold());
  EXPECT_FALSE(Ranking().IsPossibleUpdateShopLineup());
  // The refresh works even when it is not on offer, so a boost that runs out midway does not cost
  // the player the new lineup.
  Ranking().RefleshShopLineup();
  EXPECT_FALSE(isSold()) << "the boost has ended during the video";

  Give(SpecialStatusType::RankingBattleShopReflesh);
  // The boost does not help yet, as the lineup has already been refreshed. The daily reset below
  // makes it possible again.
  EXPECT_FALSE(Ranking().IsPossibleUpdateShopLineup());

  Ranking().SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Receaved);
  // The status does not step back from Receaved to Play. The daily reset is what clears it.
  Ranking().SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Play);
  EXPECT_EQ(Ranking().ChallengeBonusStatus(), RankingBattleChallengeBonusStatus::Receaved);
  Ranking().DailyReset();
  EXPECT_TRUE(Ranking().IsPossibleUpdateShopLineup());
  EXPECT_EQ(Ranking().ChallengeBonusStatus(), RankingBattleChallengeBonusStatus::None);
  EXPECT_EQ(Ranking().AdBattleCount(), 3);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
