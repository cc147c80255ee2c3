/*
 * Turns the closed contours of a glyph into a picture of signed distances. `Of` sizes the picture
 * with a margin, then sends each edge through `Grid` twice: `Measure` keeps the smallest squared
 * distance per pixel, and `Cross` notes where rows are entered and left. Only when all edges are
 * in can a last pass join distance and winding into pixel values.
 */
#include "engine/text/font/DistanceField.h"

namespace Engine {
namespace {

constexpr float ReachInPixels = DistanceField::Reach * DistanceField::PixelsPerEm;

/// Gathers, edge by edge, each pixel's distance and whether it is inside. Pixel centres lie on whole numbers.
struct Grid {
  // Squares start at the full reach, so pixels that no edge comes near end up fully outside or
  // fully inside.
  Grid(int width, int height, float reach)
      : width(width), height(height), reach(reach), squares(width * height, reach * reach), turns(width * height) {}

  /// Visits only the pixels within reach of the edge; the inner loop is written so that it vectorises.
  void Measure(Vec2 from, Vec2 to) {
    const int left = std::max(0, CeilToInt(std::min(from.x, to.x) - reach));
    const int right = std::min(width, CeilToInt(std::max(from.x, to.x) + reach));
    const int bottom = std::max(0, CeilToInt(std::min(from.y, to.y) - reach));
    const int top = std::min(height, CeilToInt(std::max(from.y, to.y) + reach));
    const Vec2 along = to - from;
    // The lower bound keeps an edge without length from dividing by zero; it then measures as a
    // point.
    const float inverseSquare = 1 / std::max(along.x * along.x + along.y * along.y, 1e-9f);
    for (int y = bottom; y < top; ++y) {
      float* row = &squares[y * width];
      const float dy = static_cast<float>(y) - from.y;
      for (int x = left; x < right; ++x) {
        const float dx = static_cast<float>(x) - from.x;
        // `t` is the nearest place along the edge, 0 at its start and 1 at its end.
        float t = (dx * along.x + dy * along.y) * inverseSquare;
        t = t > 0 ? t : 0;
        t = t < 1 ? t : 1;
        const float gapX = dx - along.x * t, gapY = dy - along.y * t;
        const float square = gapX * gapX + gapY * gapY;
        row[x] = square < row[x] ? square : row[x];
      }
    }
  }

  /// Marks where the edge crosses each row; summing a row from the left then gives the winding number.
  void Cross(Vec2 from, Vec2 to) {
    // Rows run from the lower end up to but not including the upper. Edges that meet exactly on
    // row 3 thus count once there, and a level edge covers no row, which also avoids dividing by
    // zero below.
    const int end = CeilToInt(std::max(from.y, to.y));
    for (int y = CeilToInt(std::min(from.y, to.y)); y < end; ++y) {
      const float x = from.x + (to.x - from.x) * (static_cast<float>(y) - from.y) / (to.y - from.y);
      // A crossing at 2.3 counts from pixel 3 on. Nothing is clamped here, so the edges must lie
      // inside the grid, which the margin in `Of` provides.
      turns[y * width + CeilToInt(x)] += to.y > from.y ? 1 : -1;
    }
  }

  int width, height;
  float reach;
  std::vector<float> squares;
  std::vector<int> turns;
};

}  // namespace

DistanceField DistanceField::Of(std::span<const Edge> edges, float thickening) {
  if (edges.empty()) return {};
  Vec2 min = edges.front().from, max = min;
  // End points suffice, since in a closed contour every start is the end of another edge.
  for (const Edge& edge : edges) {
    min = {std::min(min.x, edge.to.x), std::min(min.y, edge.to.y)};
    max = {std::max(max.x, edge.to.x), std::max(max.y, edge.to.y)};
  }
  const float margin = Reach + thickening;
  DistanceField field;
  field.width = CeilToInt((max.x - min.x + 2 * margin) * PixelsPerEm);
  field.height = CeilToInt((max.y - min.y + 2 * margin) * PixelsPerEm);
  // Uses the rounded-up pixel counts, so that a pixel stays exactly 1/48 em.
  field.bounds = {min.x - margin, min.y - margin, field.width / PixelsPerEm, field.height / PixelsPerEm};

  Grid grid(field.width, field.height, ReachInPixels + thickening * PixelsPerEm);
  // The half pixel puts centres on whole numbers, as `Grid` expects.
  const auto toGrid = [&](Vec2 point) { return (point - field.bounds.Min()) * PixelsPerEm - Vec2{0.5f, 0.5f}; };
  for (const Edge& edge : edges) {
    const Vec2 from = toGrid(edge.from), to = toGrid(edge.to);
    grid.Measure(from, to);
    grid.Cross(from, to);
  }

  field.pixels.resize(grid.squares.size());
  for (int y = 0; y < field.height; ++y) {
    // The grid's rows run upwards but are stored from the top.
    std::uint8_t* row = &field.pixels[(field.height - 1 - y) * field.width];
    int winding = 0;
    for (int x = 0; x < field.width; ++x) {
      winding += grid.turns[y * field.width + x];
      const float distance = std::sqrt(grid.squares[y * field.width + x]) / PixelsPerEm;
      // Any winding but zero is inside, so overlapping strokes stay filled and holes that turn the
      // other way stay open. Subtracting the thickening moves the contour outwards by that much.
      const float value = ValueAt((winding == 0 ? distance : -distance) - thickening);
      row[x] = static_cast<std::uint8_t>(Clamp01(value) * 255 + 0.5f);
    }
  }
  return field;
}

}  // namespace Engine
