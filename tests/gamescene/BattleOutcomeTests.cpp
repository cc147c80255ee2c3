/*
 * Fights the special battles through their possible ends and compares what each end takes, pays,
 * records and shows. A test enters the scene, sets up stock, asks for a battle and hands over to
 * `Fight`, which waits for the battle, forces the end through `End`, waits for the ordinary stage
 * and returns the difference between two readings of `Items`. The request therefore has to come
 * right before `Fight`, and stock has to be set before that, or it would count as a gain. Changes
 * to the master tables are made before `Enter`.
 */
#include <map>

#include "engine/base/Enum.h"
#include "hub/UIManager.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "support/GameSceneFixture.h"
#include "support/Wiretap.h"

namespace Testing {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;
using enum ItemType;

enum class Ending { Cancel, Death, Timeup, Win };
using Purse = std::map<ItemType, double>;

/// Brings the special battles to each of their ends. The blows and the clock are forced, so that balance plays no part.
class BattleOutcomeTest : public GameSceneFixture {
 protected:
  // Pins the rewards of level 1, the level these tests fight, to round numbers that the
  // expectations below repeat: 600 fragments, 200 gems and 50 protein. The result of the search is
  // dereferenced unchecked, so the table must have a row for level 1.
  BattleOutcomeTest() {
    DungeonLevelMasterData& level = *std::ranges::find(Tables().DungeonLevel, 1, &DungeonLevelMasterData::Level);
    level.TreasureDungeonRewardValue = 600;
    level.BossRushDungeonRewardValue = 200;
    level.ChallengeDungeonRewardValue = 50;
  }

  DungeonData& Dungeon(DungeonType type) const { return *Player().DungeonDataController().GetStatusData(type); }
  void Hold(ItemType type, int count) const { Player().ItemStatusController().GetItemStatusData(type)->Set(count); }

  /// Ends the battle that has just been asked for, and answers what that added to the items.
  Purse Fight(Ending ending, double damage = 0) {
    // The second check is needed because the ordinary stage reaches `State::Battle` too: if the
    // request had been ignored, the first check alone would pass and the wrong battle would be
    // ended.
    EXPECT_TRUE(Reaches(State::Battle));
    EXPECT_NE(scene->Stage()->Type(), StageType::Normal);
    // Read with the battle already running. A key taken on entry would be missing from both
    // readings, so the -1 that the tests expect also shows that it is taken at the end.
    const Purse before = Items();
    if (damage > 0) {
      // The field may still be empty when the battle state begins, and the blow needs somebody to
      // land on.
      EXPECT_TRUE(engine.WaitUntil([&] { return !scene->Field().EnemyUnitManager().EnemyUnitList().empty(); }));
      Strike(damage);
    }
    EXPECT_TRUE(End(ending));
    // The comma operator handles replies on each try and then answers with the stage check alone.
    // Items are read again after the return, so that whatever is paid on the way back is included.
    EXPECT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), scene->IsOnNormalStage(); }));

    Purse gains = Items();
    // With 2 keys before and 1 after, the entry becomes 1 - 2 = -1. An item missing from the
    // second reading starts at 0 here and comes out as a loss. Unchanged items are erased next,
    // which lets a battle without effect equal an empty `Purse`.
    for (const auto& [type, count] : before) gains[type] -= count;
    std::erase_if(gains, [](const auto& gain) { return gain.second == 0; });
    return gains;
  }

 private:
  bool End(Ending ending) {
    // Relies on the order of the enumerators: states declared after `GameStop` count as the end of
    // a battle, so a state added to the enum has to go on the right side of it.
    const auto isOver = [&] { return scene->State() > State::GameStop; };
    switch (ending) {
      // Nothing is waited for after the tap or the defeat, so the state must have changed by the
      // time control reaches the return below.
      case Ending::Cancel: Tap("leaveButton"); break;
      case Ending::Death: Hero().Defeat(); break;
      case Ending::Timeup:
        // Drives the battle's timer directly instead of waiting in game time. The bound keeps a
        // timer that never runs out from hanging the test; `End` then answers false and the
        // expectation in `Fight` fails.
        for (int step = 0; step < 10'000 && !isOver(); ++step) scene->Hub().TimerUpdate();
        break;
      // Enemies are felled again on each try, so that those who appear later fall too, until the
      // state changes or the limit of 60 is reached.
      case Ending::Win: return engine.WaitUntil([&] { return FellEnemies(), isOver(); }, 60);
    }
    return isOver();
  }

  // Uses the real quantity because the displayed one can lag behind while a reward is still flying
  // to its counter.
  Purse Items() const {
    Purse items;
    for (const auto& item : Player().ItemStatusController().ItemStatusDataList()) {
      items[static_cast<ItemType>(item->Id())] = NumeralEx(item->RealQuantity()).GetValueD();
    }
    return items;
  }
};

struct DungeonCase {
  DungeonType type;
  ItemType key, reward;
  double amount;  ///< For gold and matatabi, in minutes of the offline reward.
};

class KeyDungeonTest : public BattleOutcomeTest, public testing::WithParamInterface<DungeonCase> {};

TEST_P(KeyDungeonTest, OnlyAWinTakesTheKeyAndPays) {
  // Taken by value, since `amount` is turned from minutes into a quantity further down.
  auto [type, key, reward, amount] = GetParam();
  Enter();
  Hold(key, 2);
  for (const Ending ending : {Ending::Cancel, Ending::Death, Ending::Timeup}) {
    SCOPED_TRACE(EnumName(ending));
    scene->StartDungeon(Dungeon(type));
    EXPECT_EQ(Fight(ending), Purse{});
    // Each message belongs to one end, and leaving shows neither. `Fight` has already returned to
    // the ordinary stage here, so the message must outlast that change.
    EXPECT_EQ(Shows("Knocked Out!"), ending == Ending::Death);
    EXPECT_EQ(Shows("Time's Up!"), ending == Ending::Timeup);
    EXPECT_EQ(Dungeon(type).ClearMaxLevel(), 0);
  }

  // Gold and matatabi follow the player's income, so the expected sum is worked out from the
  // current rate just before the win. At 3.3 gold a minute, 25 minutes make 82.5, and 82 is
  // expected after rounding down.
  const auto perMinute = Player().StageDataController().GetOfflineRewardData();
  if (reward == Gold || reward == Matatabi) {
    amount *= (reward == Gold ? perMinute.Gold : perMinute.Matatabi).GetValueD();
  }
  scene->StartDungeon(Dungeon(type));
  const Purse gains = Fight(Ending::Win);
  // The key and the reward, nothing else. Stopping here on a mismatch spares the lookups below
  // from throwing on a missing entry.
  ASSERT_EQ(gains.size(), 2u);
  EXPECT_EQ(gains.at(key), -1);
  EXPECT_NEAR(gains.at(reward), std::floor(amount), 0.01);
  EXPECT_EQ(Dungeon(type).ClearMaxLevel(), 1);
}

// The dungeon's name becomes the name of the test case, which must be unique within the suite; a
// second row for the same dungeon would need another naming scheme.
INSTANTIATE_TEST_SUITE_P(, KeyDungeonTest,
                         testing::Values(DungeonCase{DungeonType::GoldDungeon, GoldDungeonTicket, Gold, 25},
                                         DungeonCase{DungeonType::MatatabiDungeon, MatatabiDungeonTicket, Matatabi, 25},
                                         DungeonCase{DungeonType::TreasureDungeon, TreasureDungeonTicket,
                                                     HiddenTreasureFragment, 600},
                                         DungeonCase{DungeonType::BossRushDungeon, BossRushDungeonTicket, Gem, 200}),
                         [](const auto& each) { return std::string(EnumName(each.param.type)); });

TEST_F(BattleOutcomeTest, ADungeonWonInSingleBlowsJumpsLevelsAndPaysOnlyTheOneFought) {
  Enter();
  Hold(TreasureDungeonTicket, 1);
  Player().AddItem(AddItemData(static_cast<int>(SpecialStatusType::DungeonJump), 3600), PaymentType::Free);
  DungeonClearResult shown;
  // Replaces the function that opens the dialog, so the result is captured and no dialog stands in
  // the way of the return.
  scene->Hub().battleScreens.openDungeonReward = [&](const DungeonClearResult& result) { shown = result; };

  scene->StartDungeon(Dungeon(DungeonType::TreasureDungeon));
  // The record rises above level 1, yet the comparison covers the whole purse: 600 fragments for
  // the level fought, and nothing for the levels jumped over.
  EXPECT_EQ(Fight(Ending::Win), (Purse{{TreasureDungeonTicket, -1}, {HiddenTreasureFragment, 600}}));
  EXPECT_GT(Dungeon(DungeonType::TreasureDungeon).ClearMaxLevel(), 1);
  EXPECT_TRUE(shown.isJump);
  EXPECT_EQ(shown.level, 1);
}

// Its boss cannot fall, so there is no win.
TEST_F(BattleOutcomeTest, TheChallengePaysAndKeepsTheBestDamageUnlessItIsLeft) {
  // Gives the drawn item a known count, which the last check of the loop looks for.
  Tables().ChallengeDungeonRewardRate.front().ItemCountRate = 3;
  Enter();
  Hold(ChallengeDungeonTicket, 2);
  std::vector<AddedItemData> shown;
  scene->Hub().battleScreens.openChallengeReward = [&](const NumeralEx&, const auto& items) { shown = items; };

  // Each expected best builds on the rounds before it: leaving with 90 records nothing, dying with
  // 20 sets the best to 20, and running out of time with 10 leaves it there. The two tickets cover
  // the two rounds that cost one.
  const std::tuple<Ending, double, double> runs[] = {
      {Ending::Cancel, 90, 0}, {Ending::Death, 20, 20}, {Ending::Timeup, 10, 20}};
  for (const auto& [ending, damage, best] : runs) {
    SCOPED_TRACE(EnumName(ending));
    scene->StartDungeon(Dungeon(DungeonType::ChallengeDungeon));
    const Purse gains = Fight(ending, damage);
    EXPECT_EQ(Player().DungeonDataController().ChallengeDungeonHighestDamage(), best);
    if (ending == Ending::Cancel) {
      EXPECT_EQ(gains, Purse{});
      continue;
    }
    EXPECT_EQ(gains, (Purse{{ChallengeDungeonTicket, -1}, {Protein, 50}}));
    ASSERT_EQ(shown.size(), 2u) << "the protein, and one draw for the one level";
    EXPECT_EQ(shown.back().IntCount(), 3);
  }
}

TEST_F(BattleOutcomeTest, OnlyAWinOverThePreviousLifeTakesTheGoldAndGivesItsItemsBack) {
  // These three go into the saved data ahead of `Enter`, because the scene's player is loaded from
  // it.
  DataStore::Login::SaveCompleteLoginBonusFlag(true);
  DataStore::Reincarnation::SaveReincarnationCount(1);
  DataStore::Reincarnation::SavePreviousLifeData({.ItemDataList = {{Define::ItemId(Protein), 70, 70}}});
  Enter();
  const ReincarnationController& life = Player().ReincarnationController();
  const NumeralEx price = life.GetPreviousLifeDungeonChallengeUseGold();
  // The win has to be the last round, since it closes the dungeon, as the final check shows, and
  // no further round could be started.
  for (const Ending ending : {Ending::Cancel, Ending::Death, Ending::Timeup, Ending::Win}) {
    SCOPED_TRACE(EnumName(ending));
    // Refilled in each round to twice the price, so that the battle can be afforded whatever the
    // round before did.
    Player().ItemStatusController().GoldStatusData().Set(price * 2);
    scene->StartDungeon(Dungeon(DungeonType::PreviousLifeDungeon));
    Purse gains = Fight(ending);
    const bool isWon = ending == Ending::Win;
    // Compared as a fraction of the price, so the tolerance does not depend on how large the price
    // is. The lookup creates an entry of 0 if gold did not change; erasing it afterwards lets the
    // remaining purse be compared exactly.
    EXPECT_NEAR(gains[Gold] / price.GetValueD(), isWon ? -1 : 0, 1e-6);
    gains.erase(Gold);
    EXPECT_EQ(gains, (isWon ? Purse{{Protein, 70}} : Purse{}));
    EXPECT_EQ(life.IsPossibleMemoryOfPreviousLifeDungeon(), !isWon);
  }
}

TEST_F(BattleOutcomeTest, OnlyAWinEvolvesTheComradeAndEveryEndLeadsBackToItsDialog) {
  Enter();
  ComradeStatusData& comrade = *Player().ComradeStatusController().ComradeStatusDataList().front();
  comrade.Open();
  int dialogs = 0;
  scene->Hub().battleScreens.openEvolutionDialog = [&] { ++dialogs; };
  for (const Ending ending : {Ending::Cancel, Ending::Death, Ending::Timeup, Ending::Win}) {
    SCOPED_TRACE(EnumName(ending));
    dialogs = 0;
    scene->StartComradeEvolution(comrade);
    EXPECT_EQ(Fight(ending), Purse{});
    EXPECT_EQ(comrade.EvolutionCount(), ending == Ending::Win ? 1 : 0);
    const char* shown = ending == Ending::Win ? "comradeEvolutionAnimation" : "heroDeadDialog";
    // Taps the screen away, for at most 20 taps half a second apart. The evolution dialog must
    // stay closed while that screen is up and open exactly once after it.
    for (int taps = 0; taps < 20 && Visible(shown); ++taps) {
      EXPECT_EQ(dialogs, 0);
      engine.Tap(Device::DesktopScreen * 0.5f);
      engine.Wait(0.5);
    }
    EXPECT_EQ(dialogs, 1);
  }
}

// The shipped boss cannot fall; `GameSceneTest` wins against a table of its own.
TEST_F(BattleOutcomeTest, ARankingBattleKeepsTheBestScoreUnlessItIsLeftEvenIfTheEntryFails) {
  Enter();
  Wiretap network;
  const RankingBattleDataController& ranking = Player().RankingBattleDataController();
  std::pair<double, double> lobby;
  scene->Hub().battleScreens.openRankingLobby = [&](const std::optional<NumeralEx>& score, const NumeralEx& best) {
    // -1 stands for a missing score, which keeps it apart from a score of 0.
    lobby = {score ? score->GetValueD() : -1, best.GetValueD()};
  };

  // The lobby gets this battle's score and the best from before it, while `best` is the record
  // afterwards: the third row hands over 100 and 200 and leaves 200. `plays` runs on through the
  // rows and also equals the number of entry requests, since the recorded requests are not cleared
  // and the refused one counts as well.
  const struct {
    Ending ending;
    double damage;
    bool isRefused;
    std::pair<double, double> lobby;
    double best;
    int plays;
  } battles[] = {{Ending::Cancel, 900, false, {-1, 0}, 0, 0},
                 {Ending::Death, 200, false, {200, 0}, 200, 1},
                 {Ending::Timeup, 100, false, {100, 200}, 200, 2},
                 {Ending::Death, 300, true, {300, 200}, 300, 3}};
  for (const auto& battle : battles) {
    SCOPED_TRACE(battle.damage);
    network.refusedPath = battle.isRefused ? "/rb/entry" : "";
    scene->StartRankingBattle(Tables().RankingStageContent.front().Id);
    EXPECT_EQ(Fight(battle.ending, battle.damage), Purse{});
    EXPECT_EQ(lobby, battle.lobby);
    EXPECT_EQ(ranking.Score(), battle.best);
    EXPECT_EQ(ranking.ConsecutivePlayBonusCount(), battle.plays);
    EXPECT_EQ(network.Count("/entry"), battle.plays);
    EXPECT_EQ(Shows("Connection trouble"), battle.isRefused);
  }
  Back();
  EXPECT_FALSE(Shows("Connection trouble"));
}

}  // namespace
}  // namespace Testing
