#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct UBreakIterator;

namespace Engine {

/// Knows where a line may end: at spaces and hyphens, between ideographs but not before closing marks, and between
/// the words of Thai, which it looks up in a dictionary.
class LineBreaker {
 public:
  explicit LineBreaker(const std::string& locale);

  /// Whether lines may end inside words and phrases, where they read badly: in Japanese, Chinese and French.
  bool KnowsPhrases() const { return phrases != nullptr; }
  /// For each character, whether a new line may begin with it. `keepsPhrases` rules out the middle of a phrase.
  std::vector<bool> Opportunities(std::u32string_view text, bool keepsPhrases = false);

 private:
  using Iterator = std::unique_ptr<UBreakIterator, void (*)(UBreakIterator*)>;

  static Iterator Open(int type, const std::string& locale);

  Iterator lines, phrases;
  bool (*isInsidePhrase)(char32_t before, char32_t after) = nullptr;
};

}  // namespace Engine
