#include "server/base/Http.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <nlohmann/json.hpp>

namespace Server {
namespace {

/// Takes away what comes before the first `end`, and that too.
std::string_view Take(std::string_view& text, char end) {
  const size_t length = std::min(text.find(end), text.size());
  const std::string_view taken = text.substr(0, length);
  text.remove_prefix(std::min(length + 1, text.size()));
  return taken;
}

std::string Decode(std::string_view text) {
  std::string decoded;
  while (!text.empty()) {
    unsigned char byte = text.front() == '+' ? ' ' : text.front();
    const std::string_view code = text.substr(1, 2);
    const bool isCoded = byte == '%' && code.size() == 2 &&
                         std::ranges::all_of(code, [](unsigned char digit) { return std::isxdigit(digit) != 0; });
    if (isCoded) std::from_chars(code.begin(), code.end(), byte, 16);
    decoded += static_cast<char>(byte);
    text.remove_prefix(isCoded ? 3 : 1);
  }
  return decoded;
}

}  // namespace

Response Response::Refuse(Error error) {
  const int code = static_cast<int>(error);
  return {.status = code / 100, .body = nlohmann::json{{"errCode", code}}.dump()};
}

std::string_view HeaderIn(std::string_view head, std::string_view name) {
  const auto isSame = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  const auto found = std::ranges::search(head, fmt::format("\n{}:", name), isSame);
  std::string_view value(found.end(), std::ranges::find(found.end(), head.end(), '\r'));
  value.remove_prefix(std::min(value.find_first_not_of(' '), value.size()));
  return value;
}

Request ParseRequest(std::string_view head, std::string body) {
  const auto header = [&](std::string_view name) { return std::string(HeaderIn(head, name)); };
  Request request{.host = header("Host"),
                  .apiKey = header("ApiKey"),
                  .sessionToken = header("Auth"),
                  .signInToken = header("Authorization"),
                  .launchSecret = header("Launch-Secret"),
                  .language = header("Accept-Language"),
                  .body = std::move(body)};
  request.method = Take(head, ' ');
  std::string_view query = Take(head, ' ');
  request.path = Decode(Take(query, '?'));
  while (!query.empty()) {
    std::string_view value = Take(query, '&');
    const std::string key = Decode(Take(value, '='));
    request.query.emplace(key, Decode(value));
  }
  return request;
}

std::string Write(const Response& response) {
  return fmt::format(
      "HTTP/1.1 {} \r\nCache-Control: no-store\r\nConnection: close\r\nContent-Type: {}\r\nContent-Length: "
      "{}\r\n\r\n{}",
      response.status, response.contentType, response.body.size(), response.body);
}

}  // namespace Server
