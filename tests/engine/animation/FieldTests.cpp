/*
 * Exercises what the field draws: sorting, the camera's framing, smoothed motion and trails. Tests
 * place sprites or moving nodes below one field node, then read the finished vertices back and
 * turn them into world positions. Comparing what is drawn, and not just the nodes' own positions,
 * covers the path from component to screen. Since dots differ only in where they stand, a list of
 * x values shows both which were drawn and in what order.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/draw/DrawList.h"
#include "engine/field/Camera.h"
#include "engine/field/FieldView.h"
#include "engine/field/SmoothMotion.h"
#include "engine/field/SortingGroup.h"
#include "engine/field/SpriteRenderer.h"
#include "engine/field/TrailRenderer.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

struct Walker : Component {
  // Created runs before the first fixed update, so the pointer is set by the time it is used.
  void Created() override { motion = &GetNode().AddComponent<SmoothMotion>(); }
  // Moves relative to the node's current position, so a changed stride takes effect at the next
  // fixed step.
  void FixedUpdate() override { motion->MoveTo(GetNode().Position() + Vec2{stride, 0}); }
  SmoothMotion* motion = nullptr;
  float stride = 0.03f;
};

struct FieldTest : testing::Test {
  FieldTest() { field.AddComponent<FieldView>(); }

  /// A dot that is told apart by where it stands.
  SpriteRenderer& Dot(Node& parent, float x, SortingLayer layer = SortingLayer::Default, int order = 0) {
    auto& dot = parent.CreateChild().AddComponent<SpriteRenderer>();
    dot.GetNode().SetPosition({x, 0});
    dot.SetSprite(Assets::I().GetSprite("Ui/Disc"));
    dot.SetLayer(layer);
    dot.SetSortingOrder(order);
    return dot;
  }
  /// The world x of each quad's middle, back to front.
  std::vector<float> Drawn() {
    std::vector<float> xs;
    const auto corners = engine.runtime.Draw().Vertices();
    // Undoes the camera's view, so results stay in world units wherever the camera stands.
    const Affine toWorld = Camera::View(camera.GetNode().WorldPosition(), Device::I().ScreenSize()).Inverse();
    for (std::size_t i = 0; i < corners.size(); i += 4) {
      // Corners 0 and 2 of a quad lie opposite each other, so their average is its middle,
      // whatever its size.
      const float x = (toWorld * ((corners[i].position + corners[i + 2].position) / 2)).x;
      // Rounding to thousandths removes the error of the trip to the screen and back, so tests can
      // compare exact values.
      xs.push_back(std::round(x * 1000) / 1000);
    }
    return xs;
  }

  // The engine must be declared first: the two references below are initialised from its scene,
  // and members are initialised in order of declaration.
  Testing::HeadlessEngine engine;
  Node& field = engine.Scene().CreateChild();
  Camera& camera = field.CreateChild().AddComponent<Camera>();
};

TEST_F(FieldTest, SortsByLayerOrderAndTreeWithGroupsAsOne) {
  Dot(field, 2.5f, SortingLayer::Effect, -32768);
  Dot(field, 1, SortingLayer::Unit, 7);
  // The group competes as one item, with its own layer and order 6, so it comes before the dots of
  // order 7. Its members' layers count only inside it, which is why even the UI dot at 0 is drawn
  // before the one at 1.
  auto& group = field.CreateChild().AddComponent<SortingGroup>();
  group.SetLayer(SortingLayer::Unit);
  group.SetSortingOrder(6);
  Dot(group.GetNode(), 0, SortingLayer::UI);
  Dot(group.GetNode(), -1, SortingLayer::Background);
  Dot(field, 2, SortingLayer::Unit, 7);
  Dot(field, -2, SortingLayer::Shadow, 32767);
  Dot(field, 0.5f).GetNode().SetActive(false);
  // The layer outweighs any order: Shadow at 32767 is first and Effect at -32768 last. The dots at
  // 1 and 2 tie on both and keep tree order, and the inactive one is missing.
  EXPECT_EQ(Drawn(), (std::vector<float>{-2, -1, 0, 1, 2, 2.5f}));
}

TEST_F(FieldTest, TheCameraShowsSixUnitsAcross) {
  camera.GetNode().SetPosition({10, 0});
  // Half the height: 3 units to each side over a width of 640 make 5.325 units up and down over a
  // height of 1136.
  EXPECT_NEAR(camera.Size(), 1136.f / 640 * 3, 1e-4);
  EXPECT_NEAR((camera.WorldToCanvas({13, -camera.Size()}) - Vec2{640, 0}).Length(), 0, 1e-2);
  Dot(field, 11);
  Dot(field, 0);
  // With the camera at 10 the view spans 7 to 13, so the dot at 0 is left out of the draw list
  // altogether.
  EXPECT_EQ(Drawn(), std::vector<float>{11});
}

TEST_F(FieldTest, SteppedMotionIsDrawnEvenlyButAJumpIsNot) {
  Node& node = Dot(field, 0).GetNode();
  auto& walker = node.AddComponent<Walker>();
  // Lets the motion get going before the first sample is taken.
  engine.Step(4);
  float last = Drawn().at(0);
  for (int frame = 0; frame < 12; ++frame) {
    engine.Step();
    const float x = Drawn().at(0);
    // The node moves 0.03 per fixed step but should appear to move 0.025 per frame, as one step
    // lasts 1.2 frames. Without smoothing, frames would differ by either 0.03 or nothing.
    EXPECT_NEAR(x - std::exchange(last, x), 0.025f, 0.0015f);
  }
  walker.stride = -2;
  engine.WaitUntil([&] { return node.Position().x < 0; });
  // A stride of 2 units counts as a jump: the sprite must appear at its new place at once and not
  // be drawn sliding across the gap.
  EXPECT_NEAR(Drawn().at(0), node.Position().x, 0.001f);
}

TEST_F(FieldTest, ATrailFollowsAndFadesAway) {
  Node& node = field.CreateChild();
  auto& walker = node.AddComponent<Walker>();
  node.AddComponent<TrailRenderer>();
  engine.Wait(1);
  // The node has no sprite, so all quads found here belong to the trail. The walk goes to the
  // right and the last piece drawn is the rightmost, so the newest lies on top.
  const std::vector<float> pieces = Drawn();
  ASSERT_GT(pieces.size(), 5u);
  EXPECT_NEAR(pieces.back() - pieces.front(), 0.33f, 0.08f);
  walker.stride = 0;
  engine.Wait(0.5);
  EXPECT_TRUE(Drawn().empty());
}

}  // namespace
}  // namespace Engine
