#pragma once

#include <cstdint>
#include <string_view>

#include "services/notifications/NoticeType.h"

namespace Vessil::MainGame::Data {

/// Schedules a notification for a moment of the game clock, in place of the last of its type and index. The texts are
/// "Notification/<topic>_Title" and one of the topic's three messages.
void ScheduleReminder(NoticeType type, std::string_view topic, std::int64_t time, int index = 0);

}  // namespace Vessil::MainGame::Data
