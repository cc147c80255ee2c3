/*
 * Stores, looks up and writes JSON values. Typed reads go through `Expect`, which throws on a
 * wrong kind, while `Dump` walks the tree recursively, appending to one string. Objects are plain
 * vectors of members, so lookups are linear and the first match wins.
 */
#include "engine/data/Json.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Math.h"
#include "engine/text/Utf8.h"

namespace Engine {
namespace {

void Quote(std::string_view text, std::string& out) {
  out += '"';
  for (std::size_t offset = 0; offset < text.size();) {
    // Bytes that are no UTF-8 are replaced, or the whole document could not be parsed again.
    const char32_t c = Utf8::Next(text, offset);
    if (c == '"' || c == '\\') {
      out += {'\\', static_cast<char>(c)};
    } else if (c < 0x20) {
      out += fmt::format("\\u{:04x}", static_cast<int>(c));
    } else {
      Utf8::Append(out, c);
    }
  }
  out += '"';
}

// `std::to_chars` writes the shortest text that reads back as the same number; 32 characters hold
// any 64-bit integer or double.
void AppendNumber(auto number, std::string& out) {
  char digits[32];
  out.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

}  // namespace

// Widening 0.1f directly would give 0.10000000149011612, so its shortest text, "0.1", is parsed as
// a double instead. If that does not narrow back to the same float, as with NaN, the widened
// number is kept.
Json::Json(float number) {
  char digits[32];
  double shortest = number;
  std::from_chars(digits, std::to_chars(digits, std::end(digits), number).ptr, shortest);
  value = static_cast<float>(shortest) == number ? shortest : number;
}

Json Json::Object() { return Object({}); }

Json Json::Object(Members members) {
  Json object;
  object.value = std::move(members);
  return object;
}

template <class T>
const T& Json::Expect(const char* kind) const {
  if (const T* held = std::get_if<T>(&value)) return *held;
  throw JsonError(fmt::format("expected {}", kind));
}

bool Json::AsBool() const { return Expect<bool>("true or false"); }
const std::string& Json::AsString() const { return Expect<std::string>("a text"); }
const Json::Array& Json::AsArray() const { return Expect<Array>("an array"); }
const Json::Members& Json::AsObject() const { return Expect<Members>("an object"); }

std::int64_t Json::AsInteger() const {
  return IsInteger() ? std::get<std::int64_t>(value) : SaturatingCast<std::int64_t>(AsDouble());
}

double Json::AsDouble() const {
  // Integers beyond 2^53 may be rounded here.
  return IsInteger() ? static_cast<double>(std::get<std::int64_t>(value)) : Expect<double>("a number");
}

// The pointer goes into the member vector, so adding or removing members can invalidate it.
const Json* Json::Find(std::string_view key) const {
  if (!IsObject()) return nullptr;
  for (const Member& member : AsObject()) {
    if (member.key == key) return &member.value;
  }
  return nullptr;
}

const Json& Json::At(std::string_view key) const {
  if (const Json* member = Find(key)) return *member;
  throw JsonError(fmt::format("missing \"{}\"", key));
}

void Json::Set(std::string_view key, Json member) {
  if (IsNull()) value = Members{};
  if (const Json* existing = Find(key)) {
    // The cast is sound because `Set` itself runs on a non-const object.
    const_cast<Json&>(*existing) = std::move(member);
  } else {
    std::get<Members>(value).push_back({std::string(key), std::move(member)});
  }
}

bool Json::Remove(std::string_view key) {
  // Erases every member with this key, should a parsed text have repeated it.
  return IsObject() && std::erase_if(std::get<Members>(value), [&](const Member& m) { return m.key == key; }) > 0;
}

bool Json::operator==(const Json& other) const {
  // A whole double is written without a point and comes back as an integer.
  if (IsNumber() && other.IsNumber() && IsInteger() != other.IsInteger()) return AsDouble() == other.AsDouble();
  // Members compare in order, so objects with the same members in another order are unequal.
  // Nested values come back through this operator, so 1 equals 1.0 there too.
  return value == other.value;
}

std::string Json::Dump() const {
  std::string out;
  DumpTo(out);
  return out;
}

void Json::DumpTo(std::string& out) const {
  if (IsBool()) {
    out += AsBool() ? "true" : "false";
  } else if (IsInteger()) {
    AppendNumber(AsInteger(), out);
  } else if (IsNumber() && std::isfinite(AsDouble())) {
    AppendNumber(AsDouble(), out);
  } else if (IsString()) {
    Quote(AsString(), out);
  } else if (IsArray()) {
    out += '[';
    for (const Json& item : AsArray()) {
      // Comparing addresses finds the first item, the one without a comma before it.
      if (&item != AsArray().data()) out += ',';
      item.DumpTo(out);
    }
    out += ']';
  } else if (IsObject()) {
    out += '{';
    for (const Member& member : AsObject()) {
      if (&member != AsObject().data()) out += ',';
      Quote(member.key, out);
      out += ':';
      member.value.DumpTo(out);
    }
    out += '}';
  } else {
    // Infinities and NaN end up here along with null, since JSON cannot express them.
    out += "null";
  }
}

}  // namespace Engine
