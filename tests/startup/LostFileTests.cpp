/*
 * Damages or removes save files and checks that the player either plays on or is told and finds a
 * way back. The constructor plays to stage 3 and puts a witness into each save file, and Lost
 * later lists the files whose witness is gone. The large parameterised test hurts one file of a
 * copied home at a time, then recovers through the cloud save or by carrying on with the remaining
 * files. The other tests cover single situations, such as a loss before linking or during play.
 * The running game is reset before files are changed, unless the change during play is the point.
 */
#include <filesystem>

#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"
#include "drive/Screen.h"
#include "engine/http/HttpClient.h"
#include "support/LaunchFixture.h"

namespace Vessil {
namespace {

namespace fs = std::filesystem;
using enum SaveFileKind;
using testing::HasSubstr;
using testing::Not;
using Kinds = std::vector<SaveFileKind>;

/// A player with a witness in every save file, by which to tell what has survived.
class LostFile : public Testing::LaunchFixture {
 protected:
  LostFile() {
    Launch();
    Play("start\nset stage 3\nrestart 1\nuntil tapToStartObject");
    for (const SaveFileInfo& file : SaveFiles) DataStore::SaveData(file.Kind, "Witness", true, true);
    id = DataStore::User::LoadUserId();
  }

  static Kinds Lost() {
    Kinds lost;
    for (const SaveFileInfo& file : SaveFiles) {
      // A missing file and an unreadable one both fall back to false, so both count as lost.
      if (!DataStore::LoadData(file.Kind, "Witness", false)) lost.push_back(file.Kind);
    }
    return lost;
  }
  static std::string PathOf(SaveFileKind kind) { return "saves/" + DataStore::GetSaveFileName(kind); }
  static bool Shows(const std::string& node) { return !Drive::Screen::Find({node}).empty(); }
  std::string Read(const std::string& path) const { return AssetFile{.path = folder / path}.Read(); }

  /// Waits for the title, and closes whatever it has to say. Answers whether there was anything.
  bool ReadTheTitle() {
    Play("until userStatusText\nwait 1");
    // The dialog for damaged saves closes by its own button. Any other message is noticed by the
    // absence of fullScreenButton and closes with back.
    const bool isDamaged = Shows("SaveDataBreakDialog");
    if (!isDamaged && !Shows("fullScreenButton")) return false;
    Play(isDamaged ? "tap closeButton\nwait 0.6" : "back\nwait 0.6");
    return true;
  }
  void LinkSignIn() {
    Tap({"changeDeviceButton", "accountConnectButton"});
    SignIn("googleAccountButton");
    Dismiss("Your account is linked.");
    Play("back\nwait 1\nback\nwait 1");
  }

  // The two ways back, as the support page gives them.
  void GoBackToTheCloudSave() {
    Tap({"changeDeviceButton", "otherToThisDataButton"});
    SignIn("dataTransferGoogleAccountButton");
    Tap({"\"OK\""});
    Dismiss(Welcome);
  }
  void CarryOnWithWhatIsLeft(const std::string& home) {
    // The game has to be gone before its user file is removed. The next start then makes a new
    // account around the files that remain.
    game.reset();
    fs::remove(folder / (home + "/" + PathOf(UserData)));
    Launch(home);
  }

  std::string id;
};

struct Mishap {
  const char* name;
  void (*damage)(std::string& bytes);  ///< Null deletes the file.
  bool usesCloudSave;                  ///< Which way back is tried.
};

class AnyLostFile : public LostFile, public testing::WithParamInterface<Mishap> {};

TEST_P(AnyLostFile, ThePlayerPlaysOnOrIsToldAndHasAWayBack) {
  const Mishap& mishap = GetParam();
  LinkSignIn();
  // Taken before the damage, as the least that every recovered game must still show.
  const int loginCount = DataStore::Login::LoadLoginCount();
  game.reset();

  // Goes through everything in the home, not just the saves, so losing any other file must do no
  // harm either.
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder / "home")) {
    if (!entry.is_regular_file()) continue;
    const std::string path = entry.path().lexically_relative(folder / "home");
    const auto save = std::ranges::find(SaveFiles, path, [](const SaveFileInfo& file) { return PathOf(file.Kind); });
    const bool isSave = save != SaveFiles.end();
    SCOPED_TRACE(isSave ? save->Name : path);

    game.reset();
    // Every round starts from a fresh copy, so the damage never adds up and "home" stays whole.
    fs::remove_all(folder / "hurt");
    fs::copy(folder / "home", folder / "hurt", fs::copy_options::recursive);
    std::string bytes = Read("hurt/" + path);
    fs::remove(folder / ("hurt/" + path));
    if (mishap.damage) {
      mishap.damage(bytes);
      folder.Write("hurt/" + path, bytes);
    }
    Launch("hurt");
    const bool isTold = ReadTheTitle();

    // These three kinds may be lost without a word, and the account id must survive that. For any
    // other save file the title has to speak up.
    const bool holdsProgress =
        isSave && std::ranges::count(Kinds{UserIdBackUp, UserSetting, Cooperation}, save->Kind) == 0;
    Kinds mayBeLost = isSave ? Kinds{save->Kind} : Kinds{};
    if (holdsProgress) {
      ASSERT_TRUE(isTold);
      // The way into the game stays open only if the user file is missing altogether. A damaged
      // one, or a loss in another file, blocks it.
      EXPECT_EQ(Shows("screenButton"), !mishap.damage && save->Kind == UserData);
      // The damaged bytes must still be there as they were, not replaced by a fresh file at the
      // start.
      if (mishap.damage) EXPECT_EQ(Read("hurt/" + path), bytes);
      Play("tap supportButton");
      mishap.usesCloudSave ? GoBackToTheCloudSave() : CarryOnWithWhatIsLeft("hurt");
      // The cloud save brings everything back. Carrying on may cost the hurt file, the user file
      // removed on purpose, and the cooperation file.
      mayBeLost = mishap.usesCloudSave ? Kinds{} : Kinds{save->Kind, UserData, Cooperation};
    }

    Play(holdsProgress && mishap.usesCloudSave ? "start ResourceCheck" : "start\nrestart 1\nstart ResourceCheck");
    for (const SaveFileKind kind : Lost()) EXPECT_THAT(mayBeLost, testing::Contains(kind));
    EXPECT_EQ(DataStore::User::LoadUserId() == id, !holdsProgress || mishap.usesCloudSave);
    EXPECT_GE(DataStore::Login::LoadLoginCount(), loginCount);
    EXPECT_EQ(Localization::Language(), LocalizeType::English);
    EXPECT_FALSE(SaveStore::I().HasBrokenFile()) << "play would go unsaved";
  }
}

void Flip(std::string& bytes) {
  // Changes one bit and keeps the length, so 'A' becomes 'E' and only a look at the content can
  // reveal it. An empty file has no byte to change.
  if (!bytes.empty()) bytes[bytes.size() / 2] ^= 4;
}

INSTANTIATE_TEST_SUITE_P(EachMishap, AnyLostFile,
                         testing::Values(Mishap{"Deleted", nullptr, true},
                                         Mishap{"Emptied", [](std::string& bytes) { bytes.clear(); }, false},
                                         Mishap{"Halved", [](std::string& bytes) { bytes.resize(bytes.size() / 2); },
                                                true},
                                         Mishap{"Flipped", Flip, true}),
                         [](const auto& test) { return test.param.name; });

TEST_F(LostFile, ASignInLinkedAfterTheLossUploadsNothingAndLeadsToTheGoodSave) {
  LinkSignIn();
  // Tapping the linked identity again unlinks it, so that the next link happens after the loss.
  Tap({"changeDeviceButton", "accountConnectButton", "googleAccountButton"});
  Dismiss(Localization::GetText("DataTransfer/UnconnectComplete"));
  DataStore::DeleteFile(ItemStatus);

  Launch();
  ASSERT_TRUE(ReadTheTitle());
  LinkSignIn();
  // An upload here would put the save without its item file over the good one on the server.
  EXPECT_THAT(Trace(), Not(HasSubstr("/savedata/upload")));
  GoBackToTheCloudSave();
  Play("start ResourceCheck\nexpect userId == " + id);
  EXPECT_EQ(Lost(), Kinds{});
}

TEST_F(LostFile, TheSavesAloneCarryAnAccountToANewMachineEvenWhileItIsLocked) {
  // Moves on by a day, which brings the login count to 2 and gives the copy something to prove.
  Play("restart 86400\nstart\nrestart 1\nuntil tapToStartObject");
  ASSERT_EQ(DataStore::Login::LoadLoginCount(), 2);
  // As older versions let a player do, though no other device could use the number.
  DataStore::User::SaveTransferId("ABCD2345");
  DataStore::User::SaveAccountLock(true);
  game.reset();
  fs::create_directory(folder / "new");
  // Only the saves go along, so the new machine has to manage without anything else that was in
  // the home.
  fs::copy(folder / "home/saves", folder / "new/saves");

  Launch("new");
  Tap({"otherDataTransferCancelButton"});
  Play("start\nexpect stage == 3\nexpect userId == " + id);
  EXPECT_EQ(DataStore::Login::LoadLoginCount(), 3);
}

TEST_F(LostFile, AFileThatBreaksDuringPlayEndsThePlay) {
  Play("start");
  // Closes the files, so that the next access has to read the scribble from disk.
  SaveStore::I().CloseAll();
  folder.Write("home/" + PathOf(StageData), "scribble");
  Play("set stage 4\nblur\nuntil SaveDataBreakDialog\nwait 1\nlint\ntap closeButton");
  EXPECT_TRUE(ReadTheTitle());
  EXPECT_FALSE(Shows("screenButton"));
}

TEST_F(LostFile, TheSignInThatLeadsBackIsNotCalledUnsafeOnTheGamesOwnServer) {
  Tap({"changeDeviceButton", "accountConnectButton", "googleAccountButton"});
  Play("until \"Sign in as Amber\"\ntexts");
  EXPECT_THAT(output.str(), testing::AllOf(HasSubstr("Amber"), Not(HasSubstr("protect nothing"))));
}

TEST_F(LostFile, TheGamesOwnServerPromisesNothingToAnotherDevice) {
  Tap({"changeDeviceButton", "accountConnectButton"});
  Play("until \"" + Localization::GetText("DataTransfer/ConnectBodyLocal") + "\"\nwait 1\nback\nwait 1");
  Tap({"thisToOtherDataButton"});
  Play("until \"" + Localization::GetText("DataTransfer/IssueBodyLocal") + "\"\nwait 1");
  EXPECT_FALSE(Shows("dataTransferCheckButton"));
}

TEST_F(LostFile, TheSupportPageNamesTheUserFile) {
  Tap({"supportButton"});
  // The page is a local file, and the address handed to the device serves as its path.
  const AssetFile page{.path = game->Device().openedUrls.at(0)};
  EXPECT_THAT(page.Read(), HasSubstr(DataStore::GetSaveFileName(UserData)));
}

}  // namespace
}  // namespace Vessil
