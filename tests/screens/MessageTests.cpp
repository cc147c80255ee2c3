/*
 * Tests the message box by posting handmade letters straight into the player's message data while
 * the dialog is open. The fixture empties the box first, so that the titles, day limits and
 * rewards read from the screen come from the test's own letters. Taking a letter is checked
 * against the player's holdings, and in one test against what was stored at each save. Other tests
 * cover letters that cannot be taken yet, because of a video or because no season is running.
 */
#include <gmock/gmock.h>

#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ItemKind.h"
#include "data/master/MasterTables.h"
#include "mainscreen/frame/ScreenButton.h"
#include "network/records/PassHeldData.h"
#include "rules/PlayerControllers.h"
#include "rules/pass/PassTrack.h"
#include "screens/messages/MessageDialog.h"
#include "support/GameSceneFixture.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;

constexpr int Gem = Define::ItemId(ItemType::Gem);

/// An empty box, for letters that the local server never sends.
class Mailbox : public Testing::GameSceneFixture {
 protected:
  // Entering the scene may already bring letters, so they are taken before the dialog opens.
  Mailbox() {
    Enter();
    Box().ReceaveMessageData(Box().MessageDataList());
    Dialog().OpenDialog();
    Settle();
  }

  MessageDataManager& Box() const { return Player().MessageDataManager(); }
  static MessageDialog& Dialog() { return *World::I().Root().GetComponentInChildren<MessageDialog>(); }
  static std::int64_t Now() { return Director::I().UserCommon().NowTimeValue(); }
  double Gems() const { return NumeralEx(Player().ItemStatusController().GemStatusData().RealQuantity()).GetValueD(); }

  // The defaults suit an ordinary letter: dated now in seconds, without an end, and open to
  // collective receiving. Tests change single fields afterwards.
  static MessageSaveData Letter(const std::string& title, std::vector<MessageItemSaveData> items) {
    MessageSaveData letter;
    letter.ReceiveDate = Now();
    letter.Items = std::move(items);
    letter.IsCollectivelyRecieve = true;
    letter.MessageText.emplace().English = {title, "Dear <color=#FF0000>cat"};
    return letter;
  }
  void Post(MessageSaveData letter) { Box().AddMessageData(Data::MessageData(std::move(letter))); }

  /// The texts of the showing labels of that name.
  static std::vector<std::string> Texts(std::string_view within, std::string_view name) {
    std::vector<std::string> texts;
    for (const TextEx* label : Visible(within)->GetComponentsInChildren<TextEx>()) {
      if (label->GetNode().Name() == name && label->GetNode().IsActiveInHierarchy()) texts.push_back(label->Text());
    }
    return texts;
  }
};

TEST_F(Mailbox, ListsNewestFirstWhoeverDatedThemAndCountsDownOnlyWhatExpiresWithinAYear) {
  EXPECT_TRUE(Visible("noneMessageText"));
  MessageSaveData gift(-1, MessageType::Local, {{Gem, 1}}, false), soon = Letter("soon", {}), late = Letter("late", {});
  // This date is in milliseconds, while the others are in seconds. Compared raw it would look far
  // newer than the rest; brought to one unit it lies 10 seconds back, between soon and late.
  gift.ReceiveDate = (Now() - 10) * 1000;
  soon.TermTime = Now() + 2 * UserCommonManager::Hour + 60;
  late.ReceiveDate -= 20;
  // 400 days is more than a year, so this letter gets no countdown even though it does end.
  late.TermTime = Now() + 400 * UserCommonManager::Day;
  for (const auto& letter : {late, gift, soon}) Post(letter);

  EXPECT_THAT(Texts("content", "titleText"), ElementsAre("soon", "Today's gift", "late"));
  EXPECT_THAT(Texts("content", "dayLimitText"), ElementsAre("2h left"));
  EXPECT_FALSE(Visible("noneMessageText"));

  // Passes the end of the first letter by one second, after which it must lose its label and
  // posting it again must not bring one back.
  Skip(2 * UserCommonManager::Hour + 61);
  EXPECT_THAT(Texts("content", "dayLimitText"), ElementsAre());
  Post(soon);
  EXPECT_THAT(Texts("content", "dayLimitText"), ElementsAre());
}

TEST_F(Mailbox, AttachmentsStandInBalancedRowsAndScrollFromTheFourth) {
  // Expected row sizes: 11 items stand as 5, 3 and 3 and not as 5, 5 and 1, and 7 as 4 and 3. The
  // empty case holds just the unknown item, which must not show at all.
  const std::vector<std::vector<int>> cases{{5, 5, 3, 3}, {5}, {4, 3}, {5, 3, 3}, {}};
  for (const std::vector<int>& expected : cases) {
    std::vector<MessageItemSaveData> items{{987654321, 1}};  // Unknown to this version.
    for (const int size : expected) {
      // The growing list size doubles as the table index, so each attachment is a different
      // weapon.
      for (int i = 0; i < size; ++i) items.push_back({Tables().WeaponStatus.at(items.size()).Id, 2});
    }
    Post(Letter("parcel", items));
    Tap("button");
    EXPECT_TRUE(Shows("Dear <color=#FF0000>cat"));

    std::vector<int> sizes;
    for (const auto* row : Visible("messageDescriptionDialog")->GetComponentsInChildren<AttachmentRow>()) {
      if (!row->GetNode().IsActiveInHierarchy()) continue;
      sizes.push_back(static_cast<int>(std::ranges::count_if(row->GetNode().GetComponentsInChildren<ItemCountIcon>(),
                                                             &Component::IsActiveAndEnabled)));
    }
    EXPECT_EQ(sizes, expected);
    if (const Node* area = Visible("itemIconScroll")) {
      EXPECT_EQ(area->GetComponent<ScrollView>()->IsActiveAndEnabled(), expected.size() > 3);
      // Up to three rows the area fits its content, 88 per row less 6: 82 for one row and 258 for
      // three. From the fourth on it stays at 305 and scrolls.
      EXPECT_EQ(area->Size().y, expected.size() > 3 ? 305 : 88 * std::ssize(expected) - 6);
    }
    Tap("button");
    // A letter without usable items opens no reward dialog, so there is nothing to go back from.
    if (!expected.empty()) Back();
    Settle();
    EXPECT_FALSE(Visible("messageDescriptionDialog"));
    EXPECT_TRUE(Box().MessageDataList().empty());
  }
}

TEST_F(Mailbox, NoSaveHoldsAPackTogetherWithItsLetter) {
  const auto& shop = Tables().ShopData;
  // Looks for a pack that holds nothing but paid gems, so that the expected total is a simple sum.
  const auto pack = std::ranges::find_if(
      shop, [](const ShopMasterData& row) { return row.PaidGemCount > 0 && row.ShopItemDataList.empty(); });
  ASSERT_NE(pack, shop.end());
  const MessageItemSaveData attached{MessageItemSaveData::PackId + pack->Id, 1};
  Post(Letter("packs", {attached, attached, {Gem, 7}}));

  const double expected = Gems() + 2 * pack->PaidGemCount + 7;
  std::vector<std::pair<double, std::size_t>> saves;
  // Records at each save both the gems and the number of stored letters. Exactly one save is
  // allowed, with everything paid and the letter gone, so no stored state can hold both or
  // neither.
  Player().OnSaved.Subscribe(&listener,
                             [&] { saves.emplace_back(Gems(), DataStore::Message::LoadMessageList().size()); });
  Tap("button");
  Tap("button");
  EXPECT_THAT(saves, ElementsAre(std::pair(expected, std::size_t{0})));
  // Two packs and the loose gems are merged into one reward entry.
  EXPECT_EQ(Texts("itemRewardDialog", "countText").size(), 1u);
}

TEST_F(Mailbox, ALetterPaysAllThatItLists) {
  const auto& shop = Tables().ShopData;
  const auto pack = std::ranges::find(shop, static_cast<int>(ShopItemType::ProteinPack), &ShopMasterData::Group);
  ASSERT_NE(pack, shop.end());
  Post(Letter("two packs", {{MessageItemSaveData::PackId + pack->Id, 2}}));
  std::map<int, double> expected;
  const auto owned = [this](int id) {
    return static_cast<double>(NumeralEx(Player().ItemStatusController().GetItemStatusData(id)->RealQuantity()));
  };
  // Takes the expected amounts from the letter's own list before it is opened, added to what is
  // owned at that time.
  for (const AddItemData& item : Box().MessageDataList().front()->GetItemList()) {
    expected[item.Id] = owned(item.Id) + static_cast<double>(item.LongCount());
  }
  ASSERT_GT(expected.size(), 1);
  Tap("button");
  Tap("button");
  for (const auto& [id, count] : expected) EXPECT_EQ(owned(id), count) << id;
}

// Of the five letters only the two with 100 gems may be taken together: one needs a video, one
// must be opened by hand and one holds nothing. A second tap must therefore change nothing.
TEST_F(Mailbox, ReceiveAllMergesWhatItMayTakeAndLeavesTheRest) {
  MessageSaveData video = Letter("video", {{Gem, 1000}}), byHand = Letter("by hand", {{Gem, 5}});
  video.IsAd = true;
  byHand.IsCollectivelyRecieve = false;
  const MessageSaveData gems = Letter("gems", {{Gem, 100}});
  for (const auto& letter : {gems, video, byHand, Letter("words", {}), gems}) Post(letter);

  const double before = Gems();
  Tap("allReceaveButton");
  EXPECT_THAT(Texts("itemRewardDialog", "countText"), ElementsAre("200"));
  Back();
  Tap("allReceaveButton");
  EXPECT_EQ(Gems(), before + 200);
  EXPECT_THAT(Texts("content", "titleText"), ElementsAre("video", "by hand", "words"));

  Back();
  Director::I().UserCommon().SetAdSkip(true);
  Dialog().OpenDialog();
  Tap("allReceaveButton");
  // With videos skipped the 1000 gems join the 200 from before, while the letter for opening by
  // hand still stays out.
  EXPECT_EQ(Gems(), before + 1200);
}

TEST_F(Mailbox, WhatEndsWithASeasonWaitsInTheBoxUntilOneRuns) {
  // The season's end has to be in storage before Enter, as the scene picks it up while loading.
  const auto enter = [this](std::int64_t seasonEnd) {
    Director::I().Storage().Add(TempKey::PassData, PassHeldData{1, "first season", seasonEnd});
    Enter();
    Dialog().OpenDialog();
    Settle();
  };
  const auto pack =
      std::ranges::find(Tables().ShopData, static_cast<int>(ShopItemType::PremiumPass), &ShopMasterData::Group);
  Post(Letter("pass", {{MessageItemSaveData::PackId + pack->Id, 1}}));
  Post(Letter("points", {{static_cast<int>(ItemKind::SeasonPoint), 5}}));
  Post(Letter("gems", {{Gem, 7}}));

  // A season that ends now counts as over, so only the gems are paid and the pass and the points
  // stay in the box.
  enter(Now());
  Tap("allReceaveButton");
  Back();
  EXPECT_THAT(Texts("content", "titleText"), ElementsAre("pass", "points"));
  Tap("allReceaveButton");
  EXPECT_TRUE(Shows("once a new season has begun"));
  Back();

  enter(Now() + UserCommonManager::Day);
  Tap("allReceaveButton");
  EXPECT_TRUE(PremiumPassOf(Player()).IsActive());
  EXPECT_TRUE(Box().MessageDataList().empty());
}

TEST_F(Mailbox, TheSkipPassFreesVideoLettersInTheOpenBox) {
  MessageSaveData video = Letter("video", {{Gem, 1000}});
  video.IsAd = true;
  Post(video);
  const Node& badge =
      World::I().Root().FindDescendant("messageButton")->GetComponent<ScreenButton>()->Badge().GetNode();
  const auto& receiveAll = *Visible("allReceaveButton")->GetComponent<CommonButton>();
  // The only letter needs a video, so the badge and the button depend on the pass alone. Going
  // back to false shows that they follow in both directions without the box being reopened.
  for (const bool hasPass : {false, true, false}) {
    Director::I().UserCommon().SetAdSkip(hasPass);
    EXPECT_EQ(badge.IsActiveSelf(), hasPass);
    EXPECT_EQ(receiveAll.IsEnable(), hasPass);
  }
}

}  // namespace
}  // namespace Vessil::MainGame::UI
