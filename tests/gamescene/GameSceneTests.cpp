/*
 * Plays the running game scene and checks what happens around its battles: rewards, saves and
 * uploads, the change of day, rebuilding after a new screen size, and the buttons and badges. Time
 * is moved in different ways: the engine steps the game, `StepsIn` ticks the world alone, and
 * `Pass` lets minutes go by on the clock with hardly a step. Rebuilding replaces the scene and its
 * player, so a test must go through `Enter` or `FollowReload` and then fetch its references again.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtility.h"
#include "battle/clock/BattleTimeManager.h"
#include "battle/field/MoveCamera.h"
#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/audio/Audio.h"
#include "engine/field/Camera.h"
#include "engine/scene/World.h"
#include "engine/widgets/Canvas.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "hub/menu/EnergyConservationController.h"
#include "hub/menu/MenuDialog.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "platform/desktop/sheets/AdCard.h"
#include "rules/stages/BattleStageData.h"
#include "services/ads/AdManager.h"
#include "support/GameSceneFixture.h"
#include "support/Wiretap.h"
#include "tutorial/TutorialManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Testing {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

class GameSceneTest : public GameSceneFixture {
 protected:
  // The cap of 2000 ends the loop for a status whose own maximum is far higher.
  void MakeHeroStrong() const {
    for (const auto& status : Player().HeroStatusController().LevelUpStatusDataList()) {
      while (status->Level() < 2000 && !status->IsLevelMax()) status->LevelUp();
    }
  }
  void ReachStage(int maxStageId) const {
    while (Player().StageDataController().MaxStageId() < maxStageId) Player().StageDataController().NextStage();
  }
  void FollowReload() {
    // The old and the new scene bear the same name, so the name alone would be true before
    // anything had happened. The handle turns empty once the old manager is gone, and the two
    // together mark the exchange. `Attach` then points the fixture at the new scene.
    const Handle<MainGameManager> old(scene);
    const auto isReloaded = [&] { return !old && Director::I().Scene().CheckScene(SceneName::GameScene); };
    ASSERT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), isReloaded(); }));
    Attach();
  }
  /// On the clock alone: the world is spared thousands of steps.
  void Pass(float minutes) {
    // Stretches a single frame over the whole span: for 5 minutes, `MaxDelta` times the scale is
    // 300 seconds. The loop uses up the fixed steps this frame owes without running the world, and
    // the scale is back at 1 before the one real step.
    Time::SetScale(minutes * 60 / Time::MaxDelta);
    Time::I().BeginFrame(Time::MaxDelta);
    while (Time::I().NextFixedStep()) continue;
    Time::SetScale(1);
    engine.Step();
    // Several rounds, because the answer to one request can set off the next, as when an upload
    // follows a login.
    for (int reply = 0; reply < 3; ++reply) AwaitReplies();
  }
  /// Battle steps made during that many fixed steps.
  int StepsIn(int fixedSteps) {
    // Measures battle time instead of counting calls, as one tick may hold several battle steps or
    // none. At one and a half times the speed, 20 ticks advance it by 30 fixed steps; rounding
    // removes the error of the float difference.
    const float before = scene->Field().TimeManager().BattleTime();
    for (int i = 0; i < fixedSteps; ++i) World::I().Tick(Time::FixedStep);
    return static_cast<int>(std::lround((scene->Field().TimeManager().BattleTime() - before) / Time::FixedStep));
  }
};

TEST_F(GameSceneTest, SpeedAddsStepsAndAHoldLosesThem) {
  Enter();
  EXPECT_EQ(StepsIn(20), 20);
  UserStatusManager& user = Player().UserStatusManager();
  // The end of the boost is set ahead of the present time, so that it does not run out during the
  // measurements.
  user.SetSpeedUpTime(Director::I().UserCommon().NowTimeValue() + 100);
  user.SetSpeedUp(true);
  EXPECT_EQ(StepsIn(20), 30);
  user.GetData(SpecialStatusType::SpeedUpPowerUp)->AddCount(100);
  EXPECT_EQ(StepsIn(20), 40) << "the boost should double the speed";

  scene->Lessons().SetIsStopBattle(true);
  EXPECT_EQ(StepsIn(20), 0);
  scene->Lessons().SetIsStopBattle(false);
  // Still 40 and not 80: the steps missed during the hold are not made up for.
  EXPECT_EQ(StepsIn(20), 40);
  // The share from skills is added to the doubled speed: 2 + 0.5 gives 2.5 × 20 = 50 steps, where
  // multiplying would give 60.
  user.SetSkillGameSpeedUp(0.5f);
  EXPECT_EQ(StepsIn(20), 50) << "skills should add to it";
}

TEST_F(GameSceneTest, ARewardStillInTheAirIsShownInFullByTheNextScene) {
  Enter();
  const auto gems = [this] {
    return NumeralEx(Player().ItemStatusController().GemStatusData().Quantity()).GetValueD();
  };
  const double expected = gems() + 4321;
  scene->Hub().UIIconManager().AddItemGameAndReal(Define::ItemId(ItemType::Gem), INumeralEx(IntegerEx(4321)), {});
  // Waits for the first part of the reward to reach the displayed count, then makes sure that the
  // rest is still missing, so the scene is left in the middle of the flight.
  ASSERT_TRUE(engine.WaitUntil([&] { return gems() > expected - 4321; }));
  ASSERT_LT(gems(), expected);

  Player().SaveData(SaveDataUpload::Not);
  Enter();
  EXPECT_EQ(gems(), expected);
  EXPECT_TRUE(Shows(fmt::format("{}", expected)));
}

TEST_F(GameSceneTest, ABossThatOutlastsTheClockDefeatsTheHeroAndKeepsTheStage) {
  // Without attack the enemies cannot bring the hero down, and the boss has too many hit points to
  // fall, which leaves the clock as the only way for the battle to end.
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
  // Three interruptions in a row, namely leaving, another battle and a new screen size, while the
  // win is being settled. None of them may move the state.
  scene->CancelBattle();
  scene->StartRankingBattle(Tables().RankingStageContent.front().Id);
  engine.device.screenSize.y = 1400;
  EXPECT_EQ(scene->State(), State::BattleClear);

  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_FALSE(Visible("normalDungeonRewardDialog"));
  EXPECT_FALSE(Player().ItemStatusController().GemStatusData().RealQuantity() > 0);
  // The handle empties if the scene is rebuilt, so this passes only when the ranking battle
  // requested above begins in this very scene, ahead of the rebuild that the new size calls for.
  const Handle<MainGameManager> entered(scene);
  const auto isInArena = [&] { return entered && entered->Stage()->Type() == StageType::Ranking; };
  EXPECT_TRUE(engine.WaitUntil(isInArena)) << "a ticket was paid, which a new screen size must not lose";
}

TEST_F(GameSceneTest, ARankingBattleWonToTheLastWaveStopsItsClockBeforeItIsEntered) {
  // One wave without a boss, and enemies with next to no hit points, so that the battle is won
  // long before its time is up. The tables are changed ahead of `Enter`.
  auto& stage = Tables().RankingStageContent.front();
  stage.NormalGroup = {Tables().StageContent.front().NormalGroupList.front()};
  stage.BossGroup.EnemyAppearanceDataList.clear();
  for (auto& enemy : Tables().EnemyStatus) enemy.MaxHitPoint = 1e-12f;
  Enter();
  MakeHeroStrong();
  const RankingBattleDataController& ranking = Player().RankingBattleDataController();
  std::vector<State> entries;
  // Notes the state at the moment the play is counted. The comparison below wants exactly one
  // note, taken in `RankingBattleEnd`, so the battle was over before it was entered.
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
  // Each button is looked for one stage early and again on its own stage: the first is hidden at 8
  // and visible at 9. The rows must rise, since `ReachStage` cannot lead back.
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
  // The player has just logged in, so the button stays away until a full reward interval has
  // passed.
  EXPECT_FALSE(Visible("offlineRewardButton"));
  Skip(OfflineRewardController::GetRewardInterval);
  EXPECT_TRUE(Visible("offlineRewardButton"));

  scene->StartDungeon(*Player().DungeonDataController().GetStatusData(DungeonType::GoldDungeon));
  ASSERT_TRUE(Reaches(State::Battle));
  EXPECT_FALSE(Visible("passButton") || Visible("channelButtonManager"));

  EXPECT_TRUE(Visible("beginnerQuestButton"));
  Skip(20 * UserCommonManager::Day);
  EXPECT_FALSE(Visible("beginnerQuestButton"));
}

TEST_F(GameSceneTest, TheAccountLinkRewardIsPaidOnce) {
  DataStore::Other::SaveAccountLinkRewardStatus(AccountLinkRewardStatus::Link);
  Enter();
  EXPECT_TRUE(Visible("itemRewardDialog"));
  // The second visit loads what the first one saved. A total of 600 gems, and no dialog, shows
  // that the reward was not given again.
  Enter();
  EXPECT_FALSE(Visible("itemRewardDialog"));
  EXPECT_EQ(Player().ItemStatusController().GemStatusData().QuantityText(), "600");
}

TEST_F(GameSceneTest, AMustReadNoticeComesBackUnlessThePlayerHasClosedIt) {
  // Kept in storage that outlives the scene, which is how the notice can come back after a reload.
  Director::I().Storage().Add(TempKey::NoticeInfoList, std::vector<NoticeData>{{.Id = 5, .IsForce = true}});
  DataStore::Reincarnation::SaveReincarnationCount(1);
  DataStore::Login::SaveCompleteLoginBonusFlag(true);
  Enter();
  const auto isShown = [] { return Director::I().Dialog().GetCurrentWebViewDailog() != nullptr; };
  const auto reload = [this] {
    Director::I().Fade().FadeOut([] { Director::I().Scene().LoadScene(SceneName::GameScene); });
    FollowReload();
  };
  EXPECT_TRUE(isShown());
  // The first reload happens with the notice still open and must bring it back; the second follows
  // `Back`, which closes it for good.
  reload();
  EXPECT_TRUE(isShown());
  Back();
  reload();
  EXPECT_FALSE(isShown());
}

TEST_F(GameSceneTest, OnlyAPauseThatComesBeforeTheLossOfFocusStopsTime) {
  Enter();
  // With focus already lost, the pause leaves time running. Focus and pause are both restored
  // before the other order is tried, which stops time until the pause is lifted.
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

TEST_F(GameSceneTest, TheBatterySaverOpensAfterThreeIdleMinutesAndIsSilentThroughADefeat) {
  Enter();
  Player().UserStatusManager().SetAutoEnergyConservationFlag(true);
  scene->Lessons().SetIsStopBattle(true);
  // 177 seconds in quarter-second ticks make 708 rounds and stop just under three minutes. The
  // wait that follows crosses the limit. The battle is held meanwhile.
  for (int i = 0; i < 177 * 4; ++i) World::I().Tick(0.25);
  EXPECT_FALSE(Audio::I().IsSilent());
  engine.Wait(3);
  EXPECT_TRUE(Visible("batteryText"));
  scene->Hub().OpenHeroDeadDialog(*scene->Stage(), false);
  engine.Wait(1);
  EXPECT_TRUE(Audio::I().IsSilent());
  // Leaves the battery saver rather than asking to quit. Entering again must bring the sound back,
  // as silence may not carry over into the next scene.
  Back();
  EXPECT_FALSE(Shows("Quit the game?"));
  Enter();
  EXPECT_FALSE(Audio::I().IsSilent());
}

TEST_F(GameSceneTest, SavesEveryFiveMinutesAndUploadsWithEverySecondHalfHourlyLoginThatSucceeds) {
  Enter();
  scene->Lessons().SetIsStopBattle(true);
  Wiretap network;
  // A marker: the value appears in the stored data only after a save, so reading it back tells
  // whether one took place.
  Player().DungeonDataController().SetChallengeDungeonHighestDamage(0.5f, 1);
  Pass(5);
  EXPECT_EQ(DataStore::Stage::LoadChallengeHighestDamage(), 0.5f);
  Pass(24);
  EXPECT_EQ(network.Count("/users/login"), 0);

  // The failed login does not count towards the pair: success, failure, success leads to an upload
  // in the third half hour, and the fourth success starts a new pair. The 29 minutes already
  // passed bring the first login early in the first round.
  const struct {
    bool isDown;
    int uploads;
  } halfHours[] = {{false, 0}, {true, 0}, {false, 1}, {false, 0}};
  int tries = 0;
  for (const auto& [isDown, uploads] : halfHours) {
    // The trace also advances `tries`, which gives each round a marker of its own to find in the
    // stored data.
    SCOPED_TRACE(++tries);
    // Emptied so that the counts below belong to this half hour alone.
    network.paths.clear();
    network.isDown = isDown;
    Player().DungeonDataController().SetChallengeDungeonHighestDamage(tries, 1);
    Pass(30);
    EXPECT_EQ(network.Count("/users/login"), 1);
    EXPECT_EQ(network.Count("/login"), isDown ? 1 : 2) << "the partner games' login follows the game's";
    EXPECT_EQ(DataStore::Stage::LoadChallengeHighestDamage(), tries);
    EXPECT_EQ(network.Count("/users/savedata/upload"), uploads);
    EXPECT_FALSE(Shows("Connection trouble"));
  }
}

TEST_F(GameSceneTest, TheFiveMinuteSaveWaitsForTheEndOfABattleThatATicketPaidFor) {
  Enter();
  const auto saved = [] { return DataStore::Stage::LoadChallengeHighestDamage(); };
  Player().DungeonDataController().SetChallengeDungeonHighestDamage(7, 1);
  scene->StartRankingBattle(Tables().RankingStageContent.front().Id);
  // The first five minutes pass on the way into the battle and the next five during it, and
  // neither may write anything. After the battle is left, the overdue save comes within seconds
  // instead of waiting for another interval.
  Pass(5);
  ASSERT_TRUE(Reaches(State::Battle));
  Pass(5);
  EXPECT_EQ(saved(), 0);
  scene->CancelBattle();
  EXPECT_TRUE(engine.WaitUntil([&] { return saved() == 7; }, 10));
}

TEST_F(GameSceneTest, QuittingUploadsWhatWasPlayed) {
  Enter();
  // Starts listening after the scene has been entered, so that the one upload counted comes from
  // the shutdown.
  const Wiretap network;
  World::I().Shutdown();
  EXPECT_EQ(network.Count("/users/savedata/upload"), 1);
}

TEST_F(GameSceneTest, ANewScreenSizeSavesAndBuildsTheSceneAgain) {
  Enter();
  Player().DungeonDataController().SetChallengeDungeonHighestDamage(7, 1);
  engine.runtime.Draw();
  // The rebuilt scene makes copies of its own, so an equal number afterwards means that the old
  // scene's are gone.
  const std::size_t copies = SkeletonDataAssetInstance::Count();
  engine.device.screenSize.y = 1400;
  FollowReload();
  EXPECT_EQ(SkeletonDataAssetInstance::Count(), copies) << "some of the last scene's are left";
  // The new player is loaded from the saved data, so this value survives only because a save came
  // before the rebuild.
  EXPECT_EQ(Player().DungeonDataController().ChallengeDungeonHighestDamage(), 7);
  for (const Canvas* canvas : World::I().Root().GetComponentsInChildren<Canvas>()) {
    EXPECT_EQ(canvas->GetNode().Size().y, 1400) << canvas->GetNode().Path();
  }
}

TEST_F(GameSceneTest, ANewScreenSizeWaitsForTheVideoAndWhatItPays) {
  DataStore::Login::SaveCompleteLoginBonusFlag(true);
  Enter();
  ReachStage(9);
  Director::I().Ad().SelectAdPlatform(AdPlatform::Admob);
  Tap("speedUpButton");
  Tap("choice1");
  // The size changes while the video is playing. The scene has to stay until the video has ended
  // and the reward dialog is closed, or there would be nobody to receive the speed-up checked at
  // the end.
  engine.device.screenSize.y = 1400;
  engine.Wait(AdCard::Seconds + 0.5);
  ASSERT_TRUE(Visible("speedUpButton")) << "the scene is still there to be paid";
  Settle();
  engine.Tap(*Visible("choice"));
  FollowReload();
  EXPECT_TRUE(Player().UserStatusManager().IsSpeedUp());
}

TEST_F(GameSceneTest, ANewDayAndANewScreenSizeWaitForTheEndOfABattleThatATicketPaidFor) {
  Enter();
  const UserCommonManager& clock = Director::I().UserCommon();
  const auto isDayOver = [] { return Shows("A new day has begun!"); };
  for (const bool isResized : {true, false}) {
    scene->StartRankingBattle(Tables().RankingStageContent.front().Id);
    ASSERT_TRUE(Reaches(State::Battle));
    if (isResized) engine.device.screenSize.y = 1400;
    // Stops one second short of midnight, so the day changes while the battle is running.
    if (!isResized) Skip(clock.NextDayTime() - clock.NowTimeValue() - 1);
    ASSERT_TRUE(Reaches(State::RankingBattleEnd, 60));
    EXPECT_FALSE(isDayOver());
    // After the resized round the old scene is gone, and the next round needs the fixture attached
    // to the new one. The round with the new day is not followed by a reload but by the result
    // screen.
    if (isResized) FollowReload();
  }
  const auto isResultShown = [] { return Visible("closeButton") != nullptr; };
  ASSERT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), isResultShown(); }, 30));
  engine.Wait(3);
  // The message about the new day also waits for the result. More than one window may have to be
  // closed, hence the loop.
  EXPECT_FALSE(isDayOver());
  while (isResultShown()) Back();
  EXPECT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), isDayOver(); }));
}

TEST_F(GameSceneTest, ANewDayIsToldOnceARewardHasArrivedAndNeverOverTheBatterySaver) {
  Enter();
  const UserCommonManager& clock = Director::I().UserCommon();
  const auto isDayOver = [] { return Shows("A new day has begun!"); };
  auto& saver = *scene->Hub().GetNode().GetComponentInChildren<EnergyConservationController>();
  Start(scene, scene->Hub().RewardPresenter().Show("Thank You!", {AddItemData(Define::ItemId(ItemType::Gem), 8)}));
  // The day ends during the wait that follows, while the reward dialog is still open. The message
  // must hold back until `Back` has closed the dialog and the icons have landed.
  Skip(clock.NextDayTime() - clock.NowTimeValue() - 1);
  engine.Wait(3);
  EXPECT_FALSE(isDayOver());
  Back();
  while (scene->Hub().UIIconManager().IsFlying()) {
    EXPECT_FALSE(isDayOver());
    engine.Step();
  }
  EXPECT_TRUE(engine.WaitUntil(isDayOver));

  // Opening the battery saver hides a message that is already up, and closing it shows the message
  // again.
  for (const bool isSaving : {true, false}) {
    isSaving ? saver.Open() : saver.Close();
    engine.Wait(2);
    EXPECT_EQ(isDayOver(), !isSaving);
  }
}

TEST_F(GameSceneTest, ANewScreenSizeAfterTheReincarnationRequestLeadsToTheTitle) {
  Enter();
  // The new size would normally rebuild the game scene. Once this request is under way, the title
  // has to come instead.
  Player().ReincarnationController().StartReincarnation(false);
  engine.device.screenSize.y = 1400;
  EXPECT_TRUE(
      engine.WaitUntil([&] { return AwaitReplies(), Director::I().Scene().CheckScene(SceneName::GameLoading); }));
}

TEST_F(GameSceneTest, ANewScreenSizeOnceTheDayIsOverLeadsToTheTitleToo) {
  Enter();
  const UserCommonManager& clock = Director::I().UserCommon();
  Skip(clock.NextDayTime() - clock.NowTimeValue() - 1);
  ASSERT_TRUE(engine.WaitUntil([] { return Shows("A new day has begun!"); }));
  engine.device.screenSize.y = 1400;
  EXPECT_TRUE(
      engine.WaitUntil([&] { return AwaitReplies(), Director::I().Scene().CheckScene(SceneName::GameLoading); }));
}

TEST_F(GameSceneTest, EachRunOfFailedSavesIsToldOnceAndTheNextSaveMakesUpForIt) {
  Enter();
  engine.allowsDefects = true;
  for (const int damage : {7, 8}) {
    Player().DungeonDataController().SetChallengeDungeonHighestDamage(damage, 1);
    engine.files.FailAfter(0, FaultyFileSystem::Fault::FullDisk);
    // Within a run of failures the first is told and the second is silent. The successful save
    // further down ends the run, so the first failure of the next round is told again.
    for (const bool isTold : {true, false}) {
      EXPECT_FALSE(Player().SaveData(SaveDataUpload::Not));
      engine.Wait(0.5);
      ASSERT_EQ(Shows("Not saved"), isTold);
      if (isTold) Back();
    }
    engine.files.Recover();
    EXPECT_TRUE(Player().SaveData(SaveDataUpload::Not));
    // Drops the settings held in memory, so that the value checked next has to come from the
    // stored file.
    DataStore::ResetSettings();
    EXPECT_EQ(DataStore::Stage::LoadChallengeHighestDamage(), damage);
  }
}

TEST_F(GameSceneTest, AWaveWonBeyondTheCameraLimitStartsTheStageOverNearTheOrigin) {
  Enter();
  MoveCamera& camera = BattleUtility::I()->Camera();
  const auto eyeX = [&] { return camera.Selfcamera().GetNode().WorldPosition().x; };
  const auto winWaveAt = [&](float worldX) {
    constexpr float WorldUnitsPerFieldUnit = 0.06f;
    // Turns a world position into the hero's field coordinate: 60 world units are 1000 field
    // units. The camera is placed right after, because the hero has jumped instead of walking
    // there.
    Hero().SetPositionX(worldX / WorldUnitsPerFieldUnit);
    camera.SettingCameraPosition();
    // The present wave is remembered by its address, and felling goes on until the stage points to
    // another one.
    const EnemyGroupData* wave = scene->Stage()->GetNow();
    ASSERT_TRUE(engine.WaitUntil([&] { return FellEnemies(), scene->Stage()->GetNow() != wave; }));
    engine.Wait(2);
  };
  // Just inside the limit the second wave follows and the camera stays far out. A win just beyond
  // it puts the stage back to its first wave near the origin, without counting the stage as
  // cleared.
  winWaveAt(MainGameManager::CameraSafeLimit - 100);
  EXPECT_EQ(scene->Stage()->GetNow(), &scene->Stage()->GroupList()[1]);
  EXPECT_GT(eyeX(), MainGameManager::CameraSafeLimit - 200);

  winWaveAt(MainGameManager::CameraSafeLimit + 100);
  EXPECT_EQ(scene->Stage()->GetNow(), &scene->Stage()->GroupList()[0]);
  EXPECT_LT(eyeX(), 100);
  EXPECT_EQ(Player().StageDataController().StageId(), 1);
}

TEST_F(GameSceneTest, TheMenusBadgesReachItsButtonOnceTheyAreUnlocked) {
  DataStore::Login::SaveCompleteLoginBonusFlag(true);
  Enter();
  MenuDialog& menu = scene->Hub().MenuDialog();
  const auto isLit = [](const ScreenButton& button) { return button.Badge().GetNode().IsActiveSelf(); };
  const ScreenButton& menuButton = *Visible("menuButton")->GetComponent<ScreenButton>();
  UserStatusManager& user = Player().UserStatusManager();

  // One invitation and no reward taken yet lights the badge inside the menu. The menu's own button
  // follows only from stage `OptionNotice` on.
  user.SetFriendInvitationCount(1);
  ReachStage(ReleaseContentDefine::OptionNotice - 1);
  EXPECT_TRUE(isLit(menu.FriendInvitationButton()));
  EXPECT_FALSE(isLit(menuButton));
  ReachStage(ReleaseContentDefine::OptionNotice);
  EXPECT_TRUE(isLit(menuButton));
  user.SetFriendInvitationRewardCount(1);
  EXPECT_FALSE(isLit(menuButton));
  // One invitation is again ahead of the rewards, as in the first case, but the rewards end before
  // these counts, so the badge stays dark.
  user.SetFriendInvitationCount(1000);
  user.SetFriendInvitationRewardCount(999);
  EXPECT_FALSE(isLit(menuButton)) << "the ladder of rewards has ended";

  Player().CooperationDataController().SetNoticeIcon(true);
  EXPECT_FALSE(isLit(menu.AppCooperationButton()));
  DataStore::Reincarnation::SaveReincarnationCount(1);
  Enter();
  // Fetched again because `Enter` has replaced the scene; the references taken above belong to the
  // old one.
  ScreenButton& partners = scene->Hub().MenuDialog().AppCooperationButton();
  CooperationDataController& cooperation = Player().CooperationDataController();
  cooperation.SetNoticeIcon(false);
  EXPECT_TRUE(isLit(partners)) << "a partner game awaits an answer";
  // Iterates over a copy, since a rejection may change the controller's list during the loop.
  for (const auto& app : std::vector(cooperation.CooperationAppDataList())) {
    cooperation.AppReject(app.AppId, app.UserId, {}, {});
  }
  EXPECT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), !isLit(partners); }));
  // With no partner left to answer, the flag alone must light both badges.
  cooperation.SetNoticeIcon(true);
  EXPECT_TRUE(isLit(partners) && isLit(*Visible("menuButton")->GetComponent<ScreenButton>()));
}

}  // namespace
}  // namespace Testing
