/*
 * Checks drawing from pictures on disk to pixels and draw order. The fixture writes small
 * pictures, packs them through an atlas, records rectangles in a draw list and has the renderer
 * capture the result, once for each way of using textures. Other tests render to the offscreen
 * window instead, where the return value tells whether anything was drawn anew. The last two tests
 * need no pixels: one checks frame pacing, the other the order in which a node tree is drawn.
 */
#include <gmock/gmock.h>

#include "engine/device/Pacing.h"
#include "engine/device/backend/GlWindow.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/DrawContext.h"
#include "support/HeadlessEngine.h"
#include "support/TemporaryFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;

constexpr Color Red{1, 0, 0}, Green{0, 1, 0};

/// Draws on a canvas of 100 by 100 units and reads the real renderer's pixels.
struct DrawTest : testing::TestWithParam<TextureUse> {
  DrawTest() { list.Reset({100, 100}); }

  /// A picture whose upper and lower halves are each of one colour, given as 0xRRGGBBAA.
  Sprite MakeSprite(int side, std::uint32_t upper, std::uint32_t lower) {
    // Rows run from the top, so the first half of the pixels is the upper half. The shifts write
    // each colour as red, green, blue, alpha.
    Picture picture{side, side};
    for (int pixel = 0; pixel < side * side; ++pixel) {
      for (const int shift : {24, 16, 8, 0})
        picture.bytes.push_back((pixel < side * side / 2 ? upper : lower) >> shift);
    }
    // Files are named 1, 2, 3 and so on, and a later test opens "1" by that name.
    const std::string file = folder / std::to_string(++pictureCount);
    picture.SavePng(file);
    return {atlas, file};
  }
  void Fill(const Rect& rect, Color color = Color::White()) { list.AddRect(nullptr, rect, {}, {.tint = color}); }
  void Render() { shot = renderer.Capture(list, 1); }

  // Canvas y grows upwards while picture rows grow downwards, so y 0 reads row 99 of 100. The
  // tolerance of 2 absorbs rounding in blending.
  void ExpectPixel(int x, int y, std::uint32_t rgb) {
    const std::uint8_t* pixel = shot.At(x, shot.height - 1 - y);
    for (int channel = 0; channel < 3; ++channel) {
      EXPECT_NEAR(pixel[channel], rgb >> (16 - 8 * channel) & 0xFF, 2) << "at " << x << " " << y;
    }
  }

  Testing::TemporaryFolder folder;
  int pictureCount = 0;
  GlWindow window{GlWindow::Kind::Offscreen, "", {100, 100}};
  GlRenderer renderer{GetParam()};
  Atlas atlas;
  DrawList list;
  Picture shot;
};

INSTANTIATE_TEST_SUITE_P(Renderers, DrawTest, testing::Values(TextureUse::AllSlots, TextureUse::OneSlot));

TEST_P(DrawTest, EveryPaintAndClipSharesOneDrawCall) {
  const Sprite sprite = MakeSprite(16, 0xFF0000FF, 0x00FF0080);
  // Expected colours over the blue ground. The lower half is green at alpha 0x80, so untinted it
  // gives 0x00807F; a tint alpha of a half leaves a quarter of green, 0x0040BF. Grey turns red
  // into 0.299 of 255, which is 0x4C. A dark colour fills in where the picture is dark, so red
  // becomes yellow.
  const struct {
    Paint paint;
    std::uint32_t upper, lower;
  } cases[] = {
      {{}, 0xFF0000, 0x00807F},
      {{.tint = {1, 1, 1, 0.5f}}, 0x80007F, 0x0040BF},
      {{.isGrey = true}, 0x4C4C4C, 0x4B4BCA},
      {{.isAdditive = true}, 0xFF00FF, 0x0080FF},
      {{.flash = Color::White()}, 0xFFFFFF, 0x8080FF},
      {{.dark = Green}, 0xFFFF00, 0x00807F},
  };
  Fill({0, 0, 100, 100}, {0, 0, 1});
  // The two clips intersect to y 10 up to 90. Rows 10 and 89 are therefore painted, while 9 and 90
  // keep the ground's blue.
  list.PushClip({0, 0, 100, 90});
  list.PushClip({0, 10, 200, 200});
  for (float x = 0; const auto& each : cases)
    list.AddRect(&sprite, {std::exchange(x, x + 10), 0, 10, 100}, {}, each.paint);

  Render();
  EXPECT_EQ(list.DrawCalls(), 1);
  // Each column is 10 wide, so sampling starts at 5 to stay in the middle of it.
  for (int x = 5; const auto& each : cases) {
    ExpectPixel(x, 89, each.upper);
    ExpectPixel(x, 10, each.lower);
    ExpectPixel(x, 90, 0x0000FF);
    ExpectPixel(x, 9, 0x0000FF);
    x += 10;
  }
}

TEST_P(DrawTest, MasksNestCutOutAndLeaveNoTrace) {
  const Sprite upperHalf = MakeSprite(16, 0xFFFFFFFF, 0);
  // The first mask leaves y 50 and above, and the nested one takes x 40 to 60 out of that. So (20,
  // 80) turns red, while (50, 80) and (20, 20) stay black.
  list.BeginMask();
  list.AddRect(&upperHalf, {0, 0, 100, 100}, {});
  list.EndMask();
  list.BeginMask();
  Fill({40, 0, 20, 100});
  list.EndMask(DrawList::MaskSide::Outside);
  Fill({0, 0, 100, 100}, Red);
  list.PopMask();
  list.PopMask();
  // Were anything left of the popped masks, this small square in the lower half would not show.
  list.BeginMask();
  Fill({0, 0, 10, 10});
  list.EndMask();
  Fill({0, 0, 100, 100}, Green);
  list.PopMask();

  Render();
  ExpectPixel(20, 80, 0xFF0000);
  ExpectPixel(50, 80, 0);
  ExpectPixel(20, 20, 0);
  ExpectPixel(5, 5, 0x00FF00);
}

TEST_P(DrawTest, PicturesKeepTheirOwnPixelsAcrossPagesSlotsAndLaterAdditions) {
  std::deque<Sprite> sprites;
  // Twenty distinct reds, from 10 to 238, tell from a pixel which picture was drawn there.
  const auto redOf = [](int index) { return static_cast<std::uint32_t>(10 + index * 12); };
  for (int i = 0; i < 20; ++i) {
    const std::uint32_t color = redOf(i) << 24 | 0xFF;
    // Ten of the packed ones overflow a page, and the repeating ones overflow a draw call's slots.
    sprites.push_back(MakeSprite(i % 2 ? 600 : 8, color, color));
    sprites.back().repeats = i % 2 == 0;
    list.AddRect(&sprites.back(), {i * 5.f, 0, 5, 5}, {});
    // Rendering after four pictures puts the other sixteen into an atlas that is already in use.
    if (i == 3) Render();
  }
  Render();
  EXPECT_EQ(list.DrawCalls(), 2);
  for (int i = 0; i < 20; ++i) ExpectPixel(i * 5, 0, redOf(i) << 16);

  // A released picture keeps its pixels until a frame has left it out.
  sprites[0].Release();
  // The first frame places the released picture, so it is still there when the second begins. The
  // second leaves it out, and the next BeginFrame drops it from 20 entries to 19.
  for (int frame = 0; frame < 2; ++frame) {
    atlas.BeginFrame();
    ASSERT_EQ(atlas.Entries().size(), 20);
    if (frame == 0) sprites[0].Place();
  }
  atlas.BeginFrame();
  EXPECT_EQ(atlas.Entries().size(), 19);
  list.Reset({100, 100});
  // Drawing a released sprite brings its picture back. It repeats three times each way, so (90,
  // 90) lies in the last tile.
  list.AddRect(&sprites[0], {0, 0, 100, 100}, {}, {}, {0, 0, 3, 3});
  Render();
  ExpectPixel(90, 90, redOf(0) << 16);
}

TEST_P(DrawTest, OnlyWhatIsOpaqueHidesWhatLiesBehindIt) {
  const Sprite solid = MakeSprite(200, 0x00FF00FF, 0x00FF00FF), tinted = MakeSprite(200, 0x00FF00FF, 0x00FF0080);
  const Sprite behind = MakeSprite(16, 0xFF0000FF, 0xFF0000FF);
  const auto cover = [&](const Sprite* sprite, Paint paint = {}, Affine transform = {}) {
    list.AddRect(sprite, {0, 0, 100, 100}, transform, paint);
  };
  // A cover hides only if it is opaque over the whole red square at 10 to 50. The two halves meet
  // inside a pixel column at 30.3 and must still count together. The turned, clipped and masked
  // covers miss (20, 20), so red shows there.
  const struct {
    const char* name;
    std::function<void()> draw;
    bool hides;
    std::uint32_t seen;
  } cases[] = {
      {"colour", [&] { cover(nullptr, {.tint = Green}); }, true, 0x00FF00},
      {"picture", [&] { cover(&solid); }, true, 0x00FF00},
      {"two halves", [&] { Fill({0, 0, 30.3f, 100}, Green), Fill({30.3f, 0, 70, 100}, Green); }, true, 0x00FF00},
      {"translucent part", [&] { cover(&tinted); }, false, 0x7F8000},
      {"faded", [&] { cover(&solid, {.tint = {1, 1, 1, 0.5f}}); }, false, 0x7F8000},
      {"additive", [&] { cover(&solid, {.isAdditive = true}); }, false, 0xFFFF00},
      {"turned", [&] { cover(&solid, {}, Affine::From({70, 0}, 45, {1, 1})); }, false, 0xFF0000},
      {"clipped", [&] { list.PushClip({0, 30, 100, 70}), cover(&solid); }, false, 0xFF0000},
      {"masked", [&] { list.BeginMask(), Fill({0, 50, 100, 50}), list.EndMask(), cover(&solid); }, false, 0xFF0000},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    // The clipped and masked cases never pop what they push, so the reset has to clear it before
    // the next case.
    list.Reset({100, 100});
    list.AddRect(&behind, {10, 10, 40, 40}, {});
    each.draw();
    Render();
    ExpectPixel(20, 20, each.seen);
    // The red square is added first. If it was kept, its corner (10, 10) leads the drawn quads; if
    // it was dropped, another corner does.
    const Vec2 corner = renderer.Drawn().Quads().front().corners[0].vertex.position;
    EXPECT_EQ(corner != Vec2(10, 10), each.hides);
  }
}

TEST_P(DrawTest, ABackdropIsPaintedOnlyWhereItHasInk) {
  Sprite ground = MakeSprite(1200, 0, 0x00FF0080);
  ground.repeats = true;
  Fill({0, 0, 100, 100}, Red);
  // Starting at 0.7 of the picture's width puts the seam at x 30. Two repeats in height make tiles
  // of 50, with ink in the lower 25 of each: y 10 and 60 are painted, 35 and 85 are not.
  list.AddRect(&ground, {0, 0, 100, 100}, {}, {}, {0.7f, 0, 1, 2});
  Render();
  // Across the seam, which must be painted neither twice nor not at all.
  for (int x = 25; x < 35; ++x) {
    for (const int y : {10, 60}) ExpectPixel(x, y, 0x7F8000), ExpectPixel(x, y + 25, 0xFF0000);
  }
  // Past the red ground, quads must stay close to the 25 units of ink. A full tile would be 50
  // high.
  for (const auto& quad : renderer.Drawn().Quads().subspan(1)) {
    EXPECT_LT(quad.corners[2].vertex.position.y - quad.corners[0].vertex.position.y, 28);
  }
}

TEST_P(DrawTest, IdlePicturesGiveTheirRoomToNewOnesAndComeBackWhole) {
  // Nine of these fill a page.
  std::deque<Sprite> sprites;
  for (std::uint32_t i = 1; i <= 37; ++i) sprites.push_back(MakeSprite(600, i << 26 | 0xFF, i << 26 | 0xFF));
  const auto show = [&](int first, int end) {
    // Runs long enough for unshown pictures to become idle and then for the emptied pages to be
    // given up. The first picture is shown throughout and must never lose its pixels.
    for (int frame = 0; frame <= Atlas::IdleFrames + Atlas::SparePageFrames + 1; ++frame) {
      atlas.BeginFrame();
      list.Reset({100, 100});
      list.AddRect(&sprites[0], {0, 0, 2, 2}, {});
      for (int i = first; i < end; ++i) list.AddRect(&sprites[i], {i * 2.f, 0, 2, 2}, {});
    }
    Render();
    ExpectPixel(1, 1, 0x040000);
    for (int i = first; i < end; ++i) ExpectPixel(i * 2 + 1, 1, (i + 1) << 18);
    return atlas.PageCount();
  };
  // All 37 pictures need five pages at nine to a page. After that, eight plus the first make nine,
  // so the page count must fall back. The final range repeats the first one to bring dropped
  // pictures back.
  EXPECT_EQ(show(1, 37), 5);
  for (const int first : {1, 10, 19, 28, 1}) EXPECT_EQ(show(first, first + 8), Atlas::LastingPages) << first;
}

TEST_P(DrawTest, AHalvedPictureLooksTheSameBesideItsWholeSelf) {
  const Sprite sprite = MakeSprite(202, 0xFF0000FF, 0x00FF0080);
  list.AddRect(&sprite, {0, 0, 50, 100}, {});
  {
    // Halving lasts as long as this object, so the braces confine it to the second rectangle.
    const Atlas::Halving halving(atlas, true);
    list.AddRect(&sprite, {50, 0, 50, 100}, {});
  }
  Render();
  for (const int x : {0, 49, 50, 99}) {
    // Rows 47 and 52 keep clear of the edge between the colours at y 50, where the smaller copy
    // may blend more widely. Columns 49 and 50 lie on either side of the join.
    for (const int y : {0, 47}) ExpectPixel(x, y, 0x008000);
    for (const int y : {52, 99}) ExpectPixel(x, y, 0xFF0000);
  }
  ASSERT_EQ(atlas.Entries().size(), 2);
  // The atlas holds two entries for one sprite. Placed outside the halving, the sprite gives its
  // whole size again.
  EXPECT_LT(atlas.Entries()[1]->width, 0.6 * sprite.Place()->width);
}

TEST_P(DrawTest, AWindowFetchesHiddenPicturesTooAndDrawsAgainOnlyForAVisibleChange) {
  const Sprite sprite = MakeSprite(16, 0xFF0000FF, 0xFF0000FF);
  const auto show = [&](float hiddenX, Color cover) {
    list.Reset({100, 100});
    list.AddRect(&sprite, {hiddenX, 0, 10, 10}, {});
    Fill({0, 0, 100, 100}, cover);
    return renderer.Render(list, {0, 0, 100, 100}, atlas);
  };
  sprite.Place();
  EXPECT_FALSE(atlas.IsFetching()) << "nothing may wait for pixels where nothing is shown";
  EXPECT_TRUE(show(0, Green));
  while (atlas.IsFetching()) show(0, Green);

  // Only the covered sprite has moved, so the picture on the window is unchanged and nothing is
  // drawn. A new cover colour, or Invalidate without any change, does draw.
  EXPECT_FALSE(show(5, Green));
  EXPECT_TRUE(show(5, Red));
  renderer.Invalidate();
  EXPECT_TRUE(show(5, Red));
}

TEST_P(DrawTest, AWindowKeepsWhatItShowsUntilANewPageIsWholeButNotForLong) {
  const Sprite large = MakeSprite(1500, 0xFF0000FF, 0xFF0000FF);
  const auto show = [&](const Sprite* sprite) {
    list.Reset({100, 100});
    list.AddRect(sprite, {0, 0, 100, 100}, {});
    return renderer.Render(list, {0, 0, 100, 100}, atlas);
  };
  EXPECT_TRUE(show(nullptr));
  atlas.TurnPage();
  atlas.BeginFrame();
  // The large picture's pixels have not arrived yet, so the render is declined and the white
  // rectangle stays.
  EXPECT_FALSE(show(&large));
  EXPECT_EQ(renderer.Drawn().Quads().size(), 1) << "what the window shows";
  // Not even if the player turns the pages faster than their pictures come.
  using Clock = std::chrono::steady_clock;
  const Clock::time_point end = Clock::now() + std::chrono::seconds(5);
  // Each round asks for the same file through a new sprite and turns the page again. Render must
  // nevertheless give in and draw before the five seconds are over.
  for (Sprite next = large; !show(&next);) {
    ASSERT_LT(Clock::now(), end);
    next = {atlas, folder / "1"};
    atlas.TurnPage();
    atlas.BeginFrame();
  }
}

TEST(PacingTest, FramesAreEvenOnAnyDisplayAndGapsAreMadeUpFor) {
  for (const auto [hertz, refreshes] : {std::pair{0, 1}, {30, 1}, {59, 1}, {75, 1}, {119, 2}, {144, 2}, {240, 4}}) {
    EXPECT_EQ(Pacing::RefreshesPerFrame(hertz), refreshes) << hertz;
    // The shortest frame must lie above one refresh fewer and at most at the full number. At 144
    // hertz that is more than one refresh and no more than two. Zero hertz, an unknown rate, is
    // left out.
    if (hertz) EXPECT_EQ(std::ceil(Pacing::ShortestFrameSeconds(hertz) * hertz), refreshes) << hertz;
  }
  EXPECT_EQ(Pacing::FramesFor(0.1), 1);
  // A gap of 1.01 seconds is split so that no part exceeds the largest time step, while a gap of
  // an hour is not made up for.
  EXPECT_LE(1.01 / Pacing::FramesFor(1.01), Time::MaxDelta);
  EXPECT_EQ(Pacing::FramesFor(3600), 1);

  // The share of the display shrinks as it grows: 920 of 1000, but 1620 of 2160.
  for (const auto [display, height] : {std::pair{1000.f, 920}, {1400.f, 1136}, {2160.f, 1620}}) {
    EXPECT_EQ(RoundToInt(Pacing::OpeningSize(Device::DesktopScreen, display).y), height);
  }
}

/// A unit square that shows its place in the draw order by its x position.
struct Marker : Component {
  void Draw(DrawContext& context) override { context.list.AddRect(nullptr, {0, 0, 1, 1}, context.transform); }
};

TEST(DrawPassTest, SiblingsGoInOrderAndSortedSubtreesAfterThem) {
  Testing::HeadlessEngine engine;
  // The x position doubles as the node's name in the expected orders, so it is set in world space,
  // independent of the parent.
  const auto add = [](Node& parent, float x, std::optional<int> order = {}) -> Node& {
    Node& node = parent.CreateChild();
    node.AddComponent<Marker>();
    node.SetWorldPosition({x, 0});
    node.SetSortingOrder(order);
    return node;
  };
  const auto drawn = [&] {
    std::vector<float> order;
    const auto vertices = engine.runtime.Draw().Vertices();
    // A marker draws one quad of four vertices, so the first of every four gives its x.
    for (std::size_t i = 0; i < vertices.size(); i += 4) order.push_back(vertices[i].position.x);
    return order;
  };
  Node& canvas = add(engine.Scene(), 1, 0);
  Node& lifted = add(canvas, 2, 10);
  add(lifted, 3);
  Node& first = add(canvas, 4);
  Node& second = add(canvas, 5);
  add(engine.Scene(), 6, 0);
  add(engine.Scene(), 7);
  // Node 7 has no sorting order and goes before the sorted ones. Nodes 1 and 6 share order 0 and
  // keep their sibling order. Node 2 has order 10, so it leaves its parent's run and goes last,
  // taking its child 3 along.
  EXPECT_THAT(drawn(), ElementsAre(7, 1, 4, 5, 6, 2, 3));

  first.SetAsLastSibling();
  EXPECT_THAT(drawn(), ElementsAre(7, 1, 5, 4, 6, 2, 3));
  lifted.SetActive(false);
  EXPECT_THAT(drawn(), ElementsAre(7, 1, 5, 4, 6));
  second.SetParent(engine.Scene());
  // Under the scene, node 5 has no sorted ancestor any more, so it moves ahead of 1 and follows
  // its new sibling 7.
  EXPECT_THAT(drawn(), ElementsAre(7, 5, 1, 4, 6));
  first.Destroy();
  engine.Step();
  EXPECT_THAT(drawn(), ElementsAre(7, 5, 1, 6));
}

}  // namespace
}  // namespace Engine
