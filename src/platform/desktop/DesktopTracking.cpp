/*
 * Turns each tracking call into one JSON object and appends it as a line to a single file. All
 * calls go through Write, and StartUp is the one that removes the old file first, so whatever was
 * logged before it is lost.
 */
#include "platform/desktop/DesktopTracking.h"

#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"

namespace com::tolvek {

namespace {

// A file error is logged and goes no further, so a failed write costs its line but does not
// interrupt the caller.
void Write(Json::Members line, bool isFirst = false) {
  try {
    if (isFirst) FileSystem::I().Remove(DesktopTracking::File);
    FileSystem::I().Append(DesktopTracking::File, Json::Object(std::move(line)).Dump() + "\n");
  } catch (const FileError& error) {
    Log::Error(error.what());
  }
}

}  // namespace

void DesktopTracking::StartUp(const std::string&) { Write({{"attribution", "started"}}, true); }

void DesktopTracking::TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) {
  if (!revenue) return Write({{"token", token}});
  Write({{"token", token}, {"revenue", revenue->amount}, {"currency", revenue->currency}});
}

void DesktopTracking::TrackAdRevenue(const std::string& source, const AdRevenue& revenue) {
  Write({{"adSource", source},
         {"revenue", revenue.amount},
         {"currency", revenue.currency},
         {"network", revenue.network},
         {"unit", revenue.unitId},
         {"placement", revenue.placement}});
}

void DesktopTracking::LogEvent(const std::string& name, Json::Members parameters) {
  // The name goes in ahead of the caller's own parameters.
  parameters.insert(parameters.begin(), {"event", name});
  Write(std::move(parameters));
}

void DesktopTracking::SetUserId(const std::string& userId) { Write({{"userId", userId}}); }

}  // namespace com::tolvek
