#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/resource.h>
#include <unistd.h>

#include <chrono>
#include <future>
#include <list>
#include <thread>

#include "ServerTest.h"
#include "server/base/Connection.h"
#include "support/TemporaryFolder.h"

namespace Testing {
namespace {

using namespace std::chrono_literals;
using Clock = std::chrono::steady_clock;
using testing::HasSubstr;
using testing::Not;

/// A connection that says whatever a test likes.
class RawClient {
 public:
  explicit RawClient(const std::string& url) {
    const sockaddr_in address{.sin_family = AF_INET,
                              .sin_port = htons(std::stoi(url.substr(url.rfind(':') + 1))),
                              .sin_addr = {htonl(INADDR_LOOPBACK)}};
    EXPECT_EQ(connect(descriptor, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
  }
  ~RawClient() { close(descriptor); }

  bool Say(const std::string& bytes) { return send(descriptor, bytes.data(), bytes.size(), MSG_NOSIGNAL) > 0; }
  bool HasEnded(int milliseconds) {
    pollfd awaited{.fd = descriptor, .events = POLLIN};
    return poll(&awaited, 1, milliseconds) > 0;
  }

  const int descriptor = socket(AF_INET, SOCK_STREAM, 0);
};

/// Makes a certificate that nobody but a test would trust.
void WriteCertificate(const std::filesystem::path& certificateFile, const std::filesystem::path& keyFile) {
  EVP_PKEY* const key = EVP_EC_gen("P-256");
  X509* const certificate = X509_new();
  X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  X509_sign(certificate, key, EVP_sha256());
  BIO* const files[] = {BIO_new_file(certificateFile.c_str(), "w"), BIO_new_file(keyFile.c_str(), "w")};
  PEM_write_bio_X509(files[0], certificate);
  PEM_write_bio_PrivateKey(files[1], key, nullptr, nullptr, 0, nullptr, nullptr);
  for (BIO* const file : files) BIO_free(file);
  X509_free(certificate);
  EVP_PKEY_free(key);
}

class Intruders : public ServerTest {
 protected:
  std::string SignInQuery() const {
    return "?client_id=" + server->options.oauth2ClientId + "&redirect_uri=quillo://oauth2";
  }
  Engine::HttpResponse SignInPage(const Headers& headers = {}) {
    return Fetch({.url = "/oauth2/authorize" + SignInQuery() + "&identity_provider=Google", .headers = headers});
  }
};

TEST_F(Intruders, NoWebPageReachesALoopbackServerUnderANameOfItsOwn) {
  Server::Options embedded;
  embedded.launchSecret = "ours";
  for (const Server::Options& options : {Server::Options(), embedded}) {
    server.emplace(options);
    const auto ask = [&](const char* host) { return SignInPage({{"Host", host}, {"Launch-Secret", "ours"}}).status; };
    for (const char* host : {"rebound.example", "127.0.0.1.example:80", "localhost.example", ""}) {
      EXPECT_EQ(ask(host), 403) << host;
    }
    for (const char* host : {"127.0.0.1", "localhost:8080"}) EXPECT_EQ(ask(host), 200) << host;
  }
}

TEST_F(Intruders, AGamesOwnServerGivesASignInOnlyToThatGame) {
  EXPECT_THAT(SignInPage().body, HasSubstr("<p><strong>These identities protect nothing."));

  Server::Options options;
  options.launchSecret = "ours";
  server.emplace(options);
  EXPECT_EQ(Fetch({.url = "/games-support-en/"}).status, 200);
  EXPECT_EQ(SignInPage().status, 403);
  const std::string page = SignInPage({{"Launch-Secret", "ours"}}).body;
  EXPECT_THAT(page, Not(HasSubstr("<p><strong>")));
  const size_t start = page.find("?code=") + 6;
  const std::string code = page.substr(start, page.find('&', start) - start);
  const auto redeem = [&](const Headers& headers) {
    const std::string url = "/oauth2/token" + SignInQuery() + "&grant_type=authorization_code&code=" + code;
    return Fetch({.method = "POST", .url = url, .headers = headers}).status;
  };
  EXPECT_EQ(redeem({}), 403);
  EXPECT_EQ(redeem({{"Launch-Secret", "guessed"}}), 403);
  EXPECT_EQ(redeem({{"Launch-Secret", "ours"}, {"Host", "rebound.example"}}), 403);
  EXPECT_EQ(redeem({{"Launch-Secret", "ours"}}), 200);
}

TEST_F(Intruders, NobodyElseCanReadADatabaseInAnOpenFolder) {
  using std::filesystem::perms;
  const TemporaryFolder folder;
  std::filesystem::permissions(folder.Path(), perms::all);
  Server::Options options;
  options.dataFolder = folder.Path();
  server.emplace(options);
  NewPlayer();
  for (const auto& file : std::filesystem::directory_iterator(folder.Path())) {
    EXPECT_EQ(file.status().permissions(), perms::owner_read | perms::owner_write) << file.path();
  }
}

TEST_F(Intruders, SlowConnectionsHoldNobodyUpAndAreDropped) {
  std::list<RawClient> slow;
  for (int i = 0; i < 20; ++i) slow.emplace_back(server->Url()).Say("GET / HTTP/1.1\r\nSlow: ");
  EXPECT_EQ(SignInPage().status, 200);
  EXPECT_FALSE(slow.front().HasEnded(0));

  const auto end = Clock::now() + 20s;
  while (Clock::now() < end && !slow.front().HasEnded(500)) slow.front().Say("z");
  EXPECT_LT(Clock::now(), end);
}

TEST_F(Intruders, AHeadMayComeInPieces) {
  RawClient phone(server->Url());
  for (const char* piece : {"GET / HTTP/1.1\r\nHost: localhost\r", "\n\r"}) {
    phone.Say(piece);
    EXPECT_FALSE(phone.HasEnded(100));
  }
  phone.Say("\n");
  EXPECT_TRUE(phone.HasEnded(3000));
}

TEST_F(Intruders, UnfinishedBodiesMakeRoomForOthers) {
  std::list<RawClient> unfinished;
  for (int i = 0; i < 200; ++i) {
    unfinished.emplace_back(server->Url()).Say("POST / HTTP/1.1\r\nHost: localhost\r\nContent-Length: 9\r\n\r\n");
  }
  EXPECT_EQ(SignInPage().status, 200);
  EXPECT_FALSE(unfinished.back().HasEnded(0));
}

TEST_F(Intruders, AGamesOwnServerAwaitsNoStrangersBody) {
  Server::Options options;
  options.launchSecret = "ours";
  server.emplace(options);
  RawClient stranger(server->Url()), game(server->Url());
  const std::string head = "POST /prod/shop HTTP/1.1\r\nHost: localhost\r\nContent-Length: 9\r\nLaunch-Secret: ";
  stranger.Say(head + "guessed\r\n\r\n");
  game.Say(head + "ours\r\n\r\n");
  EXPECT_TRUE(stranger.HasEnded(3000));
  EXPECT_FALSE(game.HasEnded(0));
}

TEST_F(Intruders, NoHeaderMakesAnAnswerCostMore) {
  Player player = NewPlayer();
  Upload(player, std::string(1000, 'x'));
  player.session["Range"] = "bytes=0-,0-,0-,0-";
  player.session["Accept-Encoding"] = "br, gzip";
  const Answer answer = Post("/users/savedata/download", player.session);
  EXPECT_EQ(answer.status, 200);
  EXPECT_EQ(answer.Text("savedata").size(), 1000u);
}

TEST_F(Intruders, NothingIsDoneForAClientThatHasLeft) {
  std::atomic<int> started = 0;
  std::promise<void> go;
  Server::Options options;
  options.clock = [&, mayGo = go.get_future().share()] {
    ++started;
    mayGo.wait();
    return TestServer::Monday;
  };
  const Server::LocalServer busy(options);
  const std::string request = "GET /prod/time HTTP/1.1\r\nHost: localhost\r\n\r\n";
  RawClient first(busy.Url()), last(busy.Url());
  first.Say(request);
  while (started == 0) std::this_thread::yield();
  for (int i = 0; i < 20; ++i) RawClient(busy.Url()).Say(request);
  last.Say(request);
  go.set_value();
  EXPECT_TRUE(last.HasEnded(3000));
  EXPECT_EQ(started, 2);
}

TEST_F(Intruders, WithNoHandleFreeTheServerStillAnswersWhomItHas) {
#if __has_feature(undefined_behavior_sanitizer)
  GTEST_SKIP() << "The sanitizer's own checks need free handles";
#endif
  RawClient known(server->Url());
  known.Say("POST / HTTP/1.1\r\nHost: localhost\r\nContent-Length: 2\r\n\r\n");
  EXPECT_FALSE(known.HasEnded(100));

  rlimit usual{};
  getrlimit(RLIMIT_NOFILE, &usual);
  const rlimit low{.rlim_cur = 64, .rlim_max = usual.rlim_max};
  setrlimit(RLIMIT_NOFILE, &low);
  std::vector<int> handles;
  for (int one = dup(0); one >= 0; one = dup(0)) handles.push_back(one);
  close(handles.back());
  handles.pop_back();
  RawClient stranger(server->Url());
  EXPECT_FALSE(known.HasEnded(100));
  known.Say("{}");
  EXPECT_TRUE(known.HasEnded(3000));

  for (const int one : handles) close(one);
  setrlimit(RLIMIT_NOFILE, &usual);
}

TEST_F(Intruders, HttpsBringsAWholeSave) {
  const TemporaryFolder folder;
  Server::Options options;
  options.dataFolder = folder.Path();
  server.emplace(options);
  const Player player = NewPlayer();
  const std::string save(4'000'000, 'x');
  Upload(player, save);

  options.certificate = folder / "certificate.pem";
  options.privateKey = folder / "key.pem";
  EXPECT_THROW(server.emplace(options), std::runtime_error);
  WriteCertificate(options.certificate, options.privateKey);
  server.emplace(options);

  RawClient client(server->Url());
  const std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> context(SSL_CTX_new(TLS_client_method()), SSL_CTX_free);
  const std::unique_ptr<SSL, void (*)(SSL*)> tls(SSL_new(context.get()), SSL_free);
  SSL_set_fd(tls.get(), client.descriptor);
  EXPECT_EQ(SSL_connect(tls.get()), 1);
  const std::string request =
      "POST /prod/users/savedata/download HTTP/1.1\r\nAuth: " + player.session.at("Auth") + "\r\n\r\n";
  EXPECT_GT(SSL_write(tls.get(), request.data(), static_cast<int>(request.size())), 0);
  std::string answer;
  std::array<char, 1 << 14> buffer;
  for (int count = 0; (count = SSL_read(tls.get(), buffer.data(), buffer.size())) > 0;) {
    answer.append(buffer.data(), count);
  }
  EXPECT_TRUE(answer.ends_with(save + "\"}}")) << answer.size();
}

TEST_F(Intruders, NoHttpsClientIsReadForAsLongAsItSends) {
  const TemporaryFolder folder;
  const std::filesystem::path certificate = folder / "certificate.pem", key = folder / "key.pem";
  WriteCertificate(certificate, key);
  const std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> context(SSL_CTX_new(TLS_method()), SSL_CTX_free);
  SSL_CTX_use_certificate_chain_file(context.get(), certificate.c_str());
  SSL_CTX_use_PrivateKey_file(context.get(), key.c_str(), SSL_FILETYPE_PEM);

  const auto sendByte = [](SSL* tls) { return SSL_write(tls, "x", 1); };
  const auto renewKeys = [](SSL* tls) {
    return SSL_key_update(tls, SSL_KEY_UPDATE_NOT_REQUESTED) == 1 ? SSL_do_handshake(tls) : 0;
  };
  for (int (*const send)(SSL*) : {+sendByte, +renewKeys}) {
    std::array<int, 2> ends{};
    socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends.data());
    const std::unique_ptr<SSL, void (*)(SSL*)> client(SSL_new(context.get()), SSL_free);
    BIO* const end = BIO_new_socket(ends[1], BIO_CLOSE);
    SSL_set_bio(client.get(), end, end);
    Server::Connection connection(ends[0], context.get());
    for (int i = 0; i < 9 && SSL_connect(client.get()) != 1; ++i) connection.ReadHead("");
    connection.ReadHead("");

    for (int i = 0; i < 100; ++i) ASSERT_EQ(send(client.get()), 1);
    connection.ReadHead("");
    int unread = 0;
    ioctl(ends[0], FIONREAD, &unread);
    EXPECT_GT(unread, 0);
    EXPECT_EQ(connection.At(), Server::Connection::Stage::Head);
  }
}

TEST_F(Intruders, EndlessHeadersAreCutOff) {
  RawClient client(server->Url());
  client.Say("GET / HTTP/1.1\r\n");
  for (int i = 0; i < 20; ++i) client.Say("Filler: " + std::string(1000, 'z') + "\r\n");
  EXPECT_TRUE(client.HasEnded(3000));
}

}  // namespace
}  // namespace Testing
