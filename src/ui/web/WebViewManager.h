#pragma once

#include <deque>
#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil {

/// Shows queued web pages one after another. Callers reach it through `DialogManager`.
class WebViewManager : public Component {
 public:
  void Init(Node& dialogRoot) { webViewRoot = &dialogRoot; }
  void SetAddDialogListCallback(Action<BaseDialog&> callback) { addDialogListCallback = std::move(callback); }
  void SetRemoveDialogListCallback(Action<BaseDialog&> callback) { removeDialogListCallback = std::move(callback); }

  void AddData(std::string url, bool isFullWindow) { webViewUrlList.push_back({std::move(url), isFullWindow}); }
  void ClearDataList() { webViewUrlList.clear(); }
  /// Calls back once, after the last page has closed.
  void OpenWebViewList(Action<> callback);
  /// Takes the page away without its close action.
  void RemoveWebView();
  /// Calls back if anything was shown or queued.
  void RemoveAllWebView();
  WebView* CurrentWebView() const { return currentWebView; }

  void Fields(FieldList& field) override;

 private:
  struct WebViewData {
    std::string Url;
    bool IsFullWindow = false;
  };

  void OpenNext();

  WebView* fullWebViewTemplate = nullptr;
  WebView* normalWebViewTemplate = nullptr;
  Node* webViewRoot = nullptr;
  std::deque<WebViewData> webViewUrlList;
  Action<BaseDialog&> addDialogListCallback, removeDialogListCallback;
  Action<> lastCloseCallback;
  Handle<WebView> currentWebView;
};

}  // namespace Vessil
