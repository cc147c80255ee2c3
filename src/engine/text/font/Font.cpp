/*
 * Shapes text with a family of faces that fill in for each other. `Shape` has `ChooseFaces` assign
 * a face to each character, then passes each stretch with the same face on to that face. Faces and
 * the line breaker are made at first use and kept, so a family costs little until its characters
 * appear.
 */
#include "engine/text/font/Font.h"

#include <unicode/uchar.h>

#include "engine/assets/Assets.h"
#include "engine/text/Fonts.h"
#include "engine/text/layout/LineBreaker.h"
#include "engine/text/layout/StyledText.h"

namespace Engine {
namespace {

// ASCII is settled without a Unicode lookup. Such characters are never looked for in a face, so
// they are not noted as missing either.
bool HasNoGlyph(char32_t character) {
  if (character < 0x7F) return character < ' ';
  return character == StyledText::SpriteCharacter || u_hasBinaryProperty(character, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

/// The words of a language that the game has added to the dictionaries.
std::string OwnWords(const std::string& locale) {
  if (Assets::IsNull()) return {};
  const std::optional<AssetFile> file = Assets::I().Locate("Lists/words/" + locale + ".txt");
  return file ? file->Read() : std::string();
}

bool IsEastAsian(char32_t character) { return character >= FirstEastAsianCharacter && !HasNoGlyph(character); }

}  // namespace

// The parameter has been moved from by the time `faces` is sized, hence `this->family`.
Font::Font(Fonts& fonts, FontFamily family)
    : fonts(fonts), family(std::move(family)), faces(this->family.members.size()) {}

// Defined where `LineBreaker` is a complete type, which `unique_ptr` needs to delete it.
Font::~Font() = default;

std::vector<FontFace::Glyph> Font::Shape(std::u32string_view text) {
  const std::vector<FontFace*> chosen = ChooseFaces(text);
  std::vector<FontFace::Glyph> glyphs;
  glyphs.reserve(text.size());
  for (int first = 0, end = 0; first < std::ssize(text); first = end) {
    while (end < std::ssize(text) && chosen[end] == chosen[first]) ++end;
    // The face gets the whole text and a range, so it can see the neighbours and number its
    // characters from the start of the text. Stretches without a face are skipped.
    if (chosen[first]) chosen[first]->Shape(text, first, end - first, family.locale, glyphs);
  }
  return glyphs;
}

LineBreaker& Font::Breaker() {
  if (!breaker) breaker = std::make_unique<LineBreaker>(family.locale, OwnWords(family.locale));
  return *breaker;
}

std::vector<FontFace*> Font::ChooseFaces(std::u32string_view text) {
  std::vector<FontFace*> chosen(text.size());
  for (std::size_t first = 0, end = 0; first < text.size(); first = end) {
    end = first + 1;
    if (HasNoGlyph(text[first])) continue;
    // A Chinese name among Japanese text should be in one hand throughout, not in two by turns.
    while (end < text.size() && IsEastAsian(text[first]) && IsEastAsian(text[end])) ++end;
    // If no face has the entire stretch, each character looks for its own.
    FontFace* const common = FaceWith(text.substr(first, end - first));
    for (std::size_t i = first; i < end; ++i) {
      chosen[i] = common ? common : FaceWith(text.substr(i, 1));
      if (chosen[i]) continue;
      // A character that no face has is noted and left to the first face, so the family needs at
      // least one member.
      fonts.NoteMissing(text[i]);
      chosen[i] = &Face(0);
    }
  }
  return chosen;
}

// Members are tried in order, so earlier ones win.
FontFace* Font::FaceWith(std::u32string_view characters) {
  for (std::size_t member = 0; member < faces.size(); ++member) {
    const FontFamily::Member& entry = family.members[member];
    // The limits of the family entry come first, as `Face` may have to open a font.
    const auto has = [&](char32_t c) {
      return c <= entry.lastCharacter && entry.leftOut.find(c) == entry.leftOut.npos && Face(member).Has(c);
    };
    // With at least one character, a match has been through `Face`, so the pointer returned is
    // set.
    if (std::ranges::all_of(characters, has)) return faces[member];
  }
  return nullptr;
}

FontFace& Font::Face(std::size_t member) {
  if (!faces[member]) faces[member] = &fonts.Open(family.members[member]);
  return *faces[member];
}

}  // namespace Engine
