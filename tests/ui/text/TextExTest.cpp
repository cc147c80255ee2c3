/*
 * Exercises labels whose text changes over time, together with the manager that switches fonts.
 * Each test adds a text component to one node, starts a reveal, a dot cycle or a count, and steps
 * the engine to compare what is shown. Disabling the node partway is a recurring case, because
 * each kind of animation settles differently when it is cut off.
 */
#include <gmock/gmock.h>

#include "core/localization/TermStore.h"
#include "engine/text/Fonts.h"
#include "engine/text/layout/TextLayout.h"
#include "support/HeadlessEngine.h"
#include "ui/text/IntegerText.h"
#include "ui/text/NumeralText.h"

namespace Vessil {
namespace {

class TextExTest : public testing::Test {
 protected:
  Testing::HeadlessEngine engine;
  // Comes after the engine, which has to exist before its scene can make a child.
  Node& node = engine.Scene().CreateChild();
};

TEST_F(TextExTest, PlainTextKeepsItsTagsAndBestFitHoldsTheTextAtFullSize) {
  auto& label = node.AddComponent<TextEx>();
  int changes = 0;
  label.OnChangeText.Subscribe(&engine, [&] { ++changes; });
  label.SetText("<u>Tom</u>");
  EXPECT_EQ(label.PlainText(), "<u>Tom</u>");
  label.SetRichText("<u>Tom</u> and\nGinger Snap");
  EXPECT_EQ(label.PlainText(), "Tom and\nGinger Snap");
  EXPECT_EQ(changes, 2);

  node.SetSize({60, 30});
  // Two lines do not fit into 60 by 30 at full size, so the font shrinks until BestFit restores
  // it.
  EXPECT_LT(label.FontSize(), label.MaxSize());
  label.BestFit();
  EXPECT_EQ(label.FontSize(), label.MaxSize());
  EXPECT_EQ(label.Layout().Lines().size(), 2u);
}

TEST_F(TextExTest, RevealsACharacterAStepAndCallsBackOnlyWhenLeftToFinish) {
  auto& label = node.AddComponent<TextEx>();
  int calls = 0;
  const auto reveal = [&](const char* text) { label.Animation(text, 1, SeDefine::None, [&] { ++calls; }); };
  reveal("<color=#f00></color>");
  // With tags but no visible characters there is nothing to reveal, so the callback runs at once.
  EXPECT_EQ(calls, 1);

  reveal("<u>ねこ</u>!");
  EXPECT_EQ(label.VisibleCharacters(), 0);
  engine.Wait(2.5);
  // One character appears per second, and neither tags nor extra bytes count: three characters
  // give two at 2.5 seconds and the callback by 3.5.
  EXPECT_EQ(label.VisibleCharacters(), 2);
  engine.Wait(1);
  EXPECT_EQ(calls, 2);

  reveal("cat");
  // New text ends the reveal with everything visible but without the callback. Disabling also
  // drops the callback, yet leaves the characters hidden.
  label.SetText("dog");
  EXPECT_EQ(label.VisibleCharacters(), Label::AllCharacters);
  reveal("cat");
  node.SetActive(false);
  node.SetActive(true);
  engine.Wait(5);
  EXPECT_EQ(label.VisibleCharacters(), 0);
  EXPECT_EQ(calls, 2);
}

TEST_F(TextExTest, DotsCycleOnTheFirstTextUntilDisabled) {
  auto& label = node.AddComponent<TextEx>();
  label.StartDotAnimation("Wait");
  label.StartDotAnimation("Other");
  for (const char* expected : {"Wait", "Wait.", "Wait..", "Wait...", "Wait"}) {
    EXPECT_EQ(label.Text(), expected);
    // Dots change once a second. The extra tenth keeps each check just past a change, at 1.1, 2.2,
    // 3.3 and 4.4 seconds.
    engine.Wait(1.1);
  }
  node.SetActive(false);
  node.SetActive(true);
  label.StartDotAnimation("Again");
  EXPECT_EQ(label.Text(), "Again");
}

TEST_F(TextExTest, IntegersCountOnFromWhatIsShownAndCatchUpWhenEnabled) {
  auto& label = node.AddComponent<IntegerText>();
  label.SetInteger(100);
  label.SetIntegerAnimation(200, 1, 1);
  engine.Wait(1.5);
  // One second of delay and half of the one second count lead to about 150. The next count starts
  // from that number, not from 200.
  EXPECT_NEAR(std::stoi(label.Text()), 150, 4);
  label.SetIntegerAnimation(0, 1);
  EXPECT_NEAR(std::stoi(label.Text()), 150, 4);
  engine.Wait(1.1);
  EXPECT_EQ(label.Text(), "0");

  node.SetActive(false);
  label.SetIntegerAnimation(7, 1);
  // A disabled IntegerText keeps its old number until it is enabled, whereas the NumeralText below
  // shows its target immediately.
  EXPECT_EQ(label.Text(), "0");
  node.SetActive(true);
  EXPECT_EQ(label.Text(), "7");
}

TEST_F(TextExTest, NumeralsShowTheTargetWhenTheCountCannotRun) {
  auto& label = node.AddComponent<NumeralText>();
  label.SetNumeral(10);
  label.SetNumeralAnimation(500, 1);
  EXPECT_EQ(label.Text(), NumeralEx(10).ToString());
  node.SetActive(false);
  node.SetActive(true);
  EXPECT_EQ(label.Text(), NumeralEx(500).ToString());

  node.SetActive(false);
  label.SetNumeralAnimation(1e12, 1);
  EXPECT_EQ(label.Text(), NumeralEx(1e12).ToString());
}

TEST_F(TextExTest, TheFontManagerSwitchesFontsAndTextsTogether) {
  // Every file "contains" its own name as the only term, so the label's text tells which file was
  // loaded.
  TermStore terms([](const std::string& key) { return R"({"Test/File": ")" + key + "\"}"; }, "en");
  auto& fonts = node.AddComponent<FontManager>();
  auto& label = node.AddComponent<TextEx>();
  label.SetTerm("Test/File");
  int changes = 0;
  label.OnChangeText.Subscribe(&engine, [&] { ++changes; });

  fonts.SetFont(LocalizeType::TraditionalChinese);
  fonts.SetFont(LocalizeType::TraditionalChinese);
  // Choosing the same font again changes nothing, so the label is updated once.
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(label.Text(), "Text/zh-Hant.json");
  EXPECT_EQ(Fonts::I().Locale(), "zh-Hant");
  EXPECT_EQ(FontManager::Localize(fonts.LocalizeType()), "Chinese (Taiwan)");
  EXPECT_EQ(FontManager::Localize(LocalizeType::None), "English");
}

}  // namespace
}  // namespace Vessil
