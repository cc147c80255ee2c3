#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/Forward.h"
#include "engine/base/Service.h"
#include "engine/text/font/FontFamily.h"

namespace Engine {

/// Owns the fonts and their glyphs, all loaded on first use, and knows which language labels are written in.
class Fonts : public Service<Fonts> {
 public:
  Fonts();
  ~Fonts();

  /// A language tag such as "en", "ja" or "zh-Hant". Labels follow it when they are next measured or drawn.
  const std::string& Locale() const { return locale; }
  void SetLocale(std::string value) { locale = std::move(value); }

  /// The font of the current language, or of the one named. It lives as long as this does.
  Font& Get(FontWeight weight, const std::string& otherLocale = {});
  GlyphAtlas& Atlas() { return *atlas; }

  /// Characters met so far that no face has.
  const std::set<char32_t>& MissingCharacters() const { return missingCharacters; }

 private:
  friend Font;

  FontFace& Open(const FontFamily::Member& member);
  void NoteMissing(char32_t character) { missingCharacters.insert(character); }

  std::string locale = "en";
  std::map<std::tuple<std::string, int, float>, std::unique_ptr<FontFace>> faces;
  std::map<FontWeight, std::map<std::string, std::unique_ptr<Font>>> fonts;
  std::unique_ptr<GlyphAtlas> atlas;
  std::set<char32_t> missingCharacters;
};

}  // namespace Engine
