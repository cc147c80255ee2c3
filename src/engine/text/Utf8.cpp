/*
 * Walks, builds and cuts UTF-8 text by code points. Everything that reads goes through `Next`, so
 * counting, cutting and decoding agree on what one character is, even in broken text.
 */
#include "engine/text/Utf8.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace Engine::Utf8 {

char32_t Next(std::string_view text, std::size_t& offset) {
  const auto* bytes = reinterpret_cast<const std::uint8_t*>(text.data());
  UChar32 character = 0;
  // Moves on by at least one byte even when the bytes are invalid, so the loops below always end.
  U8_NEXT_OR_FFFD(bytes, offset, text.size(), character);
  return character;
}

void Append(std::string& text, char32_t character) {
  // The unsafe macro below checks nothing, so values that UTF-8 cannot hold are replaced first.
  if (character > 0x10FFFF || U_IS_SURROGATE(character)) character = 0xFFFD;
  char bytes[U8_MAX_LENGTH];
  int length = 0;
  U8_APPEND_UNSAFE(bytes, length, character);
  text.append(bytes, length);
}

std::u32string Decode(std::string_view text) {
  std::u32string characters;
  for (std::size_t offset = 0; offset < text.size();) characters += Next(text, offset);
  return characters;
}

std::string Encode(std::u32string_view text) {
  std::string bytes;
  for (const char32_t character : text) Append(bytes, character);
  return bytes;
}

int Length(std::string_view text) {
  int length = 0;
  for (std::size_t offset = 0; offset < text.size(); Next(text, offset)) ++length;
  return length;
}

int Utf16Length(std::string_view text) {
  int length = 0;
  for (std::size_t offset = 0; offset < text.size();) length += Next(text, offset) > 0xFFFF ? 2 : 1;
  return length;
}

std::string_view Prefix(std::string_view text, int count) {
  std::size_t offset = 0;
  for (; count > 0 && offset < text.size(); --count) Next(text, offset);
  return text.substr(0, offset);
}

// For an empty text the count is -1, which `Prefix` treats as none.
void PopBack(std::string& text) { text.resize(Prefix(text, Length(text) - 1).size()); }

char32_t ToAscii(char32_t character) {
  if (const int digit = u_charDigitValue(character); digit >= 0) return U'0' + digit;
  // The full-width forms follow the order of ASCII: 'Ａ' lies 0x20 after '！', as 'A' does after
  // '!'.
  const bool isWide = character >= U'！' && character <= U'～';
  return isWide ? character - U'！' + U'!' : character;
}

}  // namespace Engine::Utf8
