#pragma once

#include <string>

#include "engine/base/Handle.h"
#include "platform/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// The dialog around one web page. The browser shows only while the dialog stands still, since it cannot follow the
/// animation.
class WebView : public BaseDialog {
 public:
  void SetData(std::string url) { webUrl = std::move(url); }
  void OpenWebView();
  void CloseWebView();
  /// Acts on a message from the page: "close", or "openext-" and a web address for the system browser.
  void ExecuteTagAction(std::string msg);
  /// Runs after the close action that is set already.
  void AddCloseAction(Action<> action);

  void OnClickCloseButton() override { CloseWebView(); }
  void Fields(FieldList& field) override;

 private:
  void CalcurateMargins();
  void DestroyWebView();

  Node* viewArea = nullptr;
  Handle<InAppBrowser> browser;
  std::string webUrl;
};

}  // namespace Vessil
