#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/text/font/FontFace.h"
#include "engine/text/font/FontFamily.h"

namespace Engine {

/// A family ready for use: it picks a face for every character, opening each only when a text first needs it.
class Font {
 public:
  Font(Fonts& fonts, FontFamily family);
  ~Font();

  const FontFamily& Family() const { return family; }
  /// Line breaks and inline sprites get no glyph.
  std::vector<FontFace::Glyph> Shape(std::u32string_view text);
  LineBreaker& Breaker();

 private:
  /// The first face that has all of the characters, or null.
  FontFace* FaceWith(std::u32string_view characters);
  FontFace& Face(std::size_t member);
  std::vector<FontFace*> ChooseFaces(std::u32string_view text);

  Fonts& fonts;
  FontFamily family;
  std::vector<FontFace*> faces;
  std::unique_ptr<LineBreaker> breaker;
};

}  // namespace Engine
