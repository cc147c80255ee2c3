#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <string_view>

#include "server/base/Error.h"

namespace Server {

constexpr std::size_t MaxBodyBytes = 4 << 20;

struct Request {
  std::string method;
  std::string path;
  std::map<std::string, std::string> query;
  std::string host;
  std::string apiKey;
  std::string sessionToken;
  std::string signInToken;
  std::string launchSecret;
  std::string language;  ///< The languages that a browser asks for, best first.
  std::string body;

  std::string Query(const std::string& key) const { return query.contains(key) ? query.at(key) : std::string(); }
};

struct Response {
  int status = 200;
  const char* contentType = "application/json";
  std::string body;

  static Response Refuse(Error error);
  static Response Html(std::string page) { return {200, "text/html; charset=utf-8", std::move(page)}; }
};

/// The value of a header; empty without one. A request's head is its first line and its headers.
std::string_view HeaderIn(std::string_view head, std::string_view name);
Request ParseRequest(std::string_view head, std::string body);
/// The whole answer, after which the connection ends.
std::string Write(const Response& response);

}  // namespace Server
