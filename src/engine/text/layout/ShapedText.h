#pragma once

#include <array>
#include <limits>
#include <vector>

#include "engine/Forward.h"
#include "engine/text/font/FontFace.h"
#include "engine/text/layout/StyledText.h"

namespace Engine {

/// One line of a text. Its trailing spaces lie outside `first` to `end`.
struct TextLine {
  int first = 0, end = 0;
  float width = 0;
  float hyphenWidth = 0;  ///< The part of it that is a soft hyphen at its end.
  float size = 0;         ///< The largest font size in it.
  float baseline = 0;     ///< Down from the top of the text.
};

/// A text broken into lines at one font size.
struct TextLines {
  std::vector<TextLine> lines;
  Vec2 size;
  float fontSize = 0;
  int splitCount = 0;  ///< How often a word too long for a line of its own was divided.
};

/// A styled text with its glyphs chosen. Shaping is the costly step and depends on no size, so one shaping serves every
/// trial of a fit.
class ShapedText {
 public:
  static constexpr float Unlimited = std::numeric_limits<float>::infinity();
  // A line's room in ems, the same in every script, with capitals and ideographs in its middle.
  static constexpr float Ascent = 0.965f, Descent = 0.235f;
  static constexpr float SpriteSize = 1.2f;  ///< In ems.

  ShapedText(StyledText styled, Font& font);

  const StyledText& Styled() const { return styled; }
  Font& UsedFont() const { return *font; }
  /// In the order of their characters.
  const std::vector<FontFace::Glyph>& Glyphs() const { return glyphs; }
  float Advance(int character, float fontSize) const { return advances[character] * SizeOf(character, fontSize); }
  float SizeOf(int character, float fontSize) const { return styled.StyleAt(character).SizeAt(fontSize); }

  /// `lineSpacing` is extra room between lines, in ems. `keepsPhrases` as for `LineBreaker`.
  TextLines Break(float fontSize, float maxWidth = Unlimited, float lineSpacing = 0, bool keepsPhrases = false) const;

 private:
  /// Where the line that begins at `first` must end, counting the spaces and the line break that end it.
  int LineEnd(int first, float maxWidth, bool keepsPhrases, TextLines& result) const;
  TextLine Measure(int first, int end, float fontSize) const;
  /// Of the hyphen that shows if a line ends before this character.
  float HyphenWidth(int end, float fontSize) const;

  StyledText styled;
  Font* font;
  std::vector<FontFace::Glyph> glyphs;
  std::vector<float> advances;  ///< In ems. A cluster's is all on its first character.
  float hyphenAdvance = 0;
  /// Without and with phrases kept; left empty until a line proves too long.
  mutable std::array<std::vector<bool>, 2> lineStarts;
};

}  // namespace Engine
