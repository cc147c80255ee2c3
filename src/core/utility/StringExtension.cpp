/*
 * Escapes text for JSON, splits it by character count, and encodes and decodes URL text. The
 * functions work byte by byte on UTF-8 and share no state.
 */
#include "core/utility/StringExtension.h"

#include <charconv>

namespace Vessil::Utility::StringExtension {

std::string ConvertJsonString(std::string_view text, std::string_view replaceString) {
  std::string result;
  const auto append = [&](char c) {
    // The replacement for line breaks passes through here as well, so a backslash in it is
    // doubled.
    if (c == '\\' || c == '"') result += '\\';
    result += c;
  };
  for (size_t i = 0; i < text.size(); ++i) {
    // Steps onto the "\n", so that the pair is replaced once.
    if (text.substr(i, 2) == "\r\n") ++i;
    if (text[i] == '\r' || text[i] == '\n') {
      for (char c : replaceString) append(c);
    } else {
      append(text[i]);
    }
  }
  return result;
}

std::vector<std::string> SubstringAtCount(std::string_view text, int count) {
  std::vector<std::string> pieces;
  if (count <= 0) return pieces;
  int characters = 0;
  for (char c : text) {
    // UTF-8 continuation bytes stay with their character: "héllo" by 2 gives "hé", "ll", "o". A
    // stray one at the start must still open a piece, because back() needs one.
    const bool startsCharacter = (c & 0xC0) != 0x80 || pieces.empty();
    if (startsCharacter && characters++ % count == 0) pieces.emplace_back();
    pieces.back() += c;
  }
  return pieces;
}

std::string UrlEncode(std::string_view text) {
  std::string result;
  for (char c : text) {
    const bool isAlphanumeric = (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    if (isAlphanumeric || std::string_view("-_.~").find(c) != std::string_view::npos) {
      result += c;
    } else {
      // Without the unsigned cast, bytes above 0x7F could be formatted as negative numbers.
      result += c == ' ' ? "+" : fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
  }
  return result;
}

std::string UrlDecode(std::string_view text) {
  std::string result;
  for (size_t i = 0; i < text.size(); ++i) {
    const std::string_view code = text.substr(i + 1, 2);
    unsigned char byte = 0;
    // Both characters must be hexadecimal digits; otherwise, as in "%4g" or a final "%", the
    // percent sign is kept as text.
    if (text[i] == '%' && code.size() == 2 && std::from_chars(code.begin(), code.end(), byte, 16).ptr == code.end()) {
      result += static_cast<char>(byte);
      i += 2;
    } else {
      result += text[i] == '+' ? ' ' : text[i];
    }
  }
  return result;
}

std::string AddQuerieParameter(std::string_view path, const std::optional<std::vector<QueryParameter>>& parameters) {
  // Only missing parameters leave the path as it is; an empty list still adds the "?".
  if (!parameters) return std::string(path);
  std::string query;
  for (const auto& [key, value] : *parameters) {
    query += (query.empty() ? "" : "&") + UrlEncode(key) + "=" + UrlEncode(value);
  }
  return fmt::format("{}?{}", path, query);
}

}  // namespace Vessil::Utility::StringExtension
