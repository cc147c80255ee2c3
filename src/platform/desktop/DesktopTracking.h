#pragma once

#include "platform/tracking/Analytics.h"
#include "platform/tracking/Attribution.h"

namespace com::tolvek {

/// Attribution and analytics that go no further than a file in the home folder, one JSON object to a line.
class DesktopTracking : public Attribution, public Analytics {
 public:
  static constexpr auto File = "platform/tracking.jsonl";

  /// Begins the file anew, so that it holds one launch and cannot grow for ever.
  void StartUp(const std::string& appToken) override;
  void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) override;
  void TrackAdRevenue(const std::string& source, const AdRevenue& revenue) override;
  void LogEvent(const std::string& name, Json::Members parameters) override;
  void SetUserId(const std::string& userId) override;
};

}  // namespace com::tolvek
