#include "platform/desktop/DesktopNotifications.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace com::tolvek {

DesktopNotifications::DesktopNotifications() {
  World::I().OnFrameStart.Subscribe(this, [this] {
    DeliverDue();
    Flush();
  });
}

void DesktopNotifications::Send(Notification notification) {
  if (!notification.id) notification.id = --lastOwnId;
  CancelScheduled(*notification.id);
  scheduled.push_back(std::move(notification));
  isChanged = true;
}

void DesktopNotifications::CancelScheduled(int id) {
  if (std::erase_if(scheduled, [&](const Notification& entry) { return entry.id == id; })) isChanged = true;
}

void DesktopNotifications::CancelAllScheduled() {
  if (!std::exchange(scheduled, {}).empty()) isChanged = true;
}

void DesktopNotifications::CancelDisplayed(int id) {
  std::erase_if(displayed, [&](const Notification& entry) { return entry.id == id; });
}

void DesktopNotifications::DeliverDue() {
  const auto isDue = [now = Time::UnixNow()](const Notification& entry) { return entry.fireTime <= now; };
  std::vector<Notification> due;
  std::ranges::copy_if(scheduled, std::back_inserter(due), isDue);
  if (std::erase_if(scheduled, isDue)) isChanged = true;
  for (const Notification& notification : due) {
    if (!notification.id || !channels.contains(notification.channel)) continue;
    CancelDisplayed(*notification.id);
    displayed.push_back(notification);
    OnReceived.Raise(notification);
  }
}

void DesktopNotifications::Flush() {
  if (std::exchange(isChanged, false)) file.Change([this](auto& stored) { stored = scheduled; });
}

}  // namespace com::tolvek
