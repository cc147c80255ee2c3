#include <nlohmann/json.hpp>

#include "engine/data/Json.h"

namespace Engine {
namespace {

/// Builds a `Json` straight from the parser's events, with no tree in between.
class Builder {
 public:
  Json result;
  std::string error;

  bool null() { return Add({}); }
  bool boolean(bool value) { return Add(value); }
  bool number_integer(std::int64_t value) { return Add(value); }
  bool number_unsigned(std::uint64_t value) {
    return std::in_range<std::int64_t>(value) ? Add(value) : Add(static_cast<double>(value));
  }
  bool number_float(double value, const std::string&) { return Add(value); }
  bool string(std::string& value) { return Add(std::move(value)); }
  bool binary(nlohmann::json::binary_t&) { return false; }
  bool start_object(std::size_t) { return Open({true, members.size()}); }
  bool start_array(std::size_t) { return Open({false, items.size()}); }
  bool key(std::string& name) {
    members.push_back({std::move(name), {}});
    return true;
  }
  bool end_object() { return Close(Json::Object(TakeInnermost(members))); }
  bool end_array() { return Close(TakeInnermost(items)); }
  bool parse_error(std::size_t, const std::string&, const std::exception& cause) {
    error = cause.what();
    return false;
  }

 private:
  /// Values are copied and freed recursively, so hostile nesting must not reach the stack's limit.
  static constexpr std::size_t MaxDepth = 200;

  struct Container {
    bool isObject;
    std::size_t first;  ///< Where its contents begin in `members` or `items`.
  };

  template <class T>
  std::vector<T> TakeInnermost(std::vector<T>& stack) const {
    const auto first = stack.begin() + static_cast<std::ptrdiff_t>(open.back().first);
    std::vector<T> contents(std::move_iterator(first), std::move_iterator(stack.end()));
    stack.erase(first, stack.end());
    return contents;
  }

  bool Open(Container container) {
    open.push_back(container);
    if (open.size() > MaxDepth) error = "nested too deeply";
    return error.empty();
  }

  bool Close(Json container) {
    open.pop_back();
    return Add(std::move(container));
  }

  bool Add(Json value) {
    if (open.empty()) {
      result = std::move(value);
    } else if (open.back().isObject) {
      members.back().value = std::move(value);
    } else {
      items.push_back(std::move(value));
    }
    return true;
  }

  std::vector<Container> open;
  // The contents of all open containers, so that each is allocated once, at its final size.
  Json::Members members;
  Json::Array items;
};

}  // namespace

std::optional<Json> Json::Parse(std::string_view text, std::string* error) {
  Builder builder;
  if (nlohmann::json::sax_parse(text, &builder)) return std::move(builder.result);
  if (error) *error = std::move(builder.error);
  return std::nullopt;
}

}  // namespace Engine
