/*
 * Works the developer pages for save slots and cloud backups as a user would, and checks the
 * ordering of the backup list directly. The fixture starts a game with an account, OpenTools loads
 * the tool scene over it, and its Tap lints after every step. DataStore then shows what a slot or
 * a backup has put back.
 */
#include <fmt/format.h>

#include "data/save/DataStore.h"
#include "engine/scene/World.h"
#include "network/UserRestClient.h"
#include "startup/developer/ChangeBackUpDataManager.h"
#include "startup/developer/DebugTopManager.h"
#include "support/LaunchFixture.h"

namespace Vessil {
namespace {

class DeveloperToolTest : public Testing::LaunchFixture {
 protected:
  DeveloperToolTest() {
    // The game and the embedded server must hold the same key, and both need it before Launch. The
    // destructor removes it so that later tests in this process do not inherit it.
    setenv("QUILLO_DEBUG_API_KEY", "key", 1);
    options.application.localServer.developerKey = "key";
    Launch();
    Play("start Prologue");
  }
  ~DeveloperToolTest() override { unsetenv("QUILLO_DEBUG_API_KEY"); }

  void OpenTools() {
    World::I().LoadScene(DebugTopManager::Scene);
    Play("wait 0.5");
  }
  // Hides the Tap of the base fixture.
  void Tap(std::initializer_list<const char*> targets) {
    for (const char* target : targets) Play(fmt::format("tap {}\nwait 0.8\nlint", target));
  }
};

TEST_F(DeveloperToolTest, ASlotKeepsASaveUntilItIsCleared) {
  const std::string id = DataStore::User::LoadUserId();
  OpenTools();
  Tap({"changeSaveDataButton", "pageButtonList2", "saveDataPanelList1/saveDataNameText"});
  Play("type first\nuntil \"セーブデータ 16\" 0");
  Tap({"\"UP\"", "\"はい\"", "320 1000", "backButton", "\"データ削除\"", "\"はい\""});
  EXPECT_EQ(DataStore::User::LoadUserId(), "");

  Tap({"changeSaveDataButton", "\"DL\"", "\"はい\"", "320 1000"});
  Play("expect userId == " + id);
  // Once the slot is cleared, the same download button has to report that there is no data.
  Tap({"\"削除\"", "\"はい\"", "320 1000", "\"DL\""});
  Play("until \"データがないのでダウンロードできません。\" 0");
}

TEST_F(DeveloperToolTest, ABackupIsPlayedUnderThisDevicesIdentity) {
  const std::string otherId = DataStore::User::LoadUserId();
  // The level marks the backup, since the second account made below starts without it.
  DataStore::Weapon::SaveAssaultLevel(7);
  UserRestClient::UploadSaveData();
  Play("wait 0.5");
  DataStore::DeleteAllFiles();
  Play("restart 1\nstart Prologue");
  const auto identity = [] {
    return std::tuple(DataStore::User::LoadUserId(), DataStore::User::LoadPassWord(),
                      DataStore::Cooperation::LoadPassword());
  };
  const auto own = identity();

  OpenTools();
  Tap({"changeBackUpDataButton", "userIdInputField"});
  Play("type " + otherId);
  Tap({"searchButton", "dlButton", "320 1000", "backButton", "gotoLoadingButton"});
  Play("start ResourceCheck");
  EXPECT_EQ(DataStore::Weapon::LoadAssaultLevel(), 7);
  EXPECT_EQ(identity(), own);
}

TEST(BackUpListTest, RunsFromNewestToOldestWithOddKeysLast) {
  // A key is read as year, month, day and time, two digits each. One that does not fit gets an
  // empty date and goes last, though it is passed first.
  const auto list = ChangeBackUpDataManager::Arrange(
      {{.KeyName = "odd.bin"}, {.KeyName = "250102030405.bin"}, {.KeyName = "251231235959.bin"}});
  EXPECT_EQ(list[0].Date, "25年12月31日 23:59:59");
  EXPECT_EQ(list[1].KeyName, "250102030405.bin");
  EXPECT_EQ(list[2].Date, "");
}

}  // namespace
}  // namespace Vessil
