/*
 * Hands out session tokens and finds who stands behind a token that comes back. The sessions table
 * holds only a token's SHA-256, so OpenSession's return value is the one chance to pass the token
 * on, and each lookup hashes what it was sent.
 */
#include "server/base/Sessions.h"

#include "server/base/Calendar.h"
#include "server/base/Secrets.h"

namespace Server {
namespace {

// The game logs in again every half hour, but not while it sleeps, and a background call never does.
constexpr int64_t SessionSeconds = Calendar::Day;

std::string ApiName(Access kind) { return kind == Access::CooperationSession ? "cooperation" : "game"; }

}  // namespace

std::string OpenSession(Call& call, Access kind, const std::string& user, const std::string& transfer) {
  // Clears expired sessions of all users. The lookup asks for `expires > now`, so a session is
  // over from the very second it names.
  call.db.Run("DELETE FROM sessions WHERE expires <= ?", {call.now});
  std::string token = Secrets::NewToken();
  call.db.Run("INSERT INTO sessions VALUES (?, ?, ?, ?, ?)",
              {Secrets::Sha256(token), user, ApiName(kind), call.now + SessionSeconds, transfer});
  return token;
}

std::string SessionUser(Call& call, Access kind) {
  // The api is part of the match, so the cooperation API refuses a game token, and the reverse.
  const auto session = call.db.First("SELECT user FROM sessions WHERE token = ? AND api = ? AND expires > ?",
                                     {Secrets::Sha256(call.request.Header("Auth")), ApiName(kind), call.now});
  Require(session.has_value(), Error::SessionExpired);
  return session->Text(0);
}

Identity SignedIn(Call& call, const std::string& token) {
  const auto row = call.db.First(
      "SELECT identity, provider FROM sign_in_secrets WHERE secret = ? AND kind = 'token' AND expires > ?",
      {Secrets::Sha256(token), call.now});
  Require(row.has_value(), Error::SignInExpired);
  return {row->Text(0), row->Text(1)};
}

}  // namespace Server
