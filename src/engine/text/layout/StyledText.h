#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

/// How a stretch of text differs from the rest of its label.
struct TextStyle {
  float SizeAt(float fontSize) const { return fixedSize + scale * fontSize; }

  std::optional<Color> color;
  float scale = 1, fixedSize = 0;
  bool isUnderlined = false;
  int link = -1;    ///< Index into `StyledText::links`.
  int sprite = -1;  ///< The number of the inline sprite that stands in place of the character.
};

/// A text with its tags taken out and turned into a style for each character.
///
/// The tags are `<color=#RRGGBB>` (or with alpha, or three digits), `<size=24>`, `<size=150%>`, `<u>`, `<link="id">`,
/// each with its closing tag, and `<sprite=0>`. Anything else between angle brackets is ordinary text.
struct StyledText {
  static constexpr char32_t SpriteCharacter = 0xFFFC;
  /// Where a word may be divided. It shows only at the end of a line.
  static constexpr char32_t SoftHyphen = 0xAD;

  static StyledText Parse(std::string_view source, bool isRich);

  int Length() const { return static_cast<int>(characters.size()); }
  const TextStyle& StyleAt(int character) const { return styles[styleIndices[character]]; }
  /// What a reader sees, without inline sprites and soft hyphens.
  std::string Plain() const;

  std::u32string characters;
  std::vector<int> styleIndices;
  std::vector<TextStyle> styles;
  std::vector<std::string> links;
};

}  // namespace Engine
