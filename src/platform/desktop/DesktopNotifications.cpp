/*
 * Holds notifications until they are due and then shows them as banners in the game. At each frame
 * start, DeliverDue moves due entries from `scheduled` to `displayed`, and Flush then writes the
 * schedule if `isChanged` was set. Whatever alters `scheduled` must set that flag, or the file
 * keeps the old list.
 */
#include "platform/desktop/DesktopNotifications.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/task/Waits.h"
#include "engine/templates/Templates.h"
#include "engine/text/Label.h"

namespace com::tolvek {

namespace {

Task<> Expire(Node* banner) {
  co_await WaitRealSeconds(DesktopNotifications::BannerSeconds);
  banner->Destroy();
}

}  // namespace

DesktopNotifications::DesktopNotifications() {
  World::I().OnFrameStart.Subscribe(this, [this] {
    DeliverDue();
    Flush();
  });
}

void DesktopNotifications::Send(Notification notification) {
  // Ids given here count downwards. An id that is already scheduled is replaced by the new entry,
  // not doubled.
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
  // Due entries are copied out and removed before any is announced, because a handler of
  // OnReceived may send or cancel and so alter `scheduled` during the loop.
  std::vector<Notification> due;
  std::ranges::copy_if(scheduled, std::back_inserter(due), isDue);
  if (std::erase_if(scheduled, isDue)) isChanged = true;
  for (const Notification& notification : due) {
    // An entry for an unknown channel is dropped for good, as it has already left the schedule.
    if (!notification.id || !channels.contains(notification.channel)) continue;
    CancelDisplayed(*notification.id);
    displayed.push_back(notification);
    OnReceived.Raise(notification);
    // If a handler has just cancelled this notification, it is no longer last in the list and gets
    // no banner.
    if (!displayed.empty() && displayed.back().id == notification.id) ShowBanner(notification);
  }
}

void DesktopNotifications::ShowBanner(const Notification& notification) {
  if (banner) banner->Destroy();
  banner = &Templates::I().Instantiate("Platform/NotificationBanner", World::I().PersistentRoot());
  banner->FindDescendant("title")->GetComponent<Label>()->SetText(notification.title);
  banner->FindDescendant("body")->GetComponent<Label>()->SetText(notification.text);
  Start(banner, Expire(banner));
}

void DesktopNotifications::Flush() {
  // However many changes a frame brings, they cost one write.
  if (std::exchange(isChanged, false)) file.Change([this](auto& stored) { stored = scheduled; });
}

}  // namespace com::tolvek
