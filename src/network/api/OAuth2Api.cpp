/*
 * Trades a sign-in code for an id token and deletes the linked external user. Both work on the
 * shared session.authToken, which UserLickAccount also sends, so GetToken has to finish first.
 */
#include "network/api/OAuth2Api.h"

#include "network/request/RestException.h"

namespace Vessil::Network::Api::OAuth2Api {

ServerCall GetToken(std::string code) {
  ApiSession& session = ApiSession::I();
  const Json form = Json::Object({{"grant_type", "authorization_code"},
                                  {"scope", "openid"},
                                  {"client_id", session.config.OAuth2ClientId},
                                  {"redirect_uri", RedirectUri},
                                  {"code", code}});
  const auto result = co_await SendRequestToCognito(RequestType::Post, "/oauth2/token", form);
  // No result leaves the earlier token as it was.
  if (!result) co_return std::nullopt;

  // Going on with an earlier token would act for whoever signed in before.
  const Json* token = result->JsonObject.Find("id_token");
  // A missing or non-text id_token stores "", so the old token is gone before the throw.
  session.authToken = token && token->IsString() ? token->AsString() : "";
  if (session.authToken.empty()) throw BadResultException();
  co_return result;
}

ServerCall CogniteUserDelete() {
  ApiSession& session = ApiSession::I();
  // A copy, because the session's token may change during the await.
  const std::string token = session.authToken;
  // With nothing to delete, no request goes out and the caller gets an empty result, not nullopt.
  if (token.empty()) co_return ResultData{};
  const auto result = co_await PostWithAuthToken("/users/link/external/delete");
  if (result && session.authToken == token) session.authToken.clear();
  co_return result;
}

}  // namespace Vessil::Network::Api::OAuth2Api
