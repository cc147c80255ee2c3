/*
 * Schedules reminders through the notification manager and compares its schedule with what the
 * desktop system holds, stores and displays. The fixture initializes the manager before each test;
 * a test that quits and launches again must call Initialize itself. Pausing the world stands for
 * going to the background, and the stored text is read after it. The later tests check when a
 * reminder or push message is put on screen.
 */
#include "core/clock/UserCommonManager.h"
#include "engine/files/Preferences.h"
#include "engine/input/HitTest.h"
#include "platform/desktop/DesktopPlatform.h"
#include "services/notifications/FirebaseInit.h"
#include "services/notifications/NotificationManager.h"
#include "support/GameFixture.h"

namespace Vessil {
namespace {

class Notifications : public Testing::GameFixture {
 protected:
  Notifications() { Initialize(); }

  static NotificationManager& Manager() { return Director::I().Notification(); }
  static DesktopNotifications& System() { return DesktopPlatform::I().notifications; }
  static void Initialize() { Start(&Manager(), Manager().InitializeAsync()); }
  static void Add(NoticeType type, int index, std::int64_t seconds) {
    Manager().AddLocalNotification(type, index, "T", "M", seconds);
  }
  static std::string StoredText() { return Preferences::I().GetString(NotificationManager::LocalNotificationSaveKey); }
  // Reads the ids from the system's list and also checks that the manager's schedule has the same
  // size, so each use catches the two drifting apart. The ids are sorted, so expected lists must
  // ascend.
  static std::vector<int> Ids() {
    std::vector<int> ids;
    for (const Notification& notification : System().Scheduled()) ids.push_back(*notification.id);
    std::ranges::sort(ids);
    EXPECT_EQ(ids.size(), Manager().Schedule().size());
    return ids;
  }
};

TEST_F(Notifications, RemindersReplaceThoseOfTheirScheduleId) {
  // TrainingComplete ids are 103 followed by the index in at least two digits: 10300, 10312 and
  // 103100. The single 101 is all that remains of the other four calls.
  for (const int index : {0, 12, 100}) {
    Add(NoticeType::TrainingComplete, index, 60);
    Add(NoticeType::OfflineRewared, index, 60);
  }
  Add(NoticeType::Pass, 0, 0);
  EXPECT_EQ(Ids(), (std::vector{101, 10300, 10312, 103100}));
  Manager().DeleteTypeLocalNotification(NoticeType::TrainingComplete);

  // The second call, two seconds later, must replace the first seven reminders: the ids stay the
  // same and the last time is 90 days from the second call.
  Manager().NotLoginNotification();
  engine.Wait(2);
  Manager().NotLoginNotification();
  EXPECT_EQ(Ids(), (std::vector{101, 10000, 10001, 10002, 10003, 10004, 10005, 10006}));
  EXPECT_EQ(Manager().Schedule().at(10006).ticks, LocalDateTime::Now().AddSeconds(90 * 86400).ticks);

  // With notices switched off, the same call clears the whole schedule, including the 101 that it
  // left alone before.
  Director::I().UserCommon().SetActiveNotice(false);
  Manager().NotLoginNotification();
  EXPECT_TRUE(Ids().empty());
  World::I().SetPaused(true);
  EXPECT_EQ(StoredText(), "[]");
}

TEST_F(Notifications, ALaunchRestoresWhatIsStillWellAhead) {
  // Ten seconds is too close to be restored after the launch, 600 is far enough; only 10302
  // returns.
  Add(NoticeType::Pass, 0, 10);
  Add(NoticeType::TrainingComplete, 2, 600);
  Quit();
  Launch();
  Initialize();
  EXPECT_EQ(Ids(), std::vector{10302});
}

TEST_F(Notifications, TheStoredFormIsAListOfTextsAndDamagedEntriesAreSkipped) {
  const std::string entry =
      R"("{\"id\":103,\"index\":2,\"ticks\":700000000000000001,\"title\":\"T\",\"message\":\"M\"}")";
  // In front of the good entry stand a number, a broken text and a text holding a list. The ticks
  // exceed 2^53, so a detour through a double would lose the final 1 and fail the comparison.
  Preferences::I().SetString(NotificationManager::LocalNotificationSaveKey, R"([7,"{","[]",)" + entry + "]");
  Initialize();
  World::I().SetPaused(true);
  EXPECT_EQ(StoredText(), "[" + entry + "]");
}

TEST_F(Notifications, DuringPlayAReminderVanishesAndAPushMessageShows) {
  Node& firstScene = World::I().SceneRoot().CreateChild();
  FirebaseInit& init = firstScene.AddComponent<FirebaseInit>();
  Start(&init, init.InitializeAsync());
  // The component's scene goes away before any message arrives, so receiving must not depend on
  // that node.
  firstScene.Destroy();
  Add(NoticeType::Pass, 0, 1);
  engine.Wait(2);
  EXPECT_FALSE(Visible("body"));

  const PushService& push = PushService::I();
  // Only the third message is displayed: the first has no notification and the second was already
  // opened.
  push.OnMessage.Raise({.from = "data only"});
  push.OnMessage.Raise({.notification = {{"Opened", ""}}, .wasOpened = true});
  push.OnMessage.Raise({.notification = {{"News", "Fish!"}}});
  engine.Step();
  ASSERT_EQ(System().Displayed().size(), 1u);
  EXPECT_EQ(System().Displayed()[0].text, "Fish!");
  EXPECT_EQ(System().Displayed()[0].channel, FirebaseInit::ChannelId);
  EXPECT_TRUE(Shows("Fish!"));
}

TEST_F(Notifications, AReminderThatCameDueInTheBackgroundShowsForAWhileAndTakesNoTaps) {
  Manager().AddLocalNotification(NoticeType::Pass, "Season pass", "A new season", 1);
  // Pausing before the second is up makes the reminder come due in the background; it is shown on
  // return.
  World::I().SetPaused(true);
  engine.Wait(2);
  World::I().SetPaused(false);
  ASSERT_TRUE(Shows("A new season"));
  // Nothing may be hit at the middle of the banner, so touches there reach no control of its own.
  EXPECT_FALSE(HitTest(Visible("body")->WorldRect().PointAt({0.5f, 0.5f})));
  engine.Wait(DesktopNotifications::BannerSeconds);
  EXPECT_FALSE(Shows("A new season"));
}

}  // namespace
}  // namespace Vessil
