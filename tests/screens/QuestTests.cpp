/*
 * Drives the daily, repeat, beginner and pass reward screens in a running scene and compares the
 * live balance, a fresh load of the save and what is on screen. A test enters the scene, sets
 * progress straight in the player data, opens a dialog, taps a row and reads the results. Shared
 * helpers find rows by the address of the live quest, while saved state is read through a second
 * player manager that replaces a fixture member. Rewards are expected in the save before their
 * display has caught up, so waits stand before checks on what is shown.
 */
#include <gmock/gmock.h>

#include <ranges>

#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "platform/desktop/sheets/AdCard.h"
#include "screens/pass/PassDialog.h"
#include "screens/quests/QuestDialog.h"
#include "screens/quests/beginner/BeginnerQuestDialog.h"
#include "services/ads/AdManager.h"
#include "services/ads/GdprUtility.h"
#include "support/GameSceneFixture.h"
#include "support/RulesHarness.h"

namespace {

using namespace Engine;
using namespace Vessil;
using namespace Vessil::MainGame::Data;
using namespace Vessil::MainGame::UI;
using Notice = NoticeIcon::NoticeType;

class QuestScreens : public Testing::GameSceneFixture {
 protected:
  QuestScreens() { DataStore::Login::SaveCompleteLoginBonusFlag(true); }

  // The search result is dereferenced unchecked, so the component has to exist in the current
  // scene. A test that expects it to be absent must ask the scene itself.
  template <class T>
  T& Find() {
    return *engine.Scene().GetComponentInChildren<T>();
  }
  template <class T>
  T& Open() {
    Find<T>().OpenDialog();
    Settle();
    // Looked up again once things have settled, so the caller gets the component as it stands
    // after opening.
    return Find<T>();
  }
  // The outer star takes the list's pointer from the iterator and the inner one the quest from the
  // pointer. Neither is checked: an id that isn't in the list dereferences the end iterator.
  static IQuestData& WithId(const auto& quests, int id) {
    return **std::ranges::find_if(quests, [id](const auto& quest) { return quest->Id() == id; });
  }
  IQuestData& Daily(int id) { return WithId(Player().QuestDataController().DailyQuestDataList(), id); }
  IQuestData& Repeat(int id) { return WithId(Player().QuestDataController().RepeatQuestDataList(), id); }
  // Sets the progress to exactly the goal, which meets the quest but leaves its reward unclaimed.
  static void Finish(IQuestData& quest) { quest.SetValue(quest.QuestValue()); }

  /// The row of that list that shows the quest.
  template <class List>
  auto& RowOf(const IQuestData& quest) {
    for (auto* row : Find<List>().ItemList()) {
      // Compares addresses, not ids, so the quest must come from the live player. The same quest
      // taken from Saved() is another object and would end in the throw below.
      if (&row->QuestData()->QuestData() == &quest) return *row;
    }
    throw std::runtime_error("no row shows the quest");
  }
  /// Returns at the release.
  template <class List>
  void Press(const IQuestData& quest) {
    // Rows may still be moving after an earlier change. Settling first makes the tap land on the
    // row where it comes to rest.
    Settle();
    engine.Tap(RowOf<List>(quest).GetNode().template GetComponentInChildren<AdButton>()->GetNode());
  }
  Notice BadgeOf(std::string_view button) {
    for (ScreenButton* each : engine.Scene().GetComponentsInChildren<ScreenButton>()) {
      if (each->GetNode().Name() == button) return each->Badge().IconType();
    }
    throw std::runtime_error("no such button");
  }

  ItemStatusData& GemItem() { return Player().ItemStatusController().GemStatusData(); }
  // Adding to a zero IntegerEx turns the quantity into one whose Value() is a plain number.
  // RealQuantity() is read because Quantity() can lag behind it while a reward is being shown.
  std::int64_t Gems() { return (IntegerEx() + GemItem().RealQuantity()).Value(); }
  /// What a game that was killed now would load.
  PlayerDataManager& Saved() {
    // Loads a second manager beside the live one that Player() returns. Each call destroys the
    // manager of the call before, so references into it last only until the next Saved() or
    // SavedGems(). Tests read further saved state through player right after such a call.
    player = std::make_unique<PlayerDataManager>();
    player->Initialize(allies, enemies);
    return *player;
  }
  std::int64_t SavedGems() {
    return (IntegerEx() + Saved().ItemStatusController().GemStatusData().RealQuantity()).Value();
  }
};

class QuestDialogTest : public QuestScreens {
 protected:
  /// Starts the claim loop of a quest that pays 20 gems for every 200.
  IQuestData& StartClaiming(int value) {
    // With 1300, for example, six claims of 200 are due: they pay 120 gems and leave a progress of
    // 100. The loop is still running when this returns.
    Enter();
    Repeat(103).SetValue(value);
    Open<QuestDialog>().SetRepeatQuest();
    // Has to be read before the press, because the press begins to pay.
    gems = Gems();
    Press<QuestInfinityScroll>(Repeat(103));
    return Repeat(103);
  }

  // The balance just before the press, from which the tests measure what was paid.
  std::int64_t gems = 0;
};

TEST_F(QuestDialogTest, ADailyQuestRisesWhenItIsMetPaysOnceIsSavedAndSinks) {
  Enter();
  // The goal is 2. A progress of 9 shows that the row caps its text at "2/2".
  Daily(4).SetValue(9);
  Open<QuestDialog>();
  auto& list = Find<QuestInfinityScroll>();
  EXPECT_EQ(&RowOf<QuestInfinityScroll>(Daily(4)), list.GetItem(0));
  EXPECT_TRUE(Shows("2/2") && Shows("Clear the Gold Mine ×2") && Shows("Resets in"));

  gems = Gems();
  Press<QuestInfinityScroll>(Daily(4));
  EXPECT_EQ(Gems(), gems + 150);
  // This also refills player from the save, which the next check reads.
  EXPECT_EQ(SavedGems(), gems + 150);
  EXPECT_TRUE(WithId(player->QuestDataController().DailyQuestDataList(), 4).IsReceive());
  // The claimed quest is now the last row, so the list is scrolled to its last index and given one
  // frame to lay the row out before it is looked up.
  list.SetPosition(list.MaxItemCount() - 1);
  engine.Step();
  EXPECT_EQ(&RowOf<QuestInfinityScroll>(Daily(4)), list.GetItem(list.MaxItemCount() - 1));
  EXPECT_TRUE(Visible("rewardCompleteObject"));
}

TEST_F(QuestDialogTest, TheBadgeTellsVideosApartAndOnlyAWatchedOnePaysItsOwnQuest) {
  Enter();
  EXPECT_EQ(BadgeOf("questButton"), Notice::None);
  // Quest 10 pays for a watched video and lights the video badge when it alone is met. Once quest
  // 3, which needs no video, is met as well, the normal badge wins.
  Finish(Daily(10));
  EXPECT_EQ(BadgeOf("questButton"), Notice::Movie);
  Finish(Daily(3));
  EXPECT_EQ(BadgeOf("questButton"), Notice::Normal);

  Director::I().Ad().Initialize();
  Director::I().Ad().SelectAdPlatform(AdPlatform::Admob);
  // The consent form has to be answered before a video can be tried, hence the short wait for its
  // first choice.
  Start(&listener, GdprUtility::LoadAndShowConsentFormIfRequired());
  engine.Wait(0.3);
  Tap("choice1");
  Open<QuestDialog>();
  // The first round closes the video after half a second and must pay nothing. The second stays
  // for its full length plus half a second and must pay.
  for (const bool isWatched : {false, true}) {
    Press<QuestInfinityScroll>(Daily(10));
    ASSERT_TRUE(engine.WaitUntil([] { return Visible("dismissButton"); }));
    if (isWatched) {
      // Moves the pressed quest one row down.
      Finish(Daily(4));
      // Releasing quest 5 changes the list as well while the video plays. A reward tied to the
      // row's index instead of the quest would now go to the wrong one, which the check on quests
      // 3 and 4 would catch.
      static_cast<DailyQuestData&>(Daily(5)).SetReleaseFlag(true);
    }
    engine.Wait(isWatched ? AdCard::Seconds + 0.5 : 0.5);
    engine.Tap(*Visible(isWatched ? "choice" : "dismissButton"));
    engine.Wait(1);
    EXPECT_EQ(Daily(10).IsReceive(), isWatched);
    EXPECT_FALSE(Daily(3).IsReceive() || Daily(4).IsReceive());
    if (!isWatched) Back();  // The notice that the video was cut short.
  }
}

TEST_F(QuestDialogTest, AQuestThatIsUnlockedIsListedAtOnce) {
  Enter();
  Open<QuestDialog>();
  const int listed = Find<QuestInfinityScroll>().MaxItemCount();
  // No frame is stepped between the release and the count, so the list has to take the quest in
  // during the call itself.
  static_cast<DailyQuestData&>(Daily(5)).SetReleaseFlag(true);
  EXPECT_EQ(Find<QuestInfinityScroll>().MaxItemCount(), listed + 1);
}

TEST_F(QuestDialogTest, OnePressTakesEveryRepeatRewardInTurn) {
  const IQuestData& quest = StartClaiming(1300);
  // Six claims are due, and the press alone must not have paid them all: they come one after
  // another.
  EXPECT_LT(Gems(), gems + 120);
  engine.Wait(0.6);
  EXPECT_EQ(Gems(), gems + 120);
  EXPECT_EQ(SavedGems(), gems + 120);
  // 1300 less six times 200 leaves 100, which is short of another claim, so the quest also gives
  // up the first row.
  EXPECT_TRUE(Shows("100/200"));
  EXPECT_NE(&RowOf<QuestInfinityScroll>(quest), Find<QuestInfinityScroll>().GetItem(0));
}

TEST_F(QuestDialogTest, WhateverTakesItsRowAwayPaysTheRestOfALoopAtOnce) {
  // The ways a row can be lost: the dialog closes, the other tab is shown, a newly released quest
  // changes the list, or a newly met quest is sorted in by a refresh.
  const std::function<void()> interruptions[] = {
      [&] { Find<QuestDialog>().HideAtOnce(); },
      [&] { Find<QuestDialog>().SetDailyQuest(); },
      [&] { static_cast<RepeatQuestData&>(Repeat(108)).SetReleaseFlag(true); },
      [&] { Finish(Repeat(102)), Find<QuestInfinityScroll>().ResetInfo(); },
  };
  for (const auto& interrupt : interruptions) {
    // 500 claims are far more than can run before the interruption, which follows at once.
    const IQuestData& quest = StartClaiming(200 * 500);
    interrupt();
    // Checked without a step in between: the interruption itself must pay the remaining claims,
    // down to zero progress and 500 times 20 gems, and save them.
    EXPECT_EQ(quest.Value(), 0);
    EXPECT_EQ(SavedGems(), gems + 20 * 500);
  }
}

TEST_F(QuestDialogTest, ALoopFollowsItsQuestToAnEarlierRow) {
  Enter();
  // Quest 102 is met first so that it stands above 103. Clearing it later and refreshing the list
  // moves 103 up while its loop runs.
  Finish(Repeat(102));
  Repeat(103).SetValue(200 * 20);
  Open<QuestDialog>().SetRepeatQuest();
  gems = Gems();
  Press<QuestInfinityScroll>(Repeat(103));
  Repeat(102).SetValue(0);
  Find<QuestInfinityScroll>().ResetInfo();
  // Progress is left over, so the move did not pay everything at once as losing the row does. The
  // loop goes on and its 20 claims add up to 400 gems.
  EXPECT_GT(Repeat(103).Value(), 0);
  engine.Wait(2);
  EXPECT_EQ(Gems(), gems + 20 * 20);
}

TEST_F(QuestDialogTest, LeavingTheSceneInALoopLosesNothing) {
  StartClaiming(200 * 500);
  Enter();
  // How many claims ran before the scene was left doesn't matter. After three, 60 gems are paid
  // and 99400 progress remains, worth 9940, which again makes 10000.
  EXPECT_EQ(Gems() + Repeat(103).Value() / 200 * 20, gems + 20 * 500);
}

TEST_F(QuestDialogTest, EveryKindOfGoalIsWordedWholeAndRepeatsCountLevelUps) {
  Boot();
  auto& row = Place<QuestPanel>("QuestCell");
  // Both quests are built on this one object and read it when they are worded, so changing its
  // fields below changes both. It has to outlive them.
  QuestMasterData master{.QuestValue = 7};
  DailyQuestData daily(master, {});
  RepeatQuestData repeat(master, {});
  const auto wording = [&](IQuestData& quest) {
    // The last argument tells the panel whether it shows a repeat quest, which picks the other
    // wording.
    row.SetData(std::make_shared<QuestPanelData>(quest), nullptr, &quest == &repeat);
    return row.GetText();
  };
  for (const MissionType kind : EnumValues<MissionType>()) {
    master.MissionType = kind;
    for (const std::string& text : {wording(daily), wording(repeat)}) {
      // A kind without text fails here unless it is None, and None must have no text. The next
      // check finds placeholders left unfilled and line breaks.
      EXPECT_EQ(text.empty(), kind == MissionType::None) << "the text of " << EnumName(kind) << " in Mission.json";
      EXPECT_EQ(text.find_first_of("{/\n"), std::string::npos) << EnumName(kind) << ": " << text;
    }
  }
  master.MissionType = MissionType::HeroAttackLevel;
  // The daily wording names the goal of 7, while the repeat wording counts level-ups and leaves
  // the number out.
  EXPECT_EQ(wording(daily), "Raise Attack to Lv.7");
  EXPECT_EQ(wording(repeat), "Level up Attack");
}

class BeginnerQuestTest : public QuestScreens {
 protected:
  /// Claims that day's quests, the last of them by a tap.
  void FinishDay(int day) {
    // Needs the dialog to be open and the day to have at least one quest, since front() is taken
    // unchecked. All of the day's quests are met first, then all but the first are claimed
    // directly, so the tap on that first one is the claim that completes the day.
    std::vector<IQuestData*> quests;
    for (const auto& quest : Player().QuestDataController().BeginnerQuestDataList()) {
      if (quest->Day() == day) Finish(*quests.emplace_back(quest.get()));
    }
    for (IQuestData* quest : quests | std::views::drop(1)) quest->GetReward();
    Find<BeginnerQuestDialog>().SelectDay(day);
    Press<BeginnerQuestInfinityScroll>(*quests.front());
  }
  /// Taps through the reward dialog and any boxes, during which no review may be asked for.
  void Collect() {
    Back();
    // Runs once for each box that opens, and not at all when the day gave none.
    while (Visible("itemLotteryManager")) {
      ASSERT_TRUE(engine.WaitUntil(
          [] {
            return Visible("itemLotteryManager")
                ->GetComponent<ItemLotteryManager>()
                ->CloseButtonObject()
                .IsActiveSelf();
          },
          60));
      // Leaves time for a review request that comes too early to show up before the check.
      engine.Wait(1.5);
      EXPECT_FALSE(Visible("reviewButton"));
      engine.Tap(Find<ItemLotteryManager>().CloseButtonObject());
      Settle();
    }
    // A request that is due now has time to appear, so callers can check for it right away.
    engine.Wait(1.5);
  }
};

TEST_F(BeginnerQuestTest, DaysOpenWithLoginsAndOnlyOpenOnesLightTheButton) {
  Enter();
  const auto& quests = Player().QuestDataController().BeginnerQuestDataList();
  // Quest 205 belongs to a day that isn't open yet, so meeting it must leave the button dark.
  // Quest 105 belongs to the first day.
  Finish(WithId(quests, 205));
  EXPECT_EQ(BadgeOf("beginnerQuestButton"), Notice::None);
  Finish(WithId(quests, 105));
  EXPECT_EQ(BadgeOf("beginnerQuestButton"), Notice::Normal);

  Open<BeginnerQuestDialog>();
  Tap("lockObject");
  EXPECT_TRUE(Shows("Log in on 7 different days") && Shows("Raise Ash to Lv.20"));
  // Twenty days on, the period has run out while the dialog is open, and its countdown must go.
  Skip(20 * UserCommonManager::Day);
  EXPECT_FALSE(Visible("remainingTimeText"));
}

TEST_F(BeginnerQuestTest, ThereIsNoDialogOnceThePeriodIsOver) {
  Enter();
  // An end time of zero lies in the past. The second Enter() is needed because the first scene was
  // set up while the period still ran.
  DataStore::Quest::SaveBeginnerQuestEndTime(0);
  Enter();
  EXPECT_FALSE(engine.Scene().GetComponentInChildren<BeginnerQuestDialog>());
}

TEST_F(BeginnerQuestTest, TheClaimThatEndsADaySavesItsRewardAndTheFirstOneAsksForAReview) {
  Enter();
  Open<BeginnerQuestDialog>();
  const auto gems = Gems();
  FinishDay(1);
  // Saved by the press itself, while the reward dialog is still open.
  EXPECT_EQ(SavedGems(), gems + 100);
  EXPECT_EQ(Count(ItemType::LotItem2), 1);
  EXPECT_TRUE(Shows("Day 1 Complete!"));
  Collect();
  EXPECT_TRUE(Visible("reviewButton") && Visible("stamp") && Visible("completeRewardItemIconGetCoverList"));
  Back();

  // The first day asked for a review, the second must not, and the third asks again because none
  // was completed.
  FinishDay(2);
  Collect();
  EXPECT_FALSE(Visible("reviewButton"));
  FinishDay(3);
  Collect();
  EXPECT_TRUE(Visible("reviewButton"));
}

TEST_F(BeginnerQuestTest, TheLastDayPaysTheGrandPrizeBeforeAnythingIsShown) {
  Enter();
  // With the review done, no day may ask for one, so the loop below can demand that nothing but
  // the rewards appears.
  Player().UserStatusManager().CompleteReview();
  Open<BeginnerQuestDialog>();
  // Day 4 is held back, which shows that the grand prize depends on the last day completed and not
  // on the highest day.
  for (const int day : {1, 2, 3, 5, 6, 7}) {
    FinishDay(day);
    Collect();
    ASSERT_FALSE(Visible("reviewButton") || Visible("allCompleteDialog"));
  }
  Shot("stamps");
  const auto gems = Gems();
  FinishDay(4);
  // 100 gems for the day and 5000 for the whole set are in the save before the reward dialog is
  // closed.
  EXPECT_EQ(SavedGems(), gems + 100 + 5000);
  EXPECT_TRUE(DataStore::Quest::LoadBeginnerQuestComplete());
  Collect();
  Shot("all_complete");
  Tap("okButton");
  engine.Wait(4);
  // Quantity() must have caught up with RealQuantity() once the closing scene has run.
  EXPECT_TRUE(GemItem().Quantity() == GemItem().RealQuantity());
}

class PassDialogTest : public QuestScreens {
 protected:
  PassController& Pass() { return Player().PassController(); }
  void ReachRank(int rank) {
    // Adds just the points that are missing: from zero, rank 30 takes 29 times RankUpNeedPoint.
    // Points alone don't raise the rank, so RankUp() is then called until it is reached. The total
    // must not already exceed the target, or the difference turns negative.
    Pass().AddPoint((rank - 1) * PassController::RankUpNeedPoint - Pass().RealTotalPoint());
    while (Pass().Rank() < rank) Pass().RankUp();
  }
  void GivePremium() { PremiumPassOf(Player()).SetCount(Pass().EndTime()); }
  void TapReward(const PassRewardPanel& row, bool isPremium) {
    Settle();
    engine.Tap(row.Side(isPremium).GetNode().WorldRect().PointAt({0.1f, 0.3f}));  // Beside the icon.
    Settle();
  }
  PassQuestData& ActiveQuest(bool isPremium) {
    // Dereferenced unchecked: the track must have an active quest.
    return **std::ranges::find_if(Pass().PassQuestDataList(), [=](const auto& quest) {
      return quest->IsActive() && quest->IsPremiumPass() == isPremium;
    });
  }
};

TEST_F(PassDialogTest, ARewardIsPaidOnceAndOnlyWhenItsRankAndItsTrackAreOpen) {
  Enter();
  Open<PassDialog>();
  auto& list = Find<PassRewardInfinityScroll>();
  const auto gems = Gems();
  // Index 0 is the row of rank 1, so index and rank differ by one.
  TapReward(*list.GetItem(0), false);
  EXPECT_EQ(SavedGems(), gems + 100);
  EXPECT_TRUE(player->PassController().IsReceaveReward(1, false));
  EXPECT_FALSE(Visible("itemRewardDialog"));
  EXPECT_EQ(BadgeOf("passButton"), Notice::None);

  // Three refusals: a reward already taken, the premium side without a premium pass, and rank 2
  // before it is reached. The tap then opens the item's description, and the list of claims stays
  // at one entry.
  for (const auto& [index, isPremium] : {std::pair{0, false}, {0, true}, {1, false}}) {
    TapReward(*list.GetItem(index), isPremium);
    EXPECT_EQ(Pass().PassReceaveSaveDataList().size(), 1u);
    EXPECT_TRUE(Visible("itemStatusDialog"));
    Back();
  }
  GivePremium();
  EXPECT_EQ(BadgeOf("passButton"), Notice::Normal);
  EXPECT_FALSE(Visible("premiumPassOnlyObject"));
  TapReward(*list.GetItem(0), true);
  // The 100 from the free side and 500 from the premium side.
  EXPECT_EQ(Gems(), gems + 600);

  ReachRank(30);
  list.GetReward(30, true);
  EXPECT_TRUE(Visible("itemRewardDialog"));
  EXPECT_TRUE(Saved().GuardianStatusController().GetData(Pass().PassGuardianId())->Has());

  // A fresh scene must open the list scrolled so that the row of the current rank is wholly in
  // view.
  Enter();
  Open<PassDialog>();
  EXPECT_TRUE(Find<PassRewardInfinityScroll>().IsPerfectInside([](PassRewardPanel& row) { return row.Rank() == 30; }));
  EXPECT_TRUE(Visible("skeletonGraphic"));
}

TEST_F(PassDialogTest, TheLoopRowPaysEachRankAboveTheListAndThenLetsTheBadgeRest) {
  // Makes the loop reward gems, so that Gems() can measure it. The table is changed before Enter()
  // so that the scene is built with it.
  Tables().PassData.back().PassItemId = Define::ItemId(ItemType::Gem);
  Enter();
  GivePremium();
  // Marks both sides of all 50 listed rows as taken, ahead of the rank, so that only ranks above
  // 50 can still light the badge.
  for (int rank = 1; rank <= 50; ++rank) Pass().ReceaveReward(rank, false), Pass().ReceaveReward(rank, true);
  ReachRank(52);
  Open<PassDialog>();
  const auto& loop = Find<LoopPassRewardPanel>();
  // Enough for one more rank, which the button then raises from 52 to 53. Ranks 51, 52 and 53 are
  // thus waiting.
  Pass().AddPoint(PassController::RankUpNeedPoint);
  Tap("rankUpButton");
  engine.Wait(0.5);
  Shot("loop");
  EXPECT_EQ(Visible("skeletonGraphic")->Parent(), &loop.SkeletonParent());
  EXPECT_TRUE(Shows("Ready to take: 3") && Shows("50/50"));

  const auto gems = Gems();
  TapReward(loop, false);
  EXPECT_TRUE(Pass().IsReceaveReward(51, false) && Shows("Ready to take: 2") && Shows("49/50"));
  // One of these three taps finds nothing left: with the tap before, four taps pay three times 50
  // gems.
  for (int i = 0; i < 3; ++i) TapReward(loop, false);
  EXPECT_EQ(Gems(), gems + 3 * 50);
  EXPECT_EQ(BadgeOf("passButton"), Notice::None);

  ReachRank(100);
  EXPECT_FALSE(Visible("rankUpButton")->GetComponent<CommonButton>()->IsEnable());
  EXPECT_TRUE(Shows("MAX"));
}

TEST_F(PassDialogTest, PointsAreSavedAtThePressAndShownOnArrivalOrOnClosing) {
  Enter();
  PassQuestData &free = ActiveQuest(false), &premium = ActiveQuest(true);
  // The first rank's reward would light the badge by itself, so it is taken before the quests are
  // looked at.
  Pass().ReceaveReward(1, false);
  // A met premium quest must not light the badge while the player has no premium pass.
  Finish(premium);
  EXPECT_EQ(BadgeOf("passButton"), Notice::None);
  Finish(free);
  EXPECT_EQ(BadgeOf("passButton"), Notice::Normal);
  Open<PassDialog>().SetContent(false);

  const auto points = free.ItemCount().Value();
  Press<PassQuestInfinityScroll>(free);
  // The save holds the points at once, while GameTotalPoint() follows only after they have arrived
  // on screen.
  EXPECT_EQ(Saved().PassController().RealTotalPoint(), points);
  EXPECT_EQ(Pass().GameTotalPoint(), 0);
  EXPECT_EQ(&RowOf<PassQuestInfinityScroll>(free), Find<PassQuestInfinityScroll>().GetItem(5));
  engine.Wait(3);
  EXPECT_EQ(Pass().GameTotalPoint(), points);

  Press<PassQuestInfinityScroll>(premium);
  EXPECT_FALSE(premium.IsReceive());
  GivePremium();
  Press<PassQuestInfinityScroll>(premium);
  // Closing right after the press leaves the points no time to arrive, so the shown total must
  // jump by the 50 at once. Opening again must not add them a second time.
  Find<PassDialog>().HideAtOnce();
  EXPECT_EQ(Pass().GameTotalPoint(), points + 50);
  Open<PassDialog>();
  engine.Wait(3);
  EXPECT_EQ(Pass().GameTotalPoint(), points + 50);
}

TEST_F(PassDialogTest, TheSeasonsEndClosesBothDialogsForGood) {
  // Stored before Enter(), so the scene starts within a season that ends 600 seconds after the
  // start time. Skip(600) then lands on its end.
  Director::I().Storage().Add(TempKey::PassData,
                              PassHeldData{1, "short season", Testing::RulesHarness::StartTime + 600});
  Enter();
  Open<PassDialog>();
  Tap("premiumPassPurchaseButton");
  ASSERT_TRUE(Visible("priceButton"));
  Skip(600);
  Settle();
  // The first round tries to reopen both dialogs in the scene that saw the end, the second in a
  // fresh one.
  for (int visit = 0; visit < 2; ++visit) {
    Open<PassDialog>().PremiumPassPurchaseDialog().OpenDialog();
    EXPECT_FALSE(Visible("passDialog") || Visible("priceButton"));
    Enter();
  }
}

}  // namespace
