/*
 * Checks a zoomable, scrollable board by reading which board point lies in the middle of the view.
 * Buttons and direct calls start animated moves, time is stepped on, and the scale, the middle and
 * the input locks are compared afterwards.
 */
#include "engine/widgets/ScrollView.h"
#include "support/PlayerFixture.h"
#include "ui/list/ZoomMap.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::UI {
namespace {

class ZoomMapTest : public Testing::PlayerFixture {
 protected:
  ZoomMapTest() {
    Boot();
    Templates::I().AddSource("Map", R"(<ZoomMap size="600 600" bedColor="#000000"/>)");
    // The map belongs to the scene it is placed in; the fixture only points to it. The callback
    // stores the last scale reported, which starts at 0.97.
    map = &Place<ZoomMap>("Map");
    map->Initialize({0, -2000, 2000, 2000}, 0.97f, [this](float scale) { saved = scale; });
  }

  /// The place on the board that is in the middle of the view.
  Vec2 Middle() const { return map->Board().LocalToWorld().Inverse() * map->GetNode().WorldRect().Center(); }

  ZoomMap* map;
  float saved = 0;
};

TEST_F(ZoomMapTest, ZoomsInTenthsAboutTheMiddleUpToTheEndsOfItsRange) {
  map->SetScrollContentScale(1, true);
  map->JumpTo({800, -1100});
  for (const float expected : {1.1f, 1.2f, 1.2f}) {
    Tap("zoominButton");
    engine.Wait(0.3);
    EXPECT_EQ(saved, expected);
  }
  EXPECT_LT((Middle() - Vec2{800, -1100}).Length(), 0.1f);

  // Starting between two tenths, zooming out goes to the next tenth, 0.5, and stays there because
  // the range ends.
  map->SetScrollContentScale(0.55f, false);
  for (const float expected : {0.5f, 0.5f}) {
    map->Zoom(false);
    engine.Wait(0.3);
    EXPECT_EQ(map->Scale(), expected);
  }
}

TEST_F(ZoomMapTest, AGlideStopsAtTheEdge) {
  map->GlideTo({0, -900});
  engine.Wait(0.6);
  // Half of the 600 wide view covers 300 / 0.97, about 309, board units, so the middle cannot get
  // closer than that to the left edge at 0.
  EXPECT_LT((Middle() - Vec2{300 / 0.97f, -900}).Length(), 0.1f);
  EXPECT_TRUE(map->Scroll().IsEnabled());
}

TEST_F(ZoomMapTest, AMoveGivesEverythingBackHoweverItEnds) {
  const std::function<void()> moves[] = {[&] { map->GlideTo({}); }, [&] { map->Zoom(true); }};
  const std::function<void()> ends[] = {[&] { engine.Wait(1); }, [&] { map->GetNode().SetActive(false); },
                                        [&] { map->Zoom(false), engine.Wait(0.2); }};
  for (const auto& move : moves) {
    for (const auto& end : ends) {
      // The previous ending may have left the map inactive, and each of the six pairings needs the
      // same start.
      map->GetNode().SetActive(true);
      map->JumpTo({1000, -1000});
      move();
      // Two steps put the move under way, so the back key is seen to be locked before the ending
      // is tried.
      engine.Step(2);
      EXPECT_FALSE(Director::I().Backkey().IsEnabled());
      end();
      EXPECT_TRUE(Director::I().Backkey().IsEnabled());
      EXPECT_FALSE(Director::I().Overlay().IsCovering());
      EXPECT_TRUE(map->Scroll().IsEnabled());
    }
  }
}

}  // namespace
}  // namespace Vessil::MainGame::UI
