#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Drive {

/// A command could not do what its line says.
class Failure : public std::runtime_error {
 public:
  using runtime_error::runtime_error;
};

/// One word of a line. Double quotes hold spaces together, and within them `\"` is a quote and `\n` a line break.
struct Word {
  std::string text;
  bool isQuoted = false;
};

/// The words of one script line, taken from the front. A word that begins with `#` starts a comment. Taking a word
/// that is not there, or not of the kind asked for, throws `Failure`.
class Arguments {
 public:
  explicit Arguments(std::string_view line);

  bool IsEmpty() const { return next == words.size(); }
  bool NextIsNumber() const;

  Word Take();
  std::string TakeText() { return Take().text; }
  double TakeNumber();
  double TakeSeconds();
  /// All the remaining words, with one space between them.
  std::string TakeRest();

 private:
  std::vector<Word> words;
  std::size_t next = 0;
};

/// Nothing unless the whole text is a finite number.
std::optional<double> ParseNumber(std::string_view text);

}  // namespace Drive
