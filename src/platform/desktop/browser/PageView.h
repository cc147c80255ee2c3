#pragma once

#include <string>
#include <vector>

#include "engine/http/HttpClient.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "platform/Namespaces.h"
#include "platform/browser/InAppBrowser.h"
#include "platform/desktop/browser/Page.h"

namespace com::tolvek {

/// The stand-in browser. It runs no scripts: a page sends a message to the game through a link to `message:<text>`.
class PageView : public InAppBrowser, public PressHandler {
 public:
  void LoadUrl(const std::string& url) override { LoadRequest({.url = url}); }
  void LoadRequest(HttpRequest page);
  void SetMargins(int left, int top, int right, int bottom) override;
  void SetVisibility(bool isVisible) override { GetNode().SetActive(isVisible); }

  void Fields(FieldList& field) override;
  void Created() override;
  void PointerClick(const PointerEvent& event) override;

  Callbacks callbacks;
  /// A link to something that is neither a web page nor a message was followed.
  Event<const std::string&> OnForeignLink;

 private:
  void Fetch();
  void Receive(const HttpResponse& response);
  void ShowNotice(std::string_view term);
  void Show(Page value);
  void Follow(int link);

  ScrollView* scroll = nullptr;
  Button* backButton = nullptr;
  Node* titleTemplate = nullptr;
  Node* headingTemplate = nullptr;
  Node* paragraphTemplate = nullptr;
  Node* linkTemplate = nullptr;
  Page page;
  std::vector<HttpRequest> history;  ///< The last is for the page shown.
  std::optional<HttpClient::RequestId> request;
};

}  // namespace com::tolvek
