#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/text/font/FontFace.h"

namespace Engine {

/// The distance fields of the glyphs drawn so far, in as many textures as they need.
class GlyphAtlas {
 public:
  struct Entry {
    const Texture* texture = nullptr;  ///< Null for a glyph with no ink, such as a space.
    Rect bounds;                       ///< In ems from the glyph's origin.
    Rect uv;                           ///< Corner for corner with `bounds`.
  };

  /// Makes the field on first use.
  const Entry& Get(const FontFace& face, std::uint32_t glyph);
  /// A filled em square, to be stretched into underlines.
  const Entry& Block();

 private:
  static constexpr int PageSize = 2048;

  Entry Add(std::span<const Edge> edges, float thickening);

  std::map<std::pair<const FontFace*, std::uint32_t>, Entry> entries;
  Entry block;
  std::vector<std::unique_ptr<Texture>> pages;
  int nextX = 0, shelfTop = 0, shelfHeight = 0;
};

}  // namespace Engine
