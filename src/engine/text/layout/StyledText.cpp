/*
 * Turns tagged UTF-8 text into characters that each point to a style. The parser walks the source
 * once: a tag that it accepts changes a stack or the underline count, or adds a sprite, and a new
 * style follows; anything else is stored as a character with the index of the last style. So the
 * last style must be the one in force whenever a character is added.
 */
#include "engine/text/layout/StyledText.h"

#include <charconv>

#include "engine/text/Utf8.h"

namespace Engine {
namespace {

template <class T>
std::optional<T> ReadNumber(std::string_view text, auto... base) {
  T value{};
  const auto read = std::from_chars(text.data(), text.data() + text.size(), value, base...);
  // The whole text must be the number: "24px" stops short of the end and gives nothing.
  if (read.ec != std::errc{} || read.ptr != text.data() + text.size()) return {};
  return value;
}

std::optional<Color> ReadColor(std::string_view text) {
  if (!text.starts_with('#')) return {};
  std::string digits;
  // Three or four digits are doubled, and alpha is opaque unless given: "#F80" becomes FF8800FF,
  // and "#F808" ends in 88, an alpha of about 0.53.
  for (const char digit : text.substr(1)) digits.append(text.size() <= 5 ? 2 : 1, digit);
  if (digits.size() == 6) digits += "FF";
  const auto rgba = ReadNumber<std::uint32_t>(digits, 16);
  if (digits.size() != 8 || !rgba) return {};
  return Color::FromRgb(*rgba >> 8, (*rgba & 0xFF) / 255.f);
}

/// Each kind of tag nests by itself, so kinds may overlap, and a closing tag too many does no harm.
class Parser {
 public:
  StyledText Run(std::string_view source, bool isRich) && {
    text.styles.emplace_back();
    for (std::size_t at = 0; at < source.size();) {
      if (isRich && source[at] == '<') {
        // Another "<" before the ">" makes this one plain text, so in "a < b <u>" the tag still
        // counts.
        const std::size_t close = source.find_first_of("<>", at + 1);
        if (close != source.npos && source[close] == '>' && ApplyTag(source.substr(at + 1, close - at - 1))) {
          // Needed after a sprite too, or the characters behind it would share the sprite's style.
          text.styles.push_back(CurrentStyle());
          at = close + 1;
          continue;
        }
      }
      const char32_t character = Utf8::Next(source, at);
      if (character != '\r') Add(character == '\t' ? U' ' : character);
    }
    return std::move(text);
  }

 private:
  struct Size {
    float scale, fixed;
  };

  void Add(char32_t character) {
    text.characters += character;
    text.styleIndices.push_back(static_cast<int>(text.styles.size()) - 1);
  }

  // Only the innermost size counts: 50% inside 50% is still half the label's size, not a quarter.
  TextStyle CurrentStyle() const {
    TextStyle style;
    if (!colors.empty()) style.color = colors.back();
    if (!sizes.empty()) {
      style.scale = sizes.back().scale;
      style.fixedSize = sizes.back().fixed;
    }
    if (!links.empty()) style.link = links.back();
    style.isUnderlined = underlines > 0;
    return style;
  }

  bool ApplyTag(std::string_view tag) {
    // Reports success even on an empty stack, so that a stray closing tag is taken out of the
    // text.
    const auto pop = [](auto& stack) {
      if (!stack.empty()) stack.pop_back();
      return true;
    };
    if (tag == "/color") return pop(colors);
    if (tag == "/size") return pop(sizes);
    if (tag == "/link") return pop(links);
    if (tag == "u" || tag == "/u") {
      underlines = std::max(0, underlines + (tag == "u" ? 1 : -1));
      return true;
    }

    const std::size_t equals = tag.find('=');
    if (equals == tag.npos) return false;
    const std::string_view name = tag.substr(0, equals);
    std::string_view value = tag.substr(equals + 1);
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    if (name == "color") return OpenColor(value);
    if (name == "size") return OpenSize(value);
    if (name == "link") return OpenLink(value);
    return name == "sprite" && AddSprite(value);
  }

  bool OpenColor(std::string_view value) {
    const auto color = ReadColor(value);
    if (color) colors.push_back(*color);
    return color.has_value();
  }

  bool OpenSize(std::string_view value) {
    const bool isPercent = value.ends_with('%');
    const auto size = ReadNumber<float>(value.substr(0, value.size() - (isPercent ? 1 : 0)));
    // `from_chars` also reads "inf" and "nan" as numbers.
    if (!size || !std::isfinite(*size) || *size < 0) return false;
    // "150%" makes a label of size 20 write at 30, while "24" writes at 24 whatever the label's
    // size.
    sizes.push_back(isPercent ? Size{*size / 100, 0} : Size{0, *size});
    return true;
  }

  bool OpenLink(std::string_view id) {
    links.push_back(static_cast<int>(text.links.size()));
    text.links.emplace_back(id);
    return true;
  }

  bool AddSprite(std::string_view value) {
    // A number above 255 does not fit the type, and its tag then stays in the text.
    const auto number = ReadNumber<std::uint8_t>(value);
    if (!number) return false;
    text.styles.emplace_back(CurrentStyle()).sprite = *number;
    Add(StyledText::SpriteCharacter);
    return true;
  }

  StyledText text;
  std::vector<Color> colors;
  std::vector<Size> sizes;
  std::vector<int> links;
  int underlines = 0;
};

}  // namespace

StyledText StyledText::Parse(std::string_view source, bool isRich) { return Parser().Run(source, isRich); }

std::string StyledText::Plain() const {
  std::u32string readable = characters;
  std::erase(readable, SpriteCharacter);
  std::erase(readable, SoftHyphen);
  return Utf8::Encode(readable);
}

}  // namespace Engine
