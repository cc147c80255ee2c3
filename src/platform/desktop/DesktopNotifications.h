#pragma once

#include <set>
#include <vector>

#include "engine/base/Handle.h"
#include "engine/scene/Node.h"
#include "platform/desktop/Stored.h"
#include "platform/notifications/NotificationCenter.h"

namespace com::tolvek {

/// Keeps the schedule in a file and lets it come due while the game runs. What the game does not take away at once
/// shows as a banner at the top of the window.
class DesktopNotifications : public NotificationCenter, public Object {
 public:
  static constexpr double BannerSeconds = 4;

  DesktopNotifications();
  ~DesktopNotifications() override { Flush(); }

  void RequestPermission() override { permission = NotificationPermission::Allowed; }
  NotificationPermission Permission() const override { return permission; }
  void RegisterChannel(const NotificationChannel& channel) override { channels.insert(channel.id); }
  void Send(Notification notification) override;
  void CancelScheduled(int id) override;
  void CancelAllScheduled() override;
  void CancelDisplayed(int id) override;

  const std::vector<Notification>& Scheduled() const { return scheduled; }
  /// Those that have come due in this run and were not taken away.
  const std::vector<Notification>& Displayed() const { return displayed; }

 private:
  void DeliverDue();
  /// Replaces the one before.
  void ShowBanner(const Notification& notification);
  /// Changes come in bursts, so they are written once a frame.
  void Flush();

  Stored<std::vector<Notification>> file{"notifications"};
  std::vector<Notification> scheduled = *file, displayed;
  std::set<std::string> channels;
  Handle<Node> banner;
  NotificationPermission permission = NotificationPermission::Pending;
  int lastOwnId = 0;  ///< Counts down, clear of the game's ids.
  bool isChanged = false;
};

}  // namespace com::tolvek
