/*
 * Checks two decorations on bare nodes: a gradient that tints the vertices of a graphic, and a
 * padding that fits its node into the safe area.
 */
#include <gtest/gtest.h>

#include "engine/draw/DrawList.h"
#include "engine/widgets/Image.h"
#include "support/HeadlessEngine.h"
#include "ui/decoration/GradationController.h"
#include "ui/decoration/SafeAreaPadding.h"

namespace Vessil {
namespace {

TEST(GradationController, MultipliesTheGraphicsColourWhileEnabled) {
  Testing::HeadlessEngine engine;
  Node& node = engine.Scene().CreateChild();
  node.SetSize({100, 100});
  node.SetWorldPosition({100, 100});
  node.AddComponent<Image>().SetColor(Color::FromRgb(0xFF00FF));
  auto& gradation = node.AddComponent<GradationController>();
  gradation.SetColor(Color::FromRgb(0xFFFF00), Color::FromRgb(0x00FFFF));

  using Bytes = PackedVertex::Bytes;
  const auto colorAt = [&](float y) {
    for (const PackedVertex& vertex : engine.runtime.Draw().Vertices()) {
      if (vertex.position.y == y) return vertex.color;
    }
    return Bytes{};
  };
  // The node spans y from 50 to 150. Each channel is multiplied: FF00FF by FFFF00 gives red at the
  // top edge, and by 00FFFF gives blue at the bottom.
  EXPECT_EQ(colorAt(150), (Bytes{255, 0, 0, 255}));
  EXPECT_EQ(colorAt(50), (Bytes{0, 0, 255, 255}));
  gradation.SetEnabled(false);
  EXPECT_EQ(colorAt(50), (Bytes{255, 0, 255, 255}));
}

TEST(SafeAreaPadding, CoversThePartOfItsParentThatIsSafe) {
  Testing::HeadlessEngine engine;
  engine.device.safeArea = Rect{0, 32, 640, 1000};
  Node& header = engine.Scene().CreateChild();
  header.SetSize({512, 256});
  header.SetPivot({0, 1});
  header.SetWorldPosition({64, 1136});
  Node& padded = header.CreateChild();
  padded.SetSize({10, 10});
  padded.AddComponent<SafeAreaPadding>();
  engine.Step();
  // The header covers y from 880 to 1136, but the safe area ends at 32 + 1000 = 1032, so only the
  // top is cut. The padding's own size of 10 by 10 plays no part.
  EXPECT_EQ(padded.WorldRect(), Rect::FromCorners({64, 880}, {576, 1032}));
}

}  // namespace
}  // namespace Vessil
