/*
 * Exercises text formatting: filling placeholders, rendering numbers by specifier, and counting
 * characters in UTF-8 and Shift-JIS. Most checks are pairs of input and exact output, chosen at
 * the edges: malformed patterns, rounding at a half, the smallest integer and broken byte
 * sequences. Faulty input is expected to give readable text and not an error.
 */
#include "engine/text/Format.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/text/ShiftJis.h"
#include "engine/text/Utf8.h"

namespace Engine {
namespace {

TEST(Format, FillsPlacesInAnyOrderAndIgnoresUnusedArguments) {
  struct Gold {
    std::string ToString() const { return "1.23B"; }
  };
  EXPECT_EQ(Format("{1} of {0}, {1}", 10, Gold{}, "unused"), "1.23B of 10, 1.23B");
  // Padding counts characters and not bytes: 猫 takes three bytes but gets two spaces to fill a
  // width of 3. A negative width pads on the right.
  EXPECT_EQ(Format("{0:D2}:{1:00} [{2,3}|{2,-3}]", 5, 7, "猫"), "05:07 [  猫|猫  ]");
  // Inserted text is not searched for places again, so a player's or translator's braces come out
  // as they are.
  EXPECT_EQ(Format("{0}", "{1}", "not expanded again"), "{1}");
}

TEST(Format, LeavesWhatItCannotFillAsItIsWritten) {
  // Covers a missing argument, unclosed or empty braces, an incomplete width and an index too
  // large for an integer. Each must come back unchanged.
  for (const char* pattern : {"{1}", "{", "}", "{x}", "{0", "{}", "{0,}", "{-1}", "{99999999999999999999}"}) {
    EXPECT_EQ(Format(pattern, 1), pattern);
  }
  // Doubled braces stand for single ones, so in the second group the outer pairs give braces and
  // the inner one is filled.
  EXPECT_EQ(Format("{{0}} {{{0}}}", 1), "{0} {1}");
}

TEST(FormatNumber, FollowsTheSpecifier) {
  const struct {
    DecimalDigits number;
    // Halves round away from zero, so 2.5 gives 3. A negative value that rounds to zero loses its
    // sign, and INT64_MIN has no positive counterpart to convert through.
    const char *specifier, *expected;
  } cases[] = {{0, "", "0"},
               {1200, "", "1200"},
               {0.1f, "", "0.1"},
               {87.5, "", "87.5"},
               {INT64_MIN, "", "-9223372036854775808"},
               {-5, "D3", "-005"},
               {1234567, "N0", "1,234,567"},
               {999.95, "N1", "1,000.0"},
               {0.15f, "F1", "0.2"},
               {2.5, "F0", "3"},
               {-0.004, "F2", "0.00"},
               {0.005, "0.##", "0.01"},
               {0.125f, "P1", "12.5%"},
               {0.5, "0%", "50%"},
               {3.0, "##0.###", "3"},
               {0.5, "##.#", ".5"},
               {42, "0000", "0042"},
               {1234.5, "#,0.00", "1,234.50"},
               {std::nan(""), "F1", "NaN"}};
  for (const auto& c : cases) EXPECT_EQ(FormatNumber(c.number, c.specifier), c.expected) << c.specifier;
}

TEST(Utf8, CountsAndCutsWholeCharacters) {
  std::string text = "aé猫😺";
  EXPECT_EQ(Utf8::Length(text), 4);
  // The last character lies outside the basic plane and takes two UTF-16 units, hence 5 for four
  // characters.
  EXPECT_EQ(Utf8::Utf16Length(text), 5);
  EXPECT_EQ(Utf8::Encode(Utf8::Decode(text)), text);
  Utf8::PopBack(text);
  EXPECT_EQ(text, "aé猫");
  // The stray byte and the cut-off sequence of two bytes each become one replacement character.
  EXPECT_EQ(Utf8::Decode("a\xFF\xE7\x8C"), U"a\uFFFD\uFFFD");
}

TEST(ShiftJis, CountsFullWidthTwiceAndForeignLettersOnce) {
  EXPECT_EQ(ShiftJisByteCount(""), 0);
  // The half-width katakana takes a single byte, like the Latin letters before it.
  EXPECT_EQ(ShiftJisByteCount("catｱ"), 4);
  EXPECT_EQ(ShiftJisByteCount("ねこ猫Ａ"), 8);
  // These letters have no Shift-JIS form and count as one byte each.
  EXPECT_EQ(ShiftJisByteCount("나비é"), 3);
}

}  // namespace
}  // namespace Engine
