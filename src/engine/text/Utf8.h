#pragma once

#include <string>
#include <string_view>

/// Text as characters (code points). Bytes that are not valid UTF-8 read as U+FFFD.
namespace Engine::Utf8 {

/// Reads the character at `offset`, which must lie inside the text, and moves `offset` past it.
char32_t Next(std::string_view text, std::size_t& offset);
void Append(std::string& text, char32_t character);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view text);

int Length(std::string_view text);
/// The length in 16-bit units, where a character outside the basic plane counts twice.
int Utf16Length(std::string_view text);

/// The first `count` characters.
std::string_view Prefix(std::string_view text, int count);
/// Removes the last character, if there is one.
void PopBack(std::string& text);

/// The ASCII form of a full-width character, as Japanese input methods write them, or of a digit of any script. Others
/// stay as they are.
char32_t ToAscii(char32_t character);

}  // namespace Engine::Utf8
