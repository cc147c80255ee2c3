/*
 * Drives the browser views, the web view, sharing, achievements and the review request by tapping
 * their buttons, then checks what reached the game. The tests that open pages first create a Site,
 * which answers from its own map, so no network is involved. Waits after opening give a sheet time
 * to arrive before it is tapped.
 */
#include "core/utility/RequestStoreReview.h"
#include "engine/device/Device.h"
#include "engine/http/HttpClient.h"
#include "platform/browser/CustomTabs.h"
#include "services/bridges/AchievementManager.h"
#include "services/bridges/SFSafariView.h"
#include "services/bridges/SocialShareUtility.h"
#include "support/GameFixture.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil {
namespace {

/// Answers every request with the page of its address.
struct Site : HttpClient {
  // Calls reply before returning, so no request is ever in flight and the other overrides have
  // nothing to do.
  RequestId Send(HttpRequest request, Reply reply) override {
    // The status must stay in front of the body: braces evaluate left to right, and pages[]
    // inserts a missing address, after which contains would report it as found.
    reply({.status = pages.contains(request.url) ? 200 : 404, .body = pages[request.url]});
    return {};
  }
  void Cancel(RequestId) override {}
  void Update() override {}
  std::size_t InFlight() const override { return 0; }
  void WaitForReplies(double) override {}

  std::map<std::string, std::string> pages;
};

using Bridges = Testing::GameFixture;

TEST_F(Bridges, TheTabFollowsLinksAndHandsOnlyGameLinksToTheGame) {
  Site site;
  // The relative link '2' on page in/1 leads to in/2, so the first tap follows a link inside the
  // tab.
  site.pages = {{"https://a.test/in/1", "<p><a href='2'>Next</a>"},
                {"https://a.test/in/2", "<p><a href='quillo://oauth2?code=7'>Sign in</a>"},
                {"https://a.test/evil", "<p><a href='file:///etc/passwd'>Open</a>"}};
  Object owner;
  std::vector<std::string> links;
  Device::I().OnLink.Subscribe(&owner, [&](const std::string& link) { links.push_back(link); });

  // The file link is tapped first; the comparison with a single link at the end proves that it was
  // not passed on.
  CustomTabs::I().OpenURL("https://a.test/evil", {});
  Tap("linkTemplate");
  Back();
  CustomTabs::I().OpenURL("https://a.test/in/1", {});
  Tap("linkTemplate");
  // Returns from in/2 to in/1, so two more taps are needed: one to reach in/2 again and one for
  // the sign-in link.
  Tap("backButton");
  EXPECT_TRUE(Shows("Next"));
  Tap("linkTemplate");
  Tap("linkTemplate");
  EXPECT_EQ(links, std::vector<std::string>{"quillo://oauth2?code=7"});
  EXPECT_FALSE(Shows("Browser"));
}

TEST_F(Bridges, OnlyThePlayerCancelsABrowserView) {
  Site site;
  int cancels = 0;
  const auto open = [&] {
    SFSafariView::OpenURL("https://a.test/", [&] { ++cancels; });
    engine.Wait(0.3);
  };
  open();
  // Closing from code must leave the count at 0, while Back, used on the second view, raises it to
  // 1.
  SFSafariView::Dismiss();
  engine.Step();
  EXPECT_FALSE(Shows("Browser"));
  EXPECT_EQ(cancels, 0);
  open();
  Back();
  EXPECT_EQ(cancels, 1);
  World::I().PersistentRoot().GetComponent<SFSafariViewCanceledListener>()->OnCanceled();
  EXPECT_EQ(cancels, 1) << "told once";
}

TEST_F(Bridges, AnInlineLinkInAWebViewSendsItsMessage) {
  Site site;
  site.pages = {{"https://a.test/?refresh=1",
                 "<p>I <a href='message:close'>have read all of this page and wish to close it</a>."}};
  bool isClosed = false;
  Director::I().Dialog().OpenWebView("https://a.test/?refresh=1", true, [&] { isClosed = true; });
  Settle();
  // Heights grow upwards, so 14 below Max().y is the first line of the paragraph, and 100 from the
  // left is past the "I" and within the link.
  const Rect text = Visible("paragraphTemplate")->WorldRect();
  engine.Tap(Vec2{text.x + 100, text.Max().y - 14});
  engine.Wait(1);
  EXPECT_TRUE(isClosed);
}

TEST_F(Bridges, SharingCopiesOnlyWhenConfirmed) {
  // Dismissal comes first, so the check at the top of the second round proves that it copied
  // nothing.
  for (const char* button : {"dismissButton", "choice"}) {
    EXPECT_EQ(Device::I().Clipboard(), "");
    SocialShareUtility::ShareMessage("Join me");
    engine.Wait(0.3);
    Tap(button);
  }
  EXPECT_EQ(Device::I().Clipboard(), "Join me");
}

TEST_F(Bridges, AchievementsNeedASignIn) {
  const TaskHandle checks = Start(&World::I().Root(), []() -> Task<> {
    using namespace AchievementManager;
    const bool wasAccepted = co_await ReportProgressAsync("first", 90);
    const auto before = co_await LoadAchievementsAsync();
    EXPECT_FALSE(wasAccepted || before);
    co_await AuthenticateAsync();
    // The later, lower value must not replace the 50, and the 90 reported before the sign-in must
    // not count either.
    for (const double progress : {50, 20}) co_await ReportProgressAsync("first", progress);
    ShowAchievementsUI();
  }());
  // No engine step lies between Start and this line, so every awaited call has to finish at once.
  EXPECT_FALSE(checks.IsRunning());
  EXPECT_TRUE(Shows("first: 50%"));
}

TEST_F(Bridges, TheReviewFlowEndsHoweverTheSheetIsLeft) {
  // The empty string stands for Back, which has no button name to tap.
  for (const std::string way : {"choice", "dismissButton", ""}) {
    const TaskHandle flow = Start(&World::I().Root(), Utility::RequestStoreReview::RequestTask());
    engine.Wait(0.3);
    EXPECT_TRUE(flow.IsRunning() && Shows("Enjoying Quillo?"));
    way.empty() ? Back() : Tap(way);
    EXPECT_FALSE(flow.IsRunning() || Shows("Enjoying Quillo?")) << way;
  }
}

}  // namespace
}  // namespace Vessil
