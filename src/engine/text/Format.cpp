/*
 * Expands numbered places in a pattern in a single pass from left to right. FormatList finds the
 * braces, and Fill reads the index, width and specifier between them. Inserted text is not scanned
 * again, so braces in an argument stay as they are.
 */
#include "engine/text/Format.h"

#include <charconv>

#include "engine/text/Utf8.h"

namespace Engine {
namespace {

/// The text for what stands between two braces, or nothing when that names no argument.
std::optional<std::string> Fill(std::string_view place, std::span<const FormatArgument> arguments) {
  const char* const end = place.data() + place.size();
  std::size_t index = 0;
  std::int8_t width = 0;
  auto read = std::from_chars(place.data(), end, index);
  if (read.ec == std::errc{} && read.ptr != end && *read.ptr == ',') read = std::from_chars(read.ptr + 1, end, width);
  // A width beyond the range of int8_t, such as 200, is a read error too, so the place stays as
  // written.
  if (read.ec != std::errc{} || index >= arguments.size() || (read.ptr != end && *read.ptr != ':')) return {};

  std::string text = arguments[index].Render(read.ptr == end ? "" : std::string_view(read.ptr + 1, end));
  if (width != 0) {
    // For "42", width 5 puts three spaces before it and width -5 puts them after. Longer texts are
    // not cut.
    const int padding = std::max(0, std::abs(width) - Utf8::Length(text));
    text.insert(width > 0 ? 0 : text.size(), padding, ' ');
  }
  return text;
}

}  // namespace

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments) {
  std::string result;
  while (!pattern.empty()) {
    std::size_t used = 1;
    std::optional<std::string> filled;
    if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
      used = 2;
    } else if (pattern.front() == '{') {
      const std::size_t close = pattern.find('}');
      if (close != pattern.npos) filled = Fill(pattern.substr(1, close - 1), arguments);
      if (filled) used = close + 1;
    }
    // Copies one character when nothing was filled in. For "{{" that is one brace with two
    // consumed; for "{x}" just the "{", and the rest follows as ordinary text.
    result += filled ? *filled : pattern.substr(0, 1);
    pattern.remove_prefix(used);
  }
  return result;
}

}  // namespace Engine
