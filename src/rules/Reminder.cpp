/*
 * Builds a local notification from a topic's localized texts, drawing the message at random so
 * that repeated reminders can differ.
 */
#include "rules/Reminder.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/base/Random.h"
#include "engine/text/Format.h"
#include "services/notifications/NotificationManager.h"

namespace Vessil::MainGame::Data {

void ScheduleReminder(NoticeType type, std::string_view topic, std::int64_t time, int index) {
  constexpr int MessageCount = 3;
  const std::string term = Localization::Term(LocalizeSheet::Notification, topic);
  // The number becomes part of the key: a draw of 1 looks up `<term>1_Message`.
  const int message = Random::Shared().Range(0, MessageCount);
  // The notification takes a delay, not a moment: 4600 at a clock of 1000 gives 3600.
  Director::I().Notification().AddLocalNotification(type, index, Localization::GetText(term + "_Title"),
                                                    Localization::GetText(Format("{0}{1}_Message", term, message)),
                                                    time - Director::I().UserCommon().NowTimeValue());
}

}  // namespace Vessil::MainGame::Data
