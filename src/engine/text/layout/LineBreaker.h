#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct UBreakIterator;

namespace Engine {

/// Knows where a line may end: at spaces and hyphens, and between the words of Chinese and Thai, which it looks up in a
/// dictionary, but not before closing marks.
class LineBreaker {
 public:
  /// `ownWords`, apart by spaces or line breaks, are those that the dictionaries lack.
  explicit LineBreaker(const std::string& locale, const std::string& ownWords = {});

  /// Whether lines may end inside phrases, where they read badly: in Japanese, Chinese and French.
  bool KnowsPhrases() const { return isInsidePhrase != nullptr; }
  /// For each character, whether a new line may begin with it. `keepsPhrases` rules out the middle of a phrase.
  std::vector<bool> Opportunities(std::u32string_view text, bool keepsPhrases = false);

 private:
  using Iterator = std::unique_ptr<UBreakIterator, void (*)(UBreakIterator*)>;

  static Iterator Open(int type, const std::string& locale);
  /// The length of the longest of its own words that the text begins with, or 0.
  std::size_t OwnWordAt(std::u32string_view text) const;

  Iterator lines, words, phrases;
  std::map<char32_t, std::vector<std::u32string>> ownWords;  ///< By their first characters, the longest first.
  bool (*isInsidePhrase)(std::u32string_view text, std::size_t at) = nullptr;
};

}  // namespace Engine
