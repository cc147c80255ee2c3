/*
 * Puts a PageView either under a parent the caller chooses or into a sheet of its own that serves
 * as a tab. The tab's answer tells how it ended: a dismissal calls `onCanceled`, while a game link
 * or Dismiss closes it with ClosedByGame and stays silent.
 */
#include "platform/desktop/browser/DesktopBrowser.h"

#include "engine/device/Device.h"
#include "platform/desktop/browser/PageView.h"

namespace com::tolvek {

namespace {

/// The sheet's answer when it was not the player who closed it.
constexpr int ClosedByGame = 0;

// Takes its arguments by value because it is still waiting after OpenURL has returned.
Task<> ReportCancel(CompletionSource<int> answer, Action<> onCanceled) {
  if (co_await answer == Sheet::Dismissed) onCanceled();
}

}  // namespace

InAppBrowser& DesktopBrowser::Create(Node& parent, InAppBrowser::Callbacks callbacks) {
  PageView& view = Templates::I().Instantiate<PageView>("Platform/PageView", parent);
  view.callbacks = std::move(callbacks);
  // Starts hidden; the caller shows it through SetVisibility.
  view.SetVisibility(false);
  return view;
}

void DesktopBrowser::OpenURL(const std::string& url, const std::map<std::string, std::string>& headers,
                             Action<> onCanceled) {
  Sheet& sheet = Sheet::Open("BrowserTab");
  tab = &sheet;
  // Started on the root and not on the sheet, whose node Close destroys before it sets the answer.
  Start(&World::I().Root(), ReportCancel(sheet.Answer(), std::move(onCanceled)));
  PageView& view = *sheet.GetNode().GetComponentInChildren<PageView>();
  view.OnForeignLink.Subscribe(&sheet, [&sheet](const std::string& link) {
    if (!link.starts_with(GameLinkPrefix)) return;
    sheet.Close(ClosedByGame);
    Device::I().OnLink.Raise(link);
  });
  view.LoadRequest({.url = url, .headers = headers});
}

void DesktopBrowser::Dismiss() {
  if (tab) tab->Close(ClosedByGame);
}

}  // namespace com::tolvek
