/*
 * Turns ids and lengths of time into the short texts that screens show. The functions keep no
 * state, and the unit words come from the Common sheet of the localisation. Times are whole
 * seconds, split by the constants of the clock class.
 */
#include <fmt/format.h>

#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"

namespace Vessil {
namespace {

std::string Unit(const char* key) { return Localization::GetText(LocalizeSheet::Common, key); }

}  // namespace

// Groups the first nine characters by three and drops those after them; a shorter id comes back as
// it is.
std::string UserCommonManager::GetFormattedId(std::string_view id) {
  if (id.size() < 9) return std::string(id);
  return fmt::format("{}.{}.{}", id.substr(0, 3), id.substr(3, 3), id.substr(6, 3));
}

std::string UserCommonManager::GetTimeText(std::int64_t time, int size) {
  // Largest unit first, so the first one that fits ends the search: 90000 seconds give 1 and the
  // word for days, without the hour left over.
  for (const auto& [seconds, key] : {std::pair{Day, "Day"}, {Hour, "Hour"}, {Minute, "Minute"}, {1, "Second"}}) {
    if (time < seconds) continue;
    const std::string number = std::to_string(time / seconds);
    return (size > 0 ? Define::SizeHtmlText(number, size) : number) + Unit(key);
  }
  return {};
}

std::string UserCommonManager::GetTimeFormat(std::int64_t time) {
  std::string text;
  // Units with a count of 0 are skipped, so 3605 seconds show one hour and five seconds, with no
  // minutes between.
  for (const auto& [count, key] :
       {std::pair{time / Hour, "Hour"}, {time % Hour / Minute, "Minute"}, {time % Minute, "Second"}}) {
    if (count > 0) text += std::to_string(count) + Unit(key);
  }
  // Only a time without a positive count gets here empty; it still shows zero seconds rather than
  // nothing.
  return text.empty() ? "0" + Unit("Second") : text;
}

std::string UserCommonManager::GetTimeFormatMinute(std::int64_t time) {
  return fmt::format("{:02}:{:02}", time / Minute, time % Minute);
}

std::string UserCommonManager::GetTimeFormatHour(std::int64_t time) {
  // The hour's remainder is below 3600, so the minutes stay below 60.
  return fmt::format("{:02}:{}", time / Hour, GetTimeFormatMinute(time % Hour));
}

std::string UserCommonManager::GetTimeFormatHourOrMinute(std::int64_t time) {
  // Dividing by 60 first makes the same formatter show hours and minutes: 7500 seconds become 125,
  // shown as "02:05". Exactly one hour still counts as minutes and shows "60:00".
  return GetTimeFormatMinute(time <= Hour ? time : time / Minute);
}

}  // namespace Vessil
