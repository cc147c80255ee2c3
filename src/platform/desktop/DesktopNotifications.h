#pragma once

#include <set>
#include <vector>

#include "platform/desktop/Stored.h"
#include "platform/notifications/NotificationCenter.h"

namespace com::tolvek {

/// Keeps the schedule in a file and lets it come due while the game runs. Nothing appears on the desktop.
class DesktopNotifications : public NotificationCenter, public Object {
 public:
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
  /// Changes come in bursts, so they are written once a frame.
  void Flush();

  Stored<std::vector<Notification>> file{"notifications"};
  std::vector<Notification> scheduled = *file, displayed;
  std::set<std::string> channels;
  NotificationPermission permission = NotificationPermission::Pending;
  int lastOwnId = 0;  ///< Counts down, clear of the game's ids.
  bool isChanged = false;
};

}  // namespace com::tolvek
