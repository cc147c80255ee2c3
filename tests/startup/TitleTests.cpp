/*
 * Checks what the title does when something is wrong: servers that fail, saves that do not belong
 * together, a wrong clock, a full disk, a pending reincarnation or a broken table. Most tests make
 * an account, spoil one thing in the save or the network, restart, and then look for the message
 * and for a way to support. Changes made to the save through DataStore come before the restart
 * that should notice them.
 */
#include <fmt/format.h>

#include <filesystem>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "engine/scene/World.h"
#include "engine/widgets/Image.h"
#include "network/AppRestClient.h"
#include "support/LaunchFixture.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil {
namespace {

namespace fs = std::filesystem;

class TitleTest : public Testing::LaunchFixture {
 protected:
  void CreateAccount() {
    Launch();
    Play("start ResourceCheck");
  }
  // For nodes that the scene is sure to hold, as the result is dereferenced at once.
  static Node& At(std::string_view name) { return *World::I().SceneRoot().FindDescendant(name); }
};

TEST_F(TitleTest, TheGaugeWaitsForEveryServerAndAFailureIsAlwaysTold) {
  CreateAccount();
  // Each request is paired with the fill at which the gauge must stand still when that request
  // fails.
  const std::pair<std::string, float> cases[] = {
      {"/appdata", 0.95f}, {"/time", 0.95f}, {"/users/login", 0.9f}, {"/webview", 0.9f}, {"/login", 0.9f}};
  for (const auto& [path, fill] : cases) {
    for (const char* fault : {"400", "down"}) {
      SCOPED_TRACE(path + " " + fault);
      // Clears the previous fault first, so that just one path fails per round.
      Play(fmt::format("net ok\nnet {} {}\nrestart 1\nuntil \"Connection trouble\"\nwait 1\nlint", fault, path));
      EXPECT_FLOAT_EQ(At("loadingGaugeImage").GetComponent<Image>()->FillAmount(), fill);
    }
  }
  Play("net ok\ntap \"Retry\"\nuntil tapToStartObject");
  // The last round ended in a failure, so these entries also prove that a retry fetches everything
  // the title owes the game.
  for (const TempKey key :
       {TempKey::ShopData, TempKey::PassData, TempKey::NextPassTime, TempKey::FriendInvitationCount,
        TempKey::CooperationAppDataList, TempKey::CooperationAchievementList, TempKey::NoticeInfoList}) {
    EXPECT_TRUE(Director::I().Storage().Exists(key)) << EnumName(key);
  }
}

TEST_F(TitleTest, FilesOfAnotherPlayerStopTheStart) {
  CreateAccount();
  // Only the id in the user file changes, so it no longer agrees with the other files.
  DataStore::User::SaveUserId("123456789");
  Play("restart 1\nuntil \"Save incomplete\"\nwait 0.6\nlint\nback\nwait 5\ngone screenButton 0\ntap supportButton");
}

TEST_F(TitleTest, AWrongClockIsToldAsSuchAndLeavesSupportInReach) {
  CreateAccount();
  // Has to be set before Launch, which starts the game with this clock.
  options.application.engine.unixNow = 1'704'067'200;  // The start of 2024.
  Launch();
  Dismiss(Localization::GetText("ErrorMessageList/WrongClock"));
  Play("wait 2\ngone screenButton 0\ntap supportButton");
}

TEST_F(TitleTest, AFullDiskUnderTheEmbeddedServerEndsNoPlayAndIsToldAsSuch) {
  Launch();
  Play("start\nnet 507");
  // A login that fails during play must not interrupt it. The failure is reported after the
  // restart, and as a storage problem instead of a connection one.
  AppRestClient::Login(true);
  Play("wait 1\ngone \"Connection trouble\" 0\nrestart 1");
  Play("until \"Not saved\"\nwait 1\nlint");
}

TEST_F(TitleTest, APendingReincarnationWaitsForTheClockAndHappensOnce) {
  CreateAccount();
  DataStore::Reincarnation::SaveReincarnationReset(true);
  DataStore::Sync();
  Play("net hang /time\nrestart 1\nwait 6");
  // Without the server's time the reincarnation must not go ahead, and the flag has to wait for a
  // later start.
  EXPECT_EQ(DataStore::Reincarnation::LoadReincarnationCount(), 0);

  Play("net ok\nrestart 1\nuntil tapToStartObject\nwait 3");
  EXPECT_FLOAT_EQ(Director::I().Sound().BgmSound().GetVolume(), 0.3f) << "the music forgot that this is the title";
  // Two more starts follow, and the count must still be 1 after them.
  Play("start ResourceCheck\nrestart 1\nstart ResourceCheck");
  EXPECT_EQ(DataStore::Reincarnation::LoadReincarnationCount(), 1);
  EXPECT_GT(DataStore::Quest::LoadBeginnerQuestEndTime(), Testing::TestServer::Monday);
  EXPECT_THAT(Trace(), testing::HasSubstr("/users/update"));
}

TEST_F(TitleTest, ARefusedPasswordLeavesSupportInReachEvenWhileAReincarnationIsPending) {
  CreateAccount();
  DataStore::Reincarnation::SaveReincarnationReset(true);
  DataStore::User::SavePassWord("wrong");
  DataStore::Sync();
  Play("restart 1\nwait 6\nlint\nback\nwait 1\ngone screenButton 0\ntap supportButton");
}

TEST_F(TitleTest, ABrokenTableIsToldOfAndNobodyGetsIn) {
  fs::create_directories(folder / "mod/Assets/AssetBundle/MasterData");
  folder.Write("mod/Assets/AssetBundle/MasterData/WeaponStatus.json", "[{");
  Launch();
  // Added after Launch, so that this root's cut-off table is the one the title goes on to load.
  Assets::I().AddRoot(folder / "mod");
  EXPECT_THAT([&] { Play("until tapToStartObject"); },
              testing::ThrowsMessage<Drive::Failure>(testing::HasSubstr("master table WeaponStatus")));
  Play("until \"" + Localization::GetText("Title/BrokenTables") + "\"");
  // Even a tap on the screen must not lead past the title.
  Play("wait 3\nlint\ngone tapToStartObject 0\ntap 320 1000\nwait 0.5\nexpect scene == Splash");
}

}  // namespace
}  // namespace Vessil
