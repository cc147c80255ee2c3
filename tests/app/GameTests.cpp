/*
 * Plays the whole game through its fixture: a test prepares stored files, links or a server,
 * launches, then taps buttons and looks at the visible texts. Several tests damage save files and
 * demand that the game report it without ever writing over them. Order matters, as whatever a
 * launch should find must be in place before `Launch`.
 */
#include "core/SchemeManager.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "network/AppRestClient.h"
#include "support/GameFixture.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {
namespace {

class GameTest : public Testing::GameFixture {
 protected:
  static std::string PathOf(SaveFileKind kind) { return "saves/" + DataStore::GetSaveFileName(kind); }
};

TEST_F(GameTest, StartsWithTheStoredSettingsAndTheServersClock) {
  Director::I().UserCommon().SetLocalize(LocalizeType::German);
  DataStore::UserSetting::SaveBgmVolume(0.25f);
  Launch();
  EXPECT_EQ(Localization::Language(), LocalizeType::German);
  // 0.25 is exact in binary, so the stored volume can be compared for equality.
  EXPECT_EQ(Director::I().Sound().BgmVolume(), 0.25f);
  EXPECT_EQ(Director::I().UserCommon().NowTimeValue(), server.now);
}

TEST_F(GameTest, LinksReachTheSchemeManagerAtLaunchAndLater) {
  engine.device.launchLink = "quillo://oauth2?code=first";
  Launch();
  engine.Step(2);
  EXPECT_EQ(Director::I().Scheme().Queries().at("code"), "first");
  // No step follows, so a link that arrives during play must be handled at once.
  engine.device.OnLink.Raise("quillo://oauth2?code=second");
  EXPECT_EQ(Director::I().Scheme().Queries().at("code"), "second");
}

TEST_F(GameTest, EveryDamageToASaveFileGivesTheDialogAndLeavesTheFileAlone) {
  DataStore::User::SaveUserId("123456789");
  DataStore::UserIdBackUp::SaveUserId("123456789");
  DataStore::Sync();
  const std::string path = PathOf(SaveFileKind::UserData), good = engine.files.Files().at(path);
  // Each position is tried twice: with the lowest bit of that byte flipped, and with the file cut
  // off there. Position 0 gives an empty file, so the number in the dialog cannot come from this
  // file.
  for (std::size_t at = 0; at < good.size(); ++at) {
    std::string flipped = good;
    flipped[at] ^= 1;
    for (const std::string& damaged : {flipped, good.substr(0, at)}) {
      engine.files.Files()[path] = damaged;
      DataStore::ResetSettings();
      Director::I().UserCommon().StatusUpdate();
      engine.Step(2);
      ASSERT_TRUE(Shows("123.456.789")) << at;
      // Tries to save over the damaged file; the bytes on disk must stay as they were.
      DataStore::User::SaveUserId("000000000");
      DataStore::Sync();
      ASSERT_EQ(engine.files.Files()[path], damaged);
      Tap("closeButton");
      ASSERT_FALSE(Shows("Save damaged"));
    }
  }
}

TEST_F(GameTest, BrokenFilesAtLaunchGiveOneDialogInTheDevicesLanguage) {
  const std::string paths[] = {PathOf(SaveFileKind::UserSetting), PathOf(SaveFileKind::UserData)};
  // Quitting comes first, so that nothing saved on the way out can replace the scrambled content.
  Quit();
  for (const std::string& path : paths) engine.files.Files()[path] = "scrambled";
  Launch();
  Tap("supportButton");
  EXPECT_EQ(Localization::Language(), LocalizeType::English);
  EXPECT_EQ(engine.device.openedUrls.size(), 1u);
  // Two files are broken, yet only one dialog may stand there.
  EXPECT_EQ(Visible("errorDialogRoot")->ChildCount(), 1);
  engine.device.hasBrowser = false;
  Tap("supportButton");
  // The device notes the address even when no browser opens, which is why a second entry can be
  // read.
  EXPECT_TRUE(Shows("No web browser could be opened. The page's address is:\n" + engine.device.openedUrls.at(1)));
  Back();
  Director::I().Backkey().SetDefaultBackkeyFlag(true);
  Director::I().Dialog().OpenDialog1("", "Beneath", "OK");
  Back();
  // With the damage dialog up, the back key may neither close a dialog nor bring up the question
  // about quitting.
  EXPECT_TRUE(Shows("Save damaged") && Shows("Beneath") && !Shows("Quit the game?"));
  Quit();
  for (const std::string& path : paths) EXPECT_EQ(engine.files.Files()[path], "scrambled");
}

TEST_F(GameTest, UnreachableServerAsksToRetryAndGivingUpLeadsToTheTitle) {
  // Bare nodes stand in for the scenes, as only the scene's name is checked.
  World::I().SetSceneFactory([](const std::string& name) { return std::make_unique<Node>(name); });
  game.emplace(engine.files, "http://127.0.0.1:1");
  AppRestClient::GetServerTime([](std::int64_t) { FAIL(); });
  // After `noButton` the same question is expected again; `yesButton` is the tap that leads on to
  // `Splash`.
  for (const char* button : {"noButton", "yesButton"}) {
    ASSERT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), Shows("The server did not answer."); }));
    Tap(button);
  }
  EXPECT_TRUE(engine.WaitUntil([] { return World::I().SceneName() == "Splash"; }));
}

}  // namespace
}  // namespace Vessil
