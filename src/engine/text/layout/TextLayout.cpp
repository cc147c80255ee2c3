/*
 * Picks the font size and line breaks for a text in its frame, then gives every character a slot.
 * `Fit` finds the size, `Even` rebalances the lines without changing it, and the constructor turns
 * the result into slots whose index is the character's own. Later questions, such as which
 * character lies at a point or where a caret goes, are answered from these slots and lines.
 */
#include "engine/text/layout/TextLayout.h"

#include <ranges>

#include "engine/text/font/Font.h"
#include "engine/text/layout/LineBreaker.h"

namespace Engine {
namespace {

constexpr float SmallestLegibleSize = 11;
/// How far, as a share of its size, a text shrinks to avoid splitting a long word.
constexpr float WholeWordShrink = 0.6f;
constexpr float Tolerance = 0.01f;
/// The last line of a paragraph looks left over below this share of the widest.
constexpr float ShortLastLine = 0.4f;
/// How closely the lines are evened out.
constexpr float WidthStep = 2;

}  // namespace

// `Fit` and `Even` read the text and the frame, so both members must be initialised before
// `lines`.
TextLayout::TextLayout(const ShapedText& text, const TextFrame& frame) : text(&text), frame(frame), lines(Even(Fit())) {
  const float top = Bounds().Max().y;
  slots.reserve(text.Styled().Length());
  for (std::size_t n = 0; n < Lines().size(); ++n) {
    const TextLine& line = Lines()[n];
    const int next = n + 1 < Lines().size() ? Lines()[n + 1].first : text.Styled().Length();
    Vec2 pen{Align({line.width, 0}).x, top - line.baseline};
    // Runs on to the next line's first character, so that the spaces and line break trimmed from
    // this line get slots of no width and the indices stay in step.
    for (int i = line.first; i < next; ++i) {
      slots.push_back({pen, i < line.end ? text.Advance(i, FontSize()) : 0, text.SizeOf(i, FontSize())});
      if (i + 1 == line.end) slots.back().width += line.hyphenWidth;
      pen.x += slots.back().width;
    }
  }
}

TextLines TextLayout::Break(const ShapedText& text, const TextFrame& frame, float fontSize) {
  TextLines lines = text.Break(fontSize, frame.WrapWidth(), frame.lineSpacing);
  if (lines.lines.size() < 2 || !text.UsedFont().Breaker().KnowsPhrases()) return lines;
  TextLines phrases = text.Break(fontSize, frame.WrapWidth(), frame.lineSpacing, true);
  const float height = frame.box.height > 0 ? frame.box.height : ShapedText::Unlimited;
  // Keeping phrases may add height while the box has room for it, but may not divide more words.
  const bool isAsGood =
      phrases.size.y <= std::max(height, lines.size.y) + Tolerance && phrases.splitCount <= lines.splitCount;
  return isAsGood ? phrases : lines;
}

TextLines TextLayout::Fit() const {
  if (frame.fit == TextFit::None) return Break(frame.fontSize);

  if (frame.fit == TextFit::Width) {
    TextLines full = Break(frame.fontSize);
    if (frame.box.width <= 0 || full.size.x <= frame.box.width + Tolerance) return full;
    // Width grows in step with the font size, from whatever `<size>` tags have fixed.
    const float fixed = Break(0).size.x;
    // When the fixed part alone fills the box, no font size would make the text fit, and it keeps
    // its own. Otherwise, in a box of 100, a text 180 wide at size 40, with 20 of it fixed, gets
    // 40 * 80 / 160 = 20.
    if (fixed >= frame.box.width) return full;
    return Break(frame.fontSize * (frame.box.width - fixed) / (full.size.x - fixed));
  }

  const float height = frame.box.height > 0 ? frame.box.height : ShapedText::Unlimited;
  TextLines fitted = Break(std::min(frame.fontSize, height));
  const auto isTooLarge = [&] {
    if (fitted.size.y > height + Tolerance) return true;
    if (!frame.wraps && frame.box.width > 0 && fitted.size.x > frame.box.width + Tolerance) return true;
    // Divided words alone shrink a size of 30 no further than 18; from there on they are accepted.
    return fitted.splitCount > 0 && fitted.fontSize > frame.fontSize * WholeWordShrink;
  };
  // Text of a fixed size may never fit, so the search also ends at a font size of 0.
  while (frame.fit == TextFit::WidthHeight && fitted.fontSize > 0 && isTooLarge()) {
    fitted = Break(std::max(fitted.fontSize - 1, 0.f));
  }
  return fitted;
}

TextLines TextLayout::Even(TextLines fitted) const {
  // The paragraphs of a page, which fit no box, stay equally wide.
  if (frame.fit != TextFit::WidthHeight) return fitted;
  const std::size_t count = fitted.lines.size();
  // Nothing can move down past a line break.
  const auto beginsParagraph = [&](std::size_t n) {
    return n == 0 || n == count || text->Styled().characters[fitted.lines[n].first - 1] == '\n';
  };
  const auto isLeftOver = [&](std::size_t n) {
    return !beginsParagraph(n) && beginsParagraph(n + 1) && fitted.lines[n].width <= fitted.size.x * ShortLastLine;
  };
  if (std::ranges::none_of(std::views::iota(std::size_t{0}, count), isLeftOver)) return fitted;
  const auto hyphens = [](const TextLines& text) {
    return std::ranges::count_if(text.lines, [](const TextLine& line) { return line.hyphenWidth > 0; });
  };
  // Halves the range to find about the narrowest width that costs no extra line, height, split or
  // hyphen. Lines of 300 and 60 try 225 first, then 187.5 if that did as well, or 262.5 if not.
  // Spaces at the very end count as width and may pass the wrap width, hence the minimum.
  float tooNarrow = fitted.size.x / 2, width = std::min(fitted.size.x, frame.WrapWidth());
  while (width - tooNarrow > WidthStep) {
    const float middle = (tooNarrow + width) / 2;
    TextLines trial = text->Break(fitted.fontSize, middle, frame.lineSpacing, true);
    // A line grows with the largest letters that move down to it.
    const bool isAsGood = trial.lines.size() == count && trial.size.y <= fitted.size.y + Tolerance &&
                          trial.splitCount <= fitted.splitCount && hyphens(trial) <= hyphens(fitted);
    (isAsGood ? width : tooNarrow) = middle;
    if (isAsGood) fitted = std::move(trial);
  }
  return fitted;
}

Vec2 TextLayout::Align(Vec2 size) const {
  const int index = static_cast<int>(frame.alignment);
  // Alignments run in rows of three from the top, while y points up: `BottomRight` is 8, which
  // gives 1 across and 1 - 2 / 2 = 0 up.
  const Vec2 fraction{static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
  return frame.box.PointAt(fraction) - size * fraction;
}

Rect TextLayout::Bounds() const {
  const Vec2 corner = Align(lines.size);
  return Rect::FromCorners(corner, corner + lines.size);
}

bool TextLayout::Overflows() const {
  if (slots.empty()) return false;
  // The room above and below the letters may stick out unseen.
  const Vec2 needed = lines.size - Vec2{1, (LineHeight - 1) * FontSize() + 1};
  const Vec2 room = frame.box.Size();
  // A side of zero sets no limit. Text shrunk below the legible size counts as overflowing even if
  // it fits, but text that was asked for at 9 is held only to 9.
  return (room.x > 0 && needed.x > room.x) || (room.y > 0 && needed.y > room.y) ||
         FontSize() < std::min(frame.fontSize, SmallestLegibleSize);
}

int TextLayout::CharacterAt(Vec2 point) const {
  const auto found = std::ranges::find_if(slots, [&](const Slot& slot) { return slot.Box().Contains(point); });
  return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

Rect TextLayout::Caret(int character) const {
  if (slots.empty()) {
    const Vec2 size{0, LineHeight * FontSize()};
    return Rect::FromCorners(Align(size), Align(size) + size);
  }
  // Past the end, the caret stands at the right edge of the last character; a negative index is
  // taken as the first.
  const bool isPastEnd = character >= std::ssize(slots);
  const Rect box = (isPastEnd ? slots.back() : slots[std::max(character, 0)]).Box();
  return {isPastEnd ? box.Max().x : box.x, box.y, 0, box.height};
}

}  // namespace Engine
