/*
 * Posts friend invitation calls with the JWT: one carries an id, the other asks for a count
 * without a body.
 */
#pragma once

#include <string>

#include "network/request/Senders.h"

/// The endpoints behind `FriendInvitationRestClient`.
namespace Vessil::Network::Api::FriendInvitationApi {

inline ServerCall Invitation(const std::string& id) { return PostWithJWT("/users/invite", Json::Object({{"id", id}})); }
inline ServerCall GetInvitationCount() { return PostWithJWT("/users/invite/count"); }

}  // namespace Vessil::Network::Api::FriendInvitationApi
