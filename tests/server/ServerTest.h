/*
 * Starts a server for each test and talks to it with real HTTP requests, returning the replies as
 * parsed values. Post turns members into JSON, Send adds the /prod prefix and takes the reply
 * apart, and Fetch does the exchange. NewPlayer creates an account and logs in, and its session
 * then serves as the headers of later calls.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/crypto/Digest.h"
#include "engine/data/Json.h"
#include "engine/http/backend/CurlHttpClient.h"
#include "support/TestServer.h"

namespace Testing {

using Engine::Json;

/// Talks to a server over HTTP, with none of the game in between.
class ServerTest : public testing::Test {
 protected:
  static constexpr auto Minute = TestServer::Minute, Hour = TestServer::Hour, Day = TestServer::Day;
  using Headers = std::map<std::string, std::string>;

  struct Answer {
    int status;
    int error;  ///< The "errCode"; 0 without one.
    Json data;

    std::int64_t Number(const char* key) const { return data.At(key).AsInteger(); }
    std::string Text(const char* key) const { return data.At(key).AsString(); }
    Json::Array List(const char* key) const { return data.At(key).AsArray(); }
  };

  struct Player {
    std::string id, password;
    Headers session;
  };

  // Makes a blocking call out of a client that replies through a callback. Without a reply the
  // result stays a default response.
  Engine::HttpResponse Fetch(Engine::HttpRequest request) {
    Engine::HttpResponse received;
    request.url = server->Url() + request.url;
    http.Send(std::move(request), [&](const Engine::HttpResponse& response) { received = response; });
    http.WaitForReplies(30);
    http.Update();
    return received;
  }

  Answer Send(const std::string& path, const Headers& headers, const std::string& body) {
    const auto response = Fetch({.method = "POST", .url = "/prod" + path, .headers = headers, .body = body});
    // A body that isn't JSON becomes an empty value, which leaves error at 0; a test of such a
    // reply must look at status.
    const Json json = Json::Parse(response.body).value_or(Json());
    const Json *error = json.Find("errCode"), *data = json.Find("data");
    return {response.status, error ? static_cast<int>(error->AsInteger()) : 0, data ? *data : Json()};
  }
  Answer Post(const std::string& path, const Headers& headers, Json::Members body = {}) {
    return Send(path, headers, Json::Object(std::move(body)).Dump());
  }

  Headers GameKey() const { return {{"ApiKey", server->options.apiKey}}; }
  Answer LogIn(const std::string& id, const std::string& password) {
    return Post("/users/login", GameKey(), {{"id", id}, {"passwd", password}});
  }
  // Replaces the whole session, so headers that a test has added to it are lost.
  void Renew(Player& player) { player.session = {{"Auth", LogIn(player.id, player.password).Text("token")}}; }
  Player NewPlayer() {
    const Answer created = Post("/users/create", GameKey(), {{"name", "Cat"}});
    Player player{created.Text("id"), created.Text("passwd")};
    Renew(player);
    return player;
  }
  Answer Upload(const Player& player, const std::string& save) {
    return Post("/users/savedata/upload", player.session,
                {{"savedata", save}, {"md5", Engine::ToLowerHex(Engine::Md5(save))}});
  }

  // Optional so that a test can put a server with other options in its place. It is declared
  // before http, so the client is destroyed first.
  std::optional<TestServer> server{std::in_place};
  Engine::CurlHttpClient http;
};

}  // namespace Testing
