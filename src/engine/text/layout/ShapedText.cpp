/*
 * Measures shaped text and cuts it into lines. The constructor sums the glyph advances per
 * character in ems, and `Break` then repeats three steps until the characters run out: find the
 * line's end, measure it, and stack it below the one before. Breaking changes nothing here but the
 * cached table of line starts, so one text can be tried at many sizes.
 */
#include "engine/text/layout/ShapedText.h"

#include "engine/text/font/Font.h"
#include "engine/text/layout/LineBreaker.h"

namespace Engine {
namespace {

/// A box sized to its text must not wrap it over a rounding error.
constexpr float WidthTolerance = 0.01f;

bool IsSpace(char32_t character) { return character == ' ' || character == 0x3000; }

}  // namespace

ShapedText::ShapedText(StyledText text, Font& font)
    : styled(std::move(text)), font(&font), glyphs(font.Shape(styled.characters)), advances(styled.Length()) {
  for (const FontFace::Glyph& glyph : glyphs) advances[glyph.character] += glyph.advance;
  for (int i = 0; i < styled.Length(); ++i) {
    if (styled.StyleAt(i).sprite >= 0 && styled.characters[i] == StyledText::SpriteCharacter) advances[i] = SpriteSize;
    if (styled.characters[i] != StyledText::SoftHyphen) continue;
    // The hyphen joins the glyphs but not `advances`, so it takes no width until a line ends
    // there. Inserting it after the glyphs of the same character keeps the list in order.
    FontFace::Glyph hyphen = font.Shape(U"-").front();
    hyphen.character = i;
    hyphenAdvance = hyphen.advance;
    glyphs.insert(std::ranges::upper_bound(glyphs, i, {}, &FontFace::Glyph::character), hyphen);
  }
}

TextLines ShapedText::Break(float fontSize, float maxWidth, float lineSpacing, bool keepsPhrases) const {
  TextLines result;
  result.fontSize = fontSize;
  for (int first = 0; first < styled.Length();) {
    const int end = LineEnd(first, maxWidth + WidthTolerance, keepsPhrases, result);
    TextLine line = Measure(first, end, fontSize);
    if (first > 0) result.size.y += (font->Family().leading + lineSpacing) * line.size;
    // At size 20 with a leading of 0.08 and no spacing, the first baseline is at 19.3 and the line
    // ends at 24; the next starts 1.6 lower, at 25.6.
    line.baseline = result.size.y + Ascent * line.size;
    result.size = {std::max(result.size.x, line.width), line.baseline + Descent * line.size};
    result.lines.push_back(line);
    first = end;
  }
  return result;
}

int ShapedText::LineEnd(int first, float maxWidth, bool keepsPhrases, TextLines& result) const {
  float width = 0;
  for (int i = first; i < styled.Length(); ++i) {
    const char32_t character = styled.characters[i];
    if (character == '\n') return i + 1;
    width += Advance(i, result.fontSize);
    // Spaces may hang past the edge, and a character without advance, such as the rest of a
    // cluster, starts no wrap. The first character is always taken, so that `Break` moves on
    // however narrow the room.
    if (width <= maxWidth || i == first || advances[i] == 0 || IsSpace(character)) continue;

    std::vector<bool>& mayBeginLine = lineStarts[keepsPhrases];
    if (mayBeginLine.empty()) mayBeginLine = font->Breaker().Opportunities(styled.characters, keepsPhrases);
    // Steps back with `width` cut to what lies before `end`, passing over a soft hyphen whose
    // hyphen would not fit.
    for (int end = i; end > first; --end) {
      width -= Advance(end, result.fontSize);
      const float hyphen = HyphenWidth(end, result.fontSize);
      if (mayBeginLine[end] && (hyphen == 0 || width + hyphen <= maxWidth)) return end;
    }
    ++result.splitCount;
    return i;
  }
  return styled.Length();
}

TextLine ShapedText::Measure(int first, int end, float fontSize) const {
  // Starting from the first character's size gives a line that holds only a line break its height.
  TextLine line{.first = first, .end = end, .size = SizeOf(first, fontSize)};
  // Spaces that a wrap leaves hanging take no room; those at the very end do, or a caret could not follow them.
  const bool isLast = end == styled.Length() && styled.characters.back() != '\n';
  const auto hangs = [](char32_t character) { return character == '\n' || IsSpace(character); };
  while (!isLast && line.end > first && hangs(styled.characters[line.end - 1])) --line.end;
  for (int i = first; i < line.end; ++i) {
    line.width += Advance(i, fontSize);
    line.size = std::max(line.size, SizeOf(i, fontSize));
  }
  line.hyphenWidth = HyphenWidth(end, fontSize);
  line.width += line.hyphenWidth;
  return line;
}

float ShapedText::HyphenWidth(int end, float fontSize) const {
  const bool divides = end < styled.Length() && styled.characters[end - 1] == StyledText::SoftHyphen;
  return divides ? hyphenAdvance * SizeOf(end - 1, fontSize) : 0;
}

}  // namespace Engine
