/*
 * Reduces a picture's alpha to boxes: several that together cover its visible pixels, and one that
 * lies wholly in opaque ones. `Cells` first sums up the pixels in a coarse grid and spreads the
 * flags, then `InkOf` and `SolidOf` read that grid. `Coverage::Of` trims their boxes to the
 * picture.
 */
#include "engine/draw/Coverage.h"

#include "engine/draw/Picture.h"

namespace Engine {
namespace {

/// In pixels.
constexpr int Cell = 4;
/// In cells: how far filtering spreads a pixel, and the blocks that ink is made of.
constexpr int Spread = 2, BlockWidth = 16, BlockHeight = 8;

/// What each cell of a picture, and its surroundings, hold.
struct Cells {
  // A cell can have both: one pixel with an alpha of 128 sets the two flags.
  enum : std::uint8_t { HasInk = 1, HasGap = 2 };

  explicit Cells(const Picture& picture)
      : width((picture.width + Cell - 1) / Cell), height((picture.height + Cell - 1) / Cell), flags(width * height) {
    for (int y = 0; y < picture.height; ++y) {
      const std::uint8_t* alpha = picture.At(0, y) + 3;
      std::uint8_t* row = &flags[y / Cell * width];
      for (int x = 0; x < picture.width; ++x, alpha += 4) row[x / Cell] |= (*alpha > 0) | (*alpha < 255) << 1;
    }
    // Each step reaches one cell further, diagonals included, so two steps make 8 pixels. Gaps
    // spread like ink, which shrinks the solid box while the ink boxes grow.
    for (int step = 0; step < Spread; ++step) {
      for (int y = 0; y < height; ++y) Smear(y * width, 1, width);
      for (int x = 0; x < width; ++x) Smear(x, width, height);
    }
  }

  void Smear(int first, int stride, int count) {
    std::uint8_t previous = 0;
    for (int i = 0, at = first; i < count; ++i, at += stride) {
      // The value from before the change is passed on; otherwise one flag would run down the whole
      // line in a single pass.
      const std::uint8_t own = flags[at];
      flags[at] |= previous | (i + 1 < count ? flags[at + stride] : 0);
      previous = own;
    }
  }

  bool HasInkInBlock(int left, int top) const {
    for (int y = top; y < std::min(top + BlockHeight, height); ++y) {
      for (int x = left; x < std::min(left + BlockWidth, width); ++x) {
        if (flags[y * width + x] & HasInk) return true;
      }
    }
    return false;
  }

  int width, height;
  std::vector<std::uint8_t> flags;
};

Box InPixels(int left, int top, int right, int bottom) {
  const auto corner = [](float x, float y) { return Vec2{x, y} * Cell; };
  return {corner(left, top), corner(right, bottom)};
}

/// Runs of inked blocks, each joined to a like one above it.
std::vector<Box> InkOf(const Cells& cells) {
  std::vector<Box> ink;
  for (int top = 0; top < cells.height; top += BlockHeight) {
    for (int left = 0, right = 0; left < cells.width; left = right + BlockWidth) {
      for (right = left; right < cells.width && cells.HasInkInBlock(right, top);) right += BlockWidth;
      if (right == left) continue;
      const Box run = InPixels(left, top, right, top + BlockHeight);
      // Runs are still untrimmed here, so their edges are multiples of whole blocks and can be
      // compared exactly.
      const auto above = std::ranges::find_if(
          ink, [&](const Box& box) { return box.min.x == run.min.x && box.max == Vec2{run.max.x, run.min.y}; });
      above == ink.end() ? ink.push_back(run) : void(above->max = run.max);
    }
  }
  return ink;
}

/// For each row, the largest rectangle that stands on it, from the heights of the opaque columns that end there.
Box SolidOf(const Cells& cells) {
  Box best;
  std::vector<int> heights(cells.width + 1), rising;
  for (int y = 0; y < cells.height; ++y) {
    rising.clear();
    for (int x = 0; x <= cells.width; ++x) {
      // The extra column at the end has height 0, which closes every rectangle still open.
      heights[x] = x < cells.width && !(cells.flags[y * cells.width + x] & Cells::HasGap) ? heights[x] + 1 : 0;
      // `rising` holds columns of increasing height. With heights 2, 3, 1, the third column closes
      // a box of 3 cells over the second, then one of 2 by 2 over the first two, which wins.
      while (!rising.empty() && heights[rising.back()] >= heights[x]) {
        const int height = heights[rising.back()];
        rising.pop_back();
        const Box box = InPixels(rising.empty() ? 0 : rising.back() + 1, y + 1 - height, x, y + 1);
        if (box.Area() > best.Area()) best = box;
      }
      rising.push_back(x);
    }
  }
  return best;
}

}  // namespace

Coverage Coverage::Of(const Picture& picture) {
  const Cells cells(picture);
  Coverage coverage{InkOf(cells), SolidOf(cells)};
  const Box whole{{}, {static_cast<float>(picture.width), static_cast<float>(picture.height)}};
  // Cells round up: a picture 10 pixels wide has 3 cells, whose boxes could reach to 12.
  for (Box& box : coverage.ink) box = box & whole;
  coverage.solid = coverage.solid & whole;
  return coverage;
}

}  // namespace Engine
