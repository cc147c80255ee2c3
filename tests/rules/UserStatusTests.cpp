/*
 * Checks what belongs to the user rather than to a battle: timed boosts, the speed-up, login bonus
 * and gifts, notices, settings and finished lessons. The fixture doubles as the presenter of
 * bonuses and rewards. It keeps the callbacks it is given, and a test calls them to let a turn
 * come or a window close, so each stage of a running flow can be looked at. Reload and Skip tell
 * apart time that passes with the game closed and with it open.
 */
#include "rules/account/RewardPresenters.h"
#include "rules/tutorial/TutorialDataController.h"
#include "support/RulesFixture.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Data {

namespace {

using enum SpecialStatusType;

class UserStatus : public Testing::RulesFixture, public ILoginBonusPresenter, public IRewardPresenter {
 protected:
  UserStatusManager& User() const { return player->UserStatusManager(); }

  // A bonus counts as queued for as long as its callback is kept, so a test must empty takeTurn
  // when it plays the turn.
  bool IsLoginBonusQueued() const override { return static_cast<bool>(takeTurn); }
  void QueueLoginBonus(Action<> onTurn, Action<> onClose) override { std::tie(takeTurn, close) = {onTurn, onClose}; }
  void ShowRewardList(const std::string&, const std::vector<AddItemData>&, Action<> onClose) override {
    close = onClose;
  }

  Action<> takeTurn, close;
};

// Two purchases add up to 600 + 3600 = 4200 seconds and survive the reload. After the boost has
// lapsed for 1000 seconds, a new purchase counts from now and gives its full 3600.
TEST_F(UserStatus, BoostTimeAddsUpAndItsEndIsAnnouncedOnce) {
  Boot();
  Give(DungeonSkip, 600);
  Give(DungeonSkip, 3600);
  Reload();
  const SpecialStatusData& boost = *User().GetData(DungeonSkip);
  EXPECT_EQ(boost.RemainingTime(), 4200);

  int changes = 0;
  boost.OnChangeActive.Subscribe(&listener, [&] { ++changes; });
  Skip(4199);
  EXPECT_EQ(changes, 0);
  Wait(3);
  EXPECT_EQ(changes, 1);
  EXPECT_FALSE(boost.IsActive());

  Skip(1000);
  Give(DungeonSkip, 3600);
  EXPECT_EQ(boost.RemainingTime(), 3600);
}

TEST_F(UserStatus, AnEternalAdSkipKeepsTheSpeedUpOnUntilItIsDeleted) {
  Boot();
  EXPECT_EQ(User().GetType(910001), AdSkip);
  Give(910001);
  User().SetSpeedUp(true);
  // A million seconds is more than eleven days; an eternal skip outlasts them, and the speed-up
  // with it. Deleting the skip must end both.
  Reload(1'000'000);
  EXPECT_TRUE(User().IsSpeedUp());
  User().GetData(910001)->Delete();
  EXPECT_FALSE(Director::I().UserCommon().IsAdSkip());
  EXPECT_FALSE(User().IsSpeedUp());
}

TEST_F(UserStatus, AnAdSkipThatRanOutOnTheTitleIsOver) {
  Boot();
  Give(AdSkip, 600);
  EXPECT_TRUE(Director::I().UserCommon().IsAdSkip());
  // The reload takes exactly the 600 seconds bought, so the last moment already counts as over.
  Reload(600);
  EXPECT_FALSE(Director::I().UserCommon().IsAdSkip());
}

TEST_F(UserStatus, TheSpeedUpEndsWithItsWindowWhetherOrNotTheGameIsRunning) {
  Boot();
  // The window lasts 1200 seconds: on at 1199, off one second later. The first round lets that
  // second pass in the game, the second round while it is closed. The saved flag has to go as
  // well, or the next start could bring the speed-up back.
  for (const bool isClosed : {false, true}) {
    User().SetSpeedUpTime(Now() + UserStatusManager::SpeedUpTime);
    User().SetSpeedUp(true);
    Reload(1199);
    EXPECT_TRUE(User().IsSpeedUp());
    isClosed ? Reload(1) : Skip(1);
    EXPECT_FALSE(User().IsSpeedUp());
    EXPECT_FALSE(DataStore::Other::LoadSpeedUpFlag());
  }
}

// The first check, on the day of the first start, pays nothing. The next two days pay 100 and then
// 200 more, and after that the table is used up.
TEST_F(UserStatus, TheLoginBonusPaysWhenItsTurnComesAndEndsWithTheTable) {
  DataStore::Stage::SaveMaxStageId(13);
  Boot();
  const auto check = [this] { return Start(&listener, User().CheckLoginBonus(player.get(), this)); };
  EXPECT_FALSE(check().IsRunning());
  for (const int gemsSoFar : {100, 300}) {
    NextDay();
    const TaskHandle flow = check();
    // A second check while one is queued ends at once, so one day cannot be paid twice.
    EXPECT_FALSE(check().IsRunning());
    EXPECT_LT(Count(ItemType::Gem), gemsSoFar);
    // The callback is taken out before it runs, so that the bonus no longer counts as queued. The
    // gems arrive here, but the flow waits on until the window closes.
    std::exchange(takeTurn, {})();
    EXPECT_EQ(Count(ItemType::Gem), gemsSoFar);
    EXPECT_TRUE(flow.IsRunning());
    close();
    EXPECT_FALSE(flow.IsRunning());
  }
  NextDay();
  EXPECT_FALSE(check().IsRunning());
  NextDay();
  EXPECT_TRUE(User().IsCompleteLoginBonus());
  EXPECT_FALSE(User().IsPossibleReceaveLoginBonus());
}

TEST_F(UserStatus, GiftsArePaidOnlyOnce) {
  DataStore::Other::SaveReceaveBoiledMackerelFlag(true);
  Boot();
  // Runs both gift flows and returns the gems held, so calling it again on the same day shows
  // whether anything is paid twice.
  const auto collect = [this] {
    Start(&listener, User().CheckReceaveBoiledMackerel(3, &Item(ItemType::BoiledMackerel), this));
    Start(&listener, User().CheckGemProvidedDaily(&Item(ItemType::Gem), this));
    return Count(ItemType::Gem);
  };
  EXPECT_EQ(collect(), 0);
  Give(GemProvidedDaily, UserCommonManager::Day + 10);
  EXPECT_EQ(collect(), 1000);
  Reload();
  EXPECT_EQ(collect(), 1000);
  NextDay();
  EXPECT_EQ(collect(), 2000);
  // The pass was bought for a day and 10 seconds, so this ends it. The new one pays although the
  // old one has paid on this day already.
  Skip(10);
  Give(GemProvidedDaily, 10);
  EXPECT_EQ(collect(), 3000) << "a new pass pays on its first day";
  Reload(10);
  Give(GemProvidedDaily);
  EXPECT_EQ(collect(), 4000) << "also if the old one ended while the game was closed";
  EXPECT_EQ(Count(ItemType::BoiledMackerel), 11);
}

// Lower priority numbers come first, and the two notices with 1 keep their order in the list.
// Notice 3 is forced but was seen before, so just 1 opens by itself.
TEST_F(UserStatus, OnlyUnseenMustReadNoticesOpenByThemselves) {
  storage.Add(TempKey::NoticeInfoList, std::vector<NoticeData>{{.Id = 1, .IsForce = true, .Priority = 2},
                                                               {.Id = 2, .Priority = 1},
                                                               {.Id = 3, .IsForce = true, .Priority = 1}});
  DataStore::Other::SaveAlreadyNoticeInfoIdList({3});
  Boot();
  const auto ids = [this](bool isForce) {
    std::vector<int> list;
    for (const NoticeData& notice : User().NoticesToShow(isForce)) list.push_back(notice.Id);
    return list;
  };
  EXPECT_EQ(ids(false), (std::vector{2, 3, 1}));
  EXPECT_EQ(ids(true), std::vector{1});
}

TEST_F(UserStatus, SettingsSurviveAndProgressNeverGoesBack) {
  Boot();
  User().SetSoundVolume(1.5f, 0.5f, 0.25f);
  User().SetSelectBgm(99);
  User().SetNoticeStatus(NoticeIconSetting::Bgm, NoticeIconStatus::Delete);
  User().SaveAccountLinkRewardStatus(AccountLinkRewardStatus::RewardReceave);
  User().EndReview(ReviewKind::BeginnerQuest1);
  Reload();
  // After the reload, these two calls try to take back a deleted notice and a received reward.
  // Both are ignored: such a status moves forward only. The volume of 1.5 set above is held at 1,
  // and the unknown track 99 gives way to 2.
  User().SetNoticeStatus(NoticeIconSetting::Bgm, NoticeIconStatus::Display);
  User().SaveAccountLinkRewardStatus(AccountLinkRewardStatus::Link);
  User().SetBattleSeReduce(true);

  EXPECT_EQ(User().BgmVolume(), 1);
  EXPECT_FLOAT_EQ(Director::I().Sound().BattleSeVolume(), 0.15f);
  EXPECT_EQ(User().SelectBgm(), 2);
  EXPECT_FALSE(User().IsShowNotice(NoticeIconSetting::Bgm));
  EXPECT_EQ(User().AccountLinkRewardStatus(), AccountLinkRewardStatus::RewardReceave);
  EXPECT_TRUE(User().IsReview(ReviewKind::BeginnerQuest1));
  EXPECT_FALSE(User().IsReview(ReviewKind::BeginnerQuest3));
}

TEST_F(UserStatus, EachLessonHasItsOwnBitInOneOfThreeSets) {
  Boot();
  // Lesson 12 is bit 12 of the first set, 101 is bit 101 - 100 = 1 of the second, which reads as
  // 2, and 200 is bit 0 of the third.
  for (const int lesson : {12, 101, 200}) player->TutorialDataController().SetTutorialComplete(TutorialType{lesson});
  Reload();
  EXPECT_EQ(DataStore::Tutorial::LoadTutorial(), 1 << 12);
  EXPECT_EQ(DataStore::Tutorial::LoadNotResetTutorial(), 2);
  EXPECT_EQ(DataStore::Tutorial::LoadAlwaysResetTutorial(), 1);
  EXPECT_TRUE(player->TutorialDataController().IsTutorialComplete(TutorialType::GuardianTutorial));
  EXPECT_FALSE(player->TutorialDataController().IsTutorialComplete(TutorialType::StartTutorial));
}

}  // namespace

}  // namespace Vessil::MainGame::Data
