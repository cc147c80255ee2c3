/*
 * Keeps the reminders in a schedule in memory, mirrors each change to the notification centre and
 * stores the schedule in the preferences. Adding and deleting change both copies and set
 * `needSave`; pausing writes the schedule out if that is set. At launch, once the permission is
 * settled, the stored list is read back and whatever is still ahead is scheduled anew. Without a
 * notification centre the schedule is still kept and saved.
 */
#include "services/notifications/NotificationManager.h"

#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/data/Record.h"
#include "engine/files/Preferences.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "platform/notifications/NotificationCenter.h"

namespace Vessil {

namespace {

/// A reminder this close at launch would come due before the player is in the game.
constexpr int RestoreMarginSeconds = 10;

// Each element is a string that holds JSON of its own, as `Save` writes it. A bad one gives
// nothing, so the other reminders still load.
std::optional<NotificationManager::LocalNotificationData> ReadEntry(const Json& element) {
  try {
    const std::optional<Json> entry = Json::Parse(element.AsString());
    if (entry) return FromJson<NotificationManager::LocalNotificationData>(*entry);
  } catch (const JsonError& error) {
    Log::Error(Format("Skipping a stored reminder: {0}", error.what()));
  }
  return std::nullopt;
}

}  // namespace

// `NotLogin` and `TrainingComplete` can have several reminders at once, so their index is appended
// in two digits or more: kind 100 with index 3 gives 10003, and kind 103 with index 100 gives
// 103100. The other kinds ignore the index and have one reminder each.
int NotificationManager::GetScheduleId(NoticeType type, int index) {
  const int kind = static_cast<int>(type);
  if (type != NoticeType::NotLogin && type != NoticeType::TrainingComplete) return kind;
  std::int64_t shift = 100;
  while (shift <= index) shift *= 10;
  return static_cast<int>(kind * shift + index);
}

Task<> NotificationManager::InitializeAsync() {
  if (!NotificationCenter::IsNull()) {
    NotificationCenter& center = NotificationCenter::I();
    center.RequestPermission();
    // Looks once a frame until the player has answered. A refusal ends the wait as well, and the
    // schedule is restored either way.
    while (true) {
      Log::Info(Format("request.Status:{0}", EnumName(center.Permission())));
      if (center.Permission() != NotificationPermission::Pending) break;
      co_await NextFrame();
    }
    center.RegisterChannel({.id = ChannelId, .name = "Local Push"});
    center.OnReceived.Subscribe(this, [this](const Notification& received) {
      // `startTime` is the last resume, or `Max` during a pause. A reminder that fired while the
      // game was paused therefore stays on display, and one that fires during play is taken down.
      const bool cameDuringPlay = LocalDateTime::FromUnix(received.fireTime) >= startTime;
      if (received.channel == ChannelId && cameDuringPlay) NotificationCenter::I().CancelDisplayed(*received.id);
    });
  }
  ReScheduleNotifications();
}

void NotificationManager::AddLocalNotification(NoticeType type, std::string title, std::string message,
                                               std::int64_t seconds) {
  AddLocalNotification(type, 0, std::move(title), std::move(message), seconds);
}

void NotificationManager::AddLocalNotification(NoticeType type, int index, std::string title, std::string message,
                                               std::int64_t seconds) {
  // A time that has come or passed adds nothing, and a reminder already held under the same id
  // stays.
  if (seconds < 1) return;
  AddLocalNotification(type, index, std::move(title), std::move(message), LocalDateTime::Now().AddSeconds(seconds));
}

void NotificationManager::AddLocalNotification(NoticeType type, int index, std::string title, std::string message,
                                               LocalDateTime fireTime) {
  if (!isActiveNotice) return;
  const int id = GetScheduleId(type, index);
  // Replaces any entry with this id. The texts are copied here because the call to `Send` below
  // moves them away.
  localNotificationSchedule[id] = {type, index, fireTime.ticks, title, message};
  needSave = true;
  Log::Info(Format("localNotificationSchedule.Count:{0}\n{1}\n{2}\n{3}", localNotificationSchedule.size(), fireTime,
                   title, message));
  if (NotificationCenter::IsNull()) return;
  NotificationCenter::I().Send({.id = id,
                                .channel = ChannelId,
                                .title = std::move(title),
                                .text = std::move(message),
                                .smallIcon = SmallIcon,
                                .largeIcon = LargeIcon,
                                .fireTime = fireTime.ToUnix(),
                                .color = IconColor});
}

void NotificationManager::DeleteTypeLocalNotification(NoticeType type, int index) {
  const int id = GetScheduleId(type, index);
  localNotificationSchedule.erase(id);
  needSave = true;
  if (!NotificationCenter::IsNull()) NotificationCenter::I().CancelScheduled(id);
}

void NotificationManager::DeleteTypeLocalNotification(NoticeType type) {
  // The indexes are collected first, since deleting inside the loop would erase the map entry that
  // the loop stands on.
  std::vector<int> indexes;
  for (const auto& [id, entry] : localNotificationSchedule) {
    if (entry.id == type) indexes.push_back(entry.index);
  }
  for (const int index : indexes) DeleteTypeLocalNotification(type, index);
}

void NotificationManager::DeleteAllNotification() {
  localNotificationSchedule.clear();
  needSave = true;
  if (!NotificationCenter::IsNull()) NotificationCenter::I().CancelAllScheduled();
}

void NotificationManager::NotLoginNotification() {
  for (int index = 0; index < std::ssize(NotLoginNoticeList); ++index) {
    const int days = NotLoginNoticeList[index];
    const std::string term = Format("Notification/NotLoginPhrase{0}", days);
    // Each call starts the whole series again from now. A list value of 3 takes the texts under
    // "Notification/NotLoginPhrase3" and comes due three days from this moment.
    DeleteTypeLocalNotification(NoticeType::NotLogin, index);
    AddLocalNotification(NoticeType::NotLogin, index, Localization::GetText(term + "_Title"),
                         Localization::GetText(term + "_Message"), days * UserCommonManager::Day);
  }
}

void NotificationManager::SetActiveNotice(bool isActive) {
  isActiveNotice = isActive;
  if (!isActive) DeleteAllNotification();
}

void NotificationManager::PauseChanged(bool isPaused) {
  startTime = isPaused ? LocalDateTime::Max() : LocalDateTime::Now();
  if (isPaused) Save();
}

void NotificationManager::ReScheduleNotifications() {
  // Clears only the memory and the notification centre. The stored text is untouched until the
  // next `Save`, so it can still be read below.
  DeleteAllNotification();
  const std::optional<Json> list = Json::Parse(Preferences::I().GetString(LocalNotificationSaveKey, "[]"));
  if (!list || !list->IsArray()) return;
  const LocalDateTime threshold = LocalDateTime::Now().AddSeconds(RestoreMarginSeconds);
  for (const Json& element : list->AsArray()) {
    const auto entry = ReadEntry(element);
    if (!entry) continue;
    const LocalDateTime fireTime{entry->ticks};
    // The margin itself is excluded: at 12:00:00 a reminder for 12:00:10 is dropped and one for
    // 12:00:11 is kept.
    const bool isAhead = fireTime > threshold;
    Log::Info(Format("ID:{0} FireTime: {1} Now: {2} {3}", static_cast<int>(entry->id), fireTime, threshold,
                     isAhead ? "True" : "False"));
    if (isAhead) AddLocalNotification(entry->id, entry->index, entry->title, entry->message, fireTime);
  }
}

void NotificationManager::Save() {
  if (!needSave) return;
  Json::Array list;
  for (const auto& [id, entry] : localNotificationSchedule) list.emplace_back(ToJson(entry).Dump());
  const std::string text = Json(std::move(list)).Dump();
  Preferences::I().SetString(LocalNotificationSaveKey, text);
  // If the write fails the flag stays set, so the next pause tries again.
  needSave = !Preferences::I().Save();
  Log::Info("Save json: " + text);
}

}  // namespace Vessil
