#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Service.h"
#include "engine/scene/Component.h"

namespace com::tolvek {

/// One web page shown inside the game. It starts hidden, and goes with its node.
class InAppBrowser : public Engine::Component {
 public:
  struct Callbacks {
    Engine::Action<const std::string&> onMessage;  ///< Sent by the page, and no more to be trusted than it is.
    Engine::Action<const std::string&> onError;
    Engine::Action<const std::string&> onLoaded;
  };

  virtual void LoadUrl(const std::string& url) = 0;
  /// From the edges of the screen, in canvas units.
  virtual void SetMargins(int left, int top, int right, int bottom) = 0;
  virtual void SetVisibility(bool isVisible) = 0;
};

/// The platform's maker of in-app browsers.
class InAppBrowserFactory : public Engine::Service<InAppBrowserFactory> {
 public:
  virtual ~InAppBrowserFactory() = default;

  /// Makes a browser on a new child of `parent`, which covers the screen.
  virtual InAppBrowser& Create(Engine::Node& parent, InAppBrowser::Callbacks callbacks) = 0;
};

}  // namespace com::tolvek
