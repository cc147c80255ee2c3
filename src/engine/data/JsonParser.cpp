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
  bool start_object(std::size_t) { return Open(); }
  bool start_array(std::size_t) { return Open(); }
  bool key(std::string& name) {
    open.back().members.push_back({std::move(name), {}});
    return true;
  }
  bool end_object() { return Close(Json::Object(std::move(open.back().members))); }
  bool end_array() { return Close(std::move(open.back().items)); }
  bool parse_error(std::size_t, const std::string&, const std::exception& cause) {
    error = cause.what();
    return false;
  }

 private:
  /// Values are copied and freed recursively, so hostile nesting must not reach the stack's limit.
  static constexpr std::size_t MaxDepth = 200;

  struct Container {
    Json::Members members;
    Json::Array items;
  };

  bool Open() {
    open.emplace_back();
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
    } else if (open.back().members.empty()) {
      open.back().items.push_back(std::move(value));
    } else {
      open.back().members.back().value = std::move(value);
    }
    return true;
  }

  std::vector<Container> open;
};

}  // namespace

std::optional<Json> Json::Parse(std::string_view text, std::string* error) {
  Builder builder;
  if (nlohmann::json::sax_parse(text, &builder)) return std::move(builder.result);
  if (error) *error = std::move(builder.error);
  return std::nullopt;
}

}  // namespace Engine
