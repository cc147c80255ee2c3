/*
 * Ties the invitation endpoints to typed callbacks: each function hands a server call, a reader
 * for its payload and the callbacks to the delivery layer.
 */
#include "network/FriendInvitationRestClient.h"

#include "network/api/FriendInvitationApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::FriendInvitationRestClient {

void Invitation(const std::string& id, Action<bool> completed, Action<int> onError) {
  // A status other than "success" counts as a normal reply, so `completed` gets false.
  const auto isAccepted = [](const Json& payload) { return TextOf(payload, "status") == "success"; };
  Subscribe(Api::FriendInvitationApi::Invitation(id), isAccepted, completed, {onError});
}

void GetInvitationCount(Action<int> completed, Action<int> onError) {
  Subscribe(Api::FriendInvitationApi::GetInvitationCount(), NumberIn<int>("count"), completed, {onError});
}

}  // namespace Vessil::Network::FriendInvitationRestClient
