/*
 * Puts the server under hostile or clumsy use: foreign host names, an open data folder, odd
 * requests, connections that dawdle, and a large reply over TLS. RawClient writes bytes straight
 * to a socket where an HTTP library would tidy them up; the rest goes through Fetch or curl. Tests
 * that need other settings call server.emplace, which destroys the running server before it starts
 * the next, so two never share a data folder.
 */
#include <arpa/inet.h>
#include <curl/curl.h>
#include <gmock/gmock.h>
#include <openssl/pem.h>
#include <poll.h>
#include <unistd.h>

#include <list>

#include "ServerTest.h"
#include "support/TemporaryFolder.h"

namespace Testing {
namespace {

using testing::HasSubstr;

/// A connection that says whatever a test likes.
class RawClient {
 public:
  // The port is what follows the last colon of the URL, and the host is taken to be loopback. The
  // socket is already open here, since its member initializer runs before this body.
  explicit RawClient(const std::string& url) {
    const sockaddr_in address{.sin_family = AF_INET,
                              .sin_port = htons(std::stoi(url.substr(url.rfind(':') + 1))),
                              .sin_addr = {htonl(INADDR_LOOPBACK)}};
    EXPECT_EQ(connect(descriptor, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
  }
  ~RawClient() { close(descriptor); }

  // MSG_NOSIGNAL turns a write to a closed connection into a false result; without it, SIGPIPE
  // would end the whole test program. True means that some bytes were taken, not necessarily all.
  bool Say(const std::string& bytes) { return send(descriptor, bytes.data(), bytes.size(), MSG_NOSIGNAL) > 0; }
  // Also true once the server has closed the connection, because poll reports an end or an error
  // as readiness.
  bool HasNews(int milliseconds) {
    pollfd awaited{.fd = descriptor, .events = POLLIN};
    return poll(&awaited, 1, milliseconds) > 0;
  }
  /// All that the server says before it ends the connection.
  std::string Hear() {
    std::string heard;
    std::array<char, 1 << 12> buffer;
    while (HasNews(5000)) {
      const ssize_t count = recv(descriptor, buffer.data(), buffer.size(), 0);
      // Zero is an orderly end and a negative count a reset; both end the conversation.
      if (count <= 0) return heard;
      heard.append(buffer.data(), count);
    }
    // Reached only when five seconds bring neither bytes nor an end. The suffix lets a failed
    // expectation tell this from a closed connection.
    return heard + "... and then silence";
  }

  const int descriptor = socket(AF_INET, SOCK_STREAM, 0);
};

/// Makes a certificate that nobody but a test would trust.
void WriteCertificate(const std::filesystem::path& certificateFile, const std::filesystem::path& keyFile) {
  EVP_PKEY* const key = EVP_EC_gen("P-256");
  X509* const certificate = X509_new();
  X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  // The certificate holds the public half of the key that signs it, so it vouches for itself.
  // Signing comes last because the signature covers the dates and the key.
  X509_set_pubkey(certificate, key);
  X509_sign(certificate, key, EVP_sha256());
  BIO* const files[] = {BIO_new_file(certificateFile.c_str(), "w"), BIO_new_file(keyFile.c_str(), "w")};
  PEM_write_bio_X509(files[0], certificate);
  // No cipher is given, so the key is written unencrypted and can be read without a password.
  PEM_write_bio_PrivateKey(files[1], key, nullptr, nullptr, 0, nullptr, nullptr);
  // Freeing closes the files and writes out what is buffered, so they are complete when the server
  // opens them.
  for (BIO* const file : files) BIO_free(file);
  X509_free(certificate);
  EVP_PKEY_free(key);
}

using Intruders = ServerTest;

TEST_F(Intruders, NoWebPageReachesALoopbackServerUnderANameOfItsOwn) {
  // The connection goes to the real address and only the Host header changes. A browser does the
  // same when a page's own domain is pointed at loopback.
  const auto ask = [&](const char* host) { return Fetch({.url = "/style.css", .headers = {{"Host", host}}}).status; };
  // Two of these begin with a permitted name, so comparing just the start of the header would let
  // them in.
  for (const char* host : {"rebound.example", "127.0.0.1.example:80", "localhost.example", ""}) {
    EXPECT_EQ(ask(host), 403) << host;
  }
  for (const char* host : {"127.0.0.1", "localhost:8080"}) EXPECT_EQ(ask(host), 200) << host;
}

TEST_F(Intruders, NobodyElseCanReadADatabaseInAnOpenFolder) {
  using std::filesystem::perms;
  const TemporaryFolder folder;
  // With the folder open to everybody, the mode of each file is the sole protection left.
  std::filesystem::permissions(folder.Path(), perms::all);
  Server::Options options;
  options.dataFolder = folder.Path();
  server.emplace(options);
  NewPlayer();
  // The server is still running, so files that it keeps open are checked as well.
  for (const auto& file : std::filesystem::directory_iterator(folder.Path())) {
    EXPECT_EQ(file.status().permissions(), perms::owner_read | perms::owner_write) << file.path();
  }
}

TEST_F(Intruders, WhateverIsSentGetsAnAnswerOrARefusal) {
  // Ends without a line break, so each case can go on with further headers before the blank line.
  const std::string post = "POST /prod/users/create HTTP/1.1\r\nHost: localhost\r\nApiKey: " + server->options.apiKey;
  const std::string body = R"({"name":"Cat"})", length = "\r\nContent-Length: ";
  // The body has 14 bytes, which is e in the hexadecimal size of a chunk. The second case sends
  // its body without waiting for the server's go-ahead.
  const std::pair<std::string, const char*> cases[] = {
      {post + "\r\nTransfer-Encoding: chunked\r\n\r\ne\r\n" + body + "\r\n0\r\n\r\n", "HTTP/1.1 200 "},
      {post + length + "14\r\nExpect: 100-continue\r\n\r\n" + body, "HTTP/1.1 200 "},
      {post + length + "5000000\r\n\r\n" + std::string(5'000'000, 'x'), "HTTP/1.1 400 "},
      {"HEAD /style.css HTTP/1.1\r\nHost: localhost\r\n\r\n", "HTTP/1.1 200 "},
      {"GET / HTTP/1.1\r\nFiller: " + std::string(50'000, 'z') + "\r\n\r\n", "HTTP/1.1 431 "}};
  for (const auto& [request, answer] : cases) {
    for (const bool closesItsHalf : {false, true}) {
      RawClient client(server->Url());
      client.Say(request);
      // Closing the sending half shows the server an end of input while the client still listens;
      // the answer must come all the same.
      if (closesItsHalf) shutdown(client.descriptor, SHUT_WR);
      // Looks anywhere in the text because an interim 100 reply may precede the final status. The
      // message is cut to 200 characters since one request has five million.
      EXPECT_THAT(client.Hear(), HasSubstr(answer)) << request.substr(0, 200);
    }
  }
}

TEST_F(Intruders, SlowConnectionsHoldNobodyUpAndAreDropped) {
  server.emplace(Server::Options(), Server::HttpAddress{.longest = std::chrono::seconds(1)});
  for (int i = 0; i < 300; ++i) RawClient(server->Url()).Say("GET / HTTP/1.1\r\n");  // Those who leave make room.
  // A list builds each client in place and leaves it there. A growing vector would copy them, and
  // the destroyed originals would close descriptors still in use.
  std::list<RawClient> slow;
  for (int i = 0; i < 20; ++i) slow.emplace_back(server->Url()).Say("GET / HTTP/1.1\r\nSlow: ");
  EXPECT_EQ(Fetch({.url = "/style.css"}).status, 200);
  // A byte every tenth of a second, for about ten seconds at most, means the connection is never
  // idle for long. It has to be the limit on the whole request, one second here, that ends it.
  for (int i = 0; i < 100 && !slow.back().HasNews(100); ++i) slow.back().Say("z");
  EXPECT_TRUE(slow.back().HasNews(0));
}

TEST_F(Intruders, HttpsBringsAWholeSave) {
  const TemporaryFolder folder;
  Server::Options options;
  options.dataFolder = folder.Path();
  server.emplace(options);
  const Player player = NewPlayer();
  const std::string save(4'000'000, 'x');
  Upload(player, save);

  const Server::HttpAddress address{.certificate = folder / "certificate.pem", .privateKey = folder / "key.pem"};
  // The certificate files don't exist yet. The failed emplace leaves no server behind, so nothing
  // may use it until the next one has started.
  EXPECT_THROW(server.emplace(options, address), std::runtime_error);
  WriteCertificate(address.certificate, address.privateKey);
  server.emplace(options, address);

  // Not the game's client, which trusts no such certificate.
  const std::unique_ptr<CURL, void (*)(CURL*)> client(curl_easy_init(), curl_easy_cleanup);
  // The plus turns the lambda into a plain function pointer, which a variadic call such as
  // curl_easy_setopt needs. Returning less than size would make curl abort the transfer.
  const auto hear = +[](char* data, size_t, size_t size, void* heard) {
    static_cast<std::string*>(heard)->append(data, size);
    return size;
  };
  curl_slist* const headers = curl_slist_append(nullptr, ("Auth: " + player.session.at("Auth")).c_str());
  std::string answer;
  curl_easy_setopt(client.get(), CURLOPT_URL, (server->Url() + "/prod/users/savedata/download").c_str());
  // The certificate is self-signed and names no host, so both checks would fail.
  curl_easy_setopt(client.get(), CURLOPT_SSL_VERIFYPEER, 0L);
  curl_easy_setopt(client.get(), CURLOPT_SSL_VERIFYHOST, 0L);
  curl_easy_setopt(client.get(), CURLOPT_HTTPHEADER, headers);
  // Makes the request a POST with an empty body.
  curl_easy_setopt(client.get(), CURLOPT_POSTFIELDS, "");
  curl_easy_setopt(client.get(), CURLOPT_WRITEFUNCTION, hear);
  curl_easy_setopt(client.get(), CURLOPT_WRITEDATA, &answer);
  EXPECT_EQ(curl_easy_perform(client.get()), CURLE_OK);
  curl_slist_free_all(headers);
  // The save must be followed directly by the end of its string and of two objects, so nothing was
  // cut off. A failure prints the size, not four million characters.
  EXPECT_TRUE(answer.ends_with(save + "\"}}")) << answer.size();
}

}  // namespace
}  // namespace Testing
