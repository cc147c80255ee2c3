/*
 * Tests how granted items reach the player's eyes: the reward dialog, the icons that fly to a
 * counter, the grid that reveals finds and the review dialog. An item has a real quantity, raised
 * at once, and a shown quantity that catches up as icons land, and several tests end by requiring
 * the two to agree. The fixture places all the widgets on one screen and links them through a
 * shared icon manager. Callbacks append to a string, which captures their order as well as their
 * number.
 */
#include "engine/widgets/ScrollView.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "mainscreen/rewards/ReviewDialog.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "mainscreen/rewards/icons/ItemCountIconScroll.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr int Gem = 300001, Gold = 300002, Sword = 100001, UnknownId = 399999;

// Also plays the part of the item detail dialog: OpenDialog only records the id, so a test can
// tell which item a tap led to.
class RewardTest : public Testing::PlayerFixture, public IItemStatusDialogManager {
 protected:
  RewardTest() {
    Boot();
    Show(R"(<Image sprite="Ui/PanelDark"/><Node name="counter" anchor="top" size="100 40"/>
            <RevealGrid name="grid" size="560 470"/><HorizontalList name="list" class="ItemCountIconScroll"
                template="@OfflineRewardIcon" cellSize="90 90" anchor="bottom" size="fill 104"/>
            <ItemRewardDialog name="rewards"/><ReviewDialog name="review"/>
            <FlyingIcons name="flight" targetPosition="counter"/><FlyingBoxes name="boxes"/>)");
    flight = &Get<MoveUIIconController>("flight");
    // Four item ids share one controller, so FlyingCount sees the icons of all of them under a
    // single node.
    icons.Initialize({{Gem, flight}, {Gold, flight}, {310001, flight}, {Sword, flight}}, *player);
    dialog = &Get<ItemRewardDialog>("rewards");
    dialog->Initialize(*player);
    grid = &Get<GetDirectionItemIconScroll>("grid");
    grid->Initialize(icons);
  }

  bool IsButtonEnable(int) const override { return true; }
  void OpenDialog(IItemStatusData& item) override { detailed.push_back(item.Id()); }

  // Counts the active cells in each active row, from top to bottom; inactive rows and cells do not
  // count.
  std::vector<int> Rows() const {
    std::vector<int> sizes;
    for (const Node* row : At("scroll").Find("content")->ActiveChildren())
      sizes.push_back(row->ActiveChildren().size());
    return sizes;
  }
  std::size_t FlyingCount() const { return flight->GetNode().ActiveChildren().size(); }

  // Wraps the first weapon of the given rarity as a gain of one with the given number held. The
  // weapon list must contain that rarity, because the search result is dereferenced directly.
  ItemIconData Entry(RarityType rarity, int held) const {
    const auto& weapons = player->WeaponStatusController().LevelUpItemStatusDataList();
    return ItemIconData(AddedItemData(**std::ranges::find(weapons, rarity, &IItemStatusData::Rarity), 1, held));
  }
  // Clears the log first, so "end complete" afterwards means each callback ran exactly once, in
  // that order.
  void Reveal(std::vector<ItemIconData> entries) {
    calls.clear();
    grid->SetData(std::move(entries), true, true);
    grid->StartAnimation(0.02f, {}, [this] { calls += "end "; }, [this] { calls += "complete"; });
  }

  ItemStatusIconControllerManager icons;
  MoveUIIconController* flight = nullptr;
  ItemRewardDialog* dialog = nullptr;
  GetDirectionItemIconScroll* grid = nullptr;
  std::vector<int> detailed;
  std::string calls;
};

TEST_F(RewardTest, TheDialogBalancesItsRowsAndScrollsFromTheSixth) {
  // A row takes at most five cells, and a last row shorter than three borrows from the one above.
  // Twelve would fall into 5, 5, 2 and becomes 5, 4, 3; six becomes 3, 3 instead of 5, 1; eight
  // stays 5, 3. A lone item has no row to borrow from.
  const std::pair<int, std::vector<int>> cases[] = {
      {26, {5, 5, 5, 5, 3, 3}}, {25, {5, 5, 5, 5, 5}}, {12, {5, 4, 3}}, {8, {5, 3}}, {6, {3, 3}}, {1, {1}}};
  for (const auto& [count, rows] : cases) {
    std::vector<AddItemData> items;
    // Even and odd positions draw from two id ranges, giving 100001, 400001, 100002, 400002 and so
    // on, so no id repeats. The amounts 1, 2, 5, 10 up to 626 vary the width of the text.
    for (int i = 0; i < count; ++i) items.emplace_back((i % 2 ? 400001 : Sword) + i / 2, i * i + 1);
    dialog->OpenDialog(items, {}, true);
    engine.Wait(0.5);
    Shot("Rewards" + std::to_string(count));
    EXPECT_EQ(Rows(), rows);
    EXPECT_EQ(Get<ScrollView>("scroll").IsEnabled(), count > 25);
    engine.Tap(Vec2{320, 40});
    Settle();
    EXPECT_FALSE(Visible("rewards"));
  }
}

TEST_F(RewardTest, PacksShowTheirContentsAndUnknownItemsAreLeftOut) {
  int closed = 0;
  // With nothing left to show, the dialog stays shut and must still run the close callback at
  // once, or a caller waiting on it would hang.
  dialog->OpenDialog(AddItemData(UnknownId, 1), [&] { ++closed; }, true);
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(Visible("rewards"));

  const std::vector<AddItemData> items{{Gem, 300}, {UnknownId, 1}, {310004, 2}, {900001, 3600}};
  dialog->OpenDialog(items, {}, true);
  // One row of five cells from three known entries, so the dialog has unfolded pack contents into
  // cells of their own.
  EXPECT_EQ(Rows(), std::vector{5});
  EXPECT_TRUE(Shows("300") && Shows("2"));
  Back();

  auto& list = Get<ItemCountIconScroll>("list");
  list.Initialize(*player);
  list.SetData(items);
  Settle();
  // Index 1 is 310004 because the unknown id takes no slot. Unlike the dialog, the list keeps the
  // pack as one entry, and the tap reports the pack's own id.
  engine.Tap(list.GetItem(1)->CommonScrollButton().GetNode());
  Settle();
  EXPECT_EQ(detailed, std::vector{310004});
}

TEST_F(RewardTest, CountersCatchUpOnceTheDialogHasClosedEvenForARewardThatWasReplaced) {
  Give(Gold, 1e15);
  RewardPresenter presenter(*dialog, icons);
  int closed = 0;
  const std::vector<AddItemData> lists[] = {{{Gem, 1003}, {300020, 3}, {300013, 5}, {-2, 21}},
                                            {{Gold, 77777777.5}, {310001, 3}, {Sword, 2}}};
  // The second list opens while the first is still up. The real quantities rise before each dialog
  // opens, and the shown ones must lag until it closes.
  for (const auto& items : lists) {
    player->AddItemReal(items, PaymentType::Free);
    presenter.ShowRewardList("Gift", items, [&] { ++closed; });
    engine.Wait(2);
  }
  EXPECT_TRUE(Item(ItemType::Gem).Quantity() < Item(ItemType::Gem).RealQuantity());

  Tap("frontButton");
  engine.Wait(0.6);
  Shot("RewardFlight");
  engine.Wait(2);
  // Both callbacks ran, including that of the reward that was replaced.
  EXPECT_EQ(closed, 2);
  EXPECT_EQ(FlyingCount(), 0u);
  for (const auto& item : player->ItemStatusController().ItemStatusDataList()) {
    EXPECT_TRUE(item->Quantity() == item->RealQuantity()) << item->Id();
  }
  EXPECT_EQ(player->PassController().GameTotalPoint(), player->PassController().RealTotalPoint());
}

TEST_F(RewardTest, NoShareIsLostWhenAFlightIsHiddenOrCutShort) {
  for (const char* name : {"flight", "boxes"}) {
    auto& controller = Get<MoveUIIconController>(name);
    controller.AddSprite("gem", Item(ItemType::Gem).IconSprite());
    // The cut-short case has to come first, since the hidden case leaves the controller's node
    // inactive.
    for (const bool isCutShort : {true, false}) {
      calls.clear();
      // Ten in three icons is 3, 3 and 4, the last share taking the remainder, and the dot marks
      // the completion callback: "334.".
      controller.ValueAdditionGenerateIcon(
          "gem", {100, 100}, IntegerEx(10), 3, 0.075f, 0, true,
          [&](const INumeralEx& share) { calls += share.ToString(); }, [&] { calls += "."; });
      engine.Step(2);
      // EnforceEnd pays out before it returns. Hiding the node pays nothing at that moment, but
      // the shares must still arrive during the wait that follows.
      isCutShort ? controller.EnforceEnd() : controller.GetNode().SetActive(false);
      EXPECT_EQ(calls.empty(), !isCutShort);
      engine.Wait(2);
      EXPECT_EQ(calls, "334.") << name;
    }
    EXPECT_EQ(controller.GetNode().Find("gem")->Size().x, &controller == flight ? 40 : 55);
  }
}

TEST_F(RewardTest, TheSharesOfAFlightAddUpToTheWholeGrant) {
  auto& controller = Get<MoveUIIconController>("flight");
  controller.AddSprite("gem", Item(ItemType::Gem).IconSprite());
  // None of these divides evenly by fifteen: 1690 leaves 10 over, 1700 leaves 5 and 5293 leaves
  // 13, while 1 is smaller than the number of icons.
  for (const NumeralEx grant : {1, 1690, 1700, 5293}) {
    NumeralEx landed;
    controller.ValueAdditionGenerateIcon("gem", {100, 100}, INumeralEx(grant), 15, 0, 0, false,
                                         [&](const INumeralEx& share) { landed += NumeralEx(share); });
    controller.EnforceEnd();
    EXPECT_TRUE(landed == grant) << grant.ToString();
  }
}

TEST_F(RewardTest, OverlappingGrantsWithFractionsLeaveTheCounterExact) {
  const ItemStatusData& gold = Item(ItemType::Gold);
  // No time passes between these grants, so their flights overlap. Three times 1000.6 is 3001.8;
  // rounding each grant on its own would drift away from that total.
  for (int i = 0; i < 3; ++i) icons.AddItemGameAndReal({{Gold, 1000.6}}, {});
  player->OfflineRewardController().SetRewardRate(1.0013f, 1, 0);
  icons.AddItemGameAndReal({{Define::ItemId(ItemType::LargeGold), 7}}, {});
  icons.AddItemGameAndReal({{Gold, 5000}}, {});
  engine.Wait(3);
  EXPECT_TRUE(gold.Quantity() == gold.RealQuantity()) << gold.QuantityText();
}

TEST_F(RewardTest, AFindShakesByItsRarityAndHowManyWereHeld) {
  using enum RarityType;
  // Columns are rarity, number already held, whether the rare animation plays, and shake range.
  // Holding more tones a find down: Epic drops from 22 to 0 by nine held, and Legend from 14 with
  // the animation to 10 without it by forty. God keeps both at 99.
  const std::tuple<RarityType, int, bool, float> cases[] = {
      {Common, 0, false, 0},     {Uncommon, 0, false, 14}, {Uncommon, 4, false, 0}, {Rare, 0, false, 18},
      {Epic, 0, true, 22},       {Epic, 9, false, 0},      {Legend, 10, true, 14},  {Legend, 40, false, 10},
      {Ultimate, 31, false, 14}, {God, 99, true, 22}};
  for (const auto& [rarity, held, isRare, range] : cases) {
    EXPECT_EQ(Entry(rarity, held).IsRareAnimation, isRare) << EnumName(rarity) << held;
    EXPECT_EQ(Entry(rarity, held).VibrationRange(), range) << EnumName(rarity) << held;
  }
  EXPECT_EQ(ItemIconData(AddedItemData(Item(ItemType::Gem), 1, 0)).VibrationTime(), 0);
}

TEST_F(RewardTest, TheGridRevealsEveryCellAndThenWhatBecameOfThem) {
  std::vector<ItemIconData> entries;
  // Rarities cycle through the values 1 to 4, and entry 11 is the only one with none held, which
  // makes it the one that stops for a rare animation.
  for (int i = 0; i < 35; ++i) entries.push_back(Entry(RarityType{i % 4 + 1}, i == 11 ? 0 : 20));
  entries[32].AddedItemData.AddOption(LimitBreakItemData{3, 2});
  entries[33].AddedItemData.AddOption(ChangeItemData(Item(ItemType::Gem), 50));
  Reveal(entries);
  engine.Wait(1.6);
  Shot("RevealRare");
  // After 1.6 s cell 12 is still empty, because the reveal waits for entry 11 before going on.
  EXPECT_FALSE(grid->GetItem(12)->AddedItemData());
  ASSERT_TRUE(engine.WaitUntil([&] { return !calls.empty(); }));
  Shot("RevealEnd");
  EXPECT_EQ(calls, "end complete");
  // Fifty gems from the exchanged find fly as eight icons, so the icon count does not simply
  // follow the amount.
  EXPECT_EQ(FlyingCount(), 8u);
  EXPECT_TRUE(Shows("3"));
  engine.Tap(grid->GetItem(34)->ItemIconPosition());
  Settle();
  EXPECT_EQ(detailed, std::vector{entries[34].ItemStatusData->Id()});

  // Cells scrolled back to the first entries must not carry over the effects of those shown at the
  // end.
  grid->SetPosition(0);
  EXPECT_FALSE(Visible("limitBreakAnimation"));
  EXPECT_FALSE(Visible("cardBack"));
}

TEST_F(RewardTest, ASkippedOrEmptyRevealEndsOnce) {
  std::vector entries(3, Entry(RarityType::God, 0));
  entries[2].AddedItemData.AddOption(ChangeItemData(Item(ItemType::Gem), 2));
  Reveal(entries);
  engine.Wait(1);
  grid->SkipAnimation();
  // The second skip must change nothing: two gems give two icons, not four, and the callbacks
  // still run once.
  grid->SkipAnimation();
  EXPECT_EQ(FlyingCount(), 2u);
  engine.Wait(3);
  EXPECT_EQ(calls, "end complete");
  EXPECT_FALSE(Visible("cardBack"));
  EXPECT_EQ(grid->GetItem(1)->ItemIconPosition(), CenterOf("grid"));

  // With no cells to wait for, both callbacks run before the call returns.
  Reveal({});
  EXPECT_EQ(calls, "end complete");
}

TEST_F(RewardTest, OnlyTheReviewButtonCountsAsAReview) {
  auto& review = Get<ReviewDialog>("review");
  review.Initialize([&] { calls += "reviewed"; });
  // The review button comes last, so the check at the top of each round proves that the two
  // buttons before it reported nothing.
  for (const char* button : {"closeButton", "opinionOrRequestButton", "reviewButton"}) {
    EXPECT_EQ(calls, "");
    review.OpenDialog();
    Settle();
    Shot("Review");
    Tap(button);
    EXPECT_FALSE(Visible("review"));
  }
  EXPECT_EQ(calls, "reviewed");
  EXPECT_EQ(engine.device.openedUrls.size(), 1u);
}

}  // namespace
}  // namespace Vessil::MainGame::UI
