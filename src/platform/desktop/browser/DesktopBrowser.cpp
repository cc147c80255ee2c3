#include "platform/desktop/browser/DesktopBrowser.h"

#include "engine/device/Device.h"
#include "platform/desktop/browser/PageView.h"
#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

InAppBrowser& DesktopBrowser::Create(Node& parent, InAppBrowser::Callbacks callbacks) {
  PageView& view = Templates::I().Instantiate<PageView>("Platform/PageView", parent);
  view.callbacks = std::move(callbacks);
  view.SetVisibility(false);
  return view;
}

void DesktopBrowser::OpenURL(const std::string& url, const std::map<std::string, std::string>& headers) {
  Sheet& tab = Sheet::Open("BrowserTab");
  PageView& view = *tab.GetNode().GetComponentInChildren<PageView>();
  view.OnForeignLink.Subscribe(&tab, [&tab](const std::string& link) {
    if (!link.starts_with(GameLinkPrefix)) return;
    tab.Close();
    Device::I().OnLink.Raise(link);
  });
  view.LoadRequest({.url = url, .headers = headers});
}

}  // namespace com::tolvek
