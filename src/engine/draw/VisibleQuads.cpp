/*
 * Finds which parts of a draw list can be seen, cuts away what opaque quads in front hide, and
 * groups the rest into runs that share a batch, slot and shading. `Sift` goes from front to back,
 * and `Add` cuts each quad by the `covers` found so far before it adds its own. Quads and runs are
 * then reversed into drawing order. `LooksLike` compares two finished results.
 */
#include "engine/draw/VisibleQuads.h"

#include <cstring>
#include <ranges>

#include "engine/draw/Atlas.h"

namespace Engine {
namespace {

using Mode = PackedVertex::Mode;

/// In square canvas units. Cutting a smaller quad, or cutting around one, would cost more than painting it twice.
constexpr float SmallestCutArea = 900;
/// A picture that repeats more often than this across a quad is drawn whole.
constexpr float MostLaps = 8;

Box ClipOf(const PackedVertex& vertex) {
  const auto corner = [](float x, float y) { return Vec2{x, y} / PackedVertex::ClipSteps; };
  return {corner(vertex.clip[0], vertex.clip[1]), corner(vertex.clip[2], vertex.clip[3])};
}

}  // namespace

/// A quad of the draw list.
struct VisibleQuads::Source {
  // Corners run around the quad, so the opposite one is two on. Its maker may have gone along x or
  // y first; `across` is whichever neighbour is level with the first corner, so both ways round
  // work.
  Source(std::span<const PackedVertex, 4> corners, const DrawList::Batch& batch, std::uint32_t batchIndex)
      : corners(corners),
        first(corners[0]),
        opposite(corners[2]),
        across(corners[corners[1].position.y == first.position.y ? 1 : 3]),
        upward(corners[corners[1].position.y == first.position.y ? 3 : 1]),
        batch(batch),
        batchIndex(batchIndex) {
    // Each diagonal gives a box, and the two together enclose all four corners even when the quad
    // is turned.
    const Box one = Box::Between(first.position, opposite.position);
    const Box other = Box::Between(across.position, upward.position);
    bounds = {Box::Between(one.min, other.min).min, Box::Between(one.max, other.max).max};
    shown = bounds & ClipOf(first);
    // Texture coordinates must follow the axes too, because `At` and `PlaceOf` treat each axis on
    // its own.
    isUpright = across.position == Vec2{opposite.position.x, first.position.y} &&
                upward.position == Vec2{first.position.x, opposite.position.y} && across.uv.y == first.uv.y &&
                upward.uv.x == first.uv.x;
  }

  const Texture& GetTexture() const { return *batch.textures[first.slot]; }

  /// Whether it hides what is behind wherever its picture is opaque.
  bool IsOpaque() const {
    // Quads that draw, erase or obey a mask all have stencil bits, so none of them counts as
    // opaque.
    return batch.stencilBits == 0 && first.mode != Mode::Distance && !first.isAdditive &&
           std::ranges::all_of(corners, [](const PackedVertex& corner) { return corner.color[3] == 255; });
  }

  Shading LeastShading() const {
    if (batch.stencilBits != 0 || first.mode == Mode::Grey) return Shading::Everything;
    if (first.mode == Mode::Plain) return Shading::Plain;
    if (first.mode == Mode::Distance) return Shading::Glyph;
    // With a black dark colour the two-colour tint changes nothing, so the plain picture shading
    // will do.
    return (first.second[0] | first.second[1] | first.second[2]) == 0 ? Shading::Picture : Shading::Everything;
  }

  float Detail(float pixelsPerUnit) const {
    if (first.mode == Mode::Plain) return 0;
    const auto sides = [&](Vec2 PackedVertex::* of) {
      return Affine{corners[1].*of - first.*of, opposite.*of - corners[1].*of};
    };
    // The sides in texture space times the inverse of the sides on the canvas give the texture
    // step per canvas unit. If 100 units span half a texture of 1000 texels, at 2 pixels a unit,
    // that is 0.0025 a pixel, or 2.5 texels.
    const Affine uvPerUnit = sides(&PackedVertex::uv) * sides(&PackedVertex::position).Inverse();
    const Vec2 perX = uvPerUnit.xAxis / pixelsPerUnit, perY = uvPerUnit.yAxis / pixelsPerUnit;
    if (first.mode == Mode::Distance) {
      // For a glyph this is how much the distance value changes over a pixel, as the root mean
      // square of both axes. The floor keeps it above zero.
      return std::max(Vec2{perX.Length(), perY.Length()}.Length() * std::sqrt(0.5f) * Texture::DistanceSlope, 0.002f);
    }
    const Vec2 size{static_cast<float>(GetTexture().Width()), static_cast<float>(GetTexture().Height())};
    const auto [least, most] = std::minmax({(perX * size).Length(), (perY * size).Length()});
    // The middle of a nine-slice picture may be squeezed on one axis, which must not blur the other.
    return std::max(std::min(most, std::max(least, 2.f)), 1.f);
  }

  // For upright quads.
  PackedVertex At(Vec2 position) const {
    const Vec2 size = opposite.position - first.position, offset = position - first.position;
    // Runs from 0 at the first corner to 1 at the opposite one, even in a mirrored quad, where
    // size and offset are both negative.
    const Vec2 share{offset.x / size.x, offset.y / size.y};
    PackedVertex vertex = first;
    vertex.position = position;
    vertex.uv = first.uv + (opposite.uv - first.uv) * share;
    if (first.color == opposite.color && first.color == across.color && first.color == upward.color) return vertex;
    for (int i = 0; i < 4; ++i) {
      const float mixed = Lerp(Lerp<float>(first.color[i], across.color[i], share.x),
                               Lerp<float>(upward.color[i], opposite.color[i], share.x), share.y);
      vertex.color[i] = static_cast<std::uint8_t>(mixed + 0.5f);
    }
    return vertex;
  }
  /// Where a part of the texture, moved on by whole laps, is shown.
  Box PlaceOf(const Box& uv, Vec2 lap) const {
    const Vec2 size = opposite.position - first.position, span = opposite.uv - first.uv;
    const auto place = [&](Vec2 at) {
      // Where u runs from 0 to 2 over 100 units, the part from 0 to 0.5 in lap 1 lies from 50 to
      // 75. The span must not be zero, which `Add` sees to.
      return first.position + (at + lap - first.uv) * Vec2{size.x / span.x, size.y / span.y};
    };
    return Box::Between(place(uv.min), place(uv.max)) & shown;
  }

  std::span<const PackedVertex, 4> corners;
  const PackedVertex &first, &opposite, &across, &upward;
  const DrawList::Batch& batch;
  std::uint32_t batchIndex;
  Box bounds, shown;
  bool isUpright;
};

// Cuts the box by the first cover that meets it and goes on with the pieces around that cover,
// testing them against later covers only. Pieces that no cover touches go to `visit`, and an
// answer of false ends the whole search.
bool VisibleQuads::VisitUncovered(const Box& box, std::size_t first, const auto& visit) const {
  // Nothing to visit counts as success, so `IsHidden` holds for a quad that is clipped away and
  // `Sift` skips it. That also keeps zero sizes out of the divisions in `At`.
  if (box.IsEmpty()) return true;
  for (std::size_t i = first; i < covers.size(); ++i) {
    const Box hidden = box & covers[i];
    if (hidden.IsEmpty()) continue;
    // Full-width strips below and above, then what is left beside the hidden part. A 10 by 10 box
    // with its middle 2 by 2 hidden gives 40 + 40 + 8 + 8 = 96, with no overlap.
    const Box around[] = {{box.min, {box.max.x, hidden.min.y}},
                          {{box.min.x, hidden.max.y}, box.max},
                          {{box.min.x, hidden.min.y}, {hidden.min.x, hidden.max.y}},
                          {{hidden.max.x, hidden.min.y}, {box.max.x, hidden.max.y}}};
    return std::ranges::all_of(around, [&](const Box& part) { return VisitUncovered(part, i + 1, visit); });
  }
  return visit(box);
}

bool VisibleQuads::IsHidden(const Box& box) const {
  // The first piece in sight answers false, so the result is true only if the covers leave no gap.
  return VisitUncovered(box, 0, [](const Box&) { return false; });
}

void VisibleQuads::Sift(const DrawList& list, float scale, const PictureFinder& find) {
  pixelsPerUnit = scale;
  canvas = {{}, list.CanvasSize()};
  quads.clear();
  quads.reserve(1 << 13);
  runs.clear();
  missing.clear();
  covers.clear();
  batches.assign(list.Batches().begin(), list.Batches().end());

  // From the front, so that every cover is known before what it hides.
  for (auto index = static_cast<std::uint32_t>(batches.size()); index-- > 0;) {
    const DrawList::Batch& batch = batches[index];
    for (std::uint32_t quad = batch.firstQuad + batch.quadCount; quad-- > batch.firstQuad;) {
      const Source source(list.Vertices().subspan(4 * quad).first<4>(), batch, index);
      // Tested before `find`, so a picture that is wholly hidden is neither looked up nor listed
      // as missing.
      if (IsHidden(source.shown)) continue;
      const AtlasEntry* entry = list.Pictures()[quad];
      if (const ReadyPicture* picture = entry ? find(*entry) : nullptr; picture || !entry) {
        Add(source, picture);
      } else if (std::ranges::count(missing, entry) == 0) {
        // A quad whose picture is not ready is not drawn and adds no cover, so what lies behind it
        // still shows.
        missing.push_back(entry);
      }
    }
  }
  std::ranges::reverse(quads);
  std::ranges::reverse(runs);
  // Only now is the order final: runs of 3, 5 and 2 quads begin at 0, 3 and 8.
  for (std::uint32_t first = 0; auto& run : runs) run.firstQuad = std::exchange(first, first + run.quadCount);
}

void VisibleQuads::Add(const Source& source, const ReadyPicture* picture) {
  if (picture && picture->coverage.ink.empty()) return;
  const Box uv = Box::Between(source.first.uv, source.opposite.uv);
  const bool isIrregular =
      picture && (uv.IsEmpty() || uv.max.x - uv.min.x > MostLaps || uv.max.y - uv.min.y > MostLaps);
  // A turned quad, or one with an empty or very long span of texture, is neither cut nor used as a
  // cover.
  if (!source.isUpright || isIrregular) return AddWhole(source, picture);
  if (source.shown.Area() < SmallestCutArea) return AddPart(source, source.shown, picture, std::floor(uv.min.y));

  const auto addUncovered = [&](const Box& box, float lap) {
    VisitUncovered(box, 0, [&](const Box& part) { return AddPart(source, part, picture, lap), true; });
  };
  if (!picture) {
    // The quad is cut before it becomes a cover, or it would hide itself.
    addUncovered(source.shown, 0);
    if (source.IsOpaque()) AddCover(source.shown);
    return;
  }
  // One round for each repeat: v from 0 to 2.5 gives laps 0, 1 and 2. Within a lap the ink is cut
  // before the solid box is added, for the same reason as above.
  for (float y = std::floor(uv.min.y); y < uv.max.y; ++y) {
    for (float x = std::floor(uv.min.x); x < uv.max.x; ++x) {
      for (const Box& ink : picture->coverage.ink) addUncovered(source.PlaceOf(ink, {x, y}), y);
      if (source.IsOpaque() && !picture->coverage.solid.IsEmpty()) {
        AddCover(source.PlaceOf(picture->coverage.solid, {x, y}));
      }
    }
  }
}

void VisibleQuads::AddCover(const Box& box) {
  if (box.Area() >= SmallestCutArea) covers.push_back(box);
}

void VisibleQuads::AddWhole(const Source& source, const ReadyPicture* picture) {
  Quad quad;
  for (int i = 0; i < 4; ++i) quad.corners[i].vertex = source.corners[i];
  // The edge of the screen clips by itself.
  const bool isClipped = source.shown != (source.bounds & canvas);
  Push(source, quad, isClipped ? Shading::Everything : source.LeastShading(), picture, 0);
}

void VisibleQuads::AddPart(const Source& source, const Box& part, const ReadyPicture* picture, float lap) {
  // A part already lies within the clip, so its corners are worked out afresh and no further
  // clipping is needed.
  const Quad quad{{{{source.At(part.min)},
                    {source.At({part.max.x, part.min.y})},
                    {source.At(part.max)},
                    {source.At({part.min.x, part.max.y})}}}};
  Push(source, quad, source.LeastShading(), picture, lap);
}

void VisibleQuads::Push(const Source& source, Quad quad, Shading shading, const ReadyPicture* picture, float lap) {
  const float detail = source.Detail(pixelsPerUnit);
  for (Corner& corner : quad.corners) {
    corner.detail = detail;
    // Takes off the lap and stretches the rows that were kept to 0 to 1: with `firstV` 0.2 and
    // `lastV` 0.7, 0.45 becomes 0.25 / 0.5 = 0.5.
    if (picture) corner.vertex.uv.y = (corner.vertex.uv.y - lap - picture->firstV) / (picture->lastV - picture->firstV);
  }
  quads.push_back(quad);
  const Run run{source.batchIndex, 0, 0, source.first.slot, shading};
  // Only the latest run may be extended, since joining an earlier one would change the drawing
  // order.
  if (runs.empty() || runs.back().batch != run.batch || runs.back().slot != run.slot ||
      runs.back().shading != shading) {
    runs.push_back(run);
  }
  ++runs.back().quadCount;
}

bool VisibleQuads::LooksLike(const VisibleQuads& other) const {
  const auto isLike = [&](const Run& run, const Run& otherRun) {
    const DrawList::Batch &batch = batches[run.batch], &otherBatch = other.batches[otherRun.batch];
    // A plain run reads no texture, so whatever its slot holds must not make two results differ.
    return run.quadCount == otherRun.quadCount && run.shading == otherRun.shading && batch.kind == otherBatch.kind &&
           batch.stencilBits == otherBatch.stencilBits && batch.stencilValue == otherBatch.stencilValue &&
           (run.shading == Shading::Plain || batch.textures[run.slot] == otherBatch.textures[otherRun.slot]);
  };
  // Slots are left out: what is hidden can change them.
  const auto isSame = [](const Quad& quad, const Quad& otherQuad) {
    return std::ranges::equal(quad.corners, otherQuad.corners, [](const Corner& corner, Corner otherCorner) {
      // The other corner is a copy, so it can take over this slot before the bytes are compared.
      // The textures behind the slots are compared run by run above.
      otherCorner.vertex.slot = corner.vertex.slot;
      return std::memcmp(&corner, &otherCorner, sizeof corner) == 0;
    });
  };
  return std::ranges::equal(runs, other.runs, isLike) && std::ranges::equal(quads, other.quads, isSame);
}

}  // namespace Engine
