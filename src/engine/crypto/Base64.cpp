/*
 * Converts between bytes and Base64 text through a 32-bit buffer. New bits enter at the bottom and
 * complete groups are read from above the `bitCount` bits still waiting. Bits already used are not
 * cleared: masks and casts drop them.
 */
#include "engine/crypto/Base64.h"

#include <array>
#include <cstdint>

namespace Engine::Base64 {
namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

/// The value of each character, or -1 outside the alphabet.
constexpr auto Values = [] {
  std::array<int8_t, 256> values;
  values.fill(-1);
  for (int8_t value = 0; const char digit : Alphabet) values[digit] = value++;
  return values;
}();

}  // namespace

std::string Encode(std::string_view bytes) {
  std::string text;
  // Four characters for each started group of three bytes: 4 bytes give 6 / 3 * 4 = 8.
  text.reserve((bytes.size() + 2) / 3 * 4);
  uint32_t bits = 0;
  int bitCount = 0;
  for (const unsigned char byte : bytes) {
    bits = bits << 8 | byte;
    for (bitCount += 8; bitCount >= 6; bitCount -= 6) text += Alphabet[bits >> (bitCount - 6) & 63];
  }
  // Zero bits fill up the last digit: the byte 77 gives 19 (T), then its last two bits give 16
  // (Q), hence "TQ==".
  if (bitCount > 0) text += Alphabet[bits << (6 - bitCount) & 63];
  while (text.size() % 4 != 0) text += '=';
  return text;
}

std::optional<std::string> Decode(std::string_view text) {
  if (text.size() % 4 != 0) return std::nullopt;
  // Any further '=' fails the alphabet check below.
  for (int padding = 0; padding < 2 && text.ends_with('='); ++padding) text.remove_suffix(1);

  std::string bytes;
  bytes.reserve(text.size() * 3 / 4);
  uint32_t bits = 0;
  int bitCount = 0;
  for (const unsigned char digit : text) {
    if (Values[digit] < 0) return std::nullopt;
    bits = bits << 6 | static_cast<uint32_t>(Values[digit]);
    bitCount += 6;
    if (bitCount >= 8) {
      bitCount -= 8;
      bytes += static_cast<char>(bits >> bitCount);
    }
  }
  return bytes;
}

}  // namespace Engine::Base64
