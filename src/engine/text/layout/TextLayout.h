#pragma once

#include "engine/text/layout/ShapedText.h"
#include "engine/text/layout/TextFrame.h"

namespace Engine {

/// A shaped text set into a frame: where every character stands. The text must outlive it.
class TextLayout {
 public:
  /// A character's place: its left end on the baseline.
  struct Slot {
    Rect Box() const { return {origin.x, origin.y - ShapedText::Descent * size, width, LineHeight * size}; }

    Vec2 origin;
    float width = 0, size = 0;
  };

  TextLayout(const ShapedText& text, const TextFrame& frame);

  /// The lines at one font size. Phrases stay whole if there is room for the lines that it takes.
  static TextLines Break(const ShapedText& text, const TextFrame& frame, float fontSize);

  const ShapedText& Text() const { return *text; }
  const TextFrame& Frame() const { return frame; }
  /// After fitting.
  float FontSize() const { return lines.fontSize; }
  const std::vector<TextLine>& Lines() const { return lines.lines; }
  /// One for each character.
  const std::vector<Slot>& Slots() const { return slots; }
  Rect Bounds() const;

  /// Whether the text leaves its box, or had to shrink too far to be read.
  bool Overflows() const;
  /// The index of the character at the point, or -1.
  int CharacterAt(Vec2 point) const;
  /// The place, of no width, before a character; after the last one for any higher index.
  Rect Caret(int character) const;

 private:
  static constexpr float LineHeight = ShapedText::Ascent + ShapedText::Descent;

  TextLines Fit() const;
  /// Moves words down to a last line that would be left with hardly any.
  TextLines Even(TextLines fitted) const;
  TextLines Break(float fontSize) const { return Break(*text, frame, fontSize); }
  /// The lower left corner of something of this size, aligned in the box.
  Vec2 Align(Vec2 size) const;

  const ShapedText* text;
  TextFrame frame;
  TextLines lines;
  std::vector<Slot> slots;
};

}  // namespace Engine
