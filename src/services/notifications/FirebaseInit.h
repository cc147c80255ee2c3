#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "platform/notifications/PushService.h"

namespace Vessil {

/// Starts the push service from the first scene, and shows a message that arrives during play as a notification.
class FirebaseInit : public Component {
 public:
  static constexpr auto ChannelId = "remote_notification_channel_id";

  /// Without the service's dependencies the game goes on without push.
  Task<> InitializeAsync();

 private:
  static void OnMessageReceived(const PushMessage& message);
};

}  // namespace Vessil
