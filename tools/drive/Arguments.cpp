/*
 * Splits a command line into words and hands them out one by one, as text, numbers or seconds. The
 * constructor cuts the whole line up front, and the Take methods then advance through the words,
 * throwing Failure when one is missing or unsuitable.
 */
#include "drive/Arguments.h"

#include <charconv>
#include <cmath>

namespace Drive {
namespace {

constexpr std::string_view Spaces = " \t\r";

Word CutQuoted(std::string_view& line) {
  Word word{.isQuoted = true};
  // Starts after the opening quote. A backslash and n make a new line, and any other escaped
  // character stands for itself, so \" does not end the word.
  for (std::size_t i = 1; i < line.size(); ++i) {
    if (line[i] == '"') {
      line.remove_prefix(i + 1);
      return word;
    }
    const bool isEscape = line[i] == '\\' && i + 1 < line.size();
    if (isEscape) ++i;
    word.text += isEscape && line[i] == 'n' ? '\n' : line[i];
  }
  throw Failure("a quote is not closed");
}

Word CutPlain(std::string_view& line) {
  Word word{std::string(line.substr(0, line.find_first_of(Spaces)))};
  line.remove_prefix(word.text.size());
  return word;
}

}  // namespace

std::optional<double> ParseNumber(std::string_view text) {
  double number = 0;
  const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
  // The whole text has to be a number: "5s" fails because of its end, and "inf" parses but is not
  // finite.
  if (error != std::errc{} || end != text.end() || !std::isfinite(number)) return std::nullopt;
  return number;
}

Arguments::Arguments(std::string_view line) {
  for (;;) {
    // On a line of blanks the search gives npos, and the minimum turns that into removing all that
    // is left.
    line.remove_prefix(std::min(line.find_first_not_of(Spaces), line.size()));
    if (line.empty() || line.front() == '#') return;
    words.push_back(line.front() == '"' ? CutQuoted(line) : CutPlain(line));
  }
}

// A quoted "5" counts as text here, though TakeNumber would still accept it.
bool Arguments::NextIsNumber() const { return !IsEmpty() && !words[next].isQuoted && ParseNumber(words[next].text); }

Word Arguments::Take() {
  if (IsEmpty()) throw Failure("an argument is missing");
  return words[next++];
}

double Arguments::TakeNumber() {
  const std::string text = TakeText();
  if (const std::optional<double> number = ParseNumber(text)) return *number;
  throw Failure("not a number: " + text);
}

double Arguments::TakeSeconds() {
  const double seconds = TakeNumber();
  if (seconds < 0) throw Failure("time cannot run backwards");
  return seconds;
}

// Needs at least one word, and joins them with single spaces whatever the original spacing was.
std::string Arguments::TakeRest() {
  std::string rest = TakeText();
  while (!IsEmpty()) rest += " " + TakeText();
  return rest;
}

}  // namespace Drive
