/*
 * Drives the options dialog of the launched game with short scripts handed to Play and checks what
 * ends up in the live managers, on the labels and at the virtual device. The fixture starts the
 * game, opens the dialog and subscribes to the player's save event, so that `saved` holds the
 * chosen settings as of the latest save. Restart compares `saved` with memory before it relaunches
 * and opens the dialog again. A test that restarts therefore needs its change to have reached a
 * save first, and must look up scene objects anew afterwards.
 */
#include <gmock/gmock.h>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/device/VirtualDevice.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "gamescene/MainGameManager.h"
#include "mainscreen/frame/ScreenButton.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "screens/options/OptionDialog.h"
#include "services/notifications/NotificationManager.h"
#include "support/LaunchFixture.h"
#include "support/Wiretap.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil::MainGame::Option {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class Options : public Testing::LaunchFixture {
 protected:
  Options() {
    Launch();
    Open();
  }

  void Open() {
    Play("start");
    // The subscription comes after "start" because Player() searches the scene and throws if no
    // MainGameManager is there. The lambda keeps a reference to the user's data, so each save
    // formats the values of that moment. The reference belongs to the running game, which is why
    // Restart has to come back through Open.
    Player().OnSaved.Subscribe(&saveWatcher, [this, &user = User()] { saved = Settings(user); });
    Tap({"menuButton", "optionButton"});
  }
  /// What was chosen must be on disk already, since a game that is killed makes no last save.
  void Restart() {
    // If a change was never saved, `saved` still holds the older line, or is empty when no save
    // has happened at all, and the comparison fails before the restart can hide it.
    EXPECT_EQ(saved, Settings(User()));
    Play("restart 5");
    Open();
  }
  void Tap(std::initializer_list<std::string> targets) {
    // Each target gets 0.8 seconds before the next, so a dialog opened by one tap can take the
    // following one. Inner quotes are passed on to the script, as in "Try Again", which lets a
    // target be a text instead of a node name.
    for (const std::string& target : targets) Play("tap " + target + "\nwait 0.8");
  }
  void Dismiss(const std::string& text) { Play("until \"" + text + "\" 5\nwait 0.6\nlint\nback\nwait 0.6"); }
  // The loading dialog must be gone while the error is still up, so this is checked before "back"
  // closes the error.
  void DismissError() { Play("until StandardCommonDialog 5\nwait 0.6\ngone loadingDialog 0\nback\nwait 0.6"); }

  template <class T>
  static T& Find(std::string_view name = {}) {
    // An empty name accepts the first component of the type. The name is that of the node carrying
    // the component, and a miss throws with that name instead of returning null.
    for (T* each : World::I().SceneRoot().GetComponentsInChildren<T>()) {
      if (name.empty() || each->GetNode().Name() == name) return *each;
    }
    throw std::runtime_error("not found: " + std::string(name));
  }
  static PlayerDataManager& Player() { return Find<MainGameManager>().Player(); }
  static UserStatusManager& User() { return Player().UserStatusManager(); }
  static SoundManager& Sound() { return Director::I().Sound(); }

  static std::string Settings(const UserStatusManager& user) {
    // One line of text lets a single comparison cover the four settings that Restart guards.
    return Format("{0} {1} {2} {3}", user.UserName(), user.FavoriteNyaId(), user.SelectBgm(),
                  static_cast<int>(user.IsHighSpeedLevelUp()));
  }

  /// Answers what the field makes of it.
  std::string TypeName(const std::string& name) {
    TextInput& input = Find<TextInput>("userNameInpuField");
    // Append adds to what is there, so the field is emptied first and earlier attempts cannot leak
    // into the result.
    input.SetText("");
    input.Append(name);
    return input.Text();
  }

  Object saveWatcher;
  std::string saved;
};

TEST_F(Options, SoundIsPreviewedPutBackByEveryCloseAndKeptOnceDecided) {
  const auto heard = [] { return std::tuple(Sound().BgmVolume(), Sound().OtherSeVolume(), Sound().BgmSound().Bgm()); };
  // The sliders work in percent, so 53 and 59 must arrive at the sound manager as exactly 0.53f
  // and 0.59f.
  const auto original = heard(), chosen = std::tuple(0.53f, 0.59f, BgmDefine::Bgm3);
  // Two different values: the level the user has chosen for battle sounds, and the level in force
  // while the options are open. The sound dialog plays the first as a preview, and closing it must
  // bring back the second.
  const float battle = User().BattleSeVolume(), hushedBattle = Sound().BattleSeVolume();
  const auto choose = [&] {
    Tap({"soundSettingButton", "leftButton"});
    Find<Slider>("bgmSlider").SetValue(53);
    Find<Slider>("otherSeSlider").SetValue(59);
    EXPECT_EQ(heard(), chosen);
    EXPECT_EQ(Sound().BattleSeVolume(), battle);
  };
  // Three ways to leave without deciding: the back key, the close button and a tap at a point of
  // the screen. After each, the preview must be undone and the previewed tune unloaded.
  for (const char* close : {"back", "tap changeSoundDialog/window/closeButton", "tap 10 600"}) {
    choose();
    Play(std::string(close) + "\nwait 0.6");
    EXPECT_EQ(heard(), original) << close;
    EXPECT_EQ(Sound().BattleSeVolume(), hushedBattle) << close;
    EXPECT_FALSE(Sound().IsLoadedBgm(BgmDefine::Bgm3));
  }

  choose();
  Tap({"decisionButton"});
  EXPECT_EQ(heard(), chosen);
  EXPECT_EQ(Sound().BattleSeVolume(), hushedBattle);
  Restart();
  EXPECT_EQ(heard(), chosen);
  EXPECT_EQ(User().BattleSeVolume(), battle) << "the hush behind a dialog was saved";
  Tap({"soundSettingButton"});
  Play("until \"53%\" 0\nuntil \"59%\" 0\nuntil \"Tune 3\" 0");
  EXPECT_EQ(Find<Slider>("bgmSlider").Value(), 53);
  // The tune was saved as Bgm3, and one step to the right gives Bgm1, so the selection runs round.
  Tap({"rightButton"});
  EXPECT_EQ(Sound().BgmSound().Bgm(), BgmDefine::Bgm1);
}

TEST_F(Options, EachSwitchChangesItsOwnSettingForGood) {
  const auto settings = [] {
    return std::array{Director::I().Notification().IsActiveNotice(), User().IsShakeScreen(),
                      User().IsAutoEnergyConservation(), User().IsHighSpeedLevelUp()};
  };
  auto expected = settings();
  Tap({"switchButton", "shakeScreenButton", "setSwitchDialog/window/closeButton"});
  EXPECT_EQ(settings(), expected);

  // Buttons and settings are paired by index, so the order here must match the array above:
  // adventureGachaButton at index 2 has to change IsAutoEnergyConservation.
  const std::array buttons{"activeNoticeButton", "shakeScreenButton", "adventureGachaButton", "highSpeedLevelUpButton"};
  for (std::size_t i = 0; i < buttons.size(); ++i) {
    Tap({"switchButton", buttons[i], "decisionButton"});
    // The test relies on all four switches starting on. One entry changes per pass, so a button
    // that also touched a neighbour's setting would fail the comparison of the whole array.
    expected[i] = false;
    EXPECT_EQ(settings(), expected) << buttons[i];
  }
  EXPECT_TRUE(Director::I().Notification().Schedule().empty());
  Restart();
  EXPECT_EQ(settings(), expected);
  Tap({"switchButton", "activeNoticeButton", "decisionButton"});
  EXPECT_THAT(settings(), ElementsAre(true, false, false, false));
  EXPECT_FALSE(Director::I().Notification().Schedule().empty());
}

TEST_F(Options, ANicknameIsTrimmedCheckedAndOnlyKeptWhenEveryServerHasIt) {
  const std::string old = User().UserName(), name = "<size=90>Tom";
  Tap({"nickNameButton"});
  // Thirteen kana are cut to twelve and 25 Latin letters to 24, so a kana takes as much of the
  // limit as two letters.
  EXPECT_EQ(TypeName("あいうえおかきくけこさしす"), "あいうえおかきくけこさし");
  EXPECT_EQ(TypeName(std::string(25, 'a')), std::string(24, 'a'));
  // Both line break characters and the emoji are dropped, while the letters around them stay.
  EXPECT_EQ(TypeName("a\r\nb\U0001F408c"), "abc");
  // The length of the trace is remembered so that the search below sees just what the two refused
  // names added. Neither may cause an update request.
  const std::string earlier = Trace();
  for (const char* refused : {"", "ADMIN"}) {
    TypeName(refused);
    Tap({"nameChangeButton", "\"Try Again\""});
  }
  EXPECT_THAT(Trace().substr(earlier.size()), Not(HasSubstr("/name/update")));

  TypeName(name);
  // Entering the ranking brings its server, /rb/user, into the name change as the third one to
  // agree.
  Player().RankingBattleDataController().SetEntry(true);
  // One path fails per pass. The local name must stay the old one even though the other servers
  // could have accepted the new one.
  for (const std::string path : {"/users/name/update", "/user/name/update", "/rb/user"}) {
    Play("net 400 " + path + "\ntap nameChangeButton");
    DismissError();
    Play("net ok");
    EXPECT_EQ(User().UserName(), old) << path;
  }
  Tap({"nameChangeButton"});
  Play("back\nwait 0.6\ngone nickNameDialog 0");
  // The nickname contains markup, and the label must show it as plain characters instead of
  // applying it.
  EXPECT_EQ(Find<TextEx>("nickNameText").PlainText(), name);
  Restart();
  EXPECT_EQ(Find<TextEx>("nickNameText").PlainText(), name);
}

TEST_F(Options, OnlyAJoinedCatBecomesTheFavouriteAndOnlyWhenTheServerAgrees) {
  Play("party 2 2");
  // Cat 12 has not joined, so deciding on it leaves the favourite at 0.
  Tap({"changeNyaButton", "nyaSelectButton12", "decisionButton"});
  EXPECT_EQ(User().FavoriteNyaId(), 0);
  for (const std::string path : {"/users/ci/update", "/rb/user"}) {
    Play("net 400 " + path);
    Tap({"changeNyaButton", "nyaSelectButton2", "decisionButton"});
    DismissError();
    Play("net ok");
    EXPECT_EQ(User().FavoriteNyaId(), 0) << path;
  }
  // The figure is looked up at each call because Restart builds the screen again. Comparing its
  // data checks what is shown, not just the stored id.
  const auto shown = [] { return Find<CharacterFigure>("comradeSkeletonGraphic").ComradeStatusData(); };
  Tap({"changeNyaButton", "nyaSelectButton2", "decisionButton"});
  EXPECT_EQ(shown(), Player().ComradeStatusController().GetComrade(2));
  Restart();
  EXPECT_EQ(shown(), Player().ComradeStatusController().GetComrade(2));
}

TEST_F(Options, BadgesReachTheMenuUntilTheirEntriesHaveBeenTried) {
  using enum NoticeIconSetting;
  // The taps of a case are the path to the new entry. For Bgm, opening the sound dialog is not
  // enough: the badge must stay until the tune has been changed too.
  const std::pair<NoticeIconSetting, std::vector<std::string>> cases[]{
      {NickName, {"nickNameButton"}}, {Character, {"changeNyaButton"}}, {Bgm, {"soundSettingButton", "rightButton"}}};
  const Node& badge = Find<ScreenButton>("optionButton").Badge().GetNode();
  for (const auto& [setting, taps] : cases) {
    User().SetNoticeStatus(setting, NoticeIconStatus::Display);
    for (const std::string& target : taps) {
      EXPECT_TRUE(badge.IsActiveSelf()) << target;
      Tap({target});
    }
    EXPECT_FALSE(badge.IsActiveSelf());
    Play("back\nwait 0.6");
  }
}

TEST_F(Options, ANewLanguageLeavesNoTextOfTheOldBehind) {
  Tap({"changeLanguageButton", "decisionButton"});
  // Deciding without picking another language must not reload, so the scene is still GameScene.
  Play("expect scene == GameScene\ngone changeLanguageDialog 0\nblur\nfocus");

  const std::array terms{"Common/OK",
                         "Common/Cancel",
                         "Common/Close",
                         "Language/Title",
                         "Terms/Title",
                         "Common/Receive",
                         "Main/Options",
                         "Common/Lv",
                         "Options/Save",
                         "Common/Message",
                         "Notification/NotLoginPhrase3_Title"};
  std::map<std::string, std::string> english;
  for (const char* term : terms) english[term] = Localization::GetText(term);
  Tap({"changeLanguageButton", "germanButton", "decisionButton"});
  Play("expect scene == GameLoading");
  Open();

  std::vector<std::string> texts;
  for (const Label* label : World::I().Root().GetComponentsInChildren<Label>()) texts.push_back(label->PlainText());
  for (const auto& [id, reminder] : Director::I().Notification().Schedule()) texts.push_back(reminder.title);
  // A term that reads the same in both languages would be found rightly, so it is taken out. The
  // assertion after it keeps the test from passing with nothing left to compare.
  std::erase_if(english, [](const auto& old) { return Localization::GetText(old.first) == old.second; });
  ASSERT_FALSE(english.empty());
  for (const auto& [term, old] : english) EXPECT_EQ(std::ranges::count(texts, old), 0) << term;

  Restart();
  EXPECT_EQ(Director::I().UserCommon().Localize(), LocalizeType::German);
}

TEST_F(Options, LinkingPaysOnce) {
  const auto link = [&](const std::string& button) {
    Tap({"changeDeviceButton", "accountConnectButton", button, "\"Sign in as Amber\""});
    Dismiss("Your account is linked.");
  };
  link("googleAccountButton");
  Dismiss("Account linked!");
  Play("landed\nexpect item 300001 == 600");
  Restart();
  // Linking a second account shows no reward, and the quantity stays at the 600 of the first.
  link("appleAccountButton");
  Play("gone itemRewardDialog 0\nexpect item 300001 == 600");
}

TEST_F(Options, LinkingPaysWhoQuitsAsSoonAsItIsDoneToo) {
  Tap({"changeDeviceButton", "accountConnectButton", "googleAccountButton", "\"Sign in as Amber\""});
  // The game is restarted as soon as the link is confirmed, before the reward is announced. The
  // next start has to make up for it.
  Play("until \"Your account is linked.\" 5\nrestart 5\nstart");
  Dismiss("Account linked!");
  Play("landed\nexpect item 300001 == 600");
}

TEST_F(Options, AFailedDeletionSaysSoAndKeepsTheAccount) {
  const std::string id = Director::I().UserCommon().UserId();
  const auto requestDeletion = [&] {
    Tap({"userDataDeleteButton"});
    for (const std::string button : {"okButton1", "okButton2", "okButton3"}) Play("wait 6\ntap " + button);
    Play("wait 1\ntap inputFieldL\ntype " + id + "\nwait 0.1\ntap startDeleteButton");
  };
  Play("net 400 /account/delete");
  requestDeletion();
  Play("wait 3\nuntil \"Deletion failed\" 0\ngone loadingDialog 0\nback\nwait 0.8\nexpect scene == Splash\nnet ok");
  // A flag left set would outlive the failed request, so both kinds of failure check that it is
  // cleared.
  EXPECT_FALSE(DataStore::User::LoadUserDataDeleteFlag());
  Open();
  Play("expect userId == " + id);

  // The job starts, cannot be walked away from, and fails.
  Testing::Wiretap wire;
  // While the job reports RUNNING, neither waiting, nor "back", nor a tap elsewhere may close the
  // dialog. Changing the reply to FAILED lets a later status request end it.
  wire.payloads["/account/state"] = R"({"status":"RUNNING"})";
  requestDeletion();
  Play("wait 15\nback\ntap 320 1000\nwait 1\nuntil StandardCommonDialog 0");
  wire.payloads["/account/state"] = R"({"status":"FAILED"})";
  Play("wait 5\nuntil \"Deletion failed\" 0\nlint\nback\nwait 0.8\nexpect scene == Splash\nexpect userId == " + id);
  EXPECT_FALSE(DataStore::User::LoadUserDataDeleteFlag());
}

TEST_F(Options, SupportAndTheReportOpenTheSupportPage) {
  Tap({"supportButton", "reportingLocalizationButton", "userIdButton"});
  EXPECT_THAT(dynamic_cast<VirtualDevice&>(Device::I()).openedUrls,
              ElementsAre(UrlDefine::Support(), UrlDefine::Support()));
  EXPECT_EQ(Device::I().Clipboard(), Director::I().UserCommon().UserId());
}

}  // namespace
}  // namespace Vessil::MainGame::Option
