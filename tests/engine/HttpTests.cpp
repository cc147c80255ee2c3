/*
 * Drives the curl client against real sockets on the loopback address, with threads playing the
 * server. Fetch sends a request, waits for the reply and calls Update before returning what the
 * callback stored. A server's answer is prepared with Say before the request goes out, and what it
 * heard may be read once that thread has been joined.
 */
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/http/backend/CurlHttpClient.h"

namespace Engine {
namespace {

/// A loopback port that takes connections, and answers only when it is told what to say.
class Peer {
 public:
  Peer() {
    // No port is set, so the system picks a free one, which getsockname then reports for the url.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    EXPECT_EQ(bind(listener, reinterpret_cast<sockaddr*>(&address), size), 0);
    listen(listener, 4);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
  }
  ~Peer() { close(listener); }

  // Serves one connection. The returned thread joins when it is destroyed, so the caller must keep
  // it while fetching and let it go before reading what was heard.
  std::jthread Say(std::string bytes) {
    return std::jthread([this, bytes] {
      const int connection = accept(listener, nullptr, nullptr);
      heard.resize(4096);
      // A failed receive returns -1, which is raised to 0 before it becomes a size.
      heard.resize(std::max<ssize_t>(0, recv(connection, heard.data(), heard.size(), 0)));
      // The flag keeps a client that has already hung up from killing the test process with a
      // signal.
      send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
      close(connection);
    });
  }

  std::string url, heard;

 private:
  int listener = socket(AF_INET, SOCK_STREAM, 0);
};

std::string RedirectTo(const std::string& url, int status = 302) {
  return "HTTP/1.1 " + std::to_string(status) + " Moved\r\nContent-Length: 0\r\nLocation: " + url + "\r\n\r\n";
}

class Http : public testing::Test {
 protected:
  HttpResponse Fetch(HttpRequest request) {
    HttpResponse received;
    http.Send(std::move(request), [&](const HttpResponse& response) { received = response; });
    http.WaitForReplies(30);
    http.Update();
    return received;
  }

  CurlHttpClient http;
  Peer peer;
};

TEST_F(Http, ASilentServerStallsNoFrame) {
  const auto id = http.Send({.url = peer.url}, [](const HttpResponse&) { ADD_FAILURE(); });
  const auto start = std::chrono::steady_clock::now();
  // The peer listens but never answers, so the request stays open through a thousand updates. A
  // blocking Update would exceed the two seconds.
  for (int frame = 0; frame < 1000; ++frame) http.Update();
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
  EXPECT_EQ(http.InFlight(), 1u);
  http.Cancel(id);
  EXPECT_EQ(http.InFlight(), 0u);
}

TEST_F(Http, TellsAnAbsentServerFromABrokenAnswer) {
  // The temporary peer closes its listener at the end of this statement, which leaves a port where
  // nobody answers.
  const std::string closedPort = Peer().url;
  EXPECT_TRUE(Fetch({.url = closedPort}).isUnreachable);
  // The header promises 100 bytes but 7 follow, so a server was reached and yet the reply fails.
  const auto answering = peer.Say("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n{\"data\"");
  const HttpResponse cutOff = Fetch({.url = peer.url});
  EXPECT_FALSE(cutOff.IsSuccess());
  EXPECT_FALSE(cutOff.isUnreachable);
}

TEST_F(Http, PlainHttpStaysOnThisMachine) {
  const auto answering = peer.Say(RedirectTo("http://game.example/"));
  // The first address is allowed itself and fails through its redirect. In the third, the part
  // before the @ is a user name, so the real host is game.example.
  for (const std::string& url :
       std::vector<std::string>{peer.url, "http://game.example", "http://127.0.0.1@game.example/",
                                "http://localhost.game.example", "file:///etc/passwd", "/bare/path"}) {
    EXPECT_EQ(Fetch({.url = url}).error, "Only HTTPS, or HTTP to this machine, is allowed") << url;
  }
}

TEST_F(Http, ARedirectToAnotherHostLeavesTheHeadersBehind) {
  Peer other;
  {
    const auto first = peer.Say(RedirectTo(other.url));
    const auto second = other.Say("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi");
    EXPECT_EQ(Fetch({.url = peer.url, .headers = {{"Auth", "secret"}}}).body, "hi");
  }
  EXPECT_NE(peer.heard.find("secret"), std::string::npos);
  EXPECT_EQ(other.heard.find("secret"), std::string::npos);
}

TEST_F(Http, ABodyNeverFollowsARedirectToAnotherHost) {
  // These two statuses tell a client to repeat the method and body at the new place, unlike 302.
  // The target differs only in its port, which already makes it another host.
  for (const int status : {307, 308}) {
    const auto answering = peer.Say(RedirectTo(Peer().url, status));
    EXPECT_EQ(Fetch({.method = "POST", .url = peer.url, .body = "secret"}).error,
              "A request's body is not sent on to another host");
  }
}

}  // namespace
}  // namespace Engine
