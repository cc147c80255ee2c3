#pragma once

#include <memory>
#include <string>

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil {

/// Everything of the game that lives from launch to quit, on a running engine: the saves, the server session, the
/// `Director` and its managers. Constructing it is the start-up, short of the first scene; destroying it is a normal
/// quit, and empties the world.
class Game {
 public:
  /// `serverUrl` has no slash at its end.
  Game(FileSystem& files, const std::string& serverUrl, bool hasOwnServer = false);
  ~Game();

 private:
  struct Members;

  std::unique_ptr<Members> members;
};

}  // namespace Vessil
