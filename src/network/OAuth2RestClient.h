#pragma once

#include <optional>
#include <string>

#include "core/SchemeManager.h"
#include "engine/base/Action.h"
#include "network/records/OAuth2Data.h"

/// Signing in with an outside identity, and linking it to the account. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::OAuth2RestClient {

/// Opens the sign-in page. Its answer comes back as a deep link, whose query goes to `TakeCode`.
void Authorize(OAuth2AccountType type);
/// The code in a deep link's query, if the link answers the latest `Authorize`, and only once. Anyone can open a link:
/// ignore one that yields nothing.
std::optional<std::string> TakeCode(const SchemeManager::QueryMap& querieList);
/// Trades the code for the sign-in token, which the request layer keeps.
void GetToken(const std::string& code, Action<> onComplete, Action<int> onError = {});

// On behalf of the current game account.
void UserLickAccount(Action<const OAuthStatusData&> onComplete, Action<int> onError = {});
void GetStatus(Action<const OAuthStatusDataList&> onComplete, Action<int> onError = {});
void UnlinkByName(const std::string& name, Action<> onComplete, Action<int> onError = {});

// On behalf of the signed-in identity; `id` is the user id of the account that it is linked to.
void GetUserData(Action<const CognitoUserData&> onComplete, Action<int> onError = {});
void UnlinkById(const std::string& id, Action<> onComplete, Action<int> onError = {});
void CreateTransferId(const std::string& id, Action<const std::string&> onComplete, Action<int> onError = {});
/// Cleans up after a sign-in that led nowhere.
void CogniteUserDelete(Action<> onComplete, Action<int> onError = {});

}  // namespace Vessil::Network::OAuth2RestClient
