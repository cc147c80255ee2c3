#include "engine/text/layout/LineBreaker.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "engine/text/Utf8.h"

namespace Engine {
namespace {

/// Takes the place of an own word's characters: to ICU, each is a word that belongs to no other.
constexpr char32_t StandIn = U'〒';

bool IsHangul(char32_t character) { return character >= 0xAC00 && character <= 0xD7A3; }
bool IsThai(char32_t character) { return character >= 0x0E01 && character <= 0x0E4E; }

/// Korean puts spaces between its words, and reads better when they are kept whole. The Thai sign for "again" belongs
/// to the word before it, space or not, and the East Asian one that makes "third" of three to its number.
bool IsInsideWord(char32_t before, char32_t after) {
  return (IsHangul(after) && before != ' ') || after == U'ๆ' || before == U'第';
}

/// Whether a Thai word only makes a noun or an adjective of the next, as "-ment" and "-able" do.
bool IsThaiPrefix(std::u32string_view word) {
  constexpr std::u32string_view Prefixes[] = {U"การ", U"ความ", U"ข้อ", U"นัก", U"น่า", U"ผู้"};
  return std::ranges::find(Prefixes, word) != std::end(Prefixes);
}

/// Whether it begins with a Thai particle that closes a sentence, and so belongs to the word before it. One that more
/// letters follow is only the beginning of a word, as in สิ่ง.
bool BeginsWithThaiParticle(std::u32string_view text) {
  constexpr std::u32string_view Particles[] = {U"นะ", U"สิ", U"สินะ", U"ล่ะ", U"เถิด", U"หรอก", U"เหรอ", U"ไหม"};
  return std::ranges::any_of(Particles, [&](std::u32string_view particle) {
    return text.starts_with(particle) && (text.size() == particle.size() || !IsThai(text[particle.size()]));
  });
}

bool IsHiragana(char32_t character) { return character >= 0x3041 && character <= 0x3096; }
bool IsKanji(char32_t character) { return u_hasBinaryProperty(static_cast<UChar32>(character), UCHAR_IDEOGRAPHIC); }

/// Whether that is the middle of a verb made of two, such as 取り戻す.
bool IsInsideJapaneseVerb(std::u32string_view text, std::size_t at) {
  constexpr std::u32string_view StemEndings = U"きぎしちびみりえけせめれ";
  return at > 1 && IsKanji(text[at - 2]) && StemEndings.find(text[at - 1]) != StemEndings.npos && IsKanji(text[at]);
}

/// The dictionary alone divides many compounds and verbs. Whatever follows a kanji, katakana or digit belongs to its
/// phrase, and hiragana begins one only after a mark or a particle.
bool IsInsideJapanesePhrase(std::u32string_view text, std::size_t at) {
  const char32_t before = text[at - 1], after = text[at];
  if (IsInsideJapaneseVerb(text, at)) return true;
  if (IsHiragana(before) && after == U'以') return true;
  constexpr std::u32string_view MarksAndParticles = U" \u3000\u200B、。！？…はがをにもへ";
  if (IsHiragana(after)) return MarksAndParticles.find(before) == MarksAndParticles.npos;
  return IsHiragana(before) ? before == U'お' || before == U'ご' : u_isalnum(static_cast<UChar32>(before));
}

/// A number keeps what it counts, a word its particle, and a sentence its last character.
bool IsInsideChinesePhrase(std::u32string_view text, std::size_t at) {
  constexpr std::u32string_view Particles = U"的了着著吗嗎吧呢嘛", Marks = U"，。！？、；：”」";
  constexpr std::u32string_view Numerals = U"一二三四五六七八九十百千万萬两兩几幾";
  const auto isMark = [&](std::size_t i) { return i < text.size() && Marks.find(text[i]) != Marks.npos; };
  const char32_t before = text[at - 1];
  return u_isdigit(static_cast<UChar32>(before)) || Numerals.find(before) != Numerals.npos ||
         Particles.find(text[at]) != Particles.npos || (isMark(at + 1) && !isMark(at - 1));
}

/// A verb keeps the pronoun that is tied to it, as in "regarde-toi".
bool IsInsideFrenchPhrase(std::u32string_view text, std::size_t at) { return text[at - 1] == '-'; }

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
LineBreaker::LineBreaker(const std::string& locale, const std::string& ownWords)
    : lines(Open(UBRK_LINE, locale + "@lb=strict")), words(nullptr, ubrk_close), phrases(nullptr, ubrk_close) {
  if (locale == "ja") {
    phrases = Open(UBRK_LINE, locale + "@lb=strict;lw=phrase");
    isInsidePhrase = IsInsideJapanesePhrase;
  } else if (locale.starts_with("zh")) {
    words = Open(UBRK_WORD, locale);
    isInsidePhrase = IsInsideChinesePhrase;
  } else if (locale == "fr") {
    isInsidePhrase = IsInsideFrenchPhrase;
  }

  std::istringstream stream(ownWords);
  for (std::string word; stream >> word;) {
    const std::u32string characters = Utf8::Decode(word);
    this->ownWords[characters.front()].push_back(characters);
  }
  for (auto& [_, alike] : this->ownWords) std::ranges::sort(alike, std::ranges::greater(), &std::u32string::size);
}

LineBreaker::Iterator LineBreaker::Open(int type, const std::string& locale) {
  UErrorCode status = U_ZERO_ERROR;
  Iterator opened(ubrk_open(static_cast<UBreakIteratorType>(type), locale.c_str(), nullptr, 0, &status), ubrk_close);
  if (U_FAILURE(status)) throw std::runtime_error("No line breaking rules for " + locale + ": " + u_errorName(status));
  return opened;
}

std::size_t LineBreaker::OwnWordAt(std::u32string_view text) const {
  const auto alike = ownWords.find(text.front());
  if (alike == ownWords.end()) return 0;
  const auto found = std::ranges::find_if(alike->second, [&](const auto& word) { return text.starts_with(word); });
  return found == alike->second.end() ? 0 : found->size();
}

std::vector<bool> LineBreaker::Opportunities(std::u32string_view text, bool keepsPhrases) {
  // An unknown word would also mislead the dictionaries about its neighbours.
  std::u32string known(text);
  std::vector<bool> isInsideOwnWord(text.size());
  for (std::size_t i = 0, length = 0; i < text.size(); i += std::max<std::size_t>(length, 1)) {
    length = OwnWordAt(text.substr(i));
    std::fill_n(known.begin() + i, length, StandIn);
    for (std::size_t n = 1; n < length; ++n) isInsideOwnWord[i + n] = true;
  }

  std::vector<bool> opportunities = Boundaries(*lines, known);
  const auto keepWhole = [&](const Iterator& parts) {
    if (!parts) return;
    const std::vector<bool> boundaries = Boundaries(*parts, known);
    for (std::size_t i = 0; i < text.size(); ++i) opportunities[i] = opportunities[i] && boundaries[i];
  };
  const bool keeps = keepsPhrases && KnowsPhrases();
  keepWhole(words);
  if (keeps) keepWhole(phrases);
  for (std::size_t i = 1, wordStart = 0; i < text.size(); ++i) {
    if (!opportunities[i]) continue;
    const bool isInside = isInsideOwnWord[i] || IsInsideWord(text[i - 1], text[i]) ||
                          IsThaiPrefix(text.substr(wordStart, i - wordStart)) ||
                          BeginsWithThaiParticle(text.substr(i)) || (keeps && isInsidePhrase(text, i));
    opportunities[i] = !isInside;
    if (!isInside) wordStart = i;
  }
  return opportunities;
}

}  // namespace Engine
