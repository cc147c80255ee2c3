/*
 * Runs the creation of a new account through scripted launches, with chosen requests failing or
 * hanging, and checks that a later start completes the same player. The scripts given to Play
 * steer the network and the screen, while the checks read the saved data directly. The last test
 * needs no launch: it cuts the power at each file operation in turn and resumes from what was
 * left.
 */
#include <fmt/format.h>

#include <filesystem>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "rules/account/NewPlayerSave.h"
#include "rules/account/SaveRepair.h"
#include "support/FaultyFileSystem.h"
#include "support/LaunchFixture.h"

namespace Vessil {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;
using testing::Not;

// Expects exactly one weapon and one armor, so starter gear granted twice fails as surely as none.
// The size checks return early, which keeps the [0] accesses valid.
void ExpectOneStarterOfEach() {
  const auto weapons = DataStore::Weapon::LoadWeaponStatusData();
  const auto armors = DataStore::Armor::LoadArmorStatusData();
  ASSERT_EQ(weapons.size(), 1u);
  ASSERT_EQ(armors.size(), 1u);
  EXPECT_EQ(std::tuple(weapons[0].Id, weapons[0].Level, weapons[0].Quantity), std::tuple(100001, 1, 1));
  EXPECT_EQ(std::tuple(armors[0].Id, armors[0].Level, armors[0].Quantity), std::tuple(200001, 1, 1));
  EXPECT_TRUE(DataStore::Login::LoadNormalFirstLogin());
  EXPECT_TRUE(DataStore::CheckAuthenticationId());
}

class AccountCreationTest : public Testing::LaunchFixture {
 protected:
  // The backup id and the provisional name must both agree with the stored id, so a player pieced
  // together from two accounts is noticed.
  static void ExpectCompletePlayer() {
    const std::string id = DataStore::User::LoadUserId();
    EXPECT_TRUE(DataStore::User::LoadCreateComplete());
    EXPECT_EQ(DataStore::UserIdBackUp::LoadUserId(), id);
    EXPECT_EQ(DataStore::UserSetting::LoadUserName(), NewPlayerSave::ProvisionalName(id));
    EXPECT_EQ(DataStore::UserSetting::LoadLocalizeType(), LocalizeType::English);
    EXPECT_EQ(DataStore::Message::LoadMessageList().size(), 1u) << "the welcome gift, once";
    ExpectOneStarterOfEach();
  }
};

class InterruptedCreationTest : public AccountCreationTest, public testing::WithParamInterface<const char*> {};

TEST_P(InterruptedCreationTest, TheFailureIsToldAndAStartAfterAKillFinishesTheJob) {
  Launch();
  Play(fmt::format("net 400 {}\n{}\nuntil \"Connection trouble\"", GetParam(), AcceptTerms));
  EXPECT_FALSE(DataStore::User::LoadCreateComplete());
  // Empty only when the creating request itself failed; in the other cases the account already
  // exists and has to be resumed.
  const std::string id = DataStore::User::LoadUserId();
  // What a kill would leave at this moment.
  fs::copy(folder / "home", folder / "killed", fs::copy_options::recursive);

  // Works on the copy, so nothing the first game writes while it shuts down can help the second.
  Launch("killed");
  Play("until tapToStartObject\nwait 1\ngone SaveDataBreakDialog 0\nstart ResourceCheck");
  ExpectCompletePlayer();
  // A new account may be requested only if no id had been stored; otherwise the player would lose
  // the first one.
  EXPECT_EQ(Trace().find("/users/create") != std::string::npos, id.empty());
}

// One run for each request that can fail. "/users/create" and "/user/create" are different
// requests, and neither text contains the other.
INSTANTIATE_TEST_SUITE_P(EachRequest, InterruptedCreationTest,
                         testing::Values("/users/create", "/users/login", "/users/name/update", "/users/ci/update",
                                         "/users/messages/list", "/users/messages/receive", "/shop", "/pass/season",
                                         "/pass/season/next", "/users/invite/count", "/webview", "/user/create",
                                         "/login", "/cooperation/app/list", "/cooperation/achievement/list"));

TEST_F(AccountCreationTest, AFailureLeadsBackToATitleThatGoesOnWithTheSameAccount) {
  Launch();
  // By the time the name is updated the account has its id, so the retry from the title must keep
  // that id.
  Play(fmt::format("net 500 /users/name/update\n{}\nuntil \"Connection trouble\"\nwait 0.5\nlint", AcceptTerms));
  const std::string id = DataStore::User::LoadUserId();
  Play("net ok\ntap 320 1000\nwait 0.5\nstart ResourceCheck\nexpect userId == " + id);
  ExpectCompletePlayer();
}

TEST_F(AccountCreationTest, GiftsAndTheCooperationPasswordAreOnDiskBeforeTheServerHearsOfThem) {
  Launch();
  // The request hangs, so no answer can have caused the save: the gift must have been stored
  // before it was sent.
  Play(fmt::format("net hang /users/messages/receive\n{}\nwait 3", AcceptTerms));
  // Closing the files makes the next line read from disk and not from memory.
  SaveStore::I().CloseAll();
  EXPECT_EQ(DataStore::Message::LoadMessageList().size(), 1u);

  Play("net ok\nnet hang /user/create\nrestart 1");
  // The start cannot complete while the request hangs, so the script has to fail here.
  EXPECT_THROW(Play("start"), Drive::Failure);
  SaveStore::I().CloseAll();
  const std::string offered = DataStore::Cooperation::LoadPendingPassword();
  EXPECT_EQ(offered.size(), 10u);

  Play("net ok\nrestart 1\nstart ResourceCheck");
  // The server may have handled the first request although no answer came, so the retry must offer
  // the same password.
  EXPECT_EQ(DataStore::Cooperation::LoadPassword(), offered);
  Launch();
  Play("start ResourceCheck");
  // A third start must neither create an account nor collect the gift again; "/create" covers both
  // creating requests.
  EXPECT_THAT(Trace(), testing::AllOf(Not(HasSubstr("/create")), Not(HasSubstr("/messages/receive"))));
}

TEST_F(AccountCreationTest, ALostUserFileIsWarnedOfAndTheOldFilesAreKept) {
  Launch();
  Play("start ResourceCheck");
  const std::string oldId = DataStore::User::LoadUserId();
  // The weapon differs from the starter and the armor list is empty, which tells kept gear from
  // newly granted gear later on.
  DataStore::Weapon::SaveWeaponStatusData({{{.Id = 100002, .Quantity = 3, .Level = 9}}});
  DataStore::Weapon::SaveEquipmentId(100002);
  DataStore::Armor::SaveArmorStatusData({});
  // Writes everything out, so the bytes read next are the ones to be found in the set-aside
  // folder.
  DataStore::Sync();
  const std::string oldBackUp = DataStore::LoadByteData(SaveFileKind::UserIdBackUp);
  const std::string oldWeapons = DataStore::LoadByteData(SaveFileKind::WeaponStatus);
  DataStore::DeleteFile(SaveFileKind::UserData);

  Play("restart 1\nuntil SaveDataBreakDialog\nwait 1\nlint\nstart ResourceCheck");
  // The player gets a new id but keeps the old weapon and its equipment.
  EXPECT_NE(DataStore::User::LoadUserId(), oldId);
  EXPECT_EQ(DataStore::Weapon::LoadWeaponStatusData().at(0).Level, 9);
  EXPECT_EQ(DataStore::Weapon::LoadEquipmentId(), 100002);
  EXPECT_EQ(DataStore::Armor::LoadArmorStatusData().size(), 1u) << "starter gear is for an empty list only";
  // Takes the first entry of the folder, so the set-aside files are expected in a single
  // subfolder.
  const fs::path aside = *fs::directory_iterator(fs::path(folder / "home") / SaveRepair::SetAsideFolder);
  const auto kept = [&](SaveFileKind kind) {
    return AssetFile{.path = aside / DataStore::GetSaveFileName(kind)}.Read();
  };
  EXPECT_EQ(kept(SaveFileKind::UserIdBackUp), oldBackUp);
  EXPECT_EQ(kept(SaveFileKind::WeaponStatus), oldWeapons);
}

TEST(NewPlayerSaveTest, APowerCutAtAnyWriteLeavesNoIdOrOneThatCanBeResumed) {
  Director director;
  MasterDataManager tables;
  director.managers.masterData = &tables;
  // The starter, 100001, is deliberately not the first row, so picking by position would fail.
  for (const int id : {100002, 100001}) tables.EditTables().WeaponStatus.emplace_back().Id = id;
  tables.EditTables().ArmorStatus.emplace_back().Id = 200001;
  const UserCreateData account{.Id = "123456789", .Password = "secret"};

  // Cuts at operation 0, then 1, 2 and so on, until a run gets through without meeting the fault.
  // That last, uncut run is checked as well.
  for (int operation = 0, isCut = true; isCut; ++operation) {
    SCOPED_TRACE(operation);
    FaultyFileSystem files;
    files.FailAfter(operation, FaultyFileSystem::Fault::PowerCut);
    try {
      SaveStore store(files);
      NewPlayerSave::StoreAccount(account);
      NewPlayerSave::EnsureStartingState();
    } catch (const FileError&) {
    }
    // Read before Recover and before the second store touches the files, so it speaks of the first
    // run only.
    isCut = files.HasFailed();
    files.Recover();

    // A fresh store on the same files stands for the restart and sees only what survived the cut.
    SaveStore store(files);
    // Without an id the next start simply creates an account, so there is nothing to resume. The
    // loop condition is still evaluated after continue.
    if (DataStore::User::LoadUserId().empty()) continue;
    // The id must not reach the disk without its password, or the account could not be logged in
    // to again.
    EXPECT_EQ(DataStore::User::LoadPassWord(), account.Password);
    // Repeating the step over a half-finished state must fill the gaps without adding a second
    // starter.
    NewPlayerSave::EnsureStartingState();
    ExpectOneStarterOfEach();
  }
}

}  // namespace
}  // namespace Vessil
