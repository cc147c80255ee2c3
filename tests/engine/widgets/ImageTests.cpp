/*
 * Renders small layouts and reads the colour back from a screenshot at four points, one in the
 * middle of each quarter of a central square. A string of four levels then tells which quarters an
 * image, gradient, mask or hole covers. White elements lie over a black image, so red alone is
 * enough to measure.
 */
#include "engine/widgets/CutoutMask.h"
#include "engine/widgets/PositionConstraint.h"
#include "support/LayoutFixture.h"

namespace Engine {
namespace {

class ImageTest : public Testing::LayoutFixture {
 protected:
  /// How red the screen is in each quarter of the 200 units square at its centre, in reading order, from 0 to 4.
  std::string Quarters() {
    const Picture picture = engine.Screenshot();
    std::string levels;
    for (const int y : {-50, 50}) {
      for (const int x : {-50, 50}) {
        levels += std::to_string(RoundToInt(*picture.At(picture.width / 2 + x, picture.height / 2 + y) * 4 / 255.f));
      }
    }
    return levels;
  }
};

TEST_F(ImageTest, FillsGradientsGroupsAndMasksColourTheRightQuarters) {
  // The clockwise fill of 0.7 sweeps 252° from the top, past the samples at 45°, 135° and 225° but
  // short of the top left one at 315°. Gradients are sampled a quarter in from each end, giving 3
  // and 1, and alphas multiply: 0.5 × 0.5 is level 1.
  const std::pair<std::string, std::string> cases[] = {
      {R"(<Image fill="right" fillAmount="0.5"/>)", "4040"},
      {R"(<Image fill="down" fillAmount="0.5" sprite="Ui/Rounded"/>)", "4400"},
      {R"(<Image fill="clockwise" fillAmount="0.7"/>)", "0444"},
      {R"(<Image fill="counter-clockwise" fillAmount="0.2"/>)", "4000"},
      {R"(<Image gradient="#FFFFFF #000000"/>)", "3311"},
      {R"(<Image gradient="#FFFFFF #000000 horizontal"/>)", "3131"},
      {R"(<Node alpha="0.5"><Image alpha="0.5"/></Node>)", "1111"},
      {R"(<Mask anchor="top-left" size="100"><Image size="600"/></Mask>)", "4000"},
  };
  for (const auto& [element, expected] : cases) {
    Show(R"(<Image color="#000000"/><Node size="200">)" + element + "</Node>");
    EXPECT_EQ(Quarters(), expected) << element;
  }
}

TEST_F(ImageTest, AHoleFollowsItsTargetAndClosesWhenThatGoes) {
  Show(R"(<Image color="#000000"/>
          <CutoutMask name="cover"><Image/></CutoutMask>
          <Node name="leader"/>
          <PositionConstraint name="target" size="60"/>)");
  Get<CutoutMask>("cover").FitTo(&At("target"));
  // The hole is centred at (50, 50), on the top right sample. Moving the leader to (-100, -100)
  // puts it at (-50, -50), the bottom left one.
  Get<PositionConstraint>("target").Follow(&At("leader"), {50, 50});
  EXPECT_EQ(Quarters(), "4044");
  At("leader").SetPosition({-100, -100});
  engine.Step();
  EXPECT_EQ(Quarters(), "4404");
  At("target").Destroy();
  engine.Step();
  EXPECT_EQ(Quarters(), "4444");
}

}  // namespace
}  // namespace Engine
