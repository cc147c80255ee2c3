/*
 * Plays the hero status channel inside a running game scene through taps, drags and tab changes,
 * then compares the player's controllers with what is on screen. Tables and saved data are changed
 * before Start, which enters the scene and looks up the channel; after that Open picks a tab and
 * the gestures follow. The two derived fixtures prepare their own save data first and offer
 * shorter gestures for move slots and for treasure groups. Several tests also change the player's
 * state directly while a page is open, so that the page has to notice by itself.
 */
#include <gmock/gmock.h>

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "engine/widgets/ScrollView.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "screens/hero/UIHeroStatusManager.h"
#include "support/GameSceneFixture.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;
using enum HeroStatusTab;

// Start is left to the tests instead of running in a constructor, so a test can still edit tables
// or saves that the scene reads on entry.
class HeroChannel : public Testing::GameSceneFixture {
 protected:
  void Start() {
    Enter();
    channel = engine.Scene().GetComponentInChildren<UIHeroStatusManager>();
  }
  // Tabs are addressed by their enum number, and the wait lets the change of channel finish before
  // anything is tapped.
  void Open(HeroStatusTab tab) {
    scene->Hub().ChannelButtonManager().ForceChangeChannel(ChannelType::HeroStatus, static_cast<int>(tab));
    engine.Wait(0.6);
  }
  void Own(int id, int count = 1) { Player().AddItem(id, IntegerEx(count), PaymentType::Free); }
  // The index is the position in the grid, not an item id.
  static Node& Cell(const UILevelUpItemContent& page, int index) {
    return page.ReinforceIconScroll().GetItem(index)->GetNode();
  }
  // Settles first so that the node has come to rest where it will be tapped, and again so that the
  // caller sees the finished result.
  void Press(const Node& node) {
    Settle();
    engine.Tap(node);
    Settle();
  }

  // Null until Start has run; the scene owns the object.
  UIHeroStatusManager* channel = nullptr;
};

// Cell 6 stands for weapon 100007, counting from 100001 at cell 0.
TEST_F(HeroChannel, GearIsEquippedAndLevelledThroughItsDialog) {
  Start();
  UIWeaponArmorContent& page = channel->WeaponArmorContent();
  const WeaponStatusController& weapons = Player().WeaponStatusController();
  Own(100007, 2);
  Open(Weapon);

  Press(Cell(page, 6));
  Press(Cell(page, 6));
  EXPECT_FALSE(page.WeaponArmorStatusDialog().GetNode().IsActiveSelf()) << "a second tap closes it";
  // Goes from one cell straight to another with the dialog open. The level-up that follows must
  // reach 100007, which shows that the dialog follows the latest tap.
  Press(Cell(page, 7));
  Press(Cell(page, 6));
  Tap("levelUpButton");
  EXPECT_EQ(weapons.GetDataLevelUpData(100007)->Level(), 2);
  Tap("equipButton");
  EXPECT_EQ(weapons.EquipmentId(), 100007);

  // Weapons and armor share one page object, so a change of tab has to close the dialog and drop
  // the weapon's name, or stale gear would stay on screen.
  Open(Armor);
  EXPECT_FALSE(page.WeaponArmorStatusDialog().GetNode().IsActiveSelf());
  EXPECT_FALSE(Shows(weapons.EquipmentData().Name()));
  EXPECT_FALSE(page.AllLevelUpButton().IsEnable());
  Own(200002, 2);
  EXPECT_TRUE(page.AllLevelUpButton().IsEnable()) << "copies that arrive while the page is open";
}

// The badge has several causes, and the test uses them up in turn: first merging, then item points
// until ItemPointLevelUp returns false. What remains is armor better than the one worn, and
// equipping it ends that too.
TEST_F(HeroChannel, TheBadgeGoesOutOnceNothingIsLeftToDoWithTheLastItem) {
  Start();
  ArmorStatusController& armor = Player().ArmorStatusController();
  const int last = armor.LevelUpItemStatusDataList().back()->Id();
  const auto isLit = [&] { return channel->ArmorButton().Badge()->IconType() != NoticeIcon::NoticeType::None; };
  Own(last, 100'000);
  Open(Armor);
  Tap("allLevelUpButton");
  EXPECT_FALSE(channel->WeaponArmorContent().AllLevelUpButton().IsEnable());
  while (armor.ItemPointLevelUp()) continue;
  EXPECT_TRUE(isLit()) << "it is stronger than what the hero wears";
  armor.SetEquipmentId(last);
  EXPECT_FALSE(isLit());
}

TEST_F(HeroChannel, EachKindOfGearKeepsItsOwnScrollPosition) {
  Start();
  // The same scroll view serves both kinds of gear, so the position has to be stored per kind when
  // the content changes.
  auto& grid = channel->WeaponArmorContent().ReinforceIconScroll();
  Open(Weapon);
  grid.SetPosition(Vec2{0, 132});
  channel->LocalForceChangeContent(Armor);
  EXPECT_EQ(grid.GetPosition().y, 0);
  // The detour through another page shows that the weapons' position also survives leaving this
  // one.
  channel->LocalForceChangeContent(Tactics);
  channel->LocalForceChangeContent(Weapon);
  EXPECT_EQ(grid.GetPosition().y, 132);
}

// Merging a huge stack can itself create the strongest weapon, so the target of the glide has to
// be worked out after the merge.
TEST_F(HeroChannel, TheGridGlidesToTheStrongestPieceEvenIfItHasJustBeenMerged) {
  Start();
  const WeaponStatusController& weapons = Player().WeaponStatusController();
  auto& grid = channel->WeaponArmorContent().ReinforceIconScroll();
  Own(100010, 900'000);
  Open(Weapon);
  const Vec2 before = grid.GetPosition();
  Tap("allLevelUpButton");
  engine.Wait(1);
  const Vec2 after = grid.GetPosition();
  EXPECT_NE(after, before);
  // SetCenter serves as the yardstick: if the glide ended in the right place, centering on the
  // strongest weapon moves nothing. The earlier inequality rules out a grid that never moved.
  grid.SetCenter(weapons.GetDataIndex(*weapons.GetHighestStatusData()));
  EXPECT_EQ(grid.GetPosition(), after);
}

TEST_F(HeroChannel, TheGridGlidesToAWeaponEachTimeItOvertakesTheOneInUse) {
  constexpr int InUse = 100001, Other = 100013;
  // The comparison yields 1 for the two chosen ids and 0 for the rest, so no third weapon can
  // become the strongest. It comes before Start so that the scene is entered with these values.
  for (auto& row : Tables().WeaponStatus) row.BaseAttack = row.RisingAttack = row.Id == InUse || row.Id == Other;
  Start();
  const WeaponStatusController& weapons = Player().WeaponStatusController();
  auto& grid = channel->WeaponArmorContent().ReinforceIconScroll();
  // Resets the grid to the top before merging, so that a position reached earlier cannot pass for
  // a new glide. The ASSERT leaves only this lambda, not the test.
  const auto grow = [&](int id, int copies) {
    Own(id, copies);
    grid.SetPosition({});
    Tap("allLevelUpButton");
    engine.Wait(1);
    ASSERT_EQ(weapons.GetHighestStatusData()->Id(), id);
  };
  Open(Weapon);
  // Runs with 2, 16 and 128 copies, while the other weapon gets 6, 48 and 384. The lead therefore
  // changes hands twice in each round.
  for (int copies = 2; copies < 200; copies *= 8) {
    grow(InUse, copies);
    grow(Other, copies * 3);
    const Vec2 reached = grid.GetPosition();
    grid.SetCenter(weapons.GetDataIndex(*weapons.GetHighestStatusData()));
    EXPECT_EQ(reached, grid.GetPosition()) << copies;
  }
}

// The dialog opens on the first tactic, where there is nothing to the left. One step to the right
// reaches 500002, the one that is owned, and equipping it must fill index 0.
TEST_F(HeroChannel, TheTacticsDialogStepsByIdAndEquipsWhatItShows) {
  Start();
  Own(500002);
  Open(Tactics);
  Press(Cell(channel->TacticsContent(), 0));
  EXPECT_FALSE(Visible("leftButton"));
  Tap("rightButton");
  Tap("equipButton");
  EXPECT_EQ(Player().TacticsStatusController().GetEquipIndex(500002), 0);
}

/// The special moves' page, with two open slots and the first three moves owned.
class MoveSlots : public HeroChannel {
 protected:
  // The ids must be consecutive, because Move turns an id into a grid index by subtracting A.
  static constexpr int A = 400001, B = 400002, C = 400003;

  // The smash level is saved before Start so that the scene loads with two slots open. Auto is
  // switched off because a move in action cannot be taken out of its slot, which would disturb the
  // rearranging.
  MoveSlots() {
    DataStore::SpecialMove::SaveSmashLevel(SpecialMoveStatusController::SlotOpenLevelList[1]);
    Start();
    Moves().SetAuto(false);
    for (const int id : {A, B, C}) Own(id);
    Open(SpecialMove);
  }
  SpecialMoveStatusController& Moves() const { return Player().SpecialMoveStatusController(); }
  UISpecialMoveContent& Page() const { return channel->SpecialMoveContent(); }
  Node& Move(int id) const { return Cell(Page(), id - A); }
  SelectEquipItemIcon& Slot(int index) const {
    return *Page().GetNode().GetComponentInChildren<SlotBoard>()->Slots().at(index);
  }
  /// What the open slots hold, which must also be what they show.
  std::vector<int> Slots() const {
    // Reading also verifies: each open slot is compared with the controller, both for its data and
    // for whether its icon is showing. An empty slot is reported as 0.
    std::vector<int> ids;
    for (int index = 0; index < Moves().PossibleEquipCount(); ++index) {
      const IItemStatusData* move = Moves().EquipmentAt(index);
      EXPECT_EQ(Slot(index).ItemStatusData(), move);
      EXPECT_EQ(Slot(index).GetNode().FindDescendant("itemIconObject")->IsActiveSelf(), move != nullptr);
      ids.push_back(move ? move->Id() : 0);
    }
    return ids;
  }
  // Leaves the pointer pressed, so the caller decides when, and on which page, to release it.
  void PickUp(const Node& from, double heldSeconds, const Node& over) {
    engine.Press(from.WorldRect().Center());
    engine.Wait(heldSeconds);
    engine.MoveTo(over.WorldRect().Center(), 4);
  }
  // A move in the grid is held for 0.3 seconds before it is dragged, whereas a slot is dragged at
  // once.
  void DragMove(int id, const Node& to) { PickUp(Move(id), 0.3, to), engine.Release(), Settle(); }
  void DragSlot(int index, const Node& to) { PickUp(Slot(index).GetNode(), 0, to), engine.Release(), Settle(); }
  void SetByDialog(int id) { Press(Move(id)), Tap("equipButton"), engine.Wait(0.2); }
  // A place to drop things that is not a slot.
  Node& Nowhere() const { return Page().AllLevelUpButton().GetNode(); }
};

TEST_F(MoveSlots, TapsFillAndRearrangeThem) {
  // Slot 1 stays selected when the tap on the unowned move is refused, which is why the next tap
  // on B fills slot 1 and not slot 0.
  Press(Slot(1).GetNode());
  Press(Move(A + 5));
  EXPECT_THAT(Slots(), ElementsAre(0, 0)) << "a move that is not owned";
  Press(Move(B));
  EXPECT_THAT(Slots(), ElementsAre(0, B));
  // With an empty slot selected first, tapping a filled one moves its content over, leaving the
  // second slot empty.
  Press(Slot(0).GetNode());
  Press(Slot(1).GetNode());
  EXPECT_THAT(Slots(), ElementsAre(B, 0));

  Press(Slot(1).GetNode());
  Press(Slot(1).GetNode());
  Press(Move(C));
  EXPECT_THAT(Slots(), ElementsAre(B, 0)) << "the second tap let go of the slot";
  EXPECT_EQ(Page().SpecialMoveStatusDialog().StatusData()->Id(), C);

  // Slot 2 is still locked, so the tap names the level needed instead of selecting it.
  Press(Slot(2).GetNode());
  EXPECT_TRUE(Shows("Smash Lv.12"));
}

TEST_F(MoveSlots, DragsFillSwapAndEmptyThem) {
  DragMove(A, Slot(0).GetNode());
  DragMove(B, Slot(1).GetNode());
  // Dropping on a taken slot replaces its move: (A, B) becomes (C, B). Dragging from slot to slot
  // swaps instead, giving (B, C).
  DragMove(C, Slot(0).GetNode());
  EXPECT_THAT(Slots(), ElementsAre(C, B));
  DragSlot(0, Slot(1).GetNode());
  EXPECT_THAT(Slots(), ElementsAre(B, C));
  DragMove(A, Slot(2).GetNode());
  EXPECT_THAT(Slots(), ElementsAre(B, C)) << "a locked slot takes nothing";
  DragSlot(0, Nowhere());
  EXPECT_THAT(Slots(), ElementsAre(0, C));
  // The drags that began in the grid must not have scrolled it.
  EXPECT_EQ(Page().ReinforceIconScroll().GetPosition().y, 0);
}

TEST_F(MoveSlots, WhenAllAreTakenThePlayerChoosesOneToReplace) {
  // Filled through the controller, so the dialog meets a full set and has to ask which move goes.
  // Back must cancel that choice without changing either slot.
  Moves().AddEquipmentId(A, 0);
  Moves().AddEquipmentId(B, 1);
  SetByDialog(C);
  ASSERT_TRUE(Visible("blackPanel"));
  Back();
  EXPECT_FALSE(Visible("blackPanel"));
  EXPECT_THAT(Slots(), ElementsAre(A, B));

  SetByDialog(C);
  Press(Slot(1).GetNode());
  EXPECT_FALSE(Visible("blackPanel"));
  EXPECT_THAT(Slots(), ElementsAre(A, C));
}

TEST_F(MoveSlots, ClosingThePageEndsEveryMode) {
  Moves().AddEquipmentId(A, 0);
  Moves().AddEquipmentId(B, 1);
  // The first mode to be interrupted is the choice of a slot to replace; the second, further down,
  // is a drag.
  SetByDialog(C);
  Open(Weapon);
  Open(SpecialMove);
  EXPECT_FALSE(Visible("blackPanel"));
  EXPECT_FALSE(Visible("equipPanel")->SortingOrder());

  // The pointer is still down when the page changes and is released over another tab. Had the drag
  // survived, the release would have emptied slot 0.
  PickUp(Slot(0).GetNode(), 0, Nowhere());
  Open(Weapon);
  engine.Release();
  Open(SpecialMove);
  EXPECT_FALSE(Visible("handleItemIcon"));
  // A drag that never ended on its own page must not leave the grid unable to scroll.
  EXPECT_TRUE(Page().ReinforceIconScroll().Scroll().IsEnabled());
  EXPECT_THAT(Slots(), ElementsAre(A, B));
}

TEST_F(MoveSlots, AMoveInActionStaysInItsSlot) {
  Moves().AddEquipmentId(A, 0);
  Moves().SetAuto(true);
  const auto& battle = *engine.Scene().GetComponentInChildren<Battle::BattleSpecialMoveManager>();
  // Waits until the battle is really using the move, since the refusal applies only during the
  // action.
  ASSERT_TRUE(engine.WaitUntil([&] { return battle.IsEquipAction(*Moves().SpecialMoveStatusDataList()[0]); }, 60));
  // Stops game time so that the action cannot end while both ways of removal, the drag and the
  // button, are tried.
  Time::SetScale(0);
  DragSlot(0, Nowhere());
  Press(Slot(0).GetNode());
  Tap("equipButton");
  EXPECT_THAT(Slots(), ElementsAre(A, 0));
  EXPECT_TRUE(Shows("can't be removed"));
}

TEST_F(MoveSlots, OneThatIsFilledWhileItOpensShowsItsMove) {
  for (const int id : {A, B, C}) Own(id, 100'000);
  Moves().AllLevelUp();
  while (Moves().PossibleEquipCount() < 3) ASSERT_TRUE(Moves().ItemPointLevelUp());
  // Equips in the same moment as the third slot opens, with no wait between. After the pause,
  // Slots checks that the icon is showing and was not left hidden by the opening.
  Moves().AddEquipmentId(C, 2);
  engine.Wait(1.5);
  EXPECT_THAT(Slots(), ElementsAre(0, 0, C));
}

class HiddenTreasures : public HeroChannel {
 protected:
  // The tests count on four to a group.
  HiddenTreasures() {
    // Leaves 24 rows, six groups of four. Group 1 starts at id 1, group 2 at id 5 and group 6 at
    // id 21, and the tests below rely on these ids.
    std::erase_if(Tables().HiddenTreasureStatus, [](const auto& row) { return row.Id > 24; });
  }

  /// Starts with the first treasures found, at these levels and limit breaks.
  void StartWith(const std::vector<std::pair<int, int>>& grown) {
    // Ids are given out from 1 in list order, so a list of n entries means treasures 1 to n are
    // owned and an empty list means none. The rows are saved before Start so that the scene loads
    // them.
    std::vector<HiddenTreasureStatusSaveData> rows;
    for (const auto& [level, breaks] : grown) rows.push_back({static_cast<int>(rows.size()) + 1, level, true, breaks});
    DataStore::HiddenTreasure::SaveHiddenTreasureStatusData(rows);
    Start();
    Open(HiddenTreasure);
  }
  HiddenTreasureStatusController& Treasures() const { return Player().HiddenTreasureStatusController(); }
  ItemStatusData& Fragments() const {
    return *Player().ItemStatusController().GetItemStatusData(ItemType::HiddenTreasureFragment);
  }
  UIHiddenTreasureContent& Page() const { return channel->HiddenTreasureContent(); }
  // Groups count from 1, the buttons from 0.
  void OpenGroup(int group) { Press(Page().HiddenTreasureGroupButtonList()[group - 1]->GetNode()); }
  void HoldLevelUp() {
    engine.Press(Visible("levelUpButton")->WorldRect().Center());
    engine.Wait(1.5);
    engine.Release();
    Settle();
  }
};

TEST_F(HiddenTreasures, TheDrawPaysOnceAndFindsOneThatIsMissing) {
  // Owning 1 to 23 leaves 24 as the sole candidate, so the outcome of the draw is certain.
  StartWith(std::vector(23, std::pair{1, 0}));
  const NumeralEx cost = Treasures().ReleaseUseFragmentCount();
  Fragments().Set(cost / 2);
  EXPECT_FALSE(Page().GetTreasureButton().IsEnable());
  Fragments().Set(cost);
  Tap("getTreasureButton");
  EXPECT_TRUE(Treasures().GetData(24)->Has());
  EXPECT_FALSE(Fragments().Has());
  EXPECT_TRUE(channel->IsOpenDialog());

  Back();
  Back();
  engine.Wait(0.5);
  EXPECT_FALSE(channel->IsOpenDialog());
  EXPECT_FALSE(Visible("getTreasureButton"));
}

TEST_F(HiddenTreasures, ThePriceFollowsTheDiscountWhileThePageIsOpen) {
  StartWith({});
  // The button is off at 450, so the full price is higher. The 50 left after the draw mean that
  // 400 was paid, the price having been updated on the open page.
  Fragments().Set(450);
  EXPECT_FALSE(Page().GetTreasureButton().IsEnable());
  Own(static_cast<int>(SpecialStatusType::HiddenTreasureFragmentDiscount), 3600);
  Tap("getTreasureButton");
  EXPECT_EQ(Fragments().QuantityText(), "50");
}

// A roll equal to the first rate still picks the first candidate, and slightly more picks the
// second. A roll of 1000 comes back to the first, so Choose has an answer even there.
TEST_F(HiddenTreasures, TheDrawWeighsByRateAndABoundaryGoesToTheEarlier) {
  StartWith({});
  const std::array candidates{Treasures().GetData(1), Treasures().GetData(24)};
  const float first = candidates[0]->Rate();
  for (const auto& [roll, id] : {std::pair{0.f, 1}, {first, 1}, {first + 0.01f, 24}, {1000.f, 1}}) {
    EXPECT_EQ(UIHiddenTreasureContent::Choose(candidates, roll).Id(), id) << roll;
  }
}

TEST_F(HiddenTreasures, TheDialogEquipsAndItsArrowsWrap) {
  StartWith({{1, 0}, {1, 0}});
  HiddenTreasureDialog& dialog = Page().HiddenTreasureDialog();
  OpenGroup(1);
  Press(dialog.HiddenTreasureSelectEquipButtonList()[1]->GetNode());
  Tap("equipButton");
  // Left from group 1 wraps to group 6, whose first treasure is (6 - 1) * 4 + 1 = 21. It is not
  // owned, so it can be neither equipped nor levelled.
  Tap("leftArrowButton");
  EXPECT_EQ(dialog.SelectData()->Id(), 21);
  EXPECT_FALSE(dialog.EquipButton().IsEnable());
  EXPECT_FALSE(Visible("levelUpButton"));
  Tap("rightArrowButton");
  EXPECT_EQ(dialog.SelectData()->Id(), 2) << "a group opens on its equipped treasure";

  Tap("levelUpButton");
  EXPECT_EQ(dialog.SelectData()->Level(), 1);
  EXPECT_TRUE(Shows("Not enough treasure fragments!"));
}

TEST_F(HiddenTreasures, AFifthOfAGroupFindsRoomInTheDialog) {
  // The row is copied and changed before it is appended, and both happen before StartWith so that
  // the scene is built with five in group 1.
  auto fifth = Tables().HiddenTreasureStatus.front();
  fifth.Id = 25;
  Tables().HiddenTreasureStatus.push_back(fifth);
  StartWith({});
  OpenGroup(1);
  const auto& buttons = Page().HiddenTreasureDialog().HiddenTreasureSelectEquipButtonList();
  ASSERT_EQ(buttons.size(), 5u);
  EXPECT_LE(buttons[4]->GetNode().WorldRect().Max().x, Visible("skillDetailText")->Parent()->WorldRect().Max().x);
}

TEST_F(HiddenTreasures, AHoldStopsAtTheLimitWhichBreaksOnlyWithTheWholeGroup) {
  // Group 1 is at 97, 100, 100 and 100, while group 2 has only its first treasure. The hold must
  // stop at 100 without breaking the limit; a fresh tap breaks it, and group 2 is refused.
  StartWith({{97, 0}, {100, 0}, {100, 0}, {100, 0}, {100, 0}});
  Fragments().Set(1e30);
  const HiddenTreasureStatusData& treasure = *Treasures().GetData(1);
  OpenGroup(1);
  HoldLevelUp();
  EXPECT_EQ(std::pair(treasure.Level(), treasure.LimitBreak()), std::pair(100, 0));
  Tap("levelUpButton");
  EXPECT_EQ(treasure.LimitBreak(), 1);
  EXPECT_TRUE(channel->IsOpenDialog());

  Open(Weapon);
  EXPECT_FALSE(channel->IsOpenDialog());
  Open(HiddenTreasure);
  OpenGroup(2);
  Tap("levelUpButton");
  EXPECT_EQ(Treasures().GetData(5)->LimitBreak(), 0);
  EXPECT_TRUE(Shows("every “Toy Box” treasure to Lv.100"));
}

TEST_F(HiddenTreasures, LevelsGoOnAfterTheLastLimitBreak) {
  StartWith({{196, 5}});
  Fragments().Set(1e30);
  OpenGroup(1);
  // Shows that the button is still there after five limit breaks, so its absence at the end can be
  // put down to the top level.
  ASSERT_TRUE(Visible("levelUpButton"));
  HoldLevelUp();
  EXPECT_EQ(Treasures().GetData(1)->Level(), HiddenTreasureStatusData::MaxLimitLevel);
  EXPECT_FALSE(Visible("levelUpButton"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
