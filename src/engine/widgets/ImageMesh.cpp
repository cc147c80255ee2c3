/*
 * Appends quads to a list that the caller owns, and crops such a list in place. Positions and
 * texture coordinates are worked out side by side, so a shape that is cut short shows a matching
 * part of the picture. Everything relies on four vertices to a quad.
 */
#include "engine/widgets/ImageMesh.h"

#include "engine/draw/Sprite.h"

namespace Engine::ImageMesh {
namespace {

// `Crop` needs this order: it takes the first and third corners of a quad as its opposite ends.
constexpr Vec2 Corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};

}  // namespace

void AddQuad(Quads& quads, const Rect& rect, const Rect& uv) {
  // Empty cells and tiles end here, which also keeps `Crop` from dividing by a size of zero.
  if (rect.width <= 0 || rect.height <= 0) return;
  for (const Vec2 corner : Corners) quads.push_back({rect.PointAt(corner), uv.PointAt(corner), {}});
}

void AddSliced(Quads& quads, const Rect& rect, const Sprite& sprite, float borderScale) {
  const Vec2 low{sprite.border.left, sprite.border.bottom}, high{sprite.border.right, sprite.border.top};
  if (low + high == Vec2{}) return AddQuad(quads, rect, {0, 0, 1, 1});

  Vec2 lines[4] = {rect.Min(), {}, {}, rect.Max()}, uvs[4] = {{0, 0}, {}, {}, {1, 1}};
  for (const int axis : {0, 1}) {
    const float borders = low[axis] + high[axis];
    // Each axis shrinks by itself: borders of 20 and 20 across a width of 30 get a scale of 0.75,
    // so 15 each and an empty middle.
    const float scale = borders > 0 ? std::min(borderScale, rect.Size()[axis] / borders) : 0;
    lines[1][axis] = lines[0][axis] + low[axis] * scale;
    lines[2][axis] = lines[3][axis] - high[axis] * scale;
    // Fractions of the sprite's full size, untouched by the scale, so shrunken borders still show
    // all of their picture.
    uvs[1][axis] = low[axis] / sprite.size[axis];
    uvs[2][axis] = 1 - high[axis] / sprite.size[axis];
  }
  for (int y = 0; y < 3; ++y) {
    for (int x = 0; x < 3; ++x) {
      const auto cell = [=](const Vec2* at) {
        return Rect::FromCorners({at[x].x, at[y].y}, {at[x + 1].x, at[y + 1].y});
      };
      AddQuad(quads, cell(lines), cell(uvs));
    }
  }
}

void AddTiled(Quads& quads, const Rect& rect, Vec2 tileSize) {
  // A step of zero or less would never reach the far edge.
  if (tileSize.x <= 0 || tileSize.y <= 0) return;
  for (float y = 0; y < rect.height; y += tileSize.y) {
    for (float x = 0; x < rect.width; x += tileSize.x) {
      const Vec2 size{std::min(tileSize.x, rect.width - x), std::min(tileSize.y, rect.height - y)};
      // With tiles of 100 across a width of 250, the third is 50 wide and shows the sprite up to
      // 0.5.
      AddQuad(quads, {rect.x + x, rect.y + y, size.x, size.y}, {0, 0, size.x / tileSize.x, size.y / tileSize.y});
    }
  }
}

void AddSweep(Quads& quads, const Rect& rect, float amount, bool isClockwise) {
  const auto corner = [&](Vec2 uv) { return Vertex{rect.PointAt(uv), uv, {}}; };
  const auto edgeAt = [&](float turn) {
    const Vec2 hand{std::sin(turn * 2 * Pi) * (isClockwise ? 1 : -1), std::cos(turn * 2 * Pi)};
    // Dividing by the longer component pushes the tip out to the edge of the unit square: an
    // eighth of a turn lands on the corner at 1, 1.
    return corner(Vec2{0.5f, 0.5f} + hand / (2 * std::max(std::abs(hand.x), std::abs(hand.y))));
  };
  // Within an eighth of a turn the hand's tip stays on one edge.
  constexpr float Eighth = 0.125f;
  const Vertex center = corner({0.5f, 0.5f});
  // An amount of 0.3 takes three quads, ending at 0.125, 0.25 and 0.3.
  for (float turn = 0; turn < amount; turn += Eighth) {
    quads.insert(quads.end(), {center, edgeAt(turn), edgeAt(std::min(amount, turn + Eighth)), center});
  }
}

void Crop(Quads& quads, const Rect& window) {
  std::size_t kept = 0;
  for (std::size_t i = 0; i < quads.size(); i += 4) {
    // Copies, since the loop below may overwrite this very quad while still measuring against its
    // old corners.
    const Vertex first = quads[i], last = quads[i + 2];
    const Rect rect = Rect::FromCorners(first.position, last.position);
    if (!rect.Overlaps(window)) continue;
    for (std::size_t corner = i; corner < i + 4; ++corner) {
      Vertex vertex = quads[corner];
      for (const int axis : {0, 1}) {
        vertex.position[axis] = std::clamp(vertex.position[axis], window.Min()[axis], window.Max()[axis]);
        // A quad from 0 to 100 cut at 25 ends at a quarter of its texture span.
        const float share = (vertex.position[axis] - first.position[axis]) / rect.Size()[axis];
        vertex.uv[axis] = LerpUnclamped(first.uv[axis], last.uv[axis], share);
      }
      // `kept` never runs ahead of the vertex being read, so no unread quad is lost.
      quads[kept++] = vertex;
    }
  }
  quads.resize(kept);
}

}  // namespace Engine::ImageMesh
