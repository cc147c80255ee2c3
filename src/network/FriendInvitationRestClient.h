#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"

/// Who invited whom. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::FriendInvitationRestClient {

/// Names the player who invited this one; `completed` learns whether the server accepted the id.
void Invitation(const std::string& id, Action<bool> completed, Action<int> onError = {});
void GetInvitationCount(Action<int> completed, Action<int> onError = {});

}  // namespace Vessil::Network::FriendInvitationRestClient
