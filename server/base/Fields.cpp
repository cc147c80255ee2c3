/*
 * Reads a request's JSON in two stages. ParseJson turns the text into a document while limiting
 * its size and depth, and Fields then looks members up, checking type and range at each read.
 * Every failed check throws Error::Malformed, which Router turns into the answer. A Fields keeps
 * only a pointer, so the parsed document must outlive it and the views taken from it.
 */
#include "server/base/Fields.h"

#include <nlohmann/json.hpp>

#include "server/base/Error.h"

namespace Server {
namespace {

constexpr int MaxDepth = 16;
/// Handlers run one at a time, so no request may bring them work for seconds.
constexpr int MaxParts = 10000;

std::string TextOf(const Json& value, size_t maxBytes) {
  // The type is tested first, since get_ref throws the library's own exception on anything but a
  // string. The limit counts bytes, not characters.
  Require(value.is_string() && value.get_ref<const std::string&>().size() <= maxBytes, Error::Malformed);
  return value;
}

}  // namespace

Fields::Fields(const Json& object) : object(&object) { Require(object.is_object(), Error::Malformed); }

bool Fields::Has(const char* key) const { return object->contains(key); }

std::string Fields::Text(const char* key, size_t maxBytes) const { return TextOf(Member(key), maxBytes); }

int64_t Fields::Number(const char* key, int64_t min, int64_t max) const {
  const Json& value = Member(key);
  Require(value.is_number_integer(), Error::Malformed);
  const auto number = value.get<int64_t>();
  // An unsigned value above the int64_t maximum turns negative in the conversion:
  // 18446744073709551615 becomes -1, which a negative `min` would let through.
  const bool hasWrapped = value.is_number_unsigned() && number < 0;
  Require(!hasWrapped && number >= min && number <= max, Error::Malformed);
  return number;
}

bool Fields::Flag(const char* key) const {
  Require(Member(key).is_boolean(), Error::Malformed);
  return Member(key);
}

Fields Fields::Object(const char* key) const { return Fields(Member(key)); }

std::vector<Fields> Fields::Objects(const char* key) const {
  std::vector<Fields> objects;
  for (const Json& element : List(key)) objects.emplace_back(element);
  return objects;
}

std::vector<std::string> Fields::Texts(const char* key) const {
  std::vector<std::string> texts;
  for (const Json& element : List(key)) texts.push_back(TextOf(element, ShortText));
  return texts;
}

const Json& Fields::Member(const char* key) const {
  const auto member = object->find(key);
  Require(member != object->end(), Error::Malformed);
  return *member;
}

const Json& Fields::List(const char* key) const {
  const Json& list = Member(key);
  Require(list.is_array(), Error::Malformed);
  return list;
}

Json ParseJson(const std::string& text) {
  int parts = 0;
  const auto limit = [&](int depth, Json::parse_event_t, Json&) {
    // Each start, key, value and end is one part, so {"a":1} makes four. Throwing here stops the
    // parse at once.
    Require(depth <= MaxDepth && ++parts <= MaxParts, Error::Malformed);
    return true;
  };
  Json value = Json::parse(text, limit, false);
  Require(!value.is_discarded(), Error::Malformed);
  return value;
}

}  // namespace Server
