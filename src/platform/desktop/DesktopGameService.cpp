/*
 * Keeps achievement progress in a stored list, and shows it as lines of text on a sheet.
 */
#include "platform/desktop/DesktopGameService.h"

#include <algorithm>

#include "engine/text/Format.h"
#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

Task<bool> DesktopGameService::ReportProgress(std::string id, double progress) {
  co_return achievements.Change([&](std::vector<Achievement>& stored) {
    auto found = std::ranges::find(stored, id, &Achievement::id);
    // Takes the iterator that insert returns, since growing the vector may invalidate the old one.
    if (found == stored.end()) found = stored.insert(found, {id});
    // Progress never falls: with 40 stored, a report of 25 leaves 40, and one of 130 gives 100.
    found->progress = std::clamp(progress, found->progress, 100.0);
  });
}

void DesktopGameService::ShowAchievements() {
  std::string list;
  for (const Achievement& achievement : *achievements)
    list += Format("{0}: {1:N0}%\n", achievement.id, achievement.progress);
  Sheet::Open("ListSheet").SetDetail(list);
}

}  // namespace com::tolvek
