/*
 * Turns a finished layout into coloured quads, grouped by texture, that can be drawn again and
 * again. The constructor adds the glyphs, then walks each line for sprites and underlines, and
 * stops everywhere at `visibleCharacters`. Glyphs and underlines pass through `AddQuad`, which
 * fixes their colours, while sprites are kept apart. `Draw` only adds the transform, the paint and
 * the outline colour, so these may change without a new mesh. Textures and sprites are held by
 * pointer and must outlive it.
 */
#include "engine/text/TextMesh.h"

#include "engine/draw/DrawList.h"
#include "engine/draw/Sprite.h"
#include "engine/text/Fonts.h"
#include "engine/text/font/DistanceField.h"
#include "engine/text/font/GlyphAtlas.h"

namespace Engine {
namespace {

// In ems.
constexpr float CapitalHeight = 0.73f;
// Room kept beyond the outline for the soft edge of a letter.
constexpr float SmoothingMargin = 0.1f;
// Stays short of the reach, where the field has fallen to zero and has no edge left to find.
constexpr float WidestOutline = DistanceField::Reach - 0.04f;
constexpr float UnderlineTop = -0.12f, UnderlineThickness = 0.08f;

/// The texture coordinates of a part of a glyph, given in ems.
Rect UvOf(const GlyphAtlas::Entry& glyph, const Rect& part) {
  // Glyph bounds and texture coordinates cover the same area, so their ratio converts ems to
  // texture units on each axis.
  const Vec2 perEm{glyph.uv.width / glyph.bounds.width, glyph.uv.height / glyph.bounds.height};
  const Vec2 corner = glyph.uv.Min() + (part.Min() - glyph.bounds.Min()) * perEm;
  return Rect::FromCorners(corner, corner + part.Size() * perEm);
}

// Weighs the channels by how bright they look to the eye, and keeps the alpha.
Color Greyed(Color color) {
  const float light = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
  return {light, light, light, color.a};
}

}  // namespace

TextMesh::TextMesh(const TextLayout& layout, const Look& look, std::span<const Sprite* const> sprites)
    : look(look), bounds(layout.Bounds()) {
  AddGlyphs(layout);
  const StyledText& styled = layout.Text().Styled();
  for (const TextLine& line : layout.Lines()) {
    const int end = std::min(line.end, look.visibleCharacters);
    // `underlinedFrom` starts the current run of one style. A run ends where the style index
    // changes, at the line's end or at the last visible character, so no underline crosses lines.
    for (int i = line.first, underlinedFrom = i; i < end; ++i) {
      const TextStyle& style = styled.StyleAt(i);
      // A number without a picture draws nothing.
      if (style.sprite >= 0 && style.sprite < std::ssize(sprites) && sprites[style.sprite])
        AddSprite(layout.Slots()[i], *sprites[style.sprite]);
      if (i + 1 < end && styled.styleIndices[i + 1] == styled.styleIndices[i]) continue;
      if (style.isUnderlined) AddUnderline(layout, underlinedFrom, i + 1);
      underlinedFrom = i + 1;
    }
  }
}

void TextMesh::AddGlyphs(const TextLayout& layout) {
  // A field reaches far enough for the widest outline; drawing only what this one needs saves filling pixels.
  const float spare = std::max(0.f, DistanceField::Reach - look.outlineWidth - SmoothingMargin);
  GlyphAtlas& atlas = Fonts::I().Atlas();
  int character = -1;
  float pen = 0;  // Within the character's cluster.
  for (const FontFace::Glyph& glyph : layout.Text().Glyphs()) {
    // Leaving the loop here relies on the glyphs coming in the order of their characters.
    if (glyph.character >= look.visibleCharacters) break;
    // Several glyphs may belong to one character. The slot places the character, and `pen` places
    // the later glyphs after the earlier ones, counting even those without a texture.
    if (std::exchange(character, glyph.character) != glyph.character) pen = 0;
    const Vec2 offset = glyph.offset + Vec2{std::exchange(pen, pen + glyph.advance), 0};
    const GlyphAtlas::Entry& entry = atlas.Get(*glyph.face, glyph.id);
    if (!entry.texture) continue;

    const TextLayout::Slot& slot = layout.Slots()[character];
    // A soft hyphen shows only where the layout gave it a width.
    if (slot.width == 0 && layout.Text().Styled().characters[character] == StyledText::SoftHyphen) continue;
    const Rect part =
        Rect::FromCorners(entry.bounds.Min() + Vec2{spare, spare}, entry.bounds.Max() - Vec2{spare, spare});
    const Vec2 corner = slot.origin + (offset + part.Min()) * slot.size;
    AddQuad(*entry.texture, Rect::FromCorners(corner, corner + part.Size() * slot.size), UvOf(entry, part), layout,
            character);
  }
}

// The first character sets the size, height and colour of the whole run.
void TextMesh::AddUnderline(const TextLayout& layout, int first, int end) {
  // The block is cut in quarters that are pulled apart or together, so its edges and their outlines keep their shape.
  const GlyphAtlas::Entry& block = Fonts::I().Atlas().Block();
  const TextLayout::Slot& slot = layout.Slots()[first];
  constexpr float Reach = DistanceField::Reach, Half = UnderlineThickness / 2;
  const float left = slot.origin.x, right = layout.Slots()[end - 1].Box().Max().x;
  const float middle = slot.origin.y + (UnderlineTop - Half) * slot.size, reach = Reach * slot.size;
  const float height = (Reach + Half) * slot.size, cap = Half * slot.size;

  // The outer columns are as wide as their part of the block, 0.29 em, so only the middle one
  // stretches with the text.
  const float xs[] = {left - reach, left + cap, right - cap, right + reach};
  const float us[] = {-Reach, Half, 1 - Half, 1 + Reach};
  for (int column = 0; column < 3; ++column) {
    // Both halves use the same lower part of the block; for the upper one the rectangle is turned
    // over, which mirrors it.
    for (const float side : {-1.f, 1.f}) {
      const Rect rect = Rect::FromCorners({xs[column], middle + side * height}, {xs[column + 1], middle});
      const Rect part = Rect::FromCorners({us[column], -Reach}, {us[column + 1], Half});
      AddQuad(*block.texture, rect, UvOf(block, part), layout, first);
    }
  }
}

void TextMesh::AddSprite(const TextLayout::Slot& slot, const Sprite& sprite) {
  // The longer side fills the slot's width: a 64 by 32 sprite in a slot 16 wide is drawn 16 by 8.
  const Vec2 half = sprite.size * (slot.width / 2 / std::max(sprite.size.x, sprite.size.y));
  const Vec2 center = slot.Box().Center();
  pictures.push_back({&sprite, Rect::FromCorners(center - half, center + half)});
}

void TextMesh::AddQuad(const Texture& texture, const Rect& rect, const Rect& uv, const TextLayout& layout,
                       int character) {
  // A page is made when its texture first turns up; `Draw` then hands over each page in one call.
  auto page = std::ranges::find(pages, &texture, &Page::texture);
  if (page == pages.end()) page = pages.insert(page, {&texture, {}});

  const TextLayout::Slot& slot = layout.Slots()[character];
  // A colour tag replaces the text's colour, and the gradient multiplies either.
  const Color ink = layout.Text().Styled().StyleAt(character).color.value_or(look.color);
  for (const Vec2 fraction : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{1, 0}}) {
    const Vec2 position = rect.PointAt(fraction);
    // An upright gradient runs afresh through the letters of every line.
    const float along = look.gradient.isHorizontal ? position.x - bounds.x : position.y - slot.origin.y;
    // A sideways gradient spans the whole text, from the `bottom` colour at the left to `top` at
    // the right. An empty extent would divide by zero, so it takes `bottom`.
    const float extent = look.gradient.isHorizontal ? bounds.width : CapitalHeight * slot.size;
    const Color color = ink * Lerp(look.gradient.bottom, look.gradient.top, extent > 0 ? along / extent : 0);
    page->corners.push_back({position, uv.PointAt(fraction), look.isGrey ? Greyed(color) : color});
  }
}

void TextMesh::Draw(DrawList& list, const Affine& transform, Paint paint, Color outlineColor) const {
  // All outlines go down first, or each would bite into the letter before it.
  if (look.outlineWidth > 0) {
    Paint under = paint;
    under.outline = outlineColor;
    // Converts ems to steps of the field's value: 0.1 em becomes 0.2, and the widest outline 0.42,
    // just under the 0.5 that lies between contour and zero.
    under.outlineWidth = 0.5f - DistanceField::ValueAt(std::min(look.outlineWidth, WidestOutline));
    // Letters painted twice grow bolder, so this coat is dark, unless a fade would let it show through.
    if (paint.tint.a >= 1) under.tint = outlineColor.WithAlpha(1);
    for (const Page& page : pages) list.AddQuads(*page.texture, page.corners, transform, under);
  }
  for (const Page& page : pages) list.AddQuads(*page.texture, page.corners, transform, paint);
  // Sprites go over the letters and have no part in the outline pass.
  for (const Picture& picture : pictures) list.AddRect(picture.sprite, picture.rect, transform, paint);
}

}  // namespace Engine
