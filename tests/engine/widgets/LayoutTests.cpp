/*
 * Checks how rows, columns and grids place their members and take their own size from them.
 * Positions are compared in world units on a screen 640 wide and 1136 high, with y pointing up.
 * Sizes are mostly read right after a change without stepping the engine, so a stale layout would
 * show.
 */
#include "engine/scene/ComponentRegistry.h"
#include "engine/text/Label.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "support/LayoutFixture.h"

namespace Engine {
namespace {

using LayoutTest = Testing::LayoutFixture;

TEST_F(LayoutTest, AFittedColumnFollowsItsMembersWithNoFrameInBetween) {
  // The height is 10 + 20 + 5 + 30 + 5 + 10 + 10 = 90, which puts the bottom of "a" at 90 - 10 -
  // 20 = 60. The floating node counts for nothing.
  Show(R"(<Column name="list" anchor="bottom-left" width="200" padding="10" spacing="5" align="top-left">
            <Node name="a" size="50 20"/>
            <Node name="b" size="fill 30"/>
            <Row name="c" spacing="2"><Node name="item" size="10" repeat="2"/></Row>
            <Node name="floating" size="500" ignoreLayout="true"/>
          </Column>)");
  EXPECT_EQ(At("a").WorldRect(), (Rect{10, 60, 50, 20}));
  EXPECT_EQ(At("b").WorldRect(), (Rect{10, 25, 180, 30}));
  EXPECT_EQ(At("c").WorldRect(), (Rect{10, 10, 22, 10}));

  At("b").SetActive(false);
  EXPECT_EQ(At("list").Size(), (Vec2{200, 55}));
  Instantiate(At("item"), At("c")).AddComponent<LayoutElement>().SetPreferredHeight(40);
  // Hiding "b" took away its 30 and one gap, leaving 55. The clone then raises the row from 10 to
  // 40, which gives 85.
  EXPECT_EQ(At("list").Size(), (Vec2{200, 85}));
  EXPECT_EQ(At("c").Size(), (Vec2{34, 40}));

  At("list").SetSizeDelta({300, 0});
  At("b").SetActive(true);
  At("b").SetAsFirstSibling();
  EXPECT_EQ(At("b").WorldRect(), (Rect{10, 80, 280, 30}));
  // Unlike the other changes, this one is followed by a step before the size is read.
  At("c").Destroy();
  engine.Step();
  EXPECT_EQ(At("list").Size().y, 75);
}

TEST_F(LayoutTest, FlexibleMembersShareWhatIsLeftEvenWhileHidden) {
  // 400 less 80 and two gaps of 10 leaves 300, shared 1 to 2 between "b" and "c".
  Show(R"(<Row size="400 50" spacing="10" active="false">
            <Node name="a" size="80 20"/><Node name="b"/><Node name="c" flexibleWidth="2"/>
          </Row>)");
  EXPECT_EQ(At("b").Size(), (Vec2{100, 50}));
  EXPECT_EQ(At("c").WorldRect(), (Rect{320, 543, 200, 50}));
}

TEST_F(LayoutTest, AGridWrapsAndMeasuresFromTheTopLeft) {
  Show(R"(<Grid name="grid" width="330" cellSize="100 50" spacing="10" align="top-left">
            <Node name="cell$i" size="0" repeat="7"/>
          </Grid>)");
  // Three cells and two gaps take 320 of 330, so seven cells need three rows: 3 × 50 + 2 × 10 =
  // 170. At a width of 800 they all fit in one row of 760.
  EXPECT_EQ(At("grid").Size().y, 170);
  EXPECT_EQ(At("cell4").Position(), (Vec2{160, -85}));
  At("grid").SetSizeDelta({800, 0});
  EXPECT_EQ(At("grid").Size().y, 50);
}

TEST_F(LayoutTest, TextWrapsAtTheWidthThatItIsGivenUpToAMaximumHeight) {
  Show(R"(<Column name="box" width="200"><Label name="text" width="fill" maxHeight="150" text="word"/></Column>)");
  const float line = At("box").Size().y;
  Get<Label>("text").SetText("several words that need more lines");
  EXPECT_GT(At("box").Size().y, 1.9f * line);
  Get<Label>("text").SetText(std::string(40, '\n'));
  EXPECT_EQ(At("box").Size().y, 150);
}

// Returns a new size on every call, so a needless second measurement would change the layout as
// well as the count.
struct Measured : Component, LayoutSource {
  LayoutSizes Measure(int) override { return {.preferred = static_cast<float>(++count)}; }
  int count = 0;
};

TEST_F(LayoutTest, NothingIsMeasuredUntilItIsReadAndThenOnlyOnce) {
  ComponentRegistry::I().Add<Measured>();
  Show(R"(<Row><Measured name="item"/></Row><Node name="other"/>)");
  const int& count = Get<Measured>("item").count;
  engine.Step(3);
  EXPECT_EQ(count, 0);
  engine.runtime.Draw();
  // The number of calls that one layout takes is left open; only a further call counts as a
  // failure.
  const int afterDrawing = count;
  At("other").SetSizeDelta({5, 5});
  engine.runtime.Draw();
  EXPECT_EQ(count, afterDrawing);
}

}  // namespace
}  // namespace Engine
