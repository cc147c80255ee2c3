/*
 * Runs the sign-in with an outside identity and the account linking that follows it. `Authorize`
 * stores a fresh random state in the session and opens the page; `TakeCode` checks the returning
 * link against that state and uses it up; the code then goes to `GetToken`. The remaining
 * functions each pair one endpoint with its callbacks.
 */
#include "network/OAuth2RestClient.h"

#include "core/localization/Languages.h"
#include "core/localization/Localization.h"
#include "core/utility/StringExtension.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/SecureRandom.h"
#include "network/api/OAuth2Api.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::OAuth2RestClient {

void Authorize(OAuth2AccountType type) {
  ApiSession& session = ApiSession::I();
  // 16 random bytes become 32 hex digits. Storing them replaces the state of an earlier attempt,
  // whose link then no longer matches. This has to happen before the query is built, since the
  // query carries the same value.
  session.signInState = ToLowerHex(SecureRandom::Bytes(16));
  const std::vector<QueryParameter> query = {{"identity_provider", OAuth2Response::Name(type)},
                                             {"response_type", "CODE"},
                                             {"scope", "email openid"},
                                             {"client_id", session.config.OAuth2ClientId},
                                             {"redirect_uri", Api::OAuth2Api::RedirectUri},
                                             {"state", session.signInState}};
  const std::string_view language = CodesOf(Localization::Language()).tag;
  session.host.OpenSignInPage(
      session.config.OAuth2Url + StringExtension::AddQuerieParameter("/oauth2/authorize", query),
      {{"Accept-Language", std::string(language)}});
}

std::optional<std::string> TakeCode(const SchemeManager::QueryMap& querieList) {
  // A missing key reads as an empty string, so absent and empty parameters are treated alike.
  const auto query = [&](const char* key) { return querieList.contains(key) ? querieList.at(key) : std::string(); };
  // A reference, so that clearing it below clears the session's own copy.
  std::string& expected = ApiSession::I().signInState;
  // The test for an empty `expected` is needed: with no sign-in pending, a link without a state
  // would otherwise compare equal. A rejected link leaves the state in place, so the real answer
  // can still arrive afterwards.
  if (expected.empty() || query("state") != expected || query("code").empty()) return std::nullopt;
  // Uses the state up, so opening the same link a second time yields nothing.
  expected.clear();
  return query("code");
}

void GetToken(const std::string& code, Action<> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::GetToken(code), onComplete, {onError});
}

void UserLickAccount(Action<const OAuthStatusData&> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::UserLickAccount(), onComplete, {onError});
}

void GetStatus(Action<const OAuthStatusDataList&> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::GetStatus(), onComplete, {onError});
}

void UnlinkByName(const std::string& name, Action<> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::UnlinkByName(name), onComplete, {onError});
}

void GetUserData(Action<const CognitoUserData&> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::GetUserData(), onComplete, {onError});
}

void UnlinkById(const std::string& id, Action<> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::UnlinkById(id), onComplete, {onError});
}

void CreateTransferId(const std::string& id, Action<const std::string&> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::CreateTransferId(id), MemberIn<std::string>("tid"), onComplete, {onError});
}

void CogniteUserDelete(Action<> onComplete, Action<int> onError) {
  Subscribe(Api::OAuth2Api::CogniteUserDelete(), onComplete, {onError});
}

}  // namespace Vessil::Network::OAuth2RestClient
