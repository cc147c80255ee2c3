/*
 * Places the portrait channel and its detail dialogs in a bare scene with a player and checks the
 * status, collection and treasure tabs. Tests change the player's data directly or press at points
 * on the screen, let the engine run, and then read texts, badges and node positions. ShowPortrait
 * has to come first, since it creates the player and the channel that the other helpers use. The
 * flag `isIdle` is shared with the channel and decides when it may start opening boxes.
 */
#include <gmock/gmock.h>

#include <ranges>

#include "screens/details/ItemStatusDialogManager.h"
#include "screens/portrait/UIHeroSubStatusManager.h"
#include "support/PlayerFixture.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;
using Tab = UIHeroSubStatusManager::DialogType;

constexpr int Charm = 700001, Plaque = 700002, Fish = 700021;

class PortraitTest : public Testing::PlayerFixture {
 protected:
  void ShowPortrait() {
    // Boot comes first because the dialogs and the channel are initialised with the player. Stored
    // data that has to be there from the start must be written before this method is called.
    Boot();
    channel = &Place<UIHeroSubStatusManager>("PortraitChannel");
    Place<ItemStatusDialogManager>("DetailDialogs").Initialize(*player);
    // The high sorting order puts the detail dialogs above the portrait they are opened from.
    Visible("DetailDialogs")->SetSortingOrder(500);
    // The channel gets a function instead of a value, so a test can flip `isIdle` later and the
    // channel will see it.
    channel->Initialize(*player, Reference<bool>([this] { return isIdle; }));
  }
  void Open(Tab tab) {
    channel->Open(static_cast<int>(tab));
    engine.Wait(0.6);
  }
  template <class T>
  T& Piece() const {
    return *channel->GetNode().GetComponentInChildren<T>();
  }
  static std::string TextOf(std::string_view name) { return Visible(name)->GetComponent<TextEx>()->Text(); }
  bool HasBadge(std::string_view tab) const {
    // Asks for the icon's own state, which also works while the channel is closed.
    return channel->GetNode().FindDescendant(tab)->FindDescendant("noticeIcon")->IsActiveSelf();
  }

  CollectionData& Collection(int index) const {
    return *player->CollectionDataController().CollectionDataList()[index];
  }
  void RaiseMembers(int index, int copies) {
    for (LevelUpItemStatusData* member : Collection(index).LevelUpItemStatusDataList()) {
      // The copies are given before the level-up that uses them, and each member rises once,
      // whatever the number of copies.
      Give(member->Id(), copies);
      member->LevelUp();
    }
  }
  void UnlockBooks() {
    for (CollectionButton* book : channel->GetNode().GetComponentsInChildren<CollectionButton>()) book->SetLock(false);
  }

  SacredTreasureStatusController& Sacred() const { return player->SacredTreasureStatusController(); }
  void Drop(const std::vector<int>& boxes) { Sacred().AddSacredBox(boxes); }
  void TapBoxes() {
    engine.Tap(Vec2{320, 150});
    Settle();
  }
  static std::vector<int> BoxRows() {
    // Boxes of one row share exactly the same height, so counting by y gives the row sizes,
    // greatest y first. Five boxes give 3 and 2.
    std::map<float, int, std::greater<>> byHeight;
    for (const Node* box : Visible("boxList")->Parent()->ActiveChildren()) {
      if (box->Name() == "boxList") ++byHeight[box->Position().y];
    }
    const auto sizes = std::views::values(byHeight);
    return {sizes.begin(), sizes.end()};
  }

  UIHeroSubStatusManager* channel = nullptr;
  bool isIdle = true;
};

TEST_F(PortraitTest, TheStatusFollowsTheHeroAndListsOnlyBoostsThatCount) {
  ShowPortrait();
  channel->Open(IChannelManager::LastContent);
  EXPECT_EQ(channel->NowType(), Tab::Status);
  EXPECT_FALSE(Visible("sacredTreasureButton") || Visible("spiritObjectParent") || Visible("specialStatusPanelParent"));
  const std::string before = TextOf("statusValueText");
  // Twenty line breaks make 21 values. The life count, which the next test expects as an
  // additional first row, is not among them.
  EXPECT_EQ(std::ranges::count(before, '\n'), 20);
  HeroStatusController& hero = player->HeroStatusController();
  hero.GetLevelUpData(HeroStatusType::Attack).LevelUp();
  EXPECT_NE(TextOf("statusValueText"), before);
  hero.SetValueRate(HeroStatusType::SpecialMoveCoolTime, 0.83);
  EXPECT_THAT(TextOf("statusValueText"), testing::HasSubstr("\n83%\n")) << "as when a can is opened or runs out";

  using enum SpecialStatusType;
  const auto boost = [this](SpecialStatusType type) { return player->UserStatusManager().GetData(type); };
  // One active child of the parent is not a row, hence the subtraction.
  const auto rowCount = [] { return Visible("specialStatusPanelParent")->ActiveChildren().size() - 1; };
  boost(Comrade10Release)->AddCount(9000);
  boost(GachaCountUp1)->AddCount(9000);
  boost(GachaCountUp2)->AddCount(50);
  // Three boosts run but there is one row: the first is not listed, and GachaCountUp2 takes the
  // place of GachaCountUp1 while it lasts. Its 50 seconds fall to 40 and go up to 50 with the next
  // 10. After 60 more it is over, and the 9000 seconds of GachaCountUp1, about two and a half
  // hours, show as "2h left".
  EXPECT_EQ(rowCount(), 1u);
  Skip(10);
  EXPECT_TRUE(Shows("40s left"));
  boost(GachaCountUp2)->AddCount(10);
  EXPECT_TRUE(Shows("50s left"));
  Skip(60);
  EXPECT_EQ(rowCount(), 1u);
  EXPECT_TRUE(Shows("2h left"));
  Visible("scroll")->GetComponent<ScrollView>()->SetNormalizedPosition({0, 0});
  engine.Wait(0.5);
  Shot("boosts");
}

TEST_F(PortraitTest, TheStatusCountsLivesOnceThereHasBeenAnother) {
  DataStore::Reincarnation::SaveReincarnationCount(3);
  ShowPortrait();
  Open(Tab::Status);
  EXPECT_THAT(TextOf("statusNameText"), testing::StartsWith("Reincarnations\nAttack\n"));
  EXPECT_THAT(TextOf("statusValueText"), testing::StartsWith("3\n"));
}

TEST_F(PortraitTest, AHeldButtonRaisesOneCollectionAsFarAsItsMembersAndThenTheNextComesRound) {
  ShowPortrait();
  Open(Tab::Collection);
  Shot("locked");
  channel->Close();
  UnlockBooks();
  channel->GetNode().FindDescendant("collectionButton")->GetComponent<ChangeDialogButton>()->SetLock(false);
  EXPECT_FALSE(HasBadge("collectionButton"));
  // Collections 2 and 5 can now rise, the others cannot, so the tab must open with 2 in the
  // middle.
  RaiseMembers(2, 20);
  RaiseMembers(5, 1);
  EXPECT_TRUE(HasBadge("collectionButton"));

  Open(Tab::Collection);
  const auto& tab = Piece<UICollectionContent>();
  EXPECT_EQ(tab.Central()->CollectionData(), &Collection(2));
  engine.Press(tab.Central()->GetNode().FindDescendant("levelUpButton")->WorldRect().Center());
  // Holding for three seconds repeats the level-up until the members' level is reached. It must
  // not run on into collection 5, which moves to the middle but stays at level 0.
  engine.Wait(3);
  engine.Release();
  engine.Wait(1);
  Shot("collection");
  EXPECT_EQ(Collection(2).Level(), Collection(2).LevelUpItemStatusDataList()[0]->Level());
  EXPECT_EQ(Collection(5).Level(), 0);
  EXPECT_EQ(tab.Central()->CollectionData(), &Collection(5));

  engine.Tap(*tab.Central()->GetNode().FindDescendant("levelUpButton"));
  Settle();
  EXPECT_FALSE(HasBadge("collectionButton"));
  engine.Tap(*tab.Central()->GetNode().FindDescendant("collectionItemIconList"));
  Settle();
  EXPECT_TRUE(Visible("weaponArmorStatusDialog"));
}

TEST_F(PortraitTest, AShorterBookOpensAtItsLastPageWithTheZigZagKept) {
  ShowPortrait();
  UnlockBooks();
  Open(Tab::Collection);
  auto& tab = Piece<UICollectionContent>();
  const auto middleHeight = [&] { return tab.Central()->GetNode().FindDescendant("panel")->Position().y; };
  // Page 9 lies beyond the end of the tactics book, so changing books has to fall back to its last
  // page. That panel must still sit at the lower of the two heights.
  tab.SetCenter(9);
  engine.Wait(0.2);
  ASSERT_EQ(middleHeight(), CollectionPanel::BottomPosition);
  Tap("tacticsButton");
  EXPECT_EQ(tab.Central()->CollectionData(), player->CollectionDataController().CollectionDataList().back().get());
  EXPECT_EQ(middleHeight(), CollectionPanel::BottomPosition);
  for (const auto& each : player->CollectionDataController().CollectionDataList()) {
    EXPECT_TRUE(player->MainSkillManager().GetSkillIcon(each->SkillId())) << each->Name();
  }

  // Leaving halfway gives the input back.
  engine.Tap(*Visible("specialMoveButton"));
  // The change to the next book is still under way after 0.4 seconds. Closing now must lift the
  // cover over the input, and the tab reopens with the tactics book and its panels within their
  // two heights.
  engine.Wait(0.4);
  channel->Close();
  EXPECT_FALSE(Director::I().Overlay().IsCovering());
  Open(Tab::Collection);
  EXPECT_EQ(tab.Central()->CollectionData()->CollectionType(), CollectionType::Tactics);
  EXPECT_GE(middleHeight(), CollectionPanel::BottomPosition);
  EXPECT_LE(middleHeight(), CollectionPanel::TopPosition);
}

TEST_F(PortraitTest, BoxesOpenThenNewTreasuresArePresentedThenLaterBoxesFollow) {
  ShowPortrait();
  // Plaque is owned beforehand, so its box is opened without a presentation. Charm comes twice but
  // is presented once.
  Give(Plaque);
  Drop({Charm, Plaque, Charm, 700010, Fish});
  EXPECT_TRUE(HasBadge("sacredTreasureButton"));
  // While the game is not idle the boxes wait, even with the tab open.
  isIdle = false;
  Open(Tab::SacredTreasure);
  EXPECT_FALSE(Visible("boxList"));
  isIdle = true;
  engine.Wait(0.6);
  EXPECT_THAT(BoxRows(), ElementsAre(3, 2));
  TapBoxes();
  Shot("boxes");
  engine.Press({320, 300});
  engine.MoveTo({320, 500}, 5);
  engine.Release();
  engine.Wait(0.5);
  ASSERT_TRUE(Visible("tapHint")) << "a swipe is no tap";
  TapBoxes();
  // This box arrives while the first ones are being dealt with. It must not interrupt the
  // presentations and gets a row of its own after them.
  Drop({Plaque});
  for (const int id : {Charm, 700010, Fish}) {
    EXPECT_TRUE(channel->IsOpenDialog());
    EXPECT_EQ(TextOf("titleText"), Sacred().GetData(id)->Name());
    EXPECT_FALSE(Visible("boxList") || Visible("levelUpButton"));
    Back();
  }
  EXPECT_THAT(BoxRows(), ElementsAre(1));
  engine.Wait(2);
  Back();
  EXPECT_FALSE(channel->IsOpenDialog());
  // One plaque from the start and one from each of the two drops.
  EXPECT_EQ(Sacred().GetData(Plaque)->Quantity(), 3);
  Shot("shelves");
}

TEST_F(PortraitTest, ManyBoxesScrollAlongAndLeavingLosesNothing) {
  ShowPortrait();
  // The parentheses matter: they make 29 copies of Charm, where braces would make a list of the
  // two numbers.
  Drop(std::vector(29, Charm));
  Open(Tab::SacredTreasure);
  // Six rows of four, one of three and one of two hold the 29 boxes.
  EXPECT_THAT(BoxRows(), ElementsAre(4, 4, 4, 4, 4, 4, 3, 2));
  engine.Wait(6);
  EXPECT_GT(Visible("boxList")->WorldRect().y, 0);
  engine.Press({320, 300});
  engine.MoveTo({320, 600}, 10);
  engine.Release();
  ASSERT_TRUE(Visible("boxList"));

  channel->Close();
  EXPECT_FALSE(channel->IsOpenDialog());
  // The treasures are credited in full although the show was cut short, and reopening the tab does
  // not repeat it.
  EXPECT_EQ(Sacred().GetData(Charm)->Quantity(), 29);
  Open(Tab::SacredTreasure);
  EXPECT_FALSE(Visible("boxList") || Visible("sacredTreasureStatusDialog"));
}

TEST_F(PortraitTest, TreasuresRiseOneByOneOrAllAtOnce) {
  ShowPortrait();
  Give(Charm, 3);
  Give(Plaque, 4);
  Give(Fish, 50);
  Open(Tab::SacredTreasure);
  engine.Tap(channel->UISacredTreasureContent().GetItem(0)->GetNode());
  Settle();
  EXPECT_FALSE(Visible("leftButton"));
  Tap("levelUpButton");
  EXPECT_EQ(Sacred().GetData(Charm)->Level(), 2);
  Tap("rightButton");
  engine.Wait(0.6);
  Shot("treasure");
  // Of the four plaques, the first is the treasure itself, so three are left for level-ups, the
  // next of which costs one. Raising all at once uses them up and ends at level 4.
  EXPECT_EQ(TextOf("quantityText"), "3/1");

  channel->Close();
  EXPECT_FALSE(Visible("sacredTreasureStatusDialog"));
  Open(Tab::SacredTreasure);
  Tap("allLevelUpButton");
  EXPECT_EQ(Sacred().GetData(Plaque)->Level(), 4);
  EXPECT_TRUE(Sacred().GetData(Fish)->IsMaxLevel());
  EXPECT_FALSE(HasBadge("sacredTreasureButton"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
