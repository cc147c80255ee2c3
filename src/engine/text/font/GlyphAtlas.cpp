/*
 * Turns outlines into distance fields and packs them into textures. A lookup that misses makes the
 * field, sets it on the current shelf of the last page and keeps its place; later lookups return
 * that. Textures are held by pointer, so entries stay valid as pages are added.
 */
#include "engine/text/font/GlyphAtlas.h"

#include "engine/text/font/DistanceField.h"

namespace Engine {

const GlyphAtlas::Entry& GlyphAtlas::Get(const FontFace& face, std::uint32_t glyph) {
  const auto [found, isNew] = entries.try_emplace({&face, glyph});
  // An entry is kept even for a glyph without ink, so its outline is not asked for again.
  if (isNew) found->second = Add(face.Outline(glyph), face.Thickening());
  return found->second;
}

const GlyphAtlas::Entry& GlyphAtlas::Block() {
  static constexpr Edge Square[] = {{{0, 0}, {1, 0}}, {{1, 0}, {1, 1}}, {{1, 1}, {0, 1}}, {{0, 1}, {0, 0}}};
  if (!block.texture) block = Add(Square, 0);
  return block;
}

GlyphAtlas::Entry GlyphAtlas::Add(std::span<const Edge> edges, float thickening) {
  static_assert(PageSize / (2 * DistanceField::Reach * DistanceField::PixelsPerEm) == Texture::DistanceSlope);
  DistanceField field = DistanceField::Of(edges, thickening);
  if (field.pixels.empty()) return {};

  // Glyphs are much of a height, so plain shelves waste little. Fields fade to zero, and need no gap between them.
  if (nextX + field.width > PageSize) {
    shelfTop += shelfHeight;
    nextX = shelfHeight = 0;
  }
  if (pages.empty() || shelfTop + field.height > PageSize) {
    pages.push_back(std::make_unique<Texture>(PageSize, PageSize, Texture::Format::Distance));
    nextX = shelfTop = shelfHeight = 0;
  }
  const int x = std::exchange(nextX, nextX + field.width);
  shelfHeight = std::max(shelfHeight, field.height);

  constexpr float Pixel = 1.f / PageSize;
  // The height is negative because rows run down from `shelfTop` while `bounds` runs up: its lower
  // edge takes the field's last row.
  const Rect uv{x * Pixel, (shelfTop + field.height) * Pixel, field.width * Pixel, -field.height * Pixel};
  pages.back()->Write({x, shelfTop, field.width, field.height, std::move(field.pixels)});
  return {pages.back().get(), field.bounds, uv};
}

}  // namespace Engine
