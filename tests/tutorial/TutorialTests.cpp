/*
 * Plays the lessons in a running game scene by tapping as a player would, and checks when they
 * hold the battle, when they let go and where their finger points. The scene starts with every
 * lesson done; a test shapes missions, purse and items, and Teach reopens the lessons it wants.
 * From there ObeyUntil follows the finger until a condition is met. A reopened lesson may begin at
 * once from the state it finds, so what must be true at its start has to be set before Teach.
 */
#include <gtest/gtest.h>

#include "data/release/ReleaseContentDefine.h"
#include "engine/input/HitTest.h"
#include "hub/UIManager.h"
#include "hub/menu/EnergyConservationController.h"
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "rules/PlayerControllers.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/dungeon/UIDungeonContent.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/hero/UIHeroStatusManager.h"
#include "screens/hero/equipment/UISpecialMoveContent.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "support/GameSceneFixture.h"
#include "tutorial/TutorialManager.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/BackKeyManager.h"

namespace {

using namespace Engine;
using namespace Vessil;
using namespace Vessil::MainGame;
using enum TutorialType;

/// Enters with every lesson done, so that a test can shape the player before it asks for some.
class Lessons : public Testing::GameSceneFixture {
 protected:
  Lessons() { Enter(); }

  // Reopens the given lessons by clearing their bits in the two saved masks, where a set bit means
  // done. Types below TrackingCheck belong to the basic mask and the rest to the lasting one; a
  // type with shift 3 loses the bit of value 8 in its own mask alone. Lessons that are not named
  // keep their state.
  void Teach(std::initializer_list<TutorialType> types) {
    std::int64_t basic = DataStore::Tutorial::LoadTutorial(), lasting = DataStore::Tutorial::LoadNotResetTutorial();
    for (const TutorialType type : types) {
      (type < TrackingCheck ? basic : lasting) &= ~(std::int64_t{1} << TutorialDataController::GetShift(type));
    }
    // Both masks must be saved before Initialize, so that the running controller takes them up,
    // and StartTutorial comes last to choose among the reopened lessons. The half second lets one
    // that is due begin.
    DataStore::Tutorial::SaveTutorial(basic);
    DataStore::Tutorial::SaveNotResetTutorial(lasting);
    Progress().Initialize();
    scene->Lessons().StartTutorial();
    engine.Wait(0.5);
  }

  /// Makes that mission the current one, beyond the first boss.
  void ReachMission(int number) {
    Player().StageDataController().NextStage();
    Missions().SetMissionNumber(number);
    // Locks open on a clear.
    Missions().OnClearMission.Raise();
  }
  // Gives the id of the first matching row in table order. The type must occur in the table, since
  // the result is dereferenced unchecked.
  static int First(MissionType type) {
    return std::ranges::find(Tables().MissionData, type, &MissionMasterData::MissionType)->Id;
  }
  void Grant(int id, int count = 1) { Player().AddItem(AddItemData(id, count), PaymentType::Free); }
  ItemStatusData& Purse(ItemType type) const { return *Player().ItemStatusController().GetItemStatusData(type); }

  void TapAnywhere() {
    engine.Tap(Vec2{8, 568});
    engine.Wait(0.4);
  }
  void Obey() {
    const Node* tip = Visible("fingerTip");
    if (!tip) return TapAnywhere();
    engine.Tap(tip->WorldPosition());
    engine.Wait(0.6);
  }
  // Gives up after 80 moves, so that a stuck lesson fails the test and does not hang it; at 0.6
  // seconds a move that is at most 48 seconds of game time. The terms run before each move and
  // once more for the result, so side effects in them must bear repeating.
  bool ObeyUntil(const std::function<bool()>& terms) {
    for (int move = 0; move < 80 && !terms(); ++move) Obey();
    return terms();
  }
  bool Finishes(TutorialType type) {
    return ObeyUntil([&] { return Progress().IsTutorialComplete(type) && !IsHeld(); });
  }

  // These two are not opposites: a lesson that is in use without stopping the battle leaves both
  // false.
  bool IsHeld() const { return scene->Lessons().IsStopBattle(); }
  bool IsFree() const { return !IsHeld() && !scene->Lessons().IsInUse(); }
  // Reads MoveFinger, the hint that remains when the player is free, and not the FingerArrow of a
  // lesson. Empty means no hint.
  std::string Hinted() const {
    const Node* target = scene->Lessons().MoveFinger().Target();
    return target ? target->Name() : "";
  }
  TutorialDataController& Progress() const { return Player().TutorialDataController(); }
  MissionDataController& Missions() const { return Player().MissionDataController(); }
};

TEST_F(Lessons, ATapEndsTheTypingAndTheNextMovesOn) {
  Teach({StartTutorial});
  ASSERT_TRUE(IsHeld() && scene->Lessons().Box().IsSpeak());
  TapAnywhere();
  EXPECT_TRUE(Shows("They call me the Hermit") && !scene->Lessons().Box().IsSpeak() && Visible("nextCursor"));
  TapAnywhere();
  EXPECT_TRUE(Shows("Then after them!") && !Visible("nextCursor"));
}

struct Shortage {
  MissionType mission;
  ItemType currency;
};

class PennilessNewcomer : public Lessons, public testing::WithParamInterface<Shortage> {};

// The step of the mission can never be paid for, so the opening has to let go and leave a hint.
// The unchanged mission number at the end shows that the player was not freed by completing the
// mission.
TEST_P(PennilessNewcomer, IsLetGoAndGuidedWithoutTheCover) {
  const int mission = First(GetParam().mission);
  ReachMission(mission);
  const auto spendAll = [&] { Purse(GetParam().currency).Set(0); };
  spendAll();
  Teach({StartTutorial});
  // Running out of patience would free the player too, but only after seconds at a dead button.
  const auto pointsInVain = [&] {
    const Node* target = scene->Lessons().FingerArrow().Target();
    const auto* button = target ? target->GetComponent<CommonButton>() : nullptr;
    return button && !button->IsEnable();
  };
  // The purse is emptied again before each move, so that nothing received on the way can pay for
  // the step.
  ASSERT_TRUE(ObeyUntil([&] {
    EXPECT_FALSE(pointsInVain());
    spendAll();
    return IsFree();
  }));
  engine.Wait(0.3);
  EXPECT_EQ(Missions().MissionNumber(), mission);
  EXPECT_TRUE(IsFree());
  EXPECT_NE(Hinted(), "");
}

INSTANTIATE_TEST_SUITE_P(Each, PennilessNewcomer,
                         testing::Values(Shortage{MissionType::HeroAttackLevel, ItemType::Gold},
                                         Shortage{MissionType::HeroHitPointLevel, ItemType::Gold},
                                         Shortage{MissionType::WeaponArmorSummon, ItemType::Gem},
                                         Shortage{MissionType::Comrade1Level, ItemType::Matatabi},
                                         Shortage{MissionType::SpecialMoveSummon, ItemType::Gem},
                                         Shortage{MissionType::GoldDungeonClearProgress, ItemType::GoldDungeonTicket}));

TEST_F(Lessons, AFingerThatIsBoundToAChannelFadesOffIt) {
  Tutorial::TutorialManager& guide = scene->Lessons();
  const Tutorial::Aim aim{.activeChannel = ChannelType::LevelUpStatus};
  Start(&guide, guide.SetFrontAndFingerArrow(Visible("shopButton"), [] { return false; }, aim));
  const auto alphaOn = [&](ChannelType channel) {
    scene->Hub().ChannelButtonManager().ForceChangeChannel(channel);
    engine.Wait(0.1);
    return guide.FingerArrow().GetNode().GetComponentInChildren<CanvasGroup>()->Alpha();
  };
  // Each reading comes 0.1 seconds after a switch and catches the fade under way: 0.5 after the
  // first step off the channel, 0 after the second, 0.5 again on the way back. That fits a full
  // fade of about 0.2 seconds, so another fade length needs other numbers here.
  EXPECT_NEAR(alphaOn(ChannelType::Shop), 0.5, 0.1);
  EXPECT_NEAR(alphaOn(ChannelType::Dungeon), 0, 0.1);
  EXPECT_NEAR(alphaOn(ChannelType::LevelUpStatus), 0.5, 0.1);
}

TEST_F(Lessons, TheBoxKeepsClearOfASubjectThatIsStillSlidingIn) {
  ReachMission(First(MissionType::GoldDungeonClearProgress));
  Teach({StartTutorial});
  ASSERT_TRUE(ObeyUntil([&] { return scene->Lessons().Box().Line().find("Gold Mine") != std::string::npos; }));
  // After this second the card is at rest. The box must be clear of that final place, not merely
  // of where the card was when the line appeared.
  engine.Wait(1);
  const Node& card = scene->Hub().Host().Find<UIDungeonManager>()->DungeonContent().Central()->GetNode();
  EXPECT_FALSE(scene->Lessons().Box().WorldRect().Overlaps(card.WorldRect()));
}

TEST_F(Lessons, GemsThatAreStillFlyingCountForTheFirstDraw) {
  ReachMission(First(MissionType::WeaponArmorSummon));
  Purse(ItemType::Gem).AddReal(300, PaymentType::Free);
  Teach({StartTutorial});
  EXPECT_TRUE(IsHeld() && Shows("A twig is no weapon"));
}

TEST_F(Lessons, TheFirstDrawIsTaughtToWhoCanPayForAnyAndMayBeAnyOfTheThree) {
  const auto& gear = *Player().GachaDataController().GetGachaData(GachaType::WeaponArmor);
  ReachMission(First(MissionType::WeaponArmorSummon));
  // With 99 gems no draw can be paid. The one gem granted next makes 100, exactly the price of the
  // small draw, which is why the purse is empty afterwards.
  Purse(ItemType::Gem).Set(99);
  Teach({StartTutorial});
  EXPECT_TRUE(IsFree());
  Grant(Define::ItemId(ItemType::Gem));
  ASSERT_TRUE(ObeyUntil([&] { return gear.TotalCount() > 0; }));
  EXPECT_FALSE(Purse(ItemType::Gem).Has()) << "the small draw";
  EXPECT_TRUE(ObeyUntil([&] { return IsFree(); }));

  Grant(Define::ItemId(ItemType::Gem), 300);
  ReachMission(First(MissionType::SpecialMoveSummon));
  const auto target = [&] { return scene->Lessons().FingerArrow().Target(); };
  ASSERT_TRUE(ObeyUntil([&] { return target() && target()->Name() == "gachaHighButton"; }));
  // FindTapPoint yields a point only where a tap would reach the node. The finger shows the high
  // draw, yet its two neighbours must be reachable too, while the info button must not be.
  const Node& draws = *target()->Parent();
  EXPECT_FALSE(FindTapPoint(*draws.Parent()->Find("infoButton"))) << "its dialog would open under the cover";
  for (const char* button : {"adButton", "gachaLowButton", "gachaHighButton"}) {
    EXPECT_TRUE(FindTapPoint(*draws.Find(button))) << button;
  }
}

TEST_F(Lessons, NoDetailsOpenWhileTheFirstDrawIsRevealed) {
  ReachMission(First(MissionType::WeaponArmorSummon));
  Grant(Define::ItemId(ItemType::Gem), 300);
  Teach({StartTutorial});
  ASSERT_TRUE(ObeyUntil([&] { return Visible("itemCountIcon"); }));
  engine.Tap(Visible("itemCountIcon")->WorldRect().Center());
  engine.Wait(0.5);
  EXPECT_FALSE(Visible("weaponArmorStatusDialog"));
  EXPECT_TRUE(ObeyUntil([&] { return IsFree(); }));
}

TEST_F(Lessons, FeatureLessonsPassOverWhatCannotBePaidOrDone) {
  ReachMission(40);
  auto& attack = Player().HeroStatusController().GetLevelUpData(HeroStatusType::Attack);
  while (!Player().IsRelease(ReleaseContentDefine::HiddenTreasureContent())) attack.LevelUp();
  Purse(ItemType::HiddenTreasureFragment).Set(1);
  Purse(ItemType::GuardianOrb).Set(1);
  Grant(600002);  // But not the one that the orbs are meant for.
  Player().TrainingDataController().OpenTraining();
  // The rows are changed in place, so that training is open as a feature but none of it can be
  // started.
  for (auto& training : Tables().TrainingData) training.NeedHeroLevel = 9999;

  Teach({TacticsTutorial, HiddenTreasureTutorial, TrainingTutorial, GuardianOrbTutorial});
  for (const TutorialType lesson : {HiddenTreasureTutorial, TrainingTutorial, GuardianOrbTutorial}) {
    EXPECT_TRUE(ObeyUntil([&] { return Progress().IsTutorialComplete(lesson); })) << EnumName(lesson);
  }
  EXPECT_TRUE(ObeyUntil([&] { return IsFree(); }));

  EXPECT_FALSE(Progress().IsTutorialComplete(TacticsTutorial)) << "the one that waits for the price of a draw";
  while (!Shows("Quit the game?")) Back();
  // The price is there for only 0.1 seconds, while the quit question is up. Once the question
  // closes, the lesson must look at the purse again and not rely on having seen 100 gems.
  Purse(ItemType::Gem).Set(100);
  engine.Wait(0.1);
  Purse(ItemType::Gem).Set(0);
  Back();
  engine.Wait(0.5);
  EXPECT_FALSE(Progress().IsTutorialComplete(TacticsTutorial)) << "the gems went before it could begin";
  Grant(Define::ItemId(ItemType::Gem), 100);
  EXPECT_TRUE(Finishes(TacticsTutorial));
  EXPECT_GT(Player().TacticsStatusController().EquipCount(), 0);
}

TEST_F(Lessons, ListsScrollToAnItemThatHasNoCellAndAreGivenBack) {
  ReachMission(First(MissionType::SpecialMoveSummon));
  SpecialMoveStatusController& moves = Player().SpecialMoveStatusController();
  // The last move has no cell until the list is scrolled to it. The lesson must bring it into view
  // and get it equipped in the first slot, index 0.
  const int last = moves.LevelUpItemStatusDataList().back()->Id();
  Grant(last);
  Teach({StartTutorial});
  ASSERT_TRUE(ObeyUntil([&] { return IsFree(); }));
  EXPECT_EQ(moves.GetEquipIndex(last), 0);
  const auto& list = scene->Hub().Host().Find<UIHeroStatusManager>()->SpecialMoveContent().ReinforceIconScroll();
  // What the lesson did to the list must be undone: it scrolls again, and its cells take presses
  // and are back at sorting order 0.
  EXPECT_TRUE(list.Scroll().IsEnabled());
  for (const auto* cell : list.ItemList()) EXPECT_TRUE(cell->IsPressEnabled() && !cell->GetNode().SortingOrder());
}

TEST_F(Lessons, TheLabLessonWaitsForAMoveAndFindsItFarDownTheList) {
  Grant(Define::ItemId(ItemType::CleanShell));
  Teach({LabTutorial});
  EXPECT_TRUE(IsFree());
  Grant(Player().ResearchDataController().ResearchDataList().back()->Id());
  EXPECT_TRUE(Finishes(LabTutorial));
  EXPECT_TRUE(Visible("researchDialog"));
}

TEST_F(Lessons, ASceneChangeGivesTheBackKeyBackEvenDuringTheQuitQuestion) {
  Grant(600002);
  Teach({GuardianTutorial});
  Back();
  ASSERT_TRUE(Shows("Quit the game?"));
  Enter();
  // Entering anew must clear the flag of the interrupted lesson. If it stayed set, Back would ask
  // about quitting and not close the menu opened next.
  EXPECT_FALSE(Director::I().Backkey().IsDefaultBackkey());
  Tap("menuButton");
  Back();
  EXPECT_FALSE(Visible("menuDialog") || Shows("Quit the game?"));
}

TEST_F(Lessons, NoneBeginsBehindTheQuitQuestion) {
  Teach({GuardianTutorial});
  Tap("menuButton");
  // The first Back closes the menu and the second asks about quitting. The lesson becomes due only
  // after that, with the grant, and must wait until a third Back closes the question.
  Back();
  Back();
  ASSERT_TRUE(Shows("Quit the game?"));
  Grant(600002);
  engine.Wait(0.5);
  EXPECT_FALSE(IsHeld());
  Back();
  engine.Wait(0.5);
  EXPECT_TRUE(IsHeld());
}

TEST_F(Lessons, NothingElseStartsDuringTheHeroDeathLesson) {
  ReachMission(40);
  Teach({HeroDeadTutorial, GuardianTutorial});
  Hero().Defeat();
  ASSERT_TRUE(ObeyUntil([&] { return IsHeld(); }));

  bool hasPoppedUp = false;
  // A dialog and a second lesson are both asked for while this lesson runs. Neither may appear for
  // two seconds, and the dialog has to have opened by the time the second lesson is current.
  scene->Hub().TaskDialogManager().OpenDialog(DialogType::Menu, [&](TaskDialog*) { hasPoppedUp = true; });
  Grant(600002);
  engine.Wait(2);
  EXPECT_TRUE(Progress().NowTutorialType() == HeroDeadTutorial && Shows("Oof.") && !hasPoppedUp);
  EXPECT_TRUE(ObeyUntil([&] { return Progress().NowTutorialType() == GuardianTutorial; }));
  EXPECT_TRUE(hasPoppedUp && Progress().IsTutorialComplete(HeroDeadTutorial));
}

TEST_F(Lessons, TheHeroDeathLessonCutsIntoTheOpeningWhoseFingerThenPointsAtTheBoss) {
  ReachMission(First(MissionType::WeaponArmorSummon) + 2);
  ASSERT_EQ(Missions().MissionType(), MissionType::StageProgress);
  Teach({StartTutorial, HeroDeadTutorial});
  Hero().Defeat();
  ASSERT_TRUE(ObeyUntil([&] { return IsHeld(); }));
  ASSERT_TRUE(Finishes(HeroDeadTutorial));
  engine.Wait(0.3);
  EXPECT_TRUE(Progress().NowTutorialType() == StartTutorial && Director::I().Backkey().IsDefaultBackkey());
  EXPECT_EQ(Hinted(), "challengeBossButton");
}

TEST_F(Lessons, NoneBeginsBehindTheBatterySaverOrAnEvolutionScene) {
  ReachMission(40);
  auto& saver = *scene->Hub().Host().Find<EnergyConservationController>();
  ComradeStatusData& comrade = *Player().ComradeStatusController().GetComrade(ComradeType::Comrade1);
  comrade.Open();
  saver.Open();
  Grant(600002);
  Teach({GuardianTutorial});
  EXPECT_TRUE(IsFree());

  scene->Hub().ChannelButtonManager().ForceChangeChannel(ChannelType::ComradeStatus);
  bool hasEvolved = false;
  // The evolution is requested while the saver is still open, so one obstacle follows the other. A
  // second after the saver closes the evolution is still unfinished, and the lesson may begin only
  // once its callback has run.
  scene->Hub().battleScreens.playEvolution(comrade, [&] { hasEvolved = true; });
  saver.Close();
  engine.Wait(1);
  EXPECT_TRUE(IsFree() && !hasEvolved);
  EXPECT_TRUE(ObeyUntil([&] { return IsHeld(); }));
  EXPECT_TRUE(hasEvolved);
}

TEST_F(Lessons, TheGuideSlidesTowardsWhatIsOutOfView) {
  const auto slides = [&](const char* state) {
    engine.Wait(0.3);
    return scene->Lessons().MoveFinger().GetNode().GetComponent<Animator>()->IsIn(std::string("Base Layer.") + state);
  };
  const int dungeon = First(MissionType::GoldDungeonClearProgress);
  ReachMission(dungeon);
  Purse(ItemType::GoldDungeonTicket).Set(0);
  Teach({StartTutorial});
  Tap("dungeonButton");
  scene->Hub().Host().Find<UIDungeonManager>()->DungeonContent().SetCenter(DungeonType::MatatabiDungeon);
  EXPECT_TRUE(slides("SlideRight"));

  Missions().SetMissionNumber(dungeon + 1);
  ASSERT_EQ(Missions().MissionType(), MissionType::HeroAttackLevel);
  engine.Wait(0.5);
  EXPECT_EQ(Hinted(), "closeButton");
  // Here Obey follows the hint's own finger and presses the close button. Moving the hero panel
  // then puts the wanted row out of view, so the slide has to be vertical this time.
  Obey();
  scene->Hub().Host().Find<HeroStatusPanelManager>()->SetPosition(4);
  EXPECT_TRUE(slides("SlideDown"));
}

}  // namespace
