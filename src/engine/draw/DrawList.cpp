/*
 * Turns shapes into packed quads and groups them into batches that differ only in mask state and
 * textures. `Add` drops what cannot be seen, finds a batch and texture slot, then writes four
 * vertices and one picture entry for each quad. Mask calls only change `state` and close the open
 * batch; the next shape opens a new one from that state. `Reset` starts a frame, and a mask must
 * go through begin, end and pop in that order.
 */
#include "engine/draw/DrawList.h"

#include <cassert>

#include "engine/draw/Atlas.h"

namespace Engine {
namespace {

/// Not-a-number gives 0.
std::uint8_t ToByte(float value) {
  // A comparison with not-a-number is false, which keeps it away from the cast. Adding a half
  // rounds: 0.5 becomes 127.5 + 0.5 = 128.
  return static_cast<std::uint8_t>((value > 0 ? std::min(value, 1.f) : 0) * 255 + 0.5f);
}

PackedVertex::Bytes Pack(Color color) { return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)}; }

/// A flash is a two-colour tint whose light and dark ends have both moved toward the flash colour.
Color Flashed(Color color, Color flash) {
  // The blend moves alpha as well, so the colour's own is put back: a flash must not change how
  // opaque a shape is.
  return flash.a > 0 ? LerpUnclamped(color, flash, flash.a).WithAlpha(color.a) : color;
}

/// Everything about a vertex that is the same all over a shape.
PackedVertex SharedPart(const Texture* texture, const Paint& paint, const Rect& clip) {
  using Mode = PackedVertex::Mode;
  // Sixteen bits of eighths reach about 4096 units either way. Larger clips saturate, where a
  // plain cast could wrap to the other side.
  const auto steps = [](float units) { return SaturatingCast<std::int16_t>(units * PackedVertex::ClipSteps); };
  PackedVertex shared{.isAdditive = paint.isAdditive,
                      .clip = {steps(clip.x), steps(clip.y), steps(clip.Max().x), steps(clip.Max().y)}};
  if (texture && texture->PixelFormat() == Texture::Format::Distance) {
    shared.mode = Mode::Distance;
    shared.second = Pack(paint.outline.WithAlpha(paint.outline.a * paint.tint.a));
    shared.outlineWidth = ToByte(paint.outlineWidth * 2);
  } else {
    shared.mode = !texture ? Mode::Plain : paint.isGrey ? Mode::Grey : Mode::Picture;
    shared.second = Pack(Flashed(paint.dark, paint.flash));
  }
  return shared;
}

}  // namespace

void DrawList::Reset(Vec2 canvasSize) {
  vertices.clear();
  // Enough for the fullest screen, which then need not wait for a copy when it opens.
  vertices.reserve(1 << 15);
  pictures.clear();
  batches.clear();
  masks.clear();
  // The canvas stays at the bottom of the stack, where `Clip` and `CanvasSize` rely on it.
  clips.assign(1, Rect::FromCorners({}, canvasSize));
  state = {};
  isBatchOpen = false;
}

void DrawList::AddRect(const Sprite* sprite, const Rect& rect, const Affine& transform, const Paint& paint,
                       const Rect& uv) {
  const auto corner = [&](Vec2 fraction) { return Vertex{rect.PointAt(fraction), uv.PointAt(fraction)}; };
  const Vertex corners[] = {corner({0, 0}), corner({1, 0}), corner({1, 1}), corner({0, 1})};
  AddQuads(sprite, corners, transform, paint);
}

void DrawList::AddQuads(const Sprite* sprite, std::span<const Vertex> corners, const Affine& transform,
                        const Paint& paint) {
  // This comes before the clip test in `Add`, so even a sprite that is then dropped takes its
  // place in the atlas.
  const AtlasEntry* picture = sprite ? sprite->Place() : nullptr;
  Add(picture ? picture->texture : nullptr, picture, corners, transform, paint);
}

void DrawList::AddQuads(const Texture& texture, std::span<const Vertex> corners, const Affine& transform,
                        const Paint& paint) {
  Add(&texture, nullptr, corners, transform, paint);
}

void DrawList::Add(const Texture* texture, const AtlasEntry* picture, std::span<const Vertex> corners,
                   const Affine& transform, const Paint& paint) {
  assert(corners.size() % 4 == 0);
  if (corners.empty() || paint.tint.a <= 0) return;

  Vec2 min = transform * corners[0].position, max = min;
  for (const Vertex& corner : corners.subspan(1)) {
    const Vec2 position = transform * corner.position;
    min = {std::min(min.x, position.x), std::min(min.y, position.y)};
    max = {std::max(max.x, position.x), std::max(max.y, position.y)};
  }
  // One box round all the corners decides for the whole call, so a single quad in sight keeps the
  // rest. A shape dropped here has not yet opened a batch or taken a slot.
  if (Clip().width <= 0 || Clip().height <= 0 || !Clip().Overlaps(Rect::FromCorners(min, max))) return;

  PackedVertex packed = SharedPart(texture, paint, Clip());
  packed.slot = static_cast<std::uint8_t>(SlotFor(texture));
  const Color* packedColor = nullptr;
  for (const Vertex& corner : corners) {
    packed.position = transform * corner.position;
    packed.uv = picture ? picture->origin + picture->extent * corner.uv : corner.uv;
    if (!packedColor || *packedColor != corner.color) {
      packedColor = &corner.color;
      packed.color = Pack(Flashed(corner.color * paint.tint, paint.flash));
    }
    vertices.push_back(packed);
  }

  // Growing to one entry for every four vertices fills only the new places: 3 quads added to 8
  // make 11, the last 3 with this picture.
  pictures.resize(vertices.size() / 4, picture);
  batches.back().quadCount = static_cast<std::uint32_t>(pictures.size()) - batches.back().firstQuad;
}

int DrawList::SlotFor(const Texture* texture) {
  if (isBatchOpen) {
    // Without a texture a shape fits any open batch, and the slot it names is not read.
    if (!texture) return 0;
    const Batch& batch = batches.back();
    for (int slot = 0; slot < batch.textureCount; ++slot) {
      if (batch.textures[slot] == texture) return slot;
    }
  }
  // A full batch ends only when a texture is new to it; the ones it holds were matched above.
  if (!isBatchOpen || batches.back().textureCount == TextureSlots) {
    batches.emplace_back(state).firstQuad = static_cast<std::uint32_t>(pictures.size());
    isBatchOpen = true;
  }
  if (!texture) return 0;
  Batch& batch = batches.back();
  batch.textures[batch.textureCount] = texture;
  return batch.textureCount++;
}

void DrawList::PushClip(const Rect& rect) {
  const Rect outer = Clip();
  const Vec2 min{std::max(outer.x, rect.x), std::max(outer.y, rect.y)};
  const Vec2 max{std::min(outer.Max().x, rect.Max().x), std::min(outer.Max().y, rect.Max().y)};
  // Clips that do not meet become empty, not inside out: 0 to 10 and 20 to 30 give a min of 20 and
  // a max of 10, which is raised to 20.
  clips.push_back(Rect::FromCorners(min, {std::max(min.x, max.x), std::max(min.y, max.y)}));
}

void DrawList::PopClip() {
  assert(clips.size() > 1);
  clips.pop_back();
}

void DrawList::BeginMask() {
  assert(state.kind == Batch::Kind::Color && masks.size() < MaxMaskDepth);
  state.kind = Batch::Kind::SetMask;
  // Taken before the mask is pushed: with two masks open, this one gets bit 1 << 2 = 4.
  state.stencilBits = static_cast<std::uint8_t>(1 << masks.size());
  masks.push_back({.firstBatch = batches.size()});
  isBatchOpen = false;
}

void DrawList::EndMask(MaskSide side) {
  assert(state.kind == Batch::Kind::SetMask);
  masks.back().endBatch = batches.size();
  // For the outside the bit stays 0 in the value but is still tested. An outside mask within an
  // inside one gives bits 3 and value 1.
  if (side == MaskSide::Inside) state.stencilValue |= state.stencilBits;
  state.stencilBits = static_cast<std::uint8_t>((1 << masks.size()) - 1);
  state.kind = Batch::Kind::Color;
  isBatchOpen = false;
}

void DrawList::PopMask() {
  assert(state.kind == Batch::Kind::Color && !masks.empty());
  // The erasers draw the same quads again, so no vertices are added and several batches may name
  // one quad.
  for (std::size_t drawn = masks.back().firstBatch; drawn < masks.back().endBatch; ++drawn) {
    Batch eraser = batches[drawn];
    eraser.kind = Batch::Kind::ClearMask;
    batches.push_back(eraser);
  }
  masks.pop_back();
  // The innermost mask owns the highest bit, so 7 becomes 3 and the value loses the same bit.
  state.stencilBits >>= 1;
  state.stencilValue &= state.stencilBits;
  isBatchOpen = false;
}

}  // namespace Engine
