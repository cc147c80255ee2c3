#pragma once

#include <atomic>
#include <cstdint>

#include "server/http/HttpServer.h"

namespace Testing {

/// The real server on a loopback port, with its database in memory and a clock that the test sets.
struct TestServer {
  static constexpr std::int64_t Minute = 60, Hour = 3600, Day = 86400;
  /// The first second of a game day that is a Monday: 18:00 UTC on Sunday 12 January 2025.
  static constexpr std::int64_t Monday = 1736704800;

  explicit TestServer(Server::Options from = {}, const Server::HttpAddress& address = {})
      : options(WithClock(std::move(from))), server(options, address) {}

  const std::string& Url() const { return server.Url(); }

  std::atomic<std::int64_t> now = Monday + Hour;
  const Server::Options options;
  Server::HttpServer server;

 private:
  Server::Options WithClock(Server::Options from) {
    from.clock = [this] { return now.load(); };
    return from;
  }
};

}  // namespace Testing
