/*
 * Opens web pages through the dialog manager with a browser that merely records what it is told.
 * The fixture doubles as the browser factory and keeps the callbacks, so a test can send messages
 * as if they came from the page. Closing, the back key and removal are then checked for what they
 * show next and how often they call back.
 */
#include "platform/browser/InAppBrowser.h"
#include "support/GameFixture.h"
#include "ui/dialog/DialogManager.h"
#include "ui/web/WebView.h"

namespace Vessil {
namespace {

struct RecordingBrowser : InAppBrowser {
  void LoadUrl(const std::string& value) override { url = value; }
  void SetMargins(int left, int top, int right, int bottom) override { margins = {left, top, right, bottom}; }
  void SetVisibility(bool value) override { isVisible = value; }

  Callbacks callbacks;
  std::string url;
  std::array<int, 4> margins{};
  bool isVisible = false;
};

class WebViewTest : public Testing::GameFixture, InAppBrowserFactory {
 protected:
  InAppBrowser& Create(Node& parent, InAppBrowser::Callbacks callbacks) override {
    browser = &parent.CreateChild().AddComponent<RecordingBrowser>();
    browser->callbacks = std::move(callbacks);
    return *browser;
  }

  DialogManager& dialogs = Director::I().Dialog();
  // The handle turns empty when the browser is destroyed, which is how the first test sees that
  // the view has gone.
  Handle<RecordingBrowser> browser;
  int finished = 0;
};

TEST_F(WebViewTest, QueuedPagesShowInTurnAndCallBackOnceAfterTheLast) {
  Time::I().SetUnixNow(1234.5);
  dialogs.AddWebViewData("https://a.test/x y", true);
  dialogs.AddWebViewData("https://b.test/?refresh=1", false);
  dialogs.OpenWebView("https://c.test/", false, [this] { ++finished; });
  // The space is escaped, and the flag adds the time cut to whole seconds, 1234. The second page
  // is opened without the flag, so its own refresh value stays as it is.
  EXPECT_EQ(browser->url, "https://a.test/x%20y?refresh=1234");
  EXPECT_FALSE(browser->isVisible);
  Settle();
  EXPECT_TRUE(browser->isVisible);
  EXPECT_LT(browser->margins[1], browser->margins[3]) << "the close button is below the page";

  // The button, the back key and the page's own message each close one page; the callback waits
  // for the third.
  Tap("closeButton");
  EXPECT_EQ(browser->url, "https://b.test/?refresh=1");
  Back();
  EXPECT_EQ(finished, 0);
  browser->callbacks.onMessage("close");
  Settle();
  EXPECT_FALSE(browser || dialogs.GetCurrentWebViewDailog());
  dialogs.RemoveAllDialog();
  EXPECT_EQ(finished, 1);
}

TEST_F(WebViewTest, ReplacedPageLeavesTheBackKeyWorkingAndARemovedOneCallsBack) {
  dialogs.OpenWebView("https://a.test/");
  Settle();
  dialogs.OpenWebView("https://b.test/");
  // The first press closes the second page. The next one must reach the quit question, which a
  // back key entry left by the replaced page would prevent.
  Back();
  Back();
  EXPECT_TRUE(Shows("Quit the game?"));

  dialogs.OpenWebView("https://c.test/", false, [this] { ++finished; });
  dialogs.RemoveAllDialog();
  EXPECT_EQ(finished, 1);
}

TEST_F(WebViewTest, PageCanOpenOnlyWebAddressesOutside) {
  dialogs.OpenWebView("https://a.test/");
  for (const char* message : {"openext-file:///etc/passwd", "openext-quillo://oauth2", "openext--x https://a.test",
                              "https://unasked.test", "openext-https://b.test/"}) {
    browser->callbacks.onMessage(message);
  }
  // Only a web address directly after the prefix is opened. The message without the prefix is
  // ignored, even though it is a web address.
  EXPECT_EQ(engine.device.openedUrls, std::vector<std::string>{"https://b.test/"});
}

}  // namespace
}  // namespace Vessil
