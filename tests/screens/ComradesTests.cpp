/*
 * Drives the comrade screen inside a running game scene, from hiring, levelling and knowledge to
 * the kizuna tree and the guardian slots. The tests prepare player data through its controllers,
 * open a tab through the channel bar, act with simulated taps, holds, drags and the back key, and
 * then compare the data with what is on show. The screen reads the same player data that the
 * helpers write, so a change made while a tab is open also tests how that tab refreshes. Timing
 * matters throughout: the gesture helpers wait for animations, while tests that need to interrupt
 * one step the engine themselves.
 */
#include "core/Director.h"
#include "core/utility/NumberUnit.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "rules/PlayerControllers.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/details/GuardianStatusDialog.h"
#include "support/GameSceneFixture.h"
#include "tutorial/TutorialManager.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {
namespace {

class ComradesTest : public Testing::GameSceneFixture {
 protected:
  ComradesTest() {
    Enter();
    // Enter has to come first, because the manager is found by searching the scene that it brings
    // up.
    channel = engine.Scene().GetComponentInChildren<UIComradeStatusManager>();
  }

  void Open(ComradeTab tab) {
    Bar().ForceChangeChannel(ChannelType::ComradeStatus, static_cast<int>(tab));
    engine.Wait(0.3);
  }
  ChannelButtonManager& Bar() { return *engine.Scene().GetComponentInChildren<ChannelButtonManager>(); }
  // Settles before the tap and gives its effects 0.4 s afterwards. Tests that must look at the
  // very next moment call engine.Tap directly instead.
  void TapOn(const Component& target) {
    Settle();
    engine.Tap(target.GetNode());
    engine.Wait(0.4);
  }
  // The position is taken once, at the press, so a target that moves during the hold is not
  // followed.
  void Hold(const Component& target, double seconds) {
    engine.Press(CenterOf(target));
    engine.Wait(seconds);
    engine.Release();
    engine.Wait(0.2);
  }
  static Vec2 CenterOf(const Component& target) { return target.GetNode().WorldRect().Center(); }
  ItemStatusData& Stock(ItemType type) { return *Player().ItemStatusController().GetItemStatusData(type); }

  UIComradeContent& Party() { return channel->ComradeContent(); }
  ComradeStatusData& Comrade(int id) { return *Player().ComradeStatusController().GetComrade(id); }
  // Evolves before levelling because evolution raises the level limit. Hire(1, 4, 600) evolves
  // four times and then climbs to 600. Both loops end only when the count is reached, so asking
  // for more than the comrade can attain may hang the test.
  ComradeStatusData& Hire(int id, int evolutions = 0, int level = 1) {
    ComradeStatusData& comrade = Comrade(id);
    comrade.Open();
    while (comrade.EvolutionCount() < evolutions) comrade.Evolution();
    while (comrade.Level() < level) comrade.LevelUp();
    return comrade;
  }
  // An id without an icon taps nothing and leaves the earlier selection in place, with no failure
  // reported here.
  void Select(int id) {
    for (const ComradeIconButton* icon : Party().ComradeIconButtonList()) {
      if (icon->StatusData().Id() == id) TapOn(*icon);
    }
  }

  GuardianStatusController& Guardians() { return Player().GuardianStatusController(); }
  /// Numbered from 1. Sub slots open at 3 limit breaks for the first, 1 and 5 for the fifth, 0 and 4 for the seventh.
  GuardianStatusData& Own(int number, int copies = 1) {
    // Number 5 becomes id 600005. Further copies count towards limit breaks, which is why tests
    // that need an open sub slot ask for more than one.
    Guardians().AddItem(600000 + number, copies);
    return *Guardians().GetData(600000 + number);
  }
  // Index 0 holds the main guardian and the sub slots follow from 1. An index beyond the board
  // throws through at().
  SelectEquipItemIcon& Slot(int index) {
    return *channel->GetNode().GetComponentInChildren<SlotBoard>()->Slots().at(index);
  }
  // Relies on the list being in number order from 1, so Cell(3) is item 2. Guardians the player
  // lacks have cells too, which lets tests use Cell(3) as a place to drop on.
  GuardianStatusIcon& Cell(int number) { return *channel->GuardianContent().GetItem(number - 1); }
  // The caller works out the destination before the press, so it must not move while the drag is
  // under way. The press rests for 0.25 s before it starts to move.
  void Drag(const Component& from, Vec2 to) {
    engine.Press(CenterOf(from));
    engine.Wait(0.25);
    engine.MoveTo(to, 6);
    engine.Release();
    engine.Wait(0.3);
  }

  UIComradeStatusManager* channel = nullptr;
};

TEST_F(ComradesTest, HiringTakesTheUnlockAndTheGoldOnce) {
  ComradeStatusData& mochi = Comrade(2);
  Open(ComradeTab::Comrade);
  Select(2);
  // With gold in plenty, only the lock can be the reason for the refusal.
  Stock(ItemType::Gold).Set(1e30);
  TapOn(Party().ReleaseButton());
  EXPECT_FALSE(mochi.IsOpen()) << "still locked";
  EXPECT_TRUE(Shows("???"));

  Stock(ItemType::Gold).Set(0);
  mochi.Unlock();
  TapOn(Party().ReleaseButton());
  EXPECT_FALSE(mochi.IsOpen()) << "too poor";

  // Exactly the price, so the hire must also succeed when nothing would be left over.
  Stock(ItemType::Gold).Set(mochi.ReleaseUseGold());
  TapOn(Party().ReleaseButton());
  EXPECT_TRUE(mochi.IsOpen());
  // Half the price is the bound instead of zero, which tolerates gold that arrives while the scene
  // runs. A hire that charged nothing would still leave the full price and fail.
  EXPECT_LT(Stock(ItemType::Gold).Quantity(), NumeralEx(mochi.ReleaseUseGold() / 2));
  EXPECT_TRUE(channel->IsOpenDialog());

  Bar().ForceChangeChannel(ChannelType::LevelUpStatus);
  EXPECT_FALSE(channel->IsOpenDialog()) << "a scene that was cut short must not hold up the dialog queue";
}

TEST_F(ComradesTest, AHoldBuysOnlyWhatIsPaidForAndStopsAtTheLimit) {
  ComradeStatusData &ash = Hire(1), &mochi = Hire(2);
  Open(ComradeTab::Comrade);
  // Pays for a single level. The hold goes on beyond that purchase, so level 2 together with the
  // message shows that the next one was refused.
  Stock(ItemType::Matatabi).Set(ash.Matatabi());
  Hold(Party().LevelUpButton(), 0.6);
  EXPECT_EQ(ash.Level(), 2);
  EXPECT_TRUE(Shows("Not enough matatabi"));
  Tap("evolutionButton");
  engine.Wait(0.4);
  EXPECT_FALSE(
      Visible("comradeEvolutionDialog")->FindDescendant("evolutionButton")->GetComponent<CommonButton>()->IsEnable());
  Back();
  engine.Wait(0.4);

  Select(2);
  // Matatabi is now practically endless, which leaves the level limit as the only thing that can
  // end the four second hold.
  Stock(ItemType::Matatabi).Set(1e30);
  Hold(Party().LevelUpButton(), 4);
  EXPECT_EQ(mochi.Level(), mochi.NowLevelData().LevelLimit);
  // Ash keeps the level from the first hold, so the button has followed the selection to the
  // second comrade.
  EXPECT_EQ(ash.Level(), 2);
  EXPECT_TRUE(Shows("Evolve to raise the level limit"));
  EXPECT_FALSE(Party().LevelUpButton().IsEnable());
}

TEST_F(ComradesTest, ACardKeepsItsOwnCopyOfThePortraitUntilThatChanges) {
  ComradeStatusData& ash = Hire(1);
  Open(ComradeTab::Comrade);
  const auto card = std::ranges::find(Party().ComradeIconButtonList(), &ash,
                                      [](const ComradeIconButton* icon) { return &icon->StatusData(); });
  const Image& image = *(*card)->GetNode().FindDescendant("comradeIconImage")->GetComponent<Image>();
  const Sprite* copy = image.GetSprite();
  // The card must show a sprite object of its own, while the key below still names the same
  // picture.
  ASSERT_TRUE(copy && copy != ash.IconSprite());
  // Held by value, so it can be compared after the image has moved on to another sprite.
  const std::string key = copy->key;
  EXPECT_EQ(key, ash.IconSprite()->key);
  // A new copy might lie where the old one did, but would take a place of its own.
  const AtlasEntry* place = copy->Place();
  (*card)->UpdateData();
  EXPECT_EQ(image.GetSprite()->Place(), place);

  // Evolving changes which portrait belongs to the comrade. The new one arrives through the
  // resource loader, hence the wait for the key to change instead of an immediate check.
  ash.Evolution();
  Director::I().Resource().StartLoad();
  EXPECT_TRUE(engine.WaitUntil([&] { return image.GetSprite()->key != key; }));
}

TEST_F(ComradesTest, TheNextComradeTakesThePlaceOfTheLastOnesCopies) {
  Hire(1), Hire(2);
  Open(ComradeTab::Comrade);
  scene->Lessons().SetIsStopBattle(true);  // A new stage brings copies of its own.
  // Visits the page and the evolution dialog for one comrade before counting, so that the figures
  // both of them show are included.
  const auto copiesWith = [&](int id) {
    Select(id);
    Tap("evolutionButton");
    engine.Wait(0.4);
    Back();
    engine.Wait(0.4);
    return SkeletonDataAssetInstance::Count();
  };
  // Stored first because the arguments of a function call have no fixed order of evaluation.
  // Inside one EXPECT_EQ, comrade 2 might be visited before comrade 1.
  const std::size_t count = copiesWith(1);
  EXPECT_EQ(copiesWith(2), count);
}

TEST_F(ComradesTest, AStageThatLiftsTheLevelLimitShowsOnTheOpenTab) {
  const ComradeStatusData& ash = Hire(1, 4, 600);
  Open(ComradeTab::Comrade);
  // If levelling were already possible, the loop below would not run and the test would prove
  // nothing.
  ASSERT_FALSE(Party().LevelUpButton().IsEnable());
  while (!ash.IsPossibleLevelUp()) Player().StageDataController().NextStage();
  // The tab has stayed open and was not told to update, so it must have reacted to the stage
  // change itself.
  EXPECT_TRUE(Party().LevelUpButton().IsEnable());
  EXPECT_FALSE(Visible("levelUpLockText"));
}

TEST_F(ComradesTest, OnlyAJoinedComradeAttacksWhenTappedAndThenWaitsAgain) {
  Hire(1);
  Open(ComradeTab::Comrade);
  const auto& figure = *Visible("comradeFigure")->GetComponent<CharacterFigure>();
  // Makes a string so that the comparisons are between texts and not between pointers.
  const auto clip = [&] { return std::string(figure.AnimationState().Current()->Name()); };
  // The second round shows that the return to waiting leaves the figure able to attack again.
  for (int round = 0; round < 2; ++round) {
    engine.Tap(*Visible("animationButton"));
    EXPECT_EQ(clip(), "Attack");
    EXPECT_TRUE(engine.WaitUntil([&] { return clip() == "Wait"; }));
  }
  // Comrade 2 was not hired, so its figure must keep waiting. The figure reference from before is
  // still used, as the page changes what it displays and not the component.
  Select(2);
  engine.Tap(*Visible("animationButton"));
  EXPECT_EQ(clip(), "Wait");
}

TEST_F(ComradesTest, TheTabShowsTheKnowledgeThatEachWayOfClosingLeaves) {
  const ComradeStatusData& ash = Hire(1, 3);
  Open(ComradeTab::Comrade);
  // Leaves the dialog open after the last tap, because the way of closing it is what each caller
  // wants to vary.
  const auto choose = [&](std::initializer_list<int> indices) {
    TapOn(Party().ChangeKnowledgeButton());
    for (const int index : indices) TapOn(*Party().KnowledgeSelectDialog().SelectButtonList().at(index));
  };

  choose({1});
  engine.Tap(Vec2{10, 10});
  engine.Wait(0.4);
  // A tap outside drops the choice. There are two places, and -1 marks an empty one.
  EXPECT_EQ(ash.EquipKnowledgeIndexList(), (std::vector{-1, -1}));
  EXPECT_FALSE(Shows("In use"));

  choose({2});
  Back();
  engine.Wait(0.4);
  EXPECT_EQ(ash.EquipKnowledgeIndexList(), (std::vector{2, -1}));
  EXPECT_TRUE(Shows("In use"));

  // Starts from {2, -1}, left by the back key. Taps on 0 and 4 do nothing, 3 fills the free place,
  // 1 finds both taken, 2 gives up its place, and the second tap on 1 takes it, which leaves {1,
  // 3}.
  choose({0, 4, 3, 1, 2, 1});  // Innocence, one still closed, and a third are refused.
  TapOn(Party().KnowledgeSelectDialog().OkButton());
  EXPECT_EQ(ash.EquipKnowledgeIndexList(), (std::vector{1, 3}));
}

TEST_F(ComradesTest, AProfileTellsOneFactForEachEvolutionAndPagesAround) {
  Hire(1, 2);
  Open(ComradeTab::Comrade);
  Tap("profileButton");
  EXPECT_TRUE(Shows("15 January") && Shows("Watching birds"));
  EXPECT_FALSE(Shows("Smoked trout"));
  Tap("leftButton");
  EXPECT_TRUE(Shows("?\u200B?\u200B?"));
  EXPECT_FALSE(Shows("first cat in orbit"));
  Tap("rightButton");
  EXPECT_TRUE(Shows("Watching birds"));
}

TEST_F(ComradesTest, TheTreeSpendsNoMoreThanItsPointsAndOnlyOnActiveNodes) {
  const KizunaBoostController& tree = Player().KizunaBoostController();
  const auto& nodes = tree.KizunaBoostDataList();
  Hire(1, 0, 16);
  Open(ComradeTab::KizunaBoost);
  engine.Wait(0.5);
  UIKizunaBoostContent& page = channel->KizunaBoostContent();
  const auto buttons = page.GetNode().GetComponentsInChildren<KizunaBoostButton>();

  // The second node cannot be levelled until the first has been raised, although the points from
  // level 16 are there to spend.
  TapOn(*buttons[1]);
  TapOn(page.LevelUpButton());
  EXPECT_EQ(nodes[1]->Level(), 0);

  TapOn(*buttons[0]);
  Hold(page.LevelUpButton(), 2);
  EXPECT_TRUE(nodes[0]->IsMaxLevel());
  TapOn(*buttons[1]);
  while (tree.KizunaPoint() % nodes[1]->ConsumPoint() != 0) Comrade(1).LevelUp();
  // The loop above adds points until they divide evenly by the price. At a price of 3, for
  // example, 7 points would leave 1 over, whereas 9 can be spent to zero.
  Hold(page.LevelUpButton(), 2);
  // Guards the next line, since zero points would also be the result if there had been none to
  // begin with.
  EXPECT_GT(nodes[1]->Level(), 0);
  EXPECT_EQ(tree.KizunaPoint(), 0);
  EXPECT_EQ(page.GetNode().FindDescendant("pointText")->GetComponent<TextEx>()->Text(),
            NumberUnit::ToReadableString(tree.KizunaPoint()));
  EXPECT_TRUE(Shows("Not enough kizuna points"));

  for (const KizunaBoostButton* button : buttons) EXPECT_TRUE(button->CenterSprite()) << button->KizunaBoostData().Id();
}

TEST_F(ComradesTest, LeavingTheTreeDuringItsGlideGivesTheBackKeyBack) {
  Bar().ForceChangeChannel(ChannelType::ComradeStatus, static_cast<int>(ComradeTab::KizunaBoost));
  // A few frames leave the glide unfinished. Open would wait 0.3 s, so this test changes the
  // channel by itself.
  engine.Step(3);
  // Confirms that the glide really holds the back key at this moment; otherwise the final check
  // would pass without testing anything.
  ASSERT_FALSE(Director::I().Backkey().IsEnabled());
  channel->LocalForceChangeContent(ComradeTab::Comrade);
  engine.Step(2);
  EXPECT_TRUE(Director::I().Backkey().IsEnabled());
}

TEST_F(ComradesTest, GuardiansAreDraggedOnlyIntoOpenSlots) {
  const GuardianStatusData &main = Own(5, 2), &sub = Own(1);
  Open(ComradeTab::Guardian);
  Drag(Cell(5), CenterOf(Slot(0)));
  ASSERT_EQ(Guardians().MainGuardian(), &main);

  Drag(Slot(0), CenterOf(Slot(3)));
  EXPECT_EQ(Guardians().MainGuardian(), &main) << "an inactive slot swallowed the main guardian";
  // Guardian 5 has the limit break that its first sub slot needs, but the slot still has to be
  // tapped open before it accepts anyone.
  Drag(Cell(1), CenterOf(Slot(1)));
  EXPECT_FALSE(Guardians().IsEquip(sub.Id())) << "still locked";

  TapOn(Slot(1));
  Drag(Cell(1), CenterOf(Slot(1)));  // While it is still opening.
  engine.Wait(1);
  EXPECT_EQ(Slot(1).ItemStatusData(), &sub);
  // Two copies satisfy the first sub slot, which asks for 1 limit break, but not the second, which
  // asks for 5.
  TapOn(Slot(2));
  EXPECT_FALSE(Slot(2).IsOpen()) << "too few limit breaks";

  Drag(Slot(1), CenterOf(Cell(3)));
  EXPECT_FALSE(Guardians().IsEquip(sub.Id()));

  // A single copy of guardian 1 lacks the 3 limit breaks its first sub slot asks for, so making it
  // the main guardian must lock that slot. Alpha is checked as well, because a padlock left faded
  // out would be active yet invisible.
  Drag(Cell(1), CenterOf(Slot(0)));
  const Node& padlock = *Slot(1).GetNode().FindDescendant("lockObject");
  EXPECT_TRUE(padlock.IsActiveInHierarchy() && padlock.GetComponent<Image>()->GetColor().a == 1) << "closed again";
}

TEST_F(ComradesTest, ASlotOpensWithABurstThatIsSeenToItsEndAndOverItsNeighbours) {
  Guardians().AddEquipmentId(Own(5, 2).Id(), 0);
  Open(ComradeTab::Guardian);
  const Node& slot = Slot(1).GetNode();
  TapOn(Slot(1));
  const AnimationState& burst = slot.FindDescendant("openEffect")->GetComponent<SkeletonGraphic>()->State();
  // No animation may be current yet when polling begins, so the pointer is tested before it is
  // asked for completion.
  EXPECT_TRUE(engine.WaitUntil([&] { return burst.Current() && burst.Current()->IsComplete(); }, 2));
  // The last sibling is drawn on top, which keeps the burst above the neighbouring slots.
  EXPECT_EQ(slot.SiblingIndex(), slot.Parent()->ChildCount() - 1);
}

TEST_F(ComradesTest, ClosingTheTabDuringADragOrASlotsOpeningLeavesNothingHalfDone) {
  GuardianStatusData& main = Own(5, 2);
  Guardians().AddEquipmentId(main.Id(), 0);
  Open(ComradeTab::Guardian);
  engine.Press(CenterOf(Slot(0)));
  engine.MoveTo(CenterOf(Cell(3)), 6);
  ASSERT_TRUE(Visible("handleItemIcon"));
  // The finger is still down here, so the tab closes in the middle of the drag.
  Back();
  Open(ComradeTab::Guardian);
  EXPECT_FALSE(Visible("handleItemIcon"));
  // This release belongs to the abandoned drag and must neither move the main guardian nor leave
  // scrolling disabled.
  engine.Release();
  engine.Wait(0.3);
  EXPECT_EQ(Guardians().MainGuardian(), &main);
  EXPECT_TRUE(channel->GuardianContent().Scroll().IsEnabled());

  ASSERT_FALSE(Slot(1).IsOpen());
  engine.Tap(Slot(1).GetNode());
  // Short enough to close the tab while the slot is still opening. The slot must nevertheless
  // count as open when the tab returns.
  engine.Wait(0.3);
  Back();
  Guardians().AddEquipmentId(Own(1).Id(), 1);
  Open(ComradeTab::Guardian);
  EXPECT_TRUE(Slot(1).IsOpen() && Slot(1).ItemStatusData());
}

TEST_F(ComradesTest, ALockedSlotShowsAndOpensTheGuardianLeftInIt) {
  GuardianStatusData &first = Own(7), &second = Own(1), &left = Own(2);
  Guardians().AddEquipmentId(first.Id(), 0);
  Guardians().AddEquipmentId(left.Id(), 1);
  // Guardian 7 opens its first sub slot without limit breaks, so guardian 2 could be placed there.
  // Guardian 1 needs 3 and has one copy, so this change of main locks the slot with guardian 2
  // inside.
  Guardians().AddEquipmentId(second.Id(), 0);
  Open(ComradeTab::Guardian);
  ASSERT_TRUE(Slot(1).IsLock());
  TapOn(Slot(1));
  EXPECT_EQ(channel->GuardianContent().GuardianStatusDialog().StatusData(), &left);
}

TEST_F(ComradesTest, TheDialogLevelsAndReplacesAndClosingTheTabEndsTheReplacing) {
  GuardianStatusData &main = Own(1), &other = Own(2);
  Guardians().AddEquipmentId(main.Id(), 0);
  Open(ComradeTab::Guardian);
  const GuardianStatusDialog& dialog = channel->GuardianContent().GuardianStatusDialog();
  TapOn(Cell(2));
  Stock(ItemType::GuardianOrb).Set(other.Orb());
  Hold(dialog.LevelUpButton(), 0.6);
  // The main guardian was not levelled and serves as the starting level, so exactly one purchase
  // went through.
  EXPECT_EQ(other.Level(), main.Level() + 1);
  EXPECT_TRUE(Shows("Not enough guardian orbs"));

  // Starts the replacing, which the black panel marks and which waits for a slot to be chosen.
  TapOn(dialog.EquipButton());
  ASSERT_TRUE(Visible("blackPanel"));
  Bar().ForceChangeChannel(ChannelType::LevelUpStatus);
  Open(ComradeTab::Guardian);
  EXPECT_FALSE(Visible("blackPanel"));
  // Leaving during the choice must not count as choosing.
  EXPECT_EQ(Guardians().MainGuardian(), &main);

  TapOn(Cell(2));
  TapOn(dialog.EquipButton());
  TapOn(Slot(0));
  EXPECT_EQ(Guardians().MainGuardian(), &other);
}

}  // namespace
}  // namespace Vessil::MainGame::UI
