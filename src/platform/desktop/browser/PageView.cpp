/*
 * Loads pages over HTTP and shows them as nodes copied from one template per block kind. Fetch
 * sends the last entry of `history`, Receive parses the answer and Show rebuilds the scroll
 * content, which also serves for the loading and failure notices. A tap on a link leads to Follow,
 * which loads a web page, passes a message to the game or raises OnForeignLink.
 */
#include "platform/desktop/browser/PageView.h"

#include "engine/scene/FieldList.h"
#include "engine/text/TermSource.h"

namespace com::tolvek {

namespace {

constexpr std::string_view MessageScheme = "message:";

}  // namespace

void PageView::LoadRequest(HttpRequest page) {
  history.push_back(std::move(page));
  Fetch();
}

// Margins of left 10, top 20, right 30 and bottom 40 give a size delta of (-40, -60) and a
// position of (-10, 10): the sums shrink the view, half the differences shift it.
void PageView::SetMargins(int left, int top, int right, int bottom) {
  const Vec2 low{static_cast<float>(left), static_cast<float>(bottom)};
  const Vec2 high{static_cast<float>(right), static_cast<float>(top)};
  GetNode().SetSizeDelta(Vec2{} - low - high);
  GetNode().SetPosition((low - high) * 0.5f);
}

void PageView::Fetch() {
  // Only the newest request may answer, since Receive takes the response to be for the last entry
  // of `history`.
  if (request) HttpClient::I().Cancel(*request);
  backButton->GetNode().SetActive(history.size() > 1);
  ShowNotice("Platform/PageLoading");
  request =
      HttpClient::I().Send(history.back(), Guard(this, [this](const HttpResponse& response) { Receive(response); }));
}

// An error text ends in onError alone. A failed status without one shows the notice and still
// reports onLoaded.
void PageView::Receive(const HttpResponse& response) {
  if (!response.IsSuccess()) ShowNotice("Platform/PageFailed");
  if (!response.error.empty()) return callbacks.onError(response.error);
  // What went with the page asked for is not for where it may have led.
  if (!response.url.empty() && response.url != history.back().url) history.back() = {.url = response.url};
  if (response.IsSuccess()) Show(Page::Parse(response.body));
  callbacks.onLoaded(history.back().url);
}

void PageView::ShowNotice(std::string_view term) { Show({.blocks = {{.text = TermSource::I().Translate(term)}}}); }

void PageView::Show(Page value) {
  page = std::move(value);
  for (const auto& old : scroll->Content().Children()) {
    old->SetActive(false);
    old->Destroy();
  }
  // Indexed by Block::Kind, so the order here must match that enum.
  const Node* templates[] = {titleTemplate, headingTemplate, paragraphTemplate, linkTemplate};
  for (const Page::Block& block : page.blocks) {
    Node& node = Instantiate(*templates[static_cast<int>(block.kind)], scroll->Content());
    node.GetComponentInChildren<Label>()->SetText(block.text);
    node.SetActive(true);
    // Only templates with a button react as a whole; links inside running text are found by
    // PointerClick.
    if (Button* button = node.GetComponent<Button>())
      button->OnClick.Subscribe(this, [this, link = block.link] { Follow(link); });
  }
  scroll->ScrollToStart();
}

void PageView::PointerClick(const PointerEvent& event) {
  // Blocks scrolled out of sight still have a place beyond the viewport, and must not take taps
  // there.
  if (!scroll->Viewport().WorldRect().Contains(event.position)) return;
  for (const Node* block : scroll->Content().ActiveChildren()) {
    const auto link = block->GetComponentInChildren<Label>()->LinkAt(event.position);
    // The tag's id is the index into `page.links` that the page reader wrote.
    if (link) return Follow(std::stoi(*link));
  }
}

void PageView::Follow(int link) {
  // An own copy, because loading the next page replaces `page`. The base is the address the page
  // finally came from, as Receive updates it after a redirect.
  const std::string url = ResolveLink(history.back().url, page.links.at(link));
  if (url.starts_with("http://") || url.starts_with("https://")) {
    LoadUrl(url);
  } else if (url.starts_with(MessageScheme)) {
    callbacks.onMessage(url.substr(MessageScheme.size()));
  } else {
    OnForeignLink.Raise(url);
  }
}

void PageView::Fields(FieldList& field) {
  field("scroll", scroll);
  field("backButton", backButton);
  field("titleTemplate", titleTemplate);
  field("headingTemplate", headingTemplate);
  field("paragraphTemplate", paragraphTemplate);
  field("linkTemplate", linkTemplate);
}

void PageView::Created() {
  backButton->OnClick.Subscribe(this, [this] {
    // The button is active only with more than one entry, so one is left to fetch.
    history.pop_back();
    Fetch();
  });
}

}  // namespace com::tolvek
