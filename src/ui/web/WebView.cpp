/*
 * Opens a dialog, lays a browser over its view area and loads the page. Messages from the page
 * arrive at `ExecuteTagAction`, which closes the dialog or hands an address to the system browser.
 * The close button, the back key and the page's own message all end in `CloseWebView`, which
 * removes the browser before the dialog closes.
 */
#include "ui/web/WebView.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "platform/browser/InAppBrowser.h"

namespace Vessil {
namespace {

constexpr std::string_view OpenExternalTag = "openext-";

std::string ReplaceAll(std::string text, std::string_view from, std::string_view to) {
  // The search resumes behind the inserted text, so a replacement that contains `from` cannot loop
  // for ever.
  for (auto at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
    text.replace(at, from.size(), to);
  }
  return text;
}

}  // namespace

void WebView::OpenWebView() {
  if (webUrl.empty()) return Log::Error("データが設定されていません。");
  SetOpenAction([this] {
    // The action is set before the browser is created, and none exists if the platform lacks one
    // or the page has closed already.
    if (!browser) return;
    CalcurateMargins();
    browser->SetVisibility(true);
  });
  OpenDialog();
  SetBackKey(Guard(this, [this] { CloseWebView(); }));

  if (InAppBrowserFactory::IsNull()) return Log::Error("This platform has no in-app browser.");
  const auto onMessage = [this](const std::string& message) {
    Log::Info(Format("CallFromJS[{0}]", message));
    ExecuteTagAction(message);
  };
  browser = &InAppBrowserFactory::I().Create(
      GetNode(), {.onMessage = Guard(this, onMessage),
                  .onError = [](const std::string& message) { Log::Info(Format("CallOnError[{0}]", message)); },
                  .onLoaded = [](const std::string& message) { Log::Info(Format("CallOnLoaded[{0}]", message)); }});
  browser->LoadUrl(ReplaceAll(webUrl, " ", "%20"));
}

void WebView::CloseWebView() {
  DestroyWebView();
  CloseDialog();
}

void WebView::ExecuteTagAction(std::string msg) {
  if (msg == "close") return CloseWebView();
  if (msg.find(OpenExternalTag) == std::string::npos) return;
  // Any other scheme would let a page open files and programs.
  const std::string url = ReplaceAll(std::move(msg), OpenExternalTag, "");
  // The scheme is tested after the tag is removed, on the very string that is opened.
  if (url.starts_with("https://") || url.starts_with("http://")) Device::I().OpenUrl(url);
}

void WebView::AddCloseAction(Action<> action) {
  closeCallback = [first = closeCallback, second = std::move(action)] {
    first();
    second();
  };
}

void WebView::CalcurateMargins() {
  const Rect area = viewArea->WorldRect();
  // Two margins are the area's own origin, the other two what the screen leaves past its maximum.
  // An area from 50 to 900 on a screen 1000 wide gives 50 and 100.
  const Vec2 beyond = Device::I().ScreenSize() - area.Max();
  browser->SetMargins(SaturatingCast<int>(area.x), SaturatingCast<int>(beyond.y), SaturatingCast<int>(beyond.x),
                      SaturatingCast<int>(area.y));
}

void WebView::DestroyWebView() {
  // The handle is emptied first, so a second call finds nothing to destroy.
  InAppBrowser* closing = std::exchange(browser, nullptr);
  if (!closing) return;
  closing->SetVisibility(false);
  closing->GetNode().Destroy();
}

void WebView::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("viewArea", viewArea);
}

}  // namespace Vessil
