/*
 * Loads layouts written as XML and checks the nodes, components and bindings that come out. The
 * component classes declare fields, which the loader fills from attributes or binds to nodes of
 * the same name. The fixture registers these classes and a library with styles, a shared tune and
 * a definition with slots, and the tests build on those. Mistakes are expected to throw an error
 * that names the file and line.
 */
#include <gmock/gmock.h>

#include "engine/assets/AssetField.h"
#include "engine/base/ContentError.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/templates/ElementReader.h"
#include "engine/templates/XmlElement.h"
#include "engine/text/Label.h"
#include "engine/text/TermSource.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/Image.h"
#include "support/LayoutFixture.h"

namespace Engine {
namespace {

using testing::ElementsAre;

struct Tune : Component, ElementReader {
  void Fields(FieldList& field) override { field("notes", notes), field("tempo", tempo); }
  // Appends, so the notes show in which order the library's element and the local one were read.
  void ReadElement(const XmlElement& element) override {
    for (const XmlElement& child : element.children) notes += child.name;
  }
  std::string notes;
  int tempo = 0;
};

// Pointers are bound by name to nodes or their components. A field marked Optional stays null if
// nothing matches, while a missing heading is an error.
struct Sheet : Component {
  void Fields(FieldList& field) override {
    field("heading", heading);
    field("badge", badge, Optional{});
    field("tune", tune, Optional{});
  }
  Label* heading = nullptr;
  Node* badge = nullptr;
  Tune* tune = nullptr;
};

struct GiftSheet : Sheet {
  void Fields(FieldList& field) override {
    // Must come along, or the fields of the base class would not be bound.
    Sheet::Fields(field);
    field("stars", stars);
    field("cell", cell, Optional{});
  }
  std::vector<Image*> stars;
  Sheet* cell = nullptr;
};

struct OneTerm : TermSource {
  std::string Translate(std::string_view) const override { return "Yes"; }
  // Knows just one term, so a layout that uses another one fails to load.
  bool HasTerm(std::string_view term) const override { return term == "Test/Yes"; }
};

class TemplateTest : public Testing::LayoutFixture {
 protected:
  TemplateTest() {
    ComponentRegistry::I().Add<Sheet, GiftSheet, Tune>();
    // The badge image exists only if the parameter is given. Text passed as "title" ends up in the
    // heading, and children without a slot name go into the body, ahead of "last".
    Templates::I().AddSource("TestLibrary", R"(<Library>
      <Style name="testRed" color="#FF0000" size="10"/>
      <Style name="testBigRed" style="testRed" size="50"/>
      <Tune name="Jingle" tempo="90"><A/><B/></Tune>
      <Define name="Sheet">
        <Param name="badge"/>
        <Sheet size="300 200">
          <Tune name="tune" use="Jingle"/>
          <Label name="heading" expose="title=text fontSize"/>
          <Node name="body"><Slot/><Node name="last"/></Node>
          <Node name="foot"><Slot name="footer"/></Node>
          <Image name="badge" if="$badge" color="$badge"/>
        </Sheet>
      </Define>
    </Library>)");
    Templates::I().AddSource("Tests/TestCell", R"(<Sheet title="cell"/>)");
  }

  std::vector<std::string> ChildNames(std::string_view parent) const {
    std::vector<std::string> names;
    for (const auto& child : At(parent).Children()) names.push_back(child->Name());
    return names;
  }

  OneTerm terms;
};

TEST_F(TemplateTest, ADefinitionTakesChildrenAttributesAndADerivedClass) {
  Show(R"(<Sheet name="gift" class="GiftSheet" title="Gift" width="400" cell="@TestCell" heading.fontSize="40">
            <Image name="stars$n" repeat="3" style="testBigRed" height="20" at="-60 0" step="60 0"/>
            <Node name="ok" slot="footer"/>
            <With node="foot" alpha="0.5"><Node name="more"/></With>
            <Tune tempo="120"><C/></Tune>
          </Sheet>)");
  const GiftSheet& gift = Get<GiftSheet>("gift");
  // The derived class takes the place of the one in the definition, so there is only one Sheet on
  // the node.
  EXPECT_EQ(At("gift").GetComponent<Sheet>(), &gift);
  EXPECT_EQ(At("gift").Size(), (Vec2{400, 200}));
  EXPECT_EQ(gift.heading, &Get<Label>("heading"));
  EXPECT_EQ(gift.heading->Text(), "Gift");
  EXPECT_EQ(gift.heading->FontSize(), 40);
  // Children fill the slot where it stands, and $n counts from 1.
  EXPECT_THAT(ChildNames("body"), ElementsAre("stars1", "stars2", "stars3", "last"));
  EXPECT_THAT(ChildNames("foot"), ElementsAre("ok", "more"));
  EXPECT_EQ(Get<CanvasGroup>("foot").Alpha(), 0.5f);
  // The nested Tune adds to the definition's own one: A and B come from the library, then C from
  // here, and the local tempo replaces 90.
  EXPECT_EQ(gift.tune->notes, "ABC");
  EXPECT_EQ(gift.tune->tempo, 120);

  ASSERT_EQ(gift.stars.size(), 3u);
  EXPECT_EQ(gift.stars[2]->GetColor(), Color::FromRgb(0xFF0000));
  // The third star is at -60 + 2 × 60 = 60 from the centre, so its left edge is 320 + 60 - 25 =
  // 355. The width of 50 comes from the style, while the height of 20 overrides it.
  EXPECT_EQ(gift.stars[2]->GetNode().WorldRect(), (Rect{355, 558, 50, 20}));

  // A referenced template is held as an inactive prototype; its instances start active.
  EXPECT_FALSE(gift.cell->GetNode().IsActiveInHierarchy());
  const Sheet& cell = Instantiate(*gift.cell, At("body"));
  EXPECT_TRUE(cell.heading->IsActiveAndEnabled());
  EXPECT_EQ(cell.heading->Text(), "cell");
}

TEST_F(TemplateTest, NamesBindWithinTheirOwnInstanceUnlessAPathSaysOtherwise) {
  Show(R"(<Sheet name="outer"><Sheet name="heading" badge="#00FF00"/></Sheet>
          <Sheet name="reaching" Sheet.badge="inner/badge"><Sheet name="inner" badge="#0000FF"/></Sheet>
          <Sheet name="removed" badge="#0000FF" badge.remove="true"/>
          <Node name="badge"/>)");
  // Neither the badge inside the nested sheet nor the separate node "badge" may be taken for the
  // outer sheet's own.
  EXPECT_EQ(Get<Sheet>("outer").badge, nullptr);
  const Sheet& nested = *At("outer").Find("body/heading")->GetComponent<Sheet>();
  EXPECT_EQ(nested.badge, nested.GetNode().Find("badge"));
  EXPECT_EQ(&nested.heading->GetNode(), nested.GetNode().Find("heading"));
  // A path with a slash reaches into the inner instance on purpose.
  EXPECT_EQ(Get<Sheet>("reaching").badge, At("inner").Find("badge"));
  // The parameter creates the badge, but removing the node wins and the optional field stays null.
  EXPECT_EQ(Get<Sheet>("removed").badge, nullptr);
}

TEST_F(TemplateTest, ShorthandsPlaceNodes) {
  // Margins run left, top, right, bottom: "10 20 30 40" gives x 10, y 40, a width of 640 - 40 =
  // 600 and a height of 1136 - 60 = 1076. With an anchor, only the named edges and the stretched
  // axes use the margin. A bare position counts from the centre.
  const std::pair<std::string, Rect> cases[] = {
      {"", {0, 0, 640, 1136}},
      {R"(margin="10 20 30 40")", {10, 40, 600, 1076}},
      {R"(anchor="top" at="0 -36" size="100 50")", {270, 1050, 100, 50}},
      {R"(anchor="bottom" height="80" margin="20")", {20, 20, 600, 80}},
      {R"(anchor="top-right" size="40" margin="10")", {590, 1086, 40, 40}},
      {R"(anchor="left" pivot="center" size="40 fill")", {-20, 0, 40, 1136}},
      {R"(at="5 6")", {325, 574, 0, 0}},
  };
  for (const auto& [attributes, rect] : cases) {
    Show("<Node " + attributes + "/>");
    EXPECT_EQ(At("Node").WorldRect(), rect) << attributes;
  }
}

TEST_F(TemplateTest, EveryMistakeNamesItsFileAndLine) {
  const std::pair<std::string, std::string> cases[] = {
      {"<Imgae/>", "unknown element <Imgae>"},
      {R"(<Image colour="#FFFFFF"/>)", "unknown attribute \"colour\""},
      {R"(<Image Image.colour="#FFFFFF"/>)", "unknown attribute \"colour\""},
      {R"(<Image color="red"/>)", "not a colour"},
      {R"(<Image style="nope"/>)", "unknown style"},
      {R"(<Image sprite="Ui/Nope"/>)", "not a known sprite"},
      {R"(<Label term="Test/No"/>)", "not a known term"},
      {R"(<Node class="Nope"/>)", "unknown class"},
      {R"(<Node anchor="middle"/>)", "not a spot"},
      {R"(<Node name="$nope"/>)", "not a parameter"},
      {R"(<Node class="Sheet"/>)", "needs \"heading\""},
      {R"(<Node class="Sheet"><Node name="heading"/></Node>)", "not a node with the component"},
      {R"(<Node class="Sheet"><Label name="heading" repeat="2"/></Node>)", "could be"},
      {R"(<Sheet heading="nope"/>)", "not a node of this template"},
      {R"(<Sheet heading="@Nope"/>)", "unknown template"},
      {R"(<Sheet heading="@Broken"/>)", "refers to itself"},
      {R"(<Sheet nope.alpha="1"/>)", "inner node \"nope\""},
      {R"(<Sheet><Node slot="nope"/></Sheet>)", "unknown slot"},
      {R"(<Tune use="Nope"/>)", "no library has"},
      {R"(<Node size="1" size="2"/>)", "given twice"},
      {"<Node>words</Node>", "stray text"},
      {"<Node></Row>", "mismatch"},
  };
  for (const auto& [element, message] : cases) {
    const auto load = [&] {
      Templates::I().AddSource("Broken", "<Node>\n\n" + element + "\n</Node>");
      Templates::I().Prototype("Broken");
    };
    EXPECT_THAT(load, testing::ThrowsMessage<ContentError>(
                          testing::AllOf(testing::StartsWith("layouts/Broken.xml:3: "), testing::HasSubstr(message))));
  }
}

TEST_F(TemplateTest, ScenesAreTemplates) {
  Templates::I().AddSource("Scenes/TestScene", R"(<Canvas><Include name="cell" src="Tests/TestCell"/></Canvas>)");
  // The scene is found by its name under "Scenes/", and is looked at only after the next step.
  World::I().LoadScene("TestScene");
  engine.Step();
  EXPECT_TRUE(engine.Scene().GetComponentInChildren<Sheet>()->IsActiveAndEnabled());
}

}  // namespace
}  // namespace Engine
