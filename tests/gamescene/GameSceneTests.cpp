#include "battle/BattleManager.h"
#include "battle/clock/BattleTimeManager.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/scene/World.h"
#include "gamescene/MainGameManager.h"
#include "growth/stages/BattleStageData.h"
#include "hub/UIManager.h"
#include "support/PlayerFixture.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Testing {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;
using State = MainGameManager::BattleType;

class GameSceneTest : public PlayerFixture {
 protected:
  void Enter() {
    Director::I().Scene().LoadScene(SceneName::GameScene);
    engine.Step(2);
    scene = World::I().SceneRoot().GetComponentInChildren<MainGameManager>();
    ASSERT_TRUE(Reaches(State::Battle));
    engine.Wait(1);
    AwaitReplies();
  }
  bool Reaches(State state, double seconds = 30) {
    return engine.WaitUntil([&] { return scene->State() == state; }, seconds);
  }
  PlayerDataManager& Player() const { return scene->Player(); }
  void MakeHeroStrong() const {
    for (const auto& status : Player().HeroStatusController().LevelUpStatusDataList()) {
      while (status->Level() < 2000 && !status->IsLevelMax()) status->LevelUp();
    }
  }
  void ReachStage(int maxStageId) const {
    while (Player().StageDataController().MaxStageId() < maxStageId) Player().StageDataController().NextStage();
  }
  /// Battle steps made during that many fixed steps.
  int StepsIn(int fixedSteps) {
    const float before = scene->Field().TimeManager().BattleTime();
    for (int i = 0; i < fixedSteps; ++i) World::I().Tick(Time::FixedStep);
    return static_cast<int>(std::lround((scene->Field().TimeManager().BattleTime() - before) / Time::FixedStep));
  }

  MainGameManager* scene = nullptr;
};

TEST_F(GameSceneTest, SpeedAddsStepsAndAHoldLosesThem) {
  Enter();
  EXPECT_EQ(StepsIn(20), 20);
  UserStatusManager& user = Player().UserStatusManager();
  user.SetSpeedUpTime(Director::I().UserCommon().NowTimeValue() + 100);
  user.SetSpeedUp(true);
  EXPECT_EQ(StepsIn(20), 30);

  scene->tutorial.isStopBattle.SetReference([] { return true; });
  EXPECT_EQ(StepsIn(20), 0);
  scene->tutorial.isStopBattle.ClearReference();
  EXPECT_EQ(StepsIn(20), 30);
}

TEST_F(GameSceneTest, ARewardStillInTheAirIsShownInFullByTheNextScene) {
  Enter();
  const auto gems = [this] {
    return NumeralEx(Player().ItemStatusController().GemStatusData().Quantity()).GetValueD();
  };
  const double expected = gems() + 4321;
  scene->Hub().UIIconManager().AddItemGameAndReal(Define::ItemId(ItemType::Gem), INumeralEx(IntegerEx(4321)), {});
  ASSERT_TRUE(engine.WaitUntil([&] { return gems() > expected - 4321; }));
  ASSERT_LT(gems(), expected);

  Player().SaveData(SaveDataUpload::Not);
  Enter();
  EXPECT_EQ(gems(), expected);
  EXPECT_TRUE(Shows(fmt::format("{}", expected)));
}

TEST_F(GameSceneTest, ABossThatOutlastsTheClockDefeatsTheHeroAndKeepsTheStage) {
  for (auto& enemy : Tables().EnemyStatus) {
    enemy.Attack = 0;
    if (enemy.IsBoss) enemy.MaxHitPoint = 1e9f;
  }
  Enter();
  ASSERT_TRUE(Reaches(State::Timeup, 120));
  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_TRUE(Visible("challengeBossButton") && Visible("heroDeadDialog"));
  EXPECT_EQ(Player().StageDataController().StageId(), 1);
}

TEST_F(GameSceneTest, ADungeonWonWithoutAKeyPaysAndShowsNothingAndCannotBeInterrupted) {
  Enter();
  MakeHeroStrong();
  Player().ItemStatusController().GetItemStatusData(ItemType::BossRushDungeonTicket)->Set(0);
  scene->StartDungeon(*Player().DungeonDataController().GetStatusData(DungeonType::BossRushDungeon));
  ASSERT_TRUE(Reaches(State::BattleClear, 70));
  scene->CancelBattle();
  EXPECT_EQ(scene->State(), State::BattleClear);

  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_FALSE(Visible("itemRewardDialog"));
  EXPECT_FALSE(Player().ItemStatusController().GemStatusData().RealQuantity() > 0);
}

TEST_F(GameSceneTest, ARankingBattleWonToTheLastWaveStopsItsClockBeforeItIsEntered) {
  auto& stage = Tables().RankingStageContent.front();
  stage.NormalGroup = {Tables().StageContent.front().NormalGroupList.front()};
  stage.BossGroup.EnemyAppearanceDataList.clear();
  for (auto& enemy : Tables().EnemyStatus) enemy.MaxHitPoint = 1e-12f;
  Enter();
  MakeHeroStrong();
  const RankingBattleDataController& ranking = Player().RankingBattleDataController();
  std::vector<State> entries;
  ranking.OnConsecutivePlayBonusCount.Subscribe(&listener, [&] { entries.push_back(scene->State()); });

  scene->StartRankingBattle(stage.Id);
  ASSERT_TRUE(Reaches(State::RankingBattleEnd, 20));
  AwaitReplies();
  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_EQ(entries, std::vector{State::RankingBattleEnd});
  EXPECT_EQ(scene->Stage()->Type(), StageType::Normal);
}

TEST_F(GameSceneTest, SideButtonsAppearWithTheStagesAndThePassHidesInADungeon) {
  DataStore::Login::SaveCompleteLoginBonusFlag(true);
  Enter();
  const std::pair<int, const char*> releases[] = {{9, "speedUpButton"},        {11, "canningButton"},
                                                  {15, "messageButton"},       {17, "questButton"},
                                                  {19, "beginnerQuestButton"}, {25, "passButton"}};
  for (const auto& [stage, button] : releases) {
    ReachStage(stage - 1);
    EXPECT_FALSE(Visible(button)) << button;
    ReachStage(stage);
    // The pass is looked at when a battle starts.
    scene->CancelBattle();
    ASSERT_TRUE(Reaches(State::Battle));
    EXPECT_TRUE(Visible(button)) << button;
  }

  scene->StartDungeon(*Player().DungeonDataController().GetStatusData(DungeonType::GoldDungeon));
  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_FALSE(Visible("passButton") || Visible("channelButtonManager"));
}

TEST_F(GameSceneTest, TheAccountLinkRewardIsPaidOnce) {
  DataStore::Other::SaveAccountLinkRewardStatus(AccountLinkRewardStatus::Link);
  Enter();
  EXPECT_TRUE(Visible("itemRewardDialog"));
  Enter();
  EXPECT_FALSE(Visible("itemRewardDialog"));
  EXPECT_EQ(Player().ItemStatusController().GemStatusData().QuantityText(), "600");
}

TEST_F(GameSceneTest, OnlyAPauseThatComesBeforeTheLossOfFocusStopsTime) {
  Enter();
  World::I().SetFocus(false);
  World::I().SetPaused(true);
  EXPECT_EQ(Time::Scale(), 1);
  World::I().SetPaused(false);
  World::I().SetFocus(true);
  World::I().SetPaused(true);
  EXPECT_EQ(Time::Scale(), 0);
  World::I().SetPaused(false);
  EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(GameSceneTest, TheBatterySaverOpensAfterThreeIdleMinutesAndMutes) {
  Enter();
  Player().UserStatusManager().SetAutoEnergyConservationFlag(true);
  scene->tutorial.isStopBattle.SetReference([] { return true; });
  for (int i = 0; i < 177 * 4; ++i) World::I().Tick(0.25);
  EXPECT_GT(Director::I().Sound().BgmVolume(), 0);
  engine.Wait(3);
  EXPECT_TRUE(Visible("batteryText"));
  EXPECT_EQ(Director::I().Sound().BgmVolume(), 0);
}

}  // namespace
}  // namespace Testing
