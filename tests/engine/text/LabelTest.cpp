/*
 * Drives a single label on a headless engine through language switches, lazy shaping, drawing and
 * link lookup. The term source prefixes each term with its language, so a label's text shows which
 * language it was last translated into. Drawing is judged by the number of quads in the draw list.
 */
#include "engine/text/Label.h"

#include <gmock/gmock.h>

#include "engine/draw/DrawList.h"
#include "engine/text/Fonts.h"
#include "engine/text/TermSource.h"
#include "engine/text/layout/TextLayout.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

struct EchoTerms : TermSource {
  std::string Translate(std::string_view term) const override { return language + ":" + std::string(term); }
  bool HasTerm(std::string_view) const override { return true; }
  void Switch(std::string to) {
    language = std::move(to);
    OnLanguageChanged.Raise();
  }

  std::string language = "en";
};

class LabelTest : public testing::Test {
 protected:
  LabelTest() {
    node.SetSize({400, 100});
    node.SetWorldPosition({320, 500});
  }

  std::size_t QuadsDrawn() { return engine.runtime.Draw().Vertices().size() / 4; }

  // Declared before the engine, so it is constructed first and destroyed after the engine is gone.
  EchoTerms terms;
  Testing::HeadlessEngine engine;
  Node& node = engine.Scene().CreateChild();
  Label& label = node.AddComponent<Label>();
};

TEST_F(LabelTest, FollowsTheLanguageUntilATextIsSet) {
  label.SetTerm("Common/OK");
  EXPECT_EQ(label.Text(), "en:Common/OK");
  terms.Switch("de");
  EXPECT_EQ(label.Text(), "de:Common/OK");

  Label& clone = Instantiate(label, engine.Scene());
  // An inactive label has to catch up with the switch once it is active again.
  node.SetActive(false);
  terms.Switch("fr");
  node.SetActive(true);
  EXPECT_EQ(label.Text(), "fr:Common/OK");
  EXPECT_EQ(clone.Text(), "fr:Common/OK");

  label.SetText("mine");
  terms.Switch("it");
  EXPECT_EQ(label.Text(), "mine");
}

TEST_F(LabelTest, ShapesNothingUntilItIsMeasuredOrDrawn) {
  label.SetFit(TextFit::WidthHeight);
  // No font has this character, so it is listed as missing as soon as the text is shaped.
  label.SetText("\U0010FFFD");
  engine.Step(2);
  EXPECT_THAT(Fonts::I().MissingCharacters(), testing::IsEmpty());
  QuadsDrawn();
  EXPECT_THAT(Fonts::I().MissingCharacters(), testing::SizeIs(1));
}

TEST_F(LabelTest, DrawsWhatIsCurrentAndOnlyTheVisibleCharacters) {
  // Four characters, but the space draws no quad, hence 3. The first three characters leave a and
  // b, hence 2, and the outline doubles that. As plain text the first three are "<co", so 3 glyphs
  // give 6 quads.
  label.SetText("<color=#f00>a b</color>c");
  EXPECT_EQ(QuadsDrawn(), 3u);
  label.SetVisibleCharacters(3);
  EXPECT_EQ(QuadsDrawn(), 2u);
  label.SetOutlineWidth(0.1f);
  EXPECT_EQ(QuadsDrawn(), 4u);
  label.SetIsRichText(false);
  EXPECT_EQ(QuadsDrawn(), 6u);
  EXPECT_EQ(engine.runtime.Draw().DrawCalls(), 1);
}

TEST_F(LabelTest, FindsTheLinkUnderAPointOnEveryLineOfIt) {
  node.SetSize({90, 100});
  node.SetScale(2);
  label.SetText(R"(see <link="12">cat punch</link>)");
  ASSERT_EQ(label.Layout().Lines().size(), 2u);
  const auto linkAt = [&](int i) {
    return label.LinkAt(node.LocalToWorld() * label.Layout().Slots()[i].Box().Center());
  };
  EXPECT_EQ(linkAt(0), std::nullopt);
  // Slots count characters without tags: 4 is the c of "cat" and 12 the h of "punch".
  EXPECT_EQ(linkAt(4), "12");
  EXPECT_EQ(linkAt(12), "12");
  EXPECT_EQ(label.LinkAt({0, 0}), std::nullopt);
}

}  // namespace
}  // namespace Engine
