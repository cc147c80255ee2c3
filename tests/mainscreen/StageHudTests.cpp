/*
 * Tests what surrounds a stage: the fade that covers the field between battles, the boss entrance,
 * the stage gauge, the status panel with its clock and enemy roster, and the defeat dialog. The
 * panel's clock moves only when TimerUpdate is called, so Fight pairs that call with every frame,
 * while plain waits advance just the animations. Transitions can be interrupted by the next
 * battle, and several tests stop a flow midway to check that nothing stays on screen.
 */
#include "battle/BattleManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/Assets.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/templates/Templates.h"
#include "engine/text/Label.h"
#include "engine/widgets/Image.h"
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"
#include "mainscreen/hud/stage/StageFade.h"
#include "mainscreen/hud/stage/StageGauge.h"
#include "mainscreen/hud/status/BattleStatusPanel.h"
#include "rules/PlayerControllers.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "rules/stages/NormalBattleStageData.h"
#include "rules/stages/StageDataController.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

using Fade = StageFade::FadeAnimation;

class StageHud : public Testing::PlayerFixture {
 protected:
  StageHud() {
    Boot();
    battle = &Place<BattleManager>("battle/Battle");
    panel = &Place<BattleStatusPanel>("BattleStatusPanel");
    panel->Initialize(player->DungeonDataController(), player->ItemStatusController(),
                      player->RankingBattleDataController(), battle->EnemyUnitManager(),
                      Reference<bool>([this] { return isBattle; }));
    panel->SetTimeUpCallback([this] { ++timeUps; });
    fade = &Place<StageFade>("StageFade");
    fade->Initialize(*player);
  }

  /// Runs the bars' clock, a battle step to the frame.
  void Fight(float seconds) {
    // Time is counted in whole frames and may overrun by part of one, which is why the checks keep
    // a margin around each limit.
    for (float spent = 0; spent < seconds; spent += Time::Delta()) {
      engine.Step();
      panel->TimerUpdate();
    }
  }
  std::shared_ptr<NormalBattleStageData> Stage(bool isLoop = false, bool isBossOnly = false) const {
    return player->StageDataController().GetBattleStageData(1, isLoop, isBossOnly);
  }
  static std::shared_ptr<DungeonBattleStageData> Dungeon(DungeonType type, std::vector<EnemyGroupData> waves = {},
                                                         int floor = 7) {
    // The 2.5 is the time limit in seconds. The 2 and the 5 that open two of the status fields
    // scale the hit points of ordinary enemies and of bosses.
    return std::make_shared<DungeonBattleStageData>(type, 2.5f, std::move(waves), "", "Gold Mine", floor,
                                                    BattleStageStatusData{2, 1, 5, 1, 0, 0});
  }
  // The named node must be visible, as the result is used without a null check.
  static float Fill(std::string_view name) { return Visible(name)->GetComponent<Image>()->FillAmount(); }

  BattleManager* battle = nullptr;
  BattleStatusPanel* panel = nullptr;
  StageFade* fade = nullptr;
  bool isBattle = true;
  int timeUps = 0;
};

TEST_F(StageHud, ATransitionPlaysOnlyIfItChangesWhatIsCovered) {
  struct Step {
    Fade kind;
    bool plays, isBlack, isWipe;
  };
  // Each step starts from the cover the previous one left, so the order matters. FadeOut after
  // RightOut has nothing to cover, so the wipe stays and no black appears. None takes the black
  // away without playing anything.
  for (const Step step : {Step{Fade::RightOut, true, false, true},
                          {Fade::FadeOut, false, false, true},
                          {Fade::LeftIn, true, false, false},
                          {Fade::FadeIn, false, false, false},
                          {Fade::FadeOut, true, true, false},
                          {Fade::FadeOut, false, true, false},
                          {Fade::FadeIn, true, false, false},
                          {Fade::FadeOut, true, true, false},
                          {Fade::None, false, false, false}}) {
    SCOPED_TRACE(static_cast<int>(step.kind));
    int calls = 0;
    fade->StartAnimation(step.kind, [&] { ++calls; });
    // A transition that has nothing to change calls back before StartAnimation returns; one that
    // plays must not call back until later.
    EXPECT_EQ(calls, step.plays ? 0 : 1);
    engine.Wait(0.15);
    if (step.kind == Fade::RightOut) Shot("wipe");
    engine.Wait(0.4);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Visible("fadeImage") != nullptr, step.isBlack);
    EXPECT_EQ(Visible("skeletonGraphic") != nullptr, step.isWipe);
  }
}

TEST_F(StageHud, AWaveThatFallsWhileTheFieldIsUncoveredLeavesNoCoverBehind) {
  for (const Fade entry : {Fade::FadeIn, Fade::LeftIn}) {
    fade->StartAnimation(Fade::FadeOut);
    engine.Wait(0.5);
    // Stopping the flow 0.05 s in leaves the cover half removed, either the black image or the
    // wipe depending on the entry. The next LeftIn has to clear both kinds.
    TaskHandle flow = Start(&listener, fade->StartAnimationRoutine(entry));
    engine.Wait(0.05);
    flow.Stop();
    fade->StartAnimation(Fade::LeftIn);  // As the next wave does.
    engine.Wait(0.6);
    EXPECT_FALSE(Visible("fadeImage"));
    EXPECT_FALSE(Visible("skeletonGraphic"));
  }
}

TEST_F(StageHud, TheBossLightsUpWithItsBoxesAndAFadeEndsItsEntrance) {
  const auto* boss = Assets::I().Get<SkeletonData>(
      "Assets/AssetBundle/BattleUnitSkeleton/BattleEnemy_0101/BattleEnemy_0101_SkeletonData.asset");
  int backgroundFades = 0;
  const auto enter = [&] {
    return Start(&listener, fade->StartDirection(EnemyType::Normal, boss, {RarityType::Legend, RarityType::Common},
                                                 [&] { ++backgroundFades; }));
  };
  const auto brightness = [] { return Visible("enemySkeleton")->GetComponent<SkeletonGraphic>()->GetColor().r; };

  TaskHandle entrance = enter();
  EXPECT_EQ(brightness(), 0);
  // The rarities go in as Legend, Common, but the boxes stand with the lower one first, and Legend
  // uses the Epic picture. The third box stays hidden because only two were passed.
  EXPECT_EQ(Visible("box1")->GetComponent<Image>()->GetSprite(), Assets::I().GetSprite("Battle/BoxNormal"));
  EXPECT_EQ(Visible("box2")->GetComponent<Image>()->GetSprite(), Assets::I().GetSprite("Battle/BoxEpic"));
  EXPECT_FALSE(Visible("box3"));
  engine.Wait(1.2);
  Shot("boss");
  // The skeleton starts black and must be fully lit by 1.2 s; by 2.4 s the routine has finished
  // and hidden it.
  EXPECT_EQ(brightness(), 1);
  engine.Wait(1.2);
  EXPECT_FALSE(entrance.IsRunning());
  EXPECT_FALSE(Visible("enemySkeleton"));
  EXPECT_EQ(backgroundFades, 1);

  entrance = enter();
  EXPECT_EQ(brightness(), 0);
  // Covering the field during an entrance must end that entrance's task too, otherwise it would go
  // on over the next battle.
  fade->StartAnimation(Fade::FadeOut);
  engine.Wait(0.4);
  EXPECT_FALSE(entrance.IsRunning());
}

TEST_F(StageHud, TheGaugeFollowsTheWavesAndLeavesWithTheBoss) {
  auto& gauge = Place<StageGauge>("StageGauge");
  // A looping stage has no progress towards a boss, so the gauge stays hidden.
  gauge.SetBattleStatusData(Stage(true));
  EXPECT_FALSE(Visible("gaugeImage"));

  const auto stage = Stage();
  gauge.SetBattleStatusData(stage);
  // One step on is the second wave, hence index 1 in the amounts and the marker at stop2. The wait
  // lets the movement finish, because the fill is compared exactly.
  stage->GetNext();
  engine.Wait(0.6);
  EXPECT_EQ(Fill("gaugeImage"), StageGauge::GaugeAmountList[1]);
  EXPECT_NEAR(Visible("playerIcon")->WorldPosition().x, Visible("stop2")->WorldPosition().x, 0.01);
  while (!stage->IsBoss()) stage->GetNext();
  panel->SetStatus(stage, {});
  engine.Wait(0.6);
  Shot("stage-gauge");
  // Moving past the boss is what sends the gauge away.
  stage->GetNext();
  engine.Wait(1.6);
  EXPECT_FALSE(Visible("gaugeImage"));
}

TEST_F(StageHud, OnlyABossIsTimedAndTimeRunsOutOnce) {
  panel->SetStatus(Stage(), {});
  Fight(26);
  EXPECT_FALSE(Visible("timeBar"));
  panel->SetStatus(Stage(false, true), {});
  // The boss limit lies between 24 and 27 s of fighting; the first stage ran for 26 s with no bar
  // at all.
  Fight(24);
  EXPECT_EQ(timeUps, 0);
  Fight(3);
  EXPECT_EQ(timeUps, 1);

  const TaskHandle banner = Start(&listener, fade->StartTimeupAnimation());
  engine.Wait(1.5);
  // The banner's task ends while its text stays up, so whatever covers the field next has to
  // remove it.
  EXPECT_FALSE(banner.IsRunning());
  EXPECT_TRUE(Shows("Time's Up!"));
  Shot("time-up");

  // The next battle may replace the flow that covers the field.
  TaskHandle cover = Start(&listener, fade->StartAnimationRoutine(Fade::FadeOut));
  engine.Wait(0.1);
  cover.Stop();
  // No frame passes before the check, so the text must be gone as soon as this call returns, even
  // though the first cover was stopped midway.
  fade->StartAnimation(Fade::FadeOut);
  EXPECT_FALSE(Shows("Time's Up!"));
}

TEST_F(StageHud, ADungeonCountsDownAndCanBeLeftOnlyWhileTheBattleRuns) {
  int leaves = 0;
  const auto stage = Dungeon(DungeonType::ChallengeDungeon);
  panel->SetStatus(stage, [&] { ++leaves; });
  // Three seconds exceed the 2.5 s limit, yet the clock holds at 00:02 and the leave button does
  // nothing, since both depend on the battle running.
  isBattle = false;
  Fight(3);
  Tap("leaveButton");
  EXPECT_TRUE(Shows("00:02"));
  EXPECT_EQ(leaves, 0);

  isBattle = true;
  EXPECT_FALSE(Shows("New record"));
  // 1230 damage is shown as 1.23A, the letter standing for thousands, and it also brings up the
  // record notice.
  stage->AddDamage(1230);
  Fight(0.2f);
  EXPECT_TRUE(Shows("00:02"));
  Fight(1.8f);
  Tap("leaveButton");
  EXPECT_EQ(leaves, 1);
  EXPECT_TRUE(Shows("00:01") && Shows("1.23A") && Shows("New record"));
  EXPECT_FALSE(Visible("enemyBar"));
  Shot("challenge");
  Fight(2);
  EXPECT_EQ(timeUps, 1);

  panel->SetStatus(Dungeon(DungeonType::PreviousLifeDungeon), {});
  EXPECT_TRUE(Visible("bottomPanelBackground"));
  panel->ClosePanel();
  EXPECT_FALSE(Visible("bottomPanelBackground"));
  // The dungeon's extra parts must go both when the panel is closed and when a normal stage
  // replaces the dungeon directly.
  panel->SetStatus(Dungeon(DungeonType::PreviousLifeDungeon), {});
  panel->SetStatus(Stage(), {});
  EXPECT_FALSE(Visible("bottomPanelBackground") || Visible("leaveButton"));
}

TEST_F(StageHud, TheRosterWeighsEveryEnemyOfTheStageByItsHitPoints) {
  // These two rows must stay the last in the table and in this order, because the loop below picks
  // 9001 as the second from the end.
  Tables().EnemyStatus.push_back({.Id = 9001, .MaxHitPoint = 10});
  Tables().EnemyStatus.push_back({.Id = 9002, .MaxHitPoint = 100, .IsBoss = true});
  const auto stage = Dungeon(DungeonType::TreasureDungeon, {EnemyGroupData({{9001, 3}}, EnemyType::Normal, false),
                                                            EnemyGroupData({{9002, 1}}, EnemyType::Normal, true)});
  panel->SetStatus(stage, {});
  // The roster counts the enemies of both waves before any of them has appeared.
  EXPECT_TRUE(Shows("4/4"));

  for (int i = 0; i < 3; ++i) {
    Node holder;
    auto& enemy = holder.AddComponent<EnemyUnit>();
    enemy.SetParameter(EnemyParameter(Tables().EnemyStatus.end()[-2]));
    // The panel learns of an enemy through this event, so it has to come before the death, and the
    // hit points reach zero before the death is announced.
    battle->EnemyUnitManager().OnAddUnit.Raise(enemy);
    enemy.EnemyParameter().SetHitPointRate(0);
    enemy.OnSoldierDeadCallback.Raise(enemy);
  }
  stage->SetRewardValue(4560);
  engine.Step();
  EXPECT_TRUE(Shows("1/4") && Shows("4.56A"));
  // Three ordinary enemies weigh 3 x 10 x 2 = 60 and the boss 100 x 5 = 500. With the three gone,
  // 500 of 560 remains, although only one enemy in four is left.
  EXPECT_NEAR(Visible("enemyBar")->Find("fill")->GetComponent<Image>()->FillAmount(), 500.f / 560, 1e-4);
  Shot("dungeon");
}

TEST_F(StageHud, TheDefeatDialogTellsTheQueueHoweverItCloses) {
  auto& dialog = Place<HeroDeadAnimation>("HeroDeadDialog");
  dialog.Initialize(*player);
  std::string calls;
  dialog.SetTaskDialogCloseAction([&] { calls += "queue "; });

  dialog.OpenDialog(Stage().get(), false, [&] { calls += "closed "; });
  engine.Wait(0.7);
  Shot("defeat-opening");
  // This tap lands while the dialog is still opening and must not close it; the same tap a second
  // later does.
  engine.Tap(dialog.GetNode());
  engine.Wait(1);
  Shot("defeat");
  EXPECT_EQ(calls, "");
  engine.Tap(dialog.GetNode());
  engine.Wait(0.5);
  EXPECT_EQ(std::exchange(calls, ""), "closed queue ");

  dialog.OpenDialog(Stage().get(), false, [&] { calls += "closed "; });
  // Hiding the node skips the caller's own callback but must still tell the queue, or the dialogs
  // waiting behind this one would never open.
  dialog.GetNode().SetActive(false);
  EXPECT_EQ(calls, "queue ");
}

}  // namespace
}  // namespace Vessil::MainGame::UI
