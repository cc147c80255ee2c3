/*
 * Signs a test identity in by the OAuth 2 code flow. The authorize page offers links that each
 * carry a fresh code, and the token endpoint trades such a code for a token. Both secrets come
 * from Issue and share one table, told apart by their kind.
 */
#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Secrets.h"
#include "server/base/Sessions.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

constexpr const char* RedirectAddress = "quillo://oauth2";
constexpr int64_t CodeSeconds = 10 * Calendar::Minute;
constexpr int64_t TokenSeconds = Calendar::Hour;

// Stores only the hash of the new secret, so the returned string is the one readable copy, and
// Token must hash what it receives to find the row.
std::string Issue(Call& call, const char* kind, const Identity& identity, int64_t seconds) {
  call.db.Run("DELETE FROM sign_in_secrets WHERE expires <= ?", {call.now});
  std::string secret = Secrets::NewToken();
  call.db.Run("INSERT INTO sign_in_secrets VALUES (?, ?, ?, ?, ?)",
              {Secrets::Sha256(secret), kind, identity.name, identity.provider, call.now + seconds});
  return secret;
}

void CheckClient(const Call& call) {
  Require(call.request.Query("client_id") == call.options.oauth2ClientId &&
              call.request.Query("redirect_uri") == RedirectAddress,
          Error::Malformed);
}

/// Safe both in an address and in HTML.
std::string PercentEncode(const std::string& text) {
  std::string encoded;
  // Unsigned, because std::isalnum is undefined for negative values. A space comes out as %20.
  for (const unsigned char c : text) {
    encoded += std::isalnum(c) ? std::string(1, static_cast<char>(c)) : fmt::format("%{:02X}", c);
  }
  return encoded;
}

/// The sign-in page in the first language that the browser asks for. Each page says which it is in: <html lang="de">.
std::string PageFor(const std::string& languages) {
  for (const char* folder : Texts::Languages) {
    std::string page = Texts::Page("sign_in", folder);
    const size_t tag = page.find("lang=\"") + 6;
    // Only the header's beginning is compared, so a page marked de serves "de-AT,en". A header
    // that matches no page gets the default one.
    if (languages.starts_with(std::string_view(page).substr(tag, page.find('"', tag) - tag))) return page;
  }
  return Texts::Page("sign_in");
}

/// Each test identity is a link straight back into the game, carrying a code of its own.
Response Authorize(Call& call) {
  CheckClient(call);
  const std::string provider = call.request.Query("identity_provider");
  Require(provider == "Google" || provider == "SignInWithApple", Error::Malformed);
  const auto link = [&](const char* person) {
    return fmt::format("{}?code={}&amp;state={}", RedirectAddress,
                       Issue(call, "code", {provider + '_' + person, provider}, CodeSeconds),
                       PercentEncode(call.request.Query("state")));
  };
  // The page is loaded at run time, so fmt cannot check it during compilation; a literal brace in
  // it must be doubled.
  return Response::Html(fmt::format(fmt::runtime(PageFor(call.request.Header("Accept-Language"))),
                                    fmt::arg("Amber", link("Amber")), fmt::arg("Basil", link("Basil")),
                                    fmt::arg("Clover", link("Clover")),
                                    fmt::arg("unlessShared", call.options.isEmbedded ? " hidden" : "")));
}

Response Token(Call& call) {
  CheckClient(call);
  Require(call.request.Query("grant_type") == "authorization_code", Error::Malformed);
  // Finding and deleting are one statement, so a code works once. One issued at 1000 expires at
  // 1600: it is taken at 1599 and refused at 1600.
  const auto code = call.db.First(
      "DELETE FROM sign_in_secrets WHERE secret = ? AND kind = 'code' AND expires > ? RETURNING identity, provider",
      {Secrets::Sha256(call.request.Query("code")), call.now});
  Require(code.has_value(), Error::SignInCodeSpent);
  const std::string token = Issue(call, "token", {code->Text(0), code->Text(1)}, TokenSeconds);
  return {.body = Json{{"id_token", token}, {"token_type", "Bearer"}, {"expires_in", TokenSeconds}}.dump()};
}

}  // namespace

void ServeSignIn(Router& router) {
  router.Raw("GET /oauth2/authorize", Access::Anyone, Authorize);
  router.Raw("POST /oauth2/token", Access::Anyone, Token);
}

}  // namespace Server
