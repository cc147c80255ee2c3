/*
 * Sets up push messages in order: the channel, the dependency check, the service, then the
 * handlers. If the dependencies are not available it stops after logging, with the channel
 * registered but the service not started and nothing subscribed. Messages that arrive later are
 * turned into notifications on that channel.
 */
#include "services/notifications/FirebaseInit.h"

#include "core/Director.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/task/Time.h"
#include "engine/text/Format.h"
#include "platform/notifications/NotificationCenter.h"
#include "services/notifications/NotificationManager.h"
#include "services/tracking/TrackingManager.h"

namespace Vessil {

Task<> FirebaseInit::InitializeAsync() {
  NotificationCenter::I().RegisterChannel({.id = ChannelId, .name = "Remote Push"});
  PushService& push = PushService::I();
  const PushService::DependencyStatus status = co_await push.CheckAndFixDependencies();
  if (status != PushService::DependencyStatus::Available) {
    Log::Error(Format("Push messages are off: {0}", EnumName(status)));
    co_return;
  }
  push.StartUp();
  // This component goes with the first scene, and the handlers must last for the whole run.
  const Object* owner = &Director::I().Notification();
  push.OnToken.Subscribe(owner, [] { Log::Info("Received a registration token"); });
  push.OnMessage.Subscribe(owner, &OnMessageReceived);
  Director::I().Tracking().SetFirebaseUserId();
}

void FirebaseInit::OnMessageReceived(const PushMessage& message) {
  Log::Info("Received a new message from: " + message.from);
  // Without a notification part there is no title or body to show, and a message that was opened
  // has already had the player's attention.
  if (!message.notification || message.wasOpened) return;
  // The fire time is the present moment, so this is due at once, unlike a scheduled reminder.
  NotificationCenter::I().Send({.channel = ChannelId,
                                .title = message.notification->title,
                                .text = message.notification->body,
                                .smallIcon = NotificationManager::SmallIcon,
                                .fireTime = Time::UnixNow(),
                                .color = NotificationManager::IconColor});
}

}  // namespace Vessil
