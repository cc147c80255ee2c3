#include "engine/text/layout/LineBreaker.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <stdexcept>

namespace Engine {
namespace {

bool IsHangul(char32_t character) { return character >= 0xAC00 && character <= 0xD7A3; }

/// Korean puts spaces between its words, and reads better when they are kept whole.
bool IsInsideKoreanWord(char32_t before, char32_t after) { return IsHangul(after) && before != ' '; }

bool IsHiragana(char32_t character) { return character >= 0x3041 && character <= 0x3096; }

/// The dictionary alone divides many compounds and verbs. Whatever follows a kanji, katakana or digit belongs to its
/// phrase, and hiragana begins one only after a mark or a particle.
bool IsInsideJapanesePhrase(char32_t before, char32_t after) {
  constexpr std::u32string_view MarksAndParticles = U" \u3000\u200B、。！？…はがをにもへ";
  if (IsHiragana(after)) return MarksAndParticles.find(before) == MarksAndParticles.npos;
  return IsHiragana(before) ? before == U'お' : u_isalnum(static_cast<UChar32>(before));
}

/// A number keeps what it counts, and a word its particle.
bool IsInsideChinesePhrase(char32_t before, char32_t after) {
  constexpr std::u32string_view Particles = U"的了着著吗嗎吧呢嘛";
  return u_isdigit(static_cast<UChar32>(before)) || Particles.find(after) != Particles.npos;
}

/// A verb keeps the pronoun that is tied to it, as in "regarde-toi".
bool IsInsideFrenchPhrase(char32_t before, char32_t) { return before == '-'; }

std::vector<bool> Boundaries(UBreakIterator& iterator, std::u32string_view text) {
  icu::UnicodeString units;
  for (const char32_t character : text) units.append(static_cast<UChar32>(character));
  UErrorCode status = U_ZERO_ERROR;
  ubrk_setText(&iterator, units.getBuffer(), units.length(), &status);

  std::vector<bool> boundaries(text.size());
  int next = ubrk_next(&iterator);
  for (int i = 0, unit = 0; i < std::ssize(text); unit += U16_LENGTH(text[i]), ++i) {
    if (unit != next) continue;
    boundaries[i] = true;
    next = ubrk_next(&iterator);
  }
  return boundaries;
}

}  // namespace

// The strict rules keep small kana and the long-vowel mark off the start of a line.
LineBreaker::LineBreaker(const std::string& locale)
    : lines(Open(UBRK_LINE, locale + "@lb=strict")), phrases(nullptr, ubrk_close) {
  if (locale == "ja") {
    phrases = Open(UBRK_LINE, locale + "@lb=strict;lw=phrase");
    isInsidePhrase = IsInsideJapanesePhrase;
  } else if (locale.starts_with("zh")) {
    phrases = Open(UBRK_WORD, locale);
    isInsidePhrase = IsInsideChinesePhrase;
  } else if (locale == "fr") {
    phrases = Open(UBRK_LINE, locale);
    isInsidePhrase = IsInsideFrenchPhrase;
  }
}

LineBreaker::Iterator LineBreaker::Open(int type, const std::string& locale) {
  UErrorCode status = U_ZERO_ERROR;
  Iterator opened(ubrk_open(static_cast<UBreakIteratorType>(type), locale.c_str(), nullptr, 0, &status), ubrk_close);
  if (U_FAILURE(status)) throw std::runtime_error("No line breaking rules for " + locale + ": " + u_errorName(status));
  return opened;
}

std::vector<bool> LineBreaker::Opportunities(std::u32string_view text, bool keepsPhrases) {
  std::vector<bool> opportunities = Boundaries(*lines, text);
  const bool keeps = keepsPhrases && KnowsPhrases();
  const std::vector<bool> whole = keeps ? Boundaries(*phrases, text) : opportunities;
  for (std::size_t i = 1; i < text.size(); ++i) {
    const char32_t before = text[i - 1], after = text[i];
    const bool isInside = IsInsideKoreanWord(before, after) || (keeps && isInsidePhrase(before, after));
    opportunities[i] = opportunities[i] && whole[i] && !isInside;
  }
  return opportunities;
}

}  // namespace Engine
