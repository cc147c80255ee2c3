#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

struct NotificationChannel {
  std::string id, name, description = " ";
};

struct Notification {
  std::optional<int> id;  ///< Replaces the scheduled one of the same id; none lets the system choose.
  std::string channel, title, text, smallIcon, largeIcon;
  double fireTime = 0;  ///< Unix seconds by the device's clock.
  Color color = Color::White();

  void Fields(auto& field) {
    field("id", id);
    field("channel", channel);
    field("title", title);
    field("text", text);
    field("fireTime", fireTime);
  }
};

enum class NotificationPermission { Pending, Allowed, Denied, Blocked };

/// The system's notifications, which come due whether or not the game runs.
class NotificationCenter : public Service<NotificationCenter> {
 public:
  virtual ~NotificationCenter() = default;

  virtual void RequestPermission() = 0;
  virtual NotificationPermission Permission() const = 0;
  virtual void RegisterChannel(const NotificationChannel& channel) = 0;

  virtual void Send(Notification notification) = 0;
  virtual void CancelScheduled(int id) = 0;
  virtual void CancelAllScheduled() = 0;
  /// Takes away one that has come due.
  virtual void CancelDisplayed(int id) = 0;

  /// One has come due while the game runs.
  Event<const Notification&> OnReceived;
};

}  // namespace com::tolvek
