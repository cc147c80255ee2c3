#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// One straight piece of a glyph's closed contours.
struct Edge {
  Vec2 from, to;
};

/// One face of one font file. All lengths are in ems, so that nothing here depends on a font size.
class FontFace {
 public:
  struct Glyph {
    FontFace* face = nullptr;
    std::uint32_t id = 0;
    int character = 0;  ///< Index of the first character that it stands for.
    float advance = 0;
    Vec2 offset;
  };

  /// `thickening` is added around every stroke, to match a lighter face to heavier ones beside it. Throws a
  /// `ContentError` when the file cannot be used.
  FontFace(const std::string& file, int index, float thickening);
  ~FontFace();

  bool Has(char32_t character) const;
  /// Appends the glyphs of `count` characters of one script; the text around them is context.
  void Shape(std::u32string_view text, int first, int count, const std::string& locale, std::vector<Glyph>& glyphs);
  std::vector<Edge> Outline(std::uint32_t glyph) const;
  float Thickening() const { return thickening; }

 private:
  struct Shaper;

  std::unique_ptr<Shaper> shaper;
  float thickening;
};

}  // namespace Engine
