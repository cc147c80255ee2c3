#pragma once

#include <strings.h>

#include <cstddef>
#include <map>
#include <string>
#include <string_view>

#include "server/base/Error.h"

namespace Server {

constexpr std::size_t MaxBodyBytes = 4 << 20;

struct Request {
  /// The names of headers are the same in any case.
  struct HeaderOrder {
    bool operator()(const std::string& a, const std::string& b) const { return strcasecmp(a.c_str(), b.c_str()) < 0; }
  };

  std::string method;
  std::string path;
  std::map<std::string, std::string> query;
  std::map<std::string, std::string, HeaderOrder> headers;
  std::string body;

  /// Both are empty when the request has none of that name.
  std::string Query(const std::string& key) const { return query.contains(key) ? query.at(key) : ""; }
  std::string Header(const std::string& name) const { return headers.contains(name) ? headers.at(name) : ""; }
};

struct Response {
  int status = 200;
  const char* contentType = "application/json";
  std::string body;

  static Response Refuse(Error error);
  static Response Html(std::string page) { return {200, "text/html; charset=utf-8", std::move(page)}; }
};

}  // namespace Server
