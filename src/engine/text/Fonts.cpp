/*
 * Creates fonts and faces on demand and keeps them in maps. Fonts are kept per weight and
 * language, so switching languages leaves the earlier ones and references to them intact.
 */
#include "engine/text/Fonts.h"

#include "engine/text/font/Font.h"
#include "engine/text/font/GlyphAtlas.h"

namespace Engine {

Fonts::Fonts() : atlas(std::make_unique<GlyphAtlas>()) {}

Fonts::~Fonts() = default;

Font& Fonts::Get(FontWeight weight, const std::string& otherLocale) {
  const std::string& tag = otherLocale.empty() ? locale : otherLocale;
  std::unique_ptr<Font>& font = fonts[weight][tag];
  if (!font) font = std::make_unique<Font>(*this, FontFamily::For(tag, weight));
  return *font;
}

FontFace& Fonts::Open(const FontFamily::Member& member) {
  // Members with equal file, index and thickening share one face.
  std::unique_ptr<FontFace>& face = faces[{member.file, member.index, member.thickening}];
  if (!face) face = std::make_unique<FontFace>(member.file, member.index, member.thickening);
  return *face;
}

}  // namespace Engine
