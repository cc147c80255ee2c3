/*
 * Pins down the game's number types. NumeralEx holds nine significant digits and a power of ten,
 * IntegerEx an int64_t, and INumeralEx either of them, while NumberUnit turns them into short
 * text. NumeralEx results are compared in digits and exponent, and input out of range is expected
 * to end as zero, a limit or an exception, depending on the operation.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "core/localization/TermStore.h"
#include "core/utility/INumeralEx.h"
#include "core/utility/NumberUnit.h"
#include "core/utility/NumeralDigits.h"
#include "engine/base/Random.h"
#include "engine/data/Record.h"
#include "support/PlainNumeral.h"

namespace Vessil {
namespace {

using N = NumeralEx;
constexpr double Infinity = std::numeric_limits<double>::infinity();

TEST(NumeralEx, KeepsNineDigitsAndTruncatesTheRest) {
  // The pair is digits and exponent: 10 is 100000000 * 10^-7. Further digits are cut, not rounded,
  // so 1000000005 becomes 100000000 * 10^1.
  const std::pair<N, N> cases[] = {
      {0.0, {0, -8}},
      {10, {100000000, -7}},
      {-3, {-300000000, -8}},
      {1000000005, {100000000, 1}},
      {5e-324, {494065645, -332}},
      {N(999999999) + 9, {100000000, 1}},
      {N(1e20) + 5, {100000000, 12}},
      {5 - N(1e8), {-999999950, -1}},
      {N(5) - 5, {0, -8}},
      {N(1) / 3, {333333333, -9}},
      {N(500000000, 0) / N(5, 0), {100000000, 0}},
      {-N(123456789, 0), {-123456789, 0}},
      {N(1e300) * 1e300, {100000000, 592}},
      {N::Lerp(10, 20, 1.5f), 20},
      {N::Floor(-1.5), -2},
      {N::Ceil(1.5), 2},
  };
  for (const auto& [actual, expected] : cases) EXPECT_EQ(actual, expected);
}

TEST(NumeralEx, GivesZeroForWhatHasNoValueAndStopsAtItsLimits) {
  for (N zero : {N(Infinity), N(-Infinity), N(std::nan("")), N(7) / 0, N(0) / 0, N::Pow(-8, 0.5),
                 1 / N::MaxValue / N::MaxValue}) {
    EXPECT_EQ(zero, N());
  }
  EXPECT_GE(N::MaxValue * N::MaxValue, N::MaxValue);
  EXPECT_LE(N::MinValue * N::MaxValue, N::MinValue);
}

TEST(NumeralEx, EveryPowerOfTenIsInNormalForm) {
  for (int power = -280; power <= 308; ++power) {
    const double exact = std::stod(fmt::format("1e{}", power));
    EXPECT_EQ(N(exact), N(100000000, static_cast<int16_t>(power - 8)));
    // The double just below a power of ten must keep the lower exponent; a logarithm rounded to a
    // double could reach the next one.
    EXPECT_EQ(N(std::nextafter(exact, 0.0)), N(999999999, static_cast<int16_t>(power - 9)));
  }
}

TEST(NumeralEx, WholeNumbersSurviveRounding) {
  for (int whole = -20000; whole <= 20000; ++whole) {
    const N number = whole;
    ASSERT_TRUE(number.GetValueD() == whole && N::Ceil(number) == number && N::Floor(number) == number) << whole;
    ASSERT_EQ(static_cast<int>(number), whole);
  }
}

TEST(NumeralEx, ItsTablesAgreeWithLogarithmsAndPowers) {
  Random random(7);
  for (int i = 0; i < 50000; ++i) {
    const N a = Testing::RandomNumeral(random), b = Testing::RandomNumeral(random);
    ASSERT_EQ(a + b, Testing::PlainSum(a, b));
    ASSERT_EQ(a * b, Testing::PlainProduct(a, b));
  }
}

TEST(NumeralEx, PowReachesBeyondADouble) {
  EXPECT_EQ(N::Pow(2, 10), N(1024));
  EXPECT_EQ(N::Pow(10, 400), N(100000000, 392));
  // An odd power keeps the minus sign, and a size of 10^602 is far beyond a double's 10^308.
  EXPECT_EQ(N::Pow(-2, 2001), N(-229626139, 594));
  EXPECT_EQ(N::Pow(N(100000000, 792), 0.5), N(100000000, 392));
}

TEST(NumeralEx, OrdersAcrossSignsAndExponents) {
  const N ascending[] = {-1e30, -2, -1, -1e-12, 0, 1e-12, 1, 2, 1e30};
  for (size_t i = 0; i < std::size(ascending); ++i) {
    for (size_t j = 0; j < std::size(ascending); ++j)
      EXPECT_EQ(ascending[i] <=> ascending[j], i <=> j) << i << " " << j;
  }
  EXPECT_TRUE(1 < N(1.5) && N(1.5) > IntegerEx(1) && IntegerEx(1) < N(1.5));
  // Equality with an int looks at the integer part, so 1.5 equals 1, while the ordering above and
  // equality with a double count the fraction. Digits given as a pair are kept as they are, so 5 *
  // 10^0 differs from the number 5.
  EXPECT_TRUE(N(1.5) == 1 && N(1.5) != 1.0 && N(1e30) != 0 && N(5, 0) != N(5));
  EXPECT_EQ(N(0).Rate01(5), 0);
  // The argument is the numerator: 1 / 4. A zero whole gives 0, and -9 / 4 is clamped to -1.
  EXPECT_EQ(N(4).Rate01(1), 0.25f);
  EXPECT_EQ(N(4).Rate01(-9), -1);
}

TEST(NumeralEx, ConvertsItsIntegerPartExactlyOrNotAtAll) {
  EXPECT_EQ(static_cast<int>(N(-2.9)), -2);
  EXPECT_EQ(static_cast<int64_t>(N(922337203, 10)), 9223372030000000000);
  EXPECT_EQ(N(-1.5e25).ToNormalString(), "-15" + std::string(24, '0'));
  // Unlike arithmetic, which stops at the limits, a conversion that does not fit throws.
  EXPECT_THROW((void)static_cast<int>(N(3e9)), std::overflow_error);
  EXPECT_THROW(IntegerEx(N(1e30)), std::overflow_error);
}

TEST(IntegerEx, ComputesInThePrecisionOfItsOperand) {
  using I = IntegerEx;
  constexpr int64_t Wide = int64_t{1} << 53;
  constexpr int64_t Largest = std::numeric_limits<int64_t>::max();
  // The operand decides: a float carries 24 bits, so 16777217 loses its last one, and a NumeralEx
  // is cut to an integer first, making 10 * 2.5 into 10 * 2. Sums beyond the range stop at the
  // largest int64_t.
  const std::pair<I, int64_t> cases[] = {
      {I(7) / 0, 0},
      {I(7) / 0.0, 0},
      {I(-7) / 2, -3},
      {I(16777217) + 0.0f, 16777216},
      {I(Wide) + 1, Wide + 1},
      {I(10) * 2.5, 25},
      {I(10) * N(2.5), 20},
      {I(Largest) + 1, Largest},
      {I(1) + N(1e30), Largest},
      {-2.9, -2},
      {I::Clamp(5, 10, 3), 10},
      {I::Lerp(10, 15, 0.5f), 12},
  };
  for (const auto& [actual, expected] : cases) EXPECT_EQ(actual.Value(), expected);
  // 2^53 + 1 has no double of its own. Equality still tells the two apart, whereas ordering does
  // not.
  EXPECT_TRUE(I(Wide) != I(Wide + 1) && !(I(Wide) < I(Wide + 1)));
  EXPECT_EQ(I(100).Rate01(I(50)), 0);
  EXPECT_EQ(I(100).Rate01(N(50)), 0.5f);
}

TEST(INumeralEx, KeepsItsKind) {
  INumeralEx gems = IntegerEx(1234567891), gold = N(1.5);
  // The addend loses its fraction, giving 1234567892; Set then keeps gold a NumeralEx, which cuts
  // that to 1234567890.
  gems.Add(gold);
  gold.Set(gems);
  EXPECT_EQ(gems.ToString(), "1234567892");
  EXPECT_EQ(gold.ToString(), "1.23C");
  EXPECT_TRUE(gems > 5 && 5 < gold && gems >= gold && gems != gold && gold == N(1234567890));
  EXPECT_EQ(INumeralEx(IntegerEx(3)) / N(2), N(1.5));
}

TEST(Numerals, AreStoredExactly) {
  EXPECT_EQ(ToJson(N(1e20)).Dump(), R"({"a":100000000,"b":12})");
  EXPECT_EQ(FromJson<IntegerEx>(*Json::Parse(R"({"a":9007199254740993})")).Value(), 9007199254740993);
}

TEST(NumberUnit, ShowsThreeDigitsAndAUnit) {
  // A letter covers three digits: A is 10^3, Z is 10^78 and AA is 10^81. Below 1000 the text is
  // rounded as in 9.999 to 10, except that -999.9 is cut, as rounding would give four digits. From
  // 1000 on it is cut, so 999999 gives 999A.
  const std::pair<N, const char*> cases[] = {
      {0, "0"},
      {-0.001, "0"},
      {0.5, "0.5"},
      {0.125, "0.13"},
      {9.999, "10"},
      {12.04, "12"},
      {-12.34, "-12.3"},
      {99.96, "100"},
      {-999.9, "-999"},
      {1000, "1A"},
      {-1000, "-1A"},
      {1005, "1A"},
      {1050, "1.05A"},
      {1200, "1.20A"},
      {12300, "12.3A"},
      {999999, "999A"},
      {1234567, "1.23B"},
      {1e29, "100I"},
      {1e78, "1Z"},
      {1e81, "1AA"},
      {{5000, 0}, "5A"},
      {{999999999, 503}, "99.9FN"},
      {{100000000, 504}, "ERROR"},
  };
  for (const auto& [number, text] : cases) EXPECT_EQ(number.ToString(), text);
  EXPECT_EQ(NumberUnit::ToReadableString(12.34, true, true), "+12.3%");
  EXPECT_EQ(NumberUnit::ToReadableString(IntegerEx(-1234), true, true), "-1.23A%");
}

TEST(NumberUnit, WritesARateWithoutTheCrumbsOfFloatArithmetic) {
  // Rates are rounded to two places and drop trailing zeros, with no letter above 1000.
  const std::pair<float, const char*> cases[] = {
      {0, "0"},          {12.5f, "12.5"},    {14.95f, "14.95"}, {9.559999f, "9.56"},
      {72.99999f, "73"}, {329.9999f, "330"}, {-0.001f, "0"},    {1234.5f, "1234.5"}};
  for (const auto& [rate, text] : cases) EXPECT_EQ(NumberUnit::ToRateString(rate), text);
}

TEST(NumberUnit, WritesFractionsAsTheLanguageDoesAndLetteredNumbersWithAPoint) {
  // No term file exists here, so the comma comes from the language setting alone.
  TermStore terms([](const std::string&) { return std::nullopt; }, "en");
  terms.SetLanguage(LocalizeType::German);
  EXPECT_EQ(NumberUnit::ToRateString(1.666667f, "0.###"), "1,667");
  EXPECT_EQ(NumberUnit::ToReadableString(12.34, true, true), "+12,3%");
  EXPECT_EQ(NumberUnit::ToReadableString(1234), "1.23A");
  terms.SetLanguage(LocalizeType::Spanish);
  EXPECT_EQ(NumberUnit::ToRateString(12.5f), "12.5");
}

TEST(NumeralEx, IsFormattedExactlyOrNotAtAll) {
  // 1.5e24 needs 33 characters and fits the buffer; 1e40 would need 54, and then nothing may be
  // written.
  const std::pair<N, const char*> cases[] = {
      {12.345, "12.3"}, {1234.9, "1,234"}, {1.5e24, "1,500,000,000,000,000,000,000,000"}, {1e40, ""}};
  for (const auto& [number, text] : cases) {
    char buffer[40];
    std::size_t written = 0;
    EXPECT_EQ(TryFormat(number, buffer, written, "#,0.#"), *text != '\0');
    EXPECT_EQ(std::string_view(buffer, written), text);
  }
  EXPECT_EQ(FormatNumber(GetValue(N(-123456789, 400))), N(-123456789, 400).ToNormalString());
  EXPECT_EQ(std::hash<N>()(N(0, 5)), std::hash<N>()(N()));
}

}  // namespace
}  // namespace Vessil
