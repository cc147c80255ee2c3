/*
 * Shapes four symbols and the characters from "!" to "~" in the current language's Black and
 * ExtraBold fonts, then requests every resulting glyph from the atlas, ignoring what it returns.
 */
#include "engine/text/CommonGlyphs.h"

#include "engine/text/Fonts.h"
#include "engine/text/font/Font.h"
#include "engine/text/font/GlyphAtlas.h"

namespace Engine {

void PrepareCommonGlyphs() {
  std::u32string text = U"×→∞…";
  for (char32_t character = '!'; character <= '~'; ++character) text += character;
  Fonts& fonts = Fonts::I();
  for (const FontWeight weight : {FontWeight::Black, FontWeight::ExtraBold}) {
    for (const FontFace::Glyph& glyph : fonts.Get(weight).Shape(text)) fonts.Atlas().Get(*glyph.face, glyph.id);
  }
}

}  // namespace Engine
