/*
 * Reads template text into component fields and copies fields from one component to another. Text
 * that does not fit its type ends in `RejectField`, which throws `ContentError`. Vectors and
 * rectangles are first cut up by `SplitFieldList`, then parsed number by number.
 */
#include "engine/scene/FieldList.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

template <class T, class... Base>
bool ParseNumber(std::string_view text, T& value, Base... base) {
  // `from_chars` stops at the first character it cannot use, so the test of `end` is what turns
  // down "12px".
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base...);
  return error == std::errc{} && end == text.data() + text.size();
}

void ParseFloats(std::string_view text, std::initializer_list<float*> values) {
  const std::vector<std::string_view> items = SplitFieldList(text);
  // An empty text gives no items and is rejected here, so the modulo below never divides by zero.
  // One item repeats: "2" sets all four parts of a `Rect` to 2, while three items are rejected.
  if (items.size() != 1 && items.size() != values.size()) RejectField(text, fmt::format("{} numbers", values.size()));
  for (std::size_t i = 0; float* value : values) ParseField(*value, items[i++ % items.size()]);
}

}  // namespace

void RejectField(std::string_view text, std::string_view expected) {
  throw ContentError(fmt::format("\"{}\" is not {}", text, expected));
}

std::vector<std::string_view> SplitFieldList(std::string_view text) {
  constexpr std::string_view Space = " \t\r\n";
  const std::string_view separators = text.find(',') == text.npos ? Space : ",";
  std::vector<std::string_view> items;
  while (text.find_first_not_of(Space) != text.npos) {
    text.remove_prefix(text.find_first_not_of(Space));
    const std::string_view item = text.substr(0, text.find_first_of(separators));
    // For an empty item the search gives `npos`, and adding 1 wraps to 0. So "a,,b" yields "a", ""
    // and "b", while "a," yields only "a".
    items.push_back(item.substr(0, item.find_last_not_of(Space) + 1));
    text.remove_prefix(std::min(text.size(), item.size() + 1));
  }
  return items;
}

void ParseField(bool& value, std::string_view text) {
  if (text != "true" && text != "false") RejectField(text, "true or false");
  value = text == "true";
}

void ParseField(int& value, std::string_view text) {
  if (!ParseNumber(text, value)) RejectField(text, "a whole number");
}

void ParseField(float& value, std::string_view text) {
  if (!ParseNumber(text, value)) RejectField(text, "a number");
}

void ParseField(std::string& value, std::string_view text) { value = text; }
void ParseField(Vec2& value, std::string_view text) { ParseFloats(text, {&value.x, &value.y}); }
void ParseField(Rect& value, std::string_view text) {
  ParseFloats(text, {&value.x, &value.y, &value.width, &value.height});
}

void ParseField(Color& value, std::string_view text) {
  std::uint32_t bits = 0;
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9) || !ParseNumber(text.substr(1), bits, 16)) {
    RejectField(text, "a colour such as #FFC531");
  }
  // With eight digits the low byte is the alpha: "#FF000080" gives the colour 0xFF0000 and 128 /
  // 255, about 0.5.
  value = text.size() == 7 ? Color::FromRgb(bits) : Color::FromRgb(bits >> 8, (bits & 0xFF) / 255.f);
}

const Field* FieldList::Find(std::string_view name) const {
  const auto found = std::ranges::find(fields, name, &Field::name);
  return found == fields.end() ? nullptr : &*found;
}

// Pairs fields by position, so both components must list the same fields in the same order.
void CopyFields(Component& from, Component& to, const CloneMap& copies) {
  const FieldList source(from), target(to);
  for (std::size_t i = 0; const Field& field : source.All())
    field.type->copy(field.value, target.All()[i++].value, copies);
}

}  // namespace Engine
