#pragma once

#include <map>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/Service.h"

namespace com::tolvek {

/// The browser tab that the platform lays over the game, as for signing in. Pages answer through links to the game.
class CustomTabs : public Engine::Service<CustomTabs> {
 public:
  virtual ~CustomTabs() = default;

  /// `headers` go with the request for that one page. `onCanceled` runs if the player closes the tab, but not if a link
  /// to the game or `Dismiss` does.
  virtual void OpenURL(const std::string& url, const std::map<std::string, std::string>& headers,
                       Engine::Action<> onCanceled = {}) = 0;
  /// Closes the newest tab, if it is still open.
  virtual void Dismiss() = 0;
};

}  // namespace com::tolvek
