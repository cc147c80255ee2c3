/*
 * Sets out what the game can ask of a player account with achievements; what needs waiting for is
 * a task.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

struct Achievement {
  std::string id;
  double progress = 0;  ///< Percent.

  // Passes each member by reference under its name, so that one list of fields can serve both
  // reading and writing.
  void Fields(auto& field) {
    field("id", id);
    field("progress", progress);
  }
};

/// The store's player account and its achievements.
class GameService : public Service<GameService> {
 public:
  virtual ~GameService() = default;

  virtual bool IsSignedIn() const = 0;
  virtual Task<bool> SignIn() = 0;
  virtual Task<std::vector<Achievement>> LoadAchievements() = 0;
  virtual Task<bool> ReportProgress(std::string id, double progress) = 0;
  virtual void ShowAchievements() = 0;
};

}  // namespace com::tolvek
