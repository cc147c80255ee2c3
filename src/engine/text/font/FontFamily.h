#pragma once

#include <string>
#include <vector>

namespace Engine {

enum class FontWeight { Black, ExtraBold };

/// The faces that together write a language, in the order in which they are asked for a character.
struct FontFamily {
  struct Member {
    std::string file;
    int index = 0;         ///< Within a font collection.
    float thickening = 0;  ///< In ems.
    char32_t lastCharacter = 0x10FFFF;
    std::u32string leftOut;  ///< Characters that a later member writes better.
  };

  /// Every family can write all the languages; `locale` ("ja", "zh-Hant" ...) decides which shapes are preferred.
  static FontFamily For(const std::string& locale, FontWeight weight);

  std::string locale;
  std::vector<Member> members;
  float leading = 0;  ///< Extra ems between lines, for scripts that stack marks.
};

/// From here on, Unicode holds the scripts whose shapes differ between China, Japan and Korea.
inline constexpr char32_t FirstEastAsianCharacter = 0x2E80;

}  // namespace Engine
