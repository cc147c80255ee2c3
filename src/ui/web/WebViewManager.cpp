/*
 * Works through a queue of pages: each page's close action removes it and opens the next, until
 * the queue is empty and the caller's callback runs. The add and remove callbacks tell the owner
 * which dialog is present.
 */
#include "ui/web/WebViewManager.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "ui/web/WebView.h"

namespace Vessil {

void WebViewManager::OpenWebViewList(Action<> callback) {
  lastCloseCallback = std::move(callback);
  OpenNext();
}

void WebViewManager::OpenNext() {
  // The callback is taken out before it runs, so it runs once and may itself open a new list.
  if (webViewUrlList.empty()) return std::exchange(lastCloseCallback, {})();
  RemoveWebView();
  const WebViewData data = std::move(webViewUrlList.front());
  webViewUrlList.pop_front();
  WebView& page = Instantiate(data.IsFullWindow ? *fullWebViewTemplate : *normalWebViewTemplate, *webViewRoot);
  currentWebView = &page;
  page.SetData(data.Url);
  page.OpenWebView();
  page.SetCloseAction([this] {
    RemoveWebView();
    OpenNext();
  });
  addDialogListCallback(page);
}

void WebViewManager::RemoveWebView() {
  WebView* page = std::exchange(currentWebView, nullptr);
  if (!page) return;
  removeDialogListCallback(*page);
  page->GetNode().Destroy();
}

void WebViewManager::RemoveAllWebView() {
  // Read before the page and the queue are cleared, since afterwards both look idle.
  const bool wasBusy = currentWebView || !webViewUrlList.empty();
  RemoveWebView();
  ClearDataList();
  if (wasBusy) std::exchange(lastCloseCallback, {})();
}

void WebViewManager::Fields(FieldList& field) {
  field("fullWebViewTemplate", fullWebViewTemplate);
  field("normalWebViewTemplate", normalWebViewTemplate);
}

}  // namespace Vessil
