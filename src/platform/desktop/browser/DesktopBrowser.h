#pragma once

#include <map>
#include <string>

#include "engine/base/Handle.h"
#include "platform/Namespaces.h"
#include "platform/browser/CustomTabs.h"
#include "platform/browser/InAppBrowser.h"
#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

/// Shows web pages in a `PageView`: inside the game's own dialog, or in a tab over the game, which a link to the game
/// closes.
class DesktopBrowser : public InAppBrowserFactory, public CustomTabs {
 public:
  static constexpr std::string_view GameLinkPrefix = "quillo://";

  InAppBrowser& Create(Node& parent, InAppBrowser::Callbacks callbacks) override;
  void OpenURL(const std::string& url, const std::map<std::string, std::string>& headers, Action<> onCanceled) override;
  void Dismiss() override;

 private:
  Handle<Sheet> tab;
};

}  // namespace com::tolvek
