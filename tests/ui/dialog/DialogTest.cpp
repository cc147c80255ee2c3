/*
 * Opens dialogs through the manager or from a layout, closes them by buttons, backdrop or back
 * key, and checks the answers and what is left on screen. Dialogs block the input while they move,
 * so the helpers let the game settle before and after a tap, and IsInputFree then shows whether
 * each block was lifted. Some tests skip that settling on purpose to interrupt a dialog halfway.
 */
#include "core/clock/UserCommonManager.h"
#include "engine/text/Label.h"
#include "support/GameFixture.h"
#include "ui/dialog/ChangeLanguageDialog.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/dialog/TermsOfUseDialog.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil {
namespace {

class DialogTest : public Testing::GameFixture {
 protected:
  static DialogManager& Dialogs() { return Director::I().Dialog(); }
  static bool IsInputFree() { return Director::I().Backkey().IsEnabled() && !Director::I().Overlay().IsCovering(); }

  void TapBackdrop() {
    Settle();
    engine.Tap(Vec2{10, 10});
    Settle();
  }
};

// Turns an awaited question into a value that a test can look at. The target is written only when
// the question ends, so it must outlive the task.
Task<> Store(Task<bool> question, std::optional<bool>* answer) { *answer = co_await std::move(question); }

TEST_F(DialogTest, EveryWayOfDecliningPressesTheNoButtonWhereverItStands) {
  const std::vector<std::pair<std::function<void()>, bool>> ways{{[&] { Tap("yesButton"); }, true},
                                                                 {[&] { Tap("noButton"); }, false},
                                                                 {[&] { Tap("closeButton"); }, false},
                                                                 {[&] { TapBackdrop(); }, false},
                                                                 {[&] { Back(); }, false}};
  for (const bool isFlip : {false, true}) {
    for (const auto& [act, expected] : ways) {
      std::vector<bool> answers;
      const Handle<BaseDialog> dialog = &Dialogs().OpenDialog(
          "Title", "Body", "First", "Second", true, true, [&](bool isYes) { answers.push_back(isYes); }, isFlip);
      // Unflipped, the yes button stands on the right; flipped, on the left. The answer must
      // follow the button's role and not its side, and come exactly once.
      EXPECT_EQ(Visible("yesButton")->WorldPosition().x < Visible("noButton")->WorldPosition().x, isFlip);
      act();
      EXPECT_EQ(answers, std::vector{expected});
      // The handle turns empty when its dialog is destroyed, so this asks for more than a hidden
      // node.
      EXPECT_FALSE(dialog);
      EXPECT_TRUE(IsInputFree());
    }
  }
}

TEST_F(DialogTest, ButtonlessDialogClosesOnAnyTapUnlessItMayNot) {
  Dialogs().OpenDialog0("", "Passing");
  EXPECT_FALSE(Visible("ribbon"));
  Tap("fullScreenButton");
  EXPECT_FALSE(Shows("Passing"));

  Dialogs().OpenDialog0("", "Staying", {}, false);
  TapBackdrop();
  Back();
  EXPECT_TRUE(Shows("Staying"));
  // The dialog that may not be closed also uses up the back key. Otherwise the press would pass
  // through to the question about quitting.
  EXPECT_FALSE(Shows("Quit"));
}

TEST_F(DialogTest, AwaitedQuestionAnswersOnceGoneAndNoIfRemoved) {
  std::optional<bool> answer;
  Start(this, Store(Dialogs().OpenDialog2Anync("", "Sure?", "No", "Yes"), &answer));
  Tap("yesButton");
  EXPECT_EQ(answer, true);

  Start(this, Store(Dialogs().OpenDialog2Anync("", "Sure?", "No", "Yes"), &answer));
  engine.Step(2);
  // Two steps in, the dialog is still opening. The answer holds true from the first question, so
  // the false below can only come from the second task, which has to finish even though no button
  // was pressed.
  Dialogs().RemoveAllDialog();
  engine.Step(2);
  EXPECT_EQ(answer, false);
  EXPECT_TRUE(IsInputFree()) << "it was destroyed while opening";
}

TEST_F(DialogTest, InterruptedAndRepeatedCallsLeaveTheInputFree) {
  Show(R"(<Dialog name="dialog"/>)");
  auto& dialog = Get<BaseDialog>("dialog");
  std::string story;
  dialog.SetOpenAction([&] { story += "o"; });
  dialog.SetCloseAction([&] { story += "c"; });
  // Each letter is a call: O opens, C closes, a dot waits three steps and an underscore waits
  // until all is settled. The story gains an o only when an opening runs to its end, so OC and O.C
  // leave just a c. In O_C.C the second close meets one already under way and adds nothing.
  const std::pair<std::string, std::string> cases[] = {{"C", "c"},       {"OC", "c"},        {"O.C", "c"},
                                                       {"O_O_C", "ooc"}, {"O_C.O_C", "ooc"}, {"O_C.C", "oc"}};
  for (const auto& [calls, expected] : cases) {
    story.clear();
    for (const char call : calls + "_") {
      if (call == 'O') dialog.OpenDialog();
      if (call == 'C') dialog.CloseDialog();
      if (call == '.') engine.Step(3);
      if (call == '_') Settle();
    }
    EXPECT_EQ(story, expected) << calls;
    EXPECT_FALSE(dialog.GetNode().IsActiveSelf()) << calls;
    EXPECT_TRUE(calls == "C" || IsInputFree()) << calls;
  }
}

TEST_F(DialogTest, BackKeyClosesFromTheTopAndThenAsksWhetherToQuit) {
  Dialogs().OpenDialog1("", "Lower", "OK");
  Dialogs().OpenDialog1("", "Upper", "OK");
  // The two presses follow each other without settling. The second arrives while the upper dialog
  // is still closing and must not reach the lower one.
  engine.PressBack();
  Back();
  EXPECT_TRUE(Shows("Lower"));
  EXPECT_FALSE(Shows("Upper"));

  BackKeyManager& backKey = Director::I().Backkey();
  backKey.IsPlayingVideo = [] { return true; };
  Back();
  backKey.IsPlayingVideo = {};
  EXPECT_TRUE(Shows("Lower"));

  // What lies further back has the key later, even if it opened later; during a lesson, not at all.
  Show(R"(<Dialog name="screen" title="Common/OK"/>)");
  Get<BaseDialog>("screen").OpenDialog();
  Settle();
  Back();
  EXPECT_FALSE(Shows("Lower"));
  // With this flag set, Back leaves the open screen alone and goes straight to the quit question,
  // and the next Back withdraws only that question. Once the flag is cleared the screen takes the
  // key again.
  backKey.SetDefaultBackkeyFlag(true);
  Back();
  EXPECT_TRUE(Shows("Quit the game?"));
  Back();
  EXPECT_TRUE(Visible("screen") && !Shows("Quit the game?") && backKey.IsDefaultBackkey());
  backKey.SetDefaultBackkeyFlag(false);
  Back();
  EXPECT_FALSE(Visible("screen"));
  Back();
  EXPECT_FALSE(World::I().IsQuitRequested());
  Tap("yesButton");
  EXPECT_TRUE(World::I().IsQuitRequested());
}

TEST_F(DialogTest, ErrorTakesDownAHeldLoadingIndicatorAndNamesItsCode) {
  Dialogs().ShowLoadingDialogManual();
  // An indicator shown by the manual call outlasts the ordinary hide, so it would lie over the
  // error if opening one did not remove it.
  Dialogs().HideLoadingDialog();
  EXPECT_TRUE(Dialogs().IsActiveLoadingDialog());
  bool isClosed = false;
  Dialogs().OpenErrorDialog(777, [&] { isClosed = true; });
  EXPECT_TRUE(Shows("Something went wrong.\n(Error code : 777)"));
  Tap("yesButton");
  EXPECT_TRUE(isClosed);
  // This code has a text of its own, which replaces the general message with the number.
  Dialogs().OpenErrorDialog(40401);
  EXPECT_TRUE(Shows("No player has that ID."));
}

TEST_F(DialogTest, LanguageIsOnlyReportedAndTermsReportAgreement) {
  Show(R"(<ChangeLanguageDialog name="language"/><TermsOfUseDialog name="terms"/>)");
  auto& language = Get<ChangeLanguageDialog>("language");
  LocalizeType decided = LocalizeType::None;
  language.Initialize();
  language.OpenDialog(LocalizeType::Japanese, [&](LocalizeType type) { decided = type; });
  Tap("thaiButton");
  Tap("decisionButton");
  // Picking a language only marks it; the decision button reports it through the callback, and
  // applying it is left to the caller.
  EXPECT_EQ(decided, LocalizeType::Thai);
  Tap("closeButton");

  auto& terms = Get<TermsOfUseDialog>("terms");
  std::vector<bool> answers;
  terms.Initialize();
  terms.OpenDialog([&](bool isOk) { answers.push_back(isOk); });
  Tap("okButton");
  terms.OpenDialog([&](bool isOk) { answers.push_back(isOk); });
  Back();
  EXPECT_EQ(answers, (std::vector{true, false}));
}

TEST_F(DialogTest, FirstDialogsAreTranslatedAndFitInEveryLanguage) {
  Show(R"(<ChangeLanguageDialog active="true"/><TermsOfUseDialog name="terms" active="true"/>)");
  // The languages are numbered from 1 to 13, so a further one needs a higher bound to be covered.
  // Both dialogs are active from the start and must change their texts in place. Seeing the
  // English title in another language would mean a missing translation.
  for (int number = 1; number <= 13; ++number) {
    const auto language = static_cast<LocalizeType>(number);
    Director::I().UserCommon().SetLocalize(language);
    EXPECT_EQ(Shows("Privacy Policy"), language == LocalizeType::English);
    for (const Label* label : canvas->GetComponentsInChildren<Label>()) {
      EXPECT_FALSE(label->Overflows()) << label->PlainText();
    }
  }
}

}  // namespace
}  // namespace Vessil
