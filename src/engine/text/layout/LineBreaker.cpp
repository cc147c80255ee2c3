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

}  // namespace

// The strict rules keep small kana and the long-vowel mark off the start of a line.
LineBreaker::LineBreaker(const std::string& locale)
    : iterator(Open(locale + "@lb=strict")),
      phraseIterator(locale == "ja" ? Open("ja@lb=strict;lw=phrase") : Iterator(nullptr, ubrk_close)) {}

LineBreaker::Iterator LineBreaker::Open(const std::string& locale) {
  UErrorCode status = U_ZERO_ERROR;
  Iterator opened(ubrk_open(UBRK_LINE, locale.c_str(), nullptr, 0, &status), ubrk_close);
  if (U_FAILURE(status)) throw std::runtime_error("No line breaking rules for " + locale + ": " + u_errorName(status));
  return opened;
}

std::vector<bool> LineBreaker::Opportunities(std::u32string_view text, bool keepsPhrases) {
  keepsPhrases = keepsPhrases && KnowsPhrases();
  UBreakIterator* const places = (keepsPhrases ? phraseIterator : iterator).get();
  icu::UnicodeString units;
  for (const char32_t character : text) units.append(static_cast<UChar32>(character));
  UErrorCode status = U_ZERO_ERROR;
  ubrk_setText(places, units.getBuffer(), units.length(), &status);

  std::vector<bool> opportunities(text.size());
  int next = ubrk_next(places);
  for (int i = 0, unit = 0; i < std::ssize(text); unit += U16_LENGTH(text[i]), ++i) {
    if (unit != next) continue;
    opportunities[i] =
        !IsInsideKoreanWord(text[i - 1], text[i]) && !(keepsPhrases && IsInsideJapanesePhrase(text[i - 1], text[i]));
    next = ubrk_next(places);
  }
  return opportunities;
}

}  // namespace Engine
