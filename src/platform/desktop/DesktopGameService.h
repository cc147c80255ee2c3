#pragma once

#include "platform/achievements/GameService.h"
#include "platform/desktop/Stored.h"

namespace com::tolvek {

/// Signs anyone in, and keeps the best progress of each achievement in a file.
class DesktopGameService : public GameService {
 public:
  bool IsSignedIn() const override { return isSignedIn; }
  Task<bool> SignIn() override { co_return isSignedIn = true; }
  Task<std::vector<Achievement>> LoadAchievements() override { co_return *achievements; }
  Task<bool> ReportProgress(std::string id, double progress) override;
  void ShowAchievements() override;

 private:
  Stored<std::vector<Achievement>> achievements{"achievements"};
  bool isSignedIn = false;
};

}  // namespace com::tolvek
