/*
 * Plays whole account moves through the real screens, with each device a home folder of its own
 * and one test server between them. A test makes accounts with NewPlayer, issues a number on one
 * home, enters it on another, and may put a network or disk fault in the way. ExpectToPlayAs then
 * starts a home again and checks whose game it holds. Direct DataStore calls speak for the home
 * launched last, so the order of launches decides which device a line reads or changes.
 */
#include <filesystem>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "core/utility/Cryption.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "engine/scene/World.h"
#include "engine/text/Utf8.h"
#include "screens/account/UserDataDeleteDialog.h"
#include "support/LaunchFixture.h"
#include "support/Wiretap.h"

namespace Vessil {
namespace {

using Localization::GetText;
using testing::HasSubstr;
using testing::Not;

/// As Japanese input methods write letters and digits.
std::string FullWidth(std::string_view ascii) {
  std::string wide;
  // The full-width forms follow the order of ASCII at a fixed distance, so 'A' (0x41) becomes
  // U+FF21. This holds from '!' on; a space would land on U+FF00, which is not its wide form.
  for (const char c : ascii) Utf8::Append(wide, c - U'!' + U'！');
  return wide;
}

/// Two devices that share one server.
class Account : public Testing::LaunchFixture {
 protected:
  // The server member is built before this body runs, so its address is in the options before any
  // Launch reads them.
  Account() { options.application.serverUrl = server.Url(); }

  /// Makes an account that can be told by a mark in its save, and goes back to the title.
  std::string NewPlayer(const std::string& home, int mark) {
    Launch(home);
    Play("start ResourceCheck");
    // The mark has to be stored before the restart, or the next start would not find it in the
    // save.
    DataStore::Other::SaveAlreadyNoticeInfoIdList({mark});
    DataStore::Sync();
    Play("restart 1\nuntil tapToStartObject");
    return DataStore::User::LoadUserId();
  }
  void ExpectToPlayAs(const std::string& home, const std::string& id, int mark) {
    // A fresh launch shows what the home has really kept. The id tells the account and the mark
    // tells the save, so a move that changed one without the other fails here.
    Launch(home);
    Play("start ResourceCheck\nexpect userId == " + id);
    EXPECT_THAT(DataStore::Other::LoadAlreadyNoticeInfoIdList(), testing::Contains(mark));
  }

  std::string IssueNumber() {
    Tap({"changeDeviceButton", "thisToOtherDataButton", "dataTransferCheckButton"});
    Play("until numberText\nwait 0.6\nlint");
    // Read from the save rather than the screen. The number page is left open, and callers go on
    // from there.
    return DataStore::User::LoadTransferId();
  }
  void EnterNumber(const std::string& id, const std::string& number) {
    Tap({"changeDeviceButton", "otherToThisDataButton", "dataTransferNumberButton", "inputFieldM"});
    // Mixes plain and full-width input: an id of 123456789 is typed as 123- and then a wide
    // 456789. No tap comes before the number, so the focus has to move on from the id field by
    // itself. The id needs at least three characters, or substr throws.
    Play("type " + id.substr(0, 3) + "-" + FullWidth(id.substr(3)) + "\nwait 0.1\ntype " + FullWidth(number) +
         "\nwait 0.1\nlint");
  }

  // Lives as long as the fixture, so accounts and issued numbers outlast each Launch.
  Testing::TestServer server;
};

TEST_F(Account, MovesByNumberAndTheOldDeviceStartsAfresh) {
  const std::string id = NewPlayer("old", 701);
  // The save may have been uploaded while the old device waited for a deletion.
  DataStore::User::SaveUserDataDeleteFlag(true);
  const std::string number = IssueNumber();
  // Cleared here only after the number was issued. The copy on the server may still carry the
  // flag, and the new device has to play on in spite of it.
  DataStore::User::SaveUserDataDeleteFlag(false);
  Play("back\nwait 1\nuntil numberText 0");

  Launch("new");
  // A number cut to seven characters must be turned down before any request goes out. The rest is
  // then typed onto what the field already holds.
  EnterNumber(id, number.substr(0, 7));
  Tap({"startDataTransfer"});
  EXPECT_THAT(Trace(), Not(HasSubstr("/migrations")));
  Play("tap numberInputField\ntype " + number.substr(7));
  Tap({"startDataTransfer"});
  Dismiss(Welcome);
  ExpectToPlayAs("new", id, 701);

  Launch("old");
  // The old home still offers to cancel, but the account has moved by now, so its next start has
  // to come up with another id.
  Tap({"otherDataTransferCancelButton"});
  Play("wait 1\nback\nstart ResourceCheck\nexpect userId != " + id);
}

// The game's own server keeps these out of reach, and so out of the tour that lints the rest.
TEST_F(Account, TheScreensThatOnlyASharedServerOffersFitInEveryLanguage) {
  // Leaves the last language of the enum set, so the steps between the calls find their targets by
  // node name and not by text.
  const auto lint = [this] {
    for (const LocalizeType language : EnumValues<LocalizeType>()) {
      if (language == LocalizeType::None) continue;
      SCOPED_TRACE(EnumName(language));
      Director::I().UserCommon().SetLocalize(language);
      Play("wait 0.1\nlint");
    }
  };
  NewPlayer("home", 701);
  Tap({"changeDeviceButton", "accountConnectButton"});
  Play("until googleAccountButton\nwait 0.6");
  lint();
  Play("back\nwait 1");
  Tap({"otherToThisDataButton"});
  lint();
  Tap({"dataTransferNumberButton"});
  lint();
  Play("back\nwait 1");
  Tap({"thisToOtherDataButton"});
  lint();
  Tap({"dataTransferCheckButton"});
  Play("until numberText\nwait 0.6");
  lint();
}

TEST_F(Account, ACancelledNumberUnlocksTheOldDeviceAndMovesNothing) {
  // The declarators run from left to right, so the account exists before its number is issued.
  const std::string id = NewPlayer("old", 701), number = IssueNumber();
  Tap({"otherDataTransferCancelButton"});
  ExpectToPlayAs("old", id, 701);

  Launch("new");
  EnterNumber(id, number);
  Tap({"startDataTransfer"});
  // The cancelled number must be refused before any save is fetched. This home has never been
  // played, so it must also stay without a user id.
  EXPECT_THAT(Trace(), Not(HasSubstr("/savedata/download")));
  EXPECT_EQ(DataStore::User::LoadUserId(), "");
}

TEST_F(Account, ATakeoverCutShortAtAnyStepLosesNeitherGame) {
  const std::string own = NewPlayer("new", 702);
  const std::string moving = NewPlayer("old", 701), number = IssueNumber();
  // The faults stop the takeover at one request after another. The same number serves every round,
  // so a failed try must not use it up.
  for (const std::string fault : {"hang /users/migrations/transfer", "400 /users/login", "500 /users/savedata/download",
                                  "hang /users/savedata/download"}) {
    SCOPED_TRACE(fault);
    Launch("new");
    Play("until tapToStartObject");
    EnterNumber(moving, number);
    // Set only now, so that the title has loaded without the fault and the takeover alone meets
    // it.
    Play("net " + fault);
    Tap({"startDataTransfer"});
    ExpectToPlayAs("new", own, 702);
  }

  // From the moment that the save is accepted the game is on the new device, even if the server never hears so.
  Play("restart 1\nuntil tapToStartObject");
  EnterNumber(moving, number);
  Play("net hang /users/migrations/complete");
  Tap({"startDataTransfer"});
  ExpectToPlayAs("new", moving, 701);

  // That start has told it, so the old device can no longer take the account back.
  Launch("old");
  Tap({"otherDataTransferCancelButton"});
  Play("wait 1\nback\nstart ResourceCheck\nexpect userId != " + moving);
  ExpectToPlayAs("new", moving, 701);
  // Earlier launches did send such requests, so the trace reaches back only to the latest one.
  // With the completion already delivered, this start has nothing left to report.
  EXPECT_THAT(Trace(), Not(HasSubstr("/migrations")));
}

TEST_F(Account, ATakeoverCancelledBeforeTheServerHeardOfItLeavesTheAccountScreenInReach) {
  const std::string id = NewPlayer("old", 701), number = IssueNumber();
  Launch("new");
  EnterNumber(id, number);
  Play("net hang /users/migrations/complete");
  Tap({"startDataTransfer"});
  // The server knows nothing of the completed takeover, so it still lets the old device cancel and
  // keep the account. The new device is left with a save it cannot log in with, and has to offer a
  // way to the account screen.
  Launch("old");
  Tap({"otherDataTransferCancelButton"});
  ExpectToPlayAs("old", id, 701);

  Launch("new");
  Dismiss("Connection trouble");
  Tap({"supportButton", "changeDeviceButton", "otherToThisDataButton"});
}

TEST_F(Account, ATakeoverRefusesASaveWithABadDigestOrNoUserFile) {
  const std::string moving = NewPlayer("old", 701), number = IssueNumber();
  // Both saves are packed while "old" is the running home, the second after its user file is gone.
  // Once NewPlayer launches "new", DataStore would pack that device's files instead.
  const std::string whole = DataStore::GenerateCompressSaveData();
  DataStore::DeleteFile(SaveFileKind::UserData);
  const std::string ownerless = DataStore::GenerateCompressSaveData();

  const std::string own = NewPlayer("new", 702);
  // The first pair is a complete save under the digest of another one. The second has a matching
  // digest, so only the lack of a user file can get it refused.
  for (const auto& [save, digested] : {std::pair{whole, ownerless}, {ownerless, ownerless}}) {
    Launch("new");
    Play("until tapToStartObject");
    EnterNumber(moving, number);
    {
      // The false answer lasts for this block only, so the check after it talks to the server
      // undisturbed.
      Testing::Wiretap network;
      network.payloads["/savedata/download"] =
          Json::Object({{"savedata", save}, {"etag", Cryption::GetMD5Hash(digested)}}).Dump();
      Tap({"startDataTransfer"});
      Dismiss("The save could not be read. Nothing on this device has changed.");
    }
    ExpectToPlayAs("new", own, 702);
  }
}

TEST_F(Account, MovesBySignInAndOnlyDeletesAnIdentityKnownToBeUnused) {
  const std::string id = NewPlayer("old", 701);
  Tap({"changeDeviceButton", "accountConnectButton"});
  SignIn("googleAccountButton");
  Play("until \"Your account is linked.\"\nwait 0.6");
  // The search starts at the answer to the link, so an earlier upload does not count. Without that
  // answer find gives npos and substr throws, which fails the test too.
  EXPECT_THAT(Trace().substr(Trace().find("/users/link 200")), HasSubstr("/savedata/upload 200"));
  Dismiss("Your account is linked.");
  Play("until googleAccountButtonConnectCover 1\nlint");
  EXPECT_EQ(DataStore::Other::LoadAccountLinkRewardStatus(), AccountLinkRewardStatus::Link);

  Launch("new");
  Tap({"changeDeviceButton", "otherToThisDataButton"});
  // A failed sign-in or lookup does not prove that the identity is unused, so neither may lead to
  // a deletion.
  for (const std::string path : {"/oauth2/token", "/users/link/user"}) {
    Play("net 400 " + path);
    SignIn("dataTransferGoogleAccountButton");
    Play("until \"" + GetText("ErrorMessageList/CheckNetworkStatus") + "\" 1\nwait 1\nback\nwait 1\nnet ok");
  }
  SignIn("dataTransferGoogleAccountButton");
  Play("until lastLoginText\nwait 0.6\nlint\nback");
  Dismiss(GetText("DataTransfer/AccountConnectInterruption"));
  EXPECT_THAT(Trace(), Not(HasSubstr("delete")));
  // No account was ever linked to this identity, and the server says so, which makes it the one
  // case where a delete request is expected.
  SignIn("dataTransferAppleAccountButton");
  Dismiss(GetText("DataTransfer/NotExistConnectAccount"));
  EXPECT_THAT(Trace(), HasSubstr("delete"));

  SignIn("dataTransferGoogleAccountButton");
  Tap({"\"OK\""});
  Dismiss(Welcome);
  ExpectToPlayAs("new", id, 701);
}

TEST_F(Account, AFullDiskIsToldAndALaterTryWorks) {
  const auto blocked = [this](const std::string& home) {
    // A folder under the name of the staged file keeps that file from being written, which acts
    // like a full disk for this one save. The saves folder must exist by then, so the account
    // comes first.
    return folder / (home + "/saves/" + DataStore::GetSaveFileName(SaveFileKind::UserData) + ".staged");
  };
  const std::string own = NewPlayer("new", 702), moving = NewPlayer("old", 701);
  std::filesystem::create_directory(blocked("old"));
  Tap({"changeDeviceButton", "thisToOtherDataButton", "dataTransferCheckButton"});
  Dismiss("Not saved");
  std::filesystem::remove(blocked("old"));
  Play("until tapToStartObject");
  const std::string number = IssueNumber();

  Launch("new");
  Play("until tapToStartObject");
  std::filesystem::create_directory(blocked("new"));
  EnterNumber(moving, number);
  Tap({"startDataTransfer"});
  Dismiss("Not saved");
  std::filesystem::remove(blocked("new"));
  ExpectToPlayAs("new", own, 702);
}

TEST_F(Account, DeletionCannotBeHurriedAndTellsOfEachFailure) {
  const std::string id = NewPlayer("home", 701);
  const auto confirm = [this] {
    World::I().SceneRoot().GetComponentInChildren<UserDataDeleteDialog>()->OpenDialog();
    // Tapped before its time, this must not count: the loop waits 5.5 seconds before each tap and
    // still expects to find okButton1 first.
    Tap({"okButton1"});
    for (const std::string button : {"okButton1", "okButton2", "okButton3"}) {
      Play("wait 5.5\nlint");
      Tap({button});
    }
  };
  confirm();
  Tap({"inputFieldL"});
  // Nine zeros in place of the player's id must not start a deletion.
  Play("type 000\ntype 000\ntype 000");
  Tap({"startDeleteButton"});
  EXPECT_FALSE(DataStore::User::LoadUserDataDeleteFlag());

  const std::string start = "tap inputFieldR\ntype " + id + "\nwait 0.1\ntap startDeleteButton\n";
  Play("net 400 /account/delete\n" + start + "until \"Deletion failed\"\nwait 0.6\nlint\nback\nnet ok");
  EXPECT_FALSE(DataStore::User::LoadUserDataDeleteFlag());
  Play("wait 1\nuntil tapToStartObject");
  confirm();
  // Here the server accepts the deletion and the network fails only afterwards. The flag therefore
  // stays set, unlike after the refusal above, and the next launch carries the deletion through
  // and starts with a new id.
  Play(start + "wait 0.6\nnet 400\nuntil \"Deletion failed\"");
  EXPECT_TRUE(DataStore::User::LoadUserDataDeleteFlag());

  Launch("home");
  Play("wait 12\nlint\nback\nstart ResourceCheck\nexpect userId != " + id);
}

}  // namespace
}  // namespace Vessil
