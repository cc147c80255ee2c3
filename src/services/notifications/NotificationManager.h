#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>

#include "core/Namespaces.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "services/notifications/LocalDateTime.h"
#include "services/notifications/NoticeType.h"

namespace Vessil {

/// Schedules the game's reminders with the system, and stores its own copy of the schedule so that the next launch can
/// rebuild it. Titles and messages are already localized. On a platform without notifications it only keeps the copy.
class NotificationManager : public Component {
 public:
  /// Days of absence.
  static constexpr std::array NotLoginNoticeList{3, 5, 7, 14, 30, 60, 90};
  static constexpr auto ChannelId = "channel_Quillo";
  static constexpr auto SmallIcon = "icon_0", LargeIcon = "icon_1";
  static constexpr Color IconColor = Color::White();
  static constexpr auto LocalNotificationSaveKey = "local_notification_save_key";

  struct LocalNotificationData {
    NoticeType id{};
    int index = 0;
    std::int64_t ticks = 0;  ///< Of a `LocalDateTime`.
    std::string title, message;

    void Fields(auto& field) {
      field("id", id);
      field("index", index);
      field("ticks", ticks);
      field("title", title);
      field("message", message);
    }
  };

  /// Only `NotLogin` and `TrainingComplete` have one reminder per index.
  static int GetScheduleId(NoticeType type, int index);

  /// Asks for permission, and restores the stored schedule whatever the answer.
  Task<> InitializeAsync();

  // Each replaces the reminder of the same schedule id. Fewer than 1 `seconds` are ignored.
  void AddLocalNotification(NoticeType type, std::string title, std::string message, std::int64_t seconds);
  void AddLocalNotification(NoticeType type, int index, std::string title, std::string message, std::int64_t seconds);
  void AddLocalNotification(NoticeType type, int index, std::string title, std::string message, LocalDateTime fireTime);

  void DeleteTypeLocalNotification(NoticeType type, int index);
  void DeleteTypeLocalNotification(NoticeType type);
  void DeleteAllNotification();
  /// Counts the reminders to come back from now.
  void NotLoginNotification();

  bool IsActiveNotice() const { return isActiveNotice; }
  void SetActiveNotice(bool isActive);

  /// By schedule id.
  const std::map<int, LocalNotificationData>& Schedule() const { return localNotificationSchedule; }

  void Created() override { startTime = LocalDateTime::Now(); }
  void PauseChanged(bool isPaused) override;
  /// A desktop window closes without pausing first.
  void Quitting() override { Save(); }

 private:
  void ReScheduleNotifications();
  void Save();

  std::map<int, LocalNotificationData> localNotificationSchedule;
  bool isActiveNotice = true, needSave = false;
  LocalDateTime startTime;  ///< Since when the game has been in front.
};

}  // namespace Vessil
